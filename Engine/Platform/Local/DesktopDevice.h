/*
 * Declares the device of a desktop machine, with permissions that are only played. A request
 * stores the current Answer under its name and Permission reads it back, so changing Answer
 * affects later requests alone.
 */
#pragma once

#include <functional>
#include <map>
#include <string>

#include "Engine/Platform/Device.h"

namespace Engine
{

class DesktopDevice : public Device
{
public:
    DesktopDevice();

    void Quit() override;
    Area SafeArea() const override;
    float DotsPerInch() const override;
    ScreenOrientation Orientation() const override;
    std::vector<glm::ivec2> Resolutions() const override;
    void KeepAwake(bool on) override;
    std::string InstallationId() override;
    void CopyText(const std::string& text) override;
    std::string CopiedText() const override;
    bool OpenAddress(const std::string& address) override;
    bool WriteMail(const std::string& to, const std::string& subject, const std::string& text) override;
    PermissionState Permission(std::string_view name) const override;
    Task<PermissionState> RequestPermission(std::string name) override;

    /// A desktop asks nobody: this is what the player answers to every request.
    PermissionState Answer = PermissionState::Allowed;

private:
    std::string m_InstallationId;
    // A name that was never requested is absent. The transparent std::less<> lets a string_view be
    // looked up without building a string.
    std::map<std::string, PermissionState, std::less<>> m_Permissions;
};

}
