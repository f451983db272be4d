#pragma once

#include <memory>
#include <vector>

#include "Packages/Commands/Command.h"

namespace Vardun
{

class GameCurrency;
class ITimedEvent;
class RewardsAcquiredProvider;
struct AppUpdate;
struct LeaderboardFinishedArgs;
struct PlayerMovedArenaArgs;

/// All commands, each with its priority, its moments and its condition.
struct CommandTable
{
    using Row = std::shared_ptr<Orlamet::Command>;
    using Rows = std::vector<Row>;

    const Orlamet::ILocator& Services; // all are registered, but not all initialised
    RewardsAcquiredProvider& Rewards;

    // Those that wait from the start of the game. Rows of equal priority run in this order.
    Rows GetTutorialCommands() const;
    Rows GetBasicCommands() const;

    // Those that tell of something that has happened.
    Row Of(const AppUpdate& update) const;
    Row Of(const PlayerMovedArenaArgs& newArena) const;
    Row Of(const LeaderboardFinishedArgs& league) const;
    Row Of(const GameCurrency& wanted) const;
    Row OfEvent(std::shared_ptr<ITimedEvent> finished) const;
    Row OfDungeon(int dungeonId) const;
    Row OfPromotion(int mapPromotionId) const;
    Row OfOtherGame() const;
    Row OfNewOffer() const;

private:
    /// Home, or also a map, is on top, and nothing that the player has got is still to be shown.
    std::shared_ptr<Orlamet::Condition> AtHome() const;
    std::shared_ptr<Orlamet::Condition> AtRest() const;
    template <class TCommand, class TSeason>
    Row SeasonalGift(const std::string& key) const;
};

}
