#pragma once

#include <string>
#include <vector>

#include "Engine/Content/Asset.h"

namespace Vardun
{

class VardunRewardChest;

struct LocalCoupon
{
    std::string Digest; // SHA-256 of the code in upper case, as hexadecimal digits in lower case
    const VardunRewardChest* Chest = nullptr;

    BOOST_DESCRIBE_CLASS(LocalCoupon, (), (Digest, Chest), (), ())
};

/// Where codes for gifts are checked: by a server, or without one on this device.
class UserGiftsSettings : public Engine::Asset
{
public:
    std::string Url;
    std::string ResponseKey; // with which the server scrambles its answers
    std::vector<LocalCoupon> LocalCoupons;

private:
    BOOST_DESCRIBE_CLASS(UserGiftsSettings, (Engine::Asset), (Url, ResponseKey, LocalCoupons), (), ())
};

}
