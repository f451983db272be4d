#pragma once

#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Packages/Utilities/Text/TextReference.h"

namespace Vardun
{

/// What players are told, and given, who come from an older version.
struct VersionUpdate
{
    int LastVersionUpperLimit = 0; // the latest version that it is meant for
    Orlamet::TextReference UpdateMessage;
    const VardunRewardChest* UpdateReward = nullptr;

    BOOST_DESCRIBE_CLASS(VersionUpdate, (), (LastVersionUpperLimit, UpdateMessage, UpdateReward), (), ())
};

class UpdateVersionSettings : public Engine::Asset
{
public:
    bool ShowDefault = false;
    Orlamet::TextReference DefaultUpdateMessage;
    std::vector<VersionUpdate> VersionUpdates;

private:
    BOOST_DESCRIBE_CLASS(UpdateVersionSettings, (Engine::Asset), (ShowDefault, DefaultUpdateMessage, VersionUpdates),
                         (), ())
};

}
