#pragma once

#include "Game/Progress/League/LeaderboardHelper.h"
#include "Packages/Services/IService.h"

namespace Orlamet
{
class ITimer;
}

namespace Vardun
{

class PlayerLeaderboardSettings;

/// The league in which the player competes.
class IPlayerLeaderBoardService : public virtual Orlamet::IService
{
public:
    /// Until the league ends; none when the player is in none.
    virtual Orlamet::ITimer* LeaderBoardTimer() const = 0;
    /// Of one of the player's rivals.
    virtual std::string GetRandomOpponentName() const = 0;
};

/// Nobody can reach the arenas yet, so there is no league to set up.
class PlayerLeaderboardService final : public IPlayerLeaderBoardService
{
public:
    explicit PlayerLeaderboardService(const PlayerLeaderboardSettings&) {}

    Orlamet::ITimer* LeaderBoardTimer() const override { return nullptr; }
    std::string GetRandomOpponentName() const override { return LeaderboardHelper::GetUsername(); }
};

}
