#pragma once

#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Time/TimeSpan.h"

namespace Vardun
{

class MiniNotificationType;
class VardunRewardChest;

/// A chest for each day on which the player comes.
class DailyRewardDefinition : public Engine::Asset
{
public:
    std::vector<const VardunRewardChest*> Rewards;
    const Vardun::MiniNotificationType* MiniNotificationType = nullptr;

private:
    BOOST_DESCRIBE_CLASS(DailyRewardDefinition, (Engine::Asset), (Rewards, MiniNotificationType), (), ())
};

struct PlayTimeReward
{
    Engine::TimeSpan PlayTime; // in all
    const VardunRewardChest* Chest = nullptr;

    BOOST_DESCRIBE_CLASS(PlayTimeReward, (), (PlayTime, Chest), (), ())
};

/// Chests for the time that the player plays.
class GameplayRewardDefinition : public Engine::Asset
{
public:
    std::vector<PlayTimeReward> Rewards; // by rising time
    const Vardun::MiniNotificationType* MiniNotificationType = nullptr;

private:
    BOOST_DESCRIBE_CLASS(GameplayRewardDefinition, (Engine::Asset), (Rewards, MiniNotificationType), (), ())
};

}
