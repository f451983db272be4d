#pragma once

#include <string>
#include <string_view>
#include <vector>

#include <glm/vec2.hpp>

#include "Engine/Tasks/Task.h"

namespace Engine
{

enum class ScreenOrientation
{
    Portrait = 1,
    PortraitFlipped,
    Landscape,
    LandscapeFlipped,
    Auto
};

enum class PermissionState
{
    NotRequested,
    Allowed,
    Denied,
    DeniedForGood,
    Pending,
    Blocked
};

/// The machine that the game runs on. Tests and tools change the facts as they need them.
class Device
{
public:
    virtual ~Device() = default;

    std::string Version; // of the application
    std::string ApplicationId;
    std::string PlatformName;
    std::string HardwareId;    // the same after the game was removed and installed again; empty when there is none
    std::string AdvertisingId; // empty when there is none; only to be used with the player's consent
    bool IsDeveloperBuild = false;
    bool IsTool = false; // an authoring tool, not the game

    /// The game saves and ends with this frame.
    virtual void Quit() = 0;

    struct Area
    {
        glm::ivec2 Low{0}; // pixels from the lower left
        glm::ivec2 Size{0};
    };
    /// What no notch and no rounded corner covers.
    virtual Area SafeArea() const = 0;
    virtual float DotsPerInch() const = 0;
    virtual ScreenOrientation Orientation() const = 0;
    /// Sizes that the whole screen can take, the largest first.
    virtual std::vector<glm::ivec2> Resolutions() const = 0;
    virtual void KeepAwake(bool on) = 0;

    /// Random, made once and kept until the game is removed from the device.
    virtual std::string InstallationId() = 0;

    virtual void CopyText(const std::string& text) = 0;
    virtual std::string CopiedText() const = 0;

    /// In the browser. Only https; false for anything else.
    virtual bool OpenAddress(const std::string& address) = 0;
    /// Opens a draft that the player may send.
    virtual bool WriteMail(const std::string& to, const std::string& subject, const std::string& text) = 0;

    /// By the platform's name of it, as "notifications".
    virtual PermissionState Permission(std::string_view name) const = 0;
    /// Asks the player, who may take as long as they like.
    virtual Task<PermissionState> RequestPermission(std::string name) = 0;
};

}
