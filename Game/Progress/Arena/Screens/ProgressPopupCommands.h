/*
 * Wraps two arena events in commands that open a popup. Both classes fix the popup's ID and
 * ScreenWait::Hide, and pass priority, categories and condition on to ShowScreenCommand, which
 * does the work.
 */
#pragma once

#include "Game/Core/Commands/ShowScreenCommand.h"
#include "Game/Progress/Arena/Screens/NewArenaPopup.h"
#include "Game/Progress/League/Screens/LeaderboardLeagueEndedPopup.h"

namespace Vardun
{

// Each shows its popup once, and lets no other command run until the player has closed it.

class ShowNewArenaReachedPopupCommand final : public ShowScreenCommand<NewArenaPopup, PlayerMovedArenaArgs>
{
public:
    // The event's own arguments are the popup's screen data, so they go through unchanged.
    ShowNewArenaReachedPopupCommand(int priority, const std::vector<CommandCategories>& categories,
                                    std::shared_ptr<Orlamet::Condition> condition, const PlayerMovedArenaArgs& args)
        : ShowScreenCommand(NewArenaPopup::ID, args, ScreenWait::Hide, priority, categories, std::move(condition))
    {
    }
};

class ShowLeagueEndedPopupCommand final
    : public ShowScreenCommand<LeaderboardLeagueEndedPopup, LeaderboardLeagueEndedScreenData>
{
public:
    // This popup has its own data type, built here from two ints: the player's rank first, then
    // the leaderboard's. Swapping them would still compile.
    ShowLeagueEndedPopupCommand(int priority, const std::vector<CommandCategories>& categories,
                                std::shared_ptr<Orlamet::Condition> condition,
                                const LeaderboardFinishedArgs& leaguePosition)
        : ShowScreenCommand(LeaderboardLeagueEndedPopup::ID,
                            {leaguePosition.PlayerRank, leaguePosition.LeaderboardRank}, ScreenWait::Hide, priority,
                            categories, std::move(condition))
    {
    }
};

}
