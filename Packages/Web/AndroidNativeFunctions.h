#pragma once

#include <string>

namespace Orlamet
{

/// Small errands that the device does for the game.
struct AndroidNativeFunctions
{
    static void SetClipboard(const std::string& text);
    /// Opens a draft that the player may send.
    static void SendEmail(const std::string& text, const std::string& subject, const std::string& email);
    /// What advertisers know the player by: never logged. Without one, or without his consent, a random one takes its
    /// place for good.
    static std::string AndroidAdvertisementId();
};

}
