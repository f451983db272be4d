#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include <boost/describe.hpp>

namespace Vardun
{

/// The ids by which a player was known at one time.
struct UserMetadata
{
    std::int64_t Timestamp = 0;
    std::string ZorvId;
    std::string DataId;
    std::string DeviceId;
    std::string UserId;
    std::string AdId;

    BOOST_DESCRIBE_CLASS(UserMetadata, (), (Timestamp, ZorvId, DataId, DeviceId, UserId, AdId), (), ())
};

enum class ETokenType
{
    None = 0,
    FirebaseMessaging = 2
};
BOOST_DESCRIBE_ENUM(ETokenType, None, FirebaseMessaging)

/// What a service has given one of his devices to be reached by.
struct UserTokenPair
{
    UserTokenPair() = default;
    UserTokenPair(ETokenType type, std::string token, std::string deviceId);

    std::int64_t Timestamp = 0; // when it was made, in seconds since 1970
    std::string TKey;           // the device's id
    std::string TValue;         // the token
    ETokenType TType = ETokenType::None;

    BOOST_DESCRIBE_CLASS(UserTokenPair, (), (Timestamp, TKey, TValue, TType), (), ())
};

struct UserMetadataCollection
{
    std::vector<UserMetadata> Ids;
    std::vector<UserTokenPair> Tokens;

    BOOST_DESCRIBE_CLASS(UserMetadataCollection, (), (Ids, Tokens), (), ())
};

}
