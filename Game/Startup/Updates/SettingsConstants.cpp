/*
 * Reads the device's version text as one integer, by dropping the dots and taking the first run of
 * digits.
 */
#include "Game/Startup/Updates/SettingsConstants.h"

#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"

namespace Vardun
{

std::int32_t SettingsConstants::APP_VERSION()
{
    std::string text = Engine::Platform::Current().Device->Version;
    std::erase(text, '.');
    std::int32_t version = 0;
    // Without a digit, start is the text's end, so from_chars reads nothing and the version stays
    // 0.
    const std::size_t start = std::min(text.find_first_of("0123456789"), text.size());
    std::from_chars(text.data() + start, text.data() + text.size(), version);
    return version;
}

}
