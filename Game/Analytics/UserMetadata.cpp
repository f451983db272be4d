/*
 * Registers the user metadata types with the engine and stamps each newly built token pair with
 * the present time.
 */
#include "Game/Analytics/UserMetadata.h"

#include "Engine/Time/DateTime.h"
#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::UserMetadata);
ENGINE_TYPE(Vardun::UserTokenPair);
ENGINE_TYPE(Vardun::UserMetadataCollection);

namespace Vardun
{

UserTokenPair::UserTokenPair(ETokenType type, std::string token, std::string deviceId)
    : TKey(std::move(deviceId)), TValue(std::move(token)), TType(type)
{
    const Engine::TimeSpan since1970 = Engine::DateTime::UtcNow() - Engine::DateTime::FromUnixSeconds(0.0);
    // Whole seconds in UTC; the fraction is cut off.
    Timestamp = static_cast<std::int64_t>(since1970.TotalSeconds());
}

}
