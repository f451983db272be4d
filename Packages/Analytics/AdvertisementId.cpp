/*
 * Chooses between the device's advertising id and a random substitute kept in the preferences. A
 * saved substitute wins before consent is even looked at, so a player who agrees later keeps it.
 */
#include "Packages/Analytics/AdvertisementId.h"

#include "Engine/Platform/ConsentForm.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Random/Random.h"
#include "Engine/Storage/Preferences.h"

namespace Orlamet
{

namespace
{

constexpr std::string_view SubstitutePrefName = "_advIdGen_gvMygD";
/// What a device answers whose owner has switched tracking off.
constexpr std::string_view WithheldId = "00000000-0000-0000-0000-000000000000";

}

std::string AndroidAdvertisementId()
{
    if (!Engine::Preferences::GetText(SubstitutePrefName).empty())
        return Engine::Preferences::GetText(SubstitutePrefName);

    const Engine::Platform& platform = Engine::Platform::Current();
    const std::string& id = platform.Device->AdvertisingId;
    // The device's own id is never saved, so consent is checked again on every call that finds no
    // substitute.
    if (platform.ConsentForm->IsGiven() && !id.empty() && id != WithheldId)
        return id;

    const std::string substitute = Engine::Random::NewUuid();
    Engine::Preferences::SetText(SubstitutePrefName, substitute);
    return substitute;
}

}
