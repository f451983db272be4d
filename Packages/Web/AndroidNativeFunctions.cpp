/*
 * Hands small tasks to the platform's device and settles which advertising id the game uses. A
 * stored substitute comes first, then the device's own id, then a new substitute.
 */
#include "Packages/Web/AndroidNativeFunctions.h"

#include "Engine/Platform/ConsentForm.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Random/Random.h"
#include "Engine/Storage/Preferences.h"

namespace Orlamet
{

namespace
{

constexpr const char* SubstituteIdKey = "_advIdGen_gvMygD";
/// What a device says when the player has switched its id off.
constexpr std::string_view WithheldId = "00000000-0000-0000-0000-000000000000";

}

void AndroidNativeFunctions::SetClipboard(const std::string& text)
{
    Engine::Platform::Current().Device->CopyText(text);
}

void AndroidNativeFunctions::SendEmail(const std::string& text, const std::string& subject, const std::string& email)
{
    // The device takes the address first and the text last, the reverse of this method.
    Engine::Platform::Current().Device->WriteMail(email, subject, text);
}

std::string AndroidNativeFunctions::AndroidAdvertisementId()
{
    // Once a substitute is stored it wins, even if consent is given later, so the id does not
    // change again.
    if (std::string substitute = Engine::Preferences::GetText(SubstituteIdKey); !substitute.empty())
        return substitute;

    const Engine::Platform& platform = Engine::Platform::Current();
    const std::string& id = platform.Device->AdvertisingId;
    // The device's id is not stored here, so consent is asked anew at each call.
    if (platform.ConsentForm->IsGiven() && !id.empty() && id != WithheldId)
        return id;

    const std::string substitute = Engine::Random::NewUuid();
    Engine::Preferences::SetText(SubstituteIdKey, substitute);
    return substitute;
}

}
