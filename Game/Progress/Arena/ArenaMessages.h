#pragma once

#include <boost/describe/class.hpp>

namespace Vardun
{

/// The player's trophies have changed.
struct IntChangeArgs
{
    int From = 0;
    int To = 0;
};

/// The player's trophies have brought him to another arena.
struct PlayerMovedArenaArgs
{
    int Current = 0; // the one left
    int MovedTo = 0;
    bool IsNewArena = false; // he was never there before
    int MaxReached = 0;
    bool Finished = false; // there is none above

    BOOST_DESCRIBE_CLASS(PlayerMovedArenaArgs, (), (Current, MovedTo, IsNewArena, MaxReached, Finished), (), ())
};

/// A league period has ended.
struct LeaderboardFinishedArgs
{
    int PlayerRank = 0;
    int LeaderboardRank = 0;

    BOOST_DESCRIBE_CLASS(LeaderboardFinishedArgs, (), (PlayerRank, LeaderboardRank), (), ())
};

}
