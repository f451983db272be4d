#pragma once

#include "Engine/Content/Asset.h"

namespace Vardun
{

/// What the service needs that tells from where players have come.
class AppsFlyerSettings : public Engine::Asset
{
public:
    std::string AppKey;
    std::string AppleID;                // of the game in the store
    std::string CrossPromoCampaignName; // by which other games know the players who come from this one
    std::string StoreAddress; // https, ending in "/store/apps/details"; without it, only the service opens the store

private:
    BOOST_DESCRIBE_CLASS(AppsFlyerSettings, (Engine::Asset), (AppKey, AppleID, CrossPromoCampaignName, StoreAddress),
                         (), ())
};

}
