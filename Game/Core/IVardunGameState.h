#pragma once

#include <boost/describe/enum.hpp>

namespace Vardun
{

/// The screens on the navigation bar.
enum class GameNavigation
{
    Shop,
    Cards,
    Battle,
    Trophy,
    Map
};
BOOST_DESCRIBE_ENUM(GameNavigation, Shop, Cards, Battle, Trophy, Map)

/// Where the game is between its start and its end, and what the player has unlocked. Of that, a new player has
/// nothing.
class IVardunGameState
{
public:
    virtual ~IVardunGameState() = default;

    /// False during the start, and while the application is in the background.
    virtual bool GameRunning() const = 0;
    /// For developers: battles are unlocked whatever the player has done.
    virtual bool Debug() const { return false; }
    /// All services are initialised. What follows can be asked from then on.
    virtual bool GameInitialised() const { return true; }

    virtual bool AutoFightEnabled() const { return false; }
    virtual bool FightSpeedupEnabled() const { return false; }
    virtual bool PassEnabled() const { return false; }
    virtual bool SkipEnabled() const { return false; }
    virtual bool TrophyEnabled() const { return false; }
    virtual bool KillerChestEnabled() const { return false; }
    virtual bool SlayerChestEnabled() const { return false; }
    virtual bool QuestsEnabled() const { return false; }
    virtual bool NavigationUnlocked(GameNavigation navigator) const { return false; }
};

}
