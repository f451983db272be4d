#pragma once

#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Vardun
{

struct RemoteInterstitials
{
    bool Enabled = false;
    int FightMinFights = 4;
    int FightMinSessionTime = 2; // minutes
    int MenuMinFights = 9;
    int MenuMinSessionTime = 2; // minutes
    int MenuMinArena = 1;

    BOOST_DESCRIBE_CLASS(RemoteInterstitials, (),
                         (Enabled, FightMinFights, FightMinSessionTime, MenuMinFights, MenuMinSessionTime,
                          MenuMinArena),
                         (), ())
};

struct RemoteBanner
{
    bool Enabled = false;

    BOOST_DESCRIBE_CLASS(RemoteBanner, (), (Enabled), (), ())
};

struct RemoteChallenges
{
    bool Enabled = false;

    BOOST_DESCRIBE_CLASS(RemoteChallenges, (), (Enabled), (), ())
};

/// Another game that players are told about.
struct RemotePromoItem
{
    int Priority = 0;
    std::string Id;
    std::string PackageName;
    int DurationSec = 0; // it stays so long after it was shown
    int MaxImpressions = 0;
    int GemsReward = 0;
    bool ConditionIsPayer = false; // only players who have paid, or only the others
    std::string ImageUrl;          // https, or empty

    BOOST_DESCRIBE_CLASS(RemotePromoItem, (),
                         (Priority, Id, PackageName, DurationSec, MaxImpressions, GemsReward, ConditionIsPayer,
                          ImageUrl),
                         (), ())
};

/// What the makers of the game can change from afar.
struct RemoteConfiguration
{
    int Version = 0;
    int TestingGroup = 0;            // of the settings that this player gets
    int AdTimerMinutes = 180;        // between two portions of video rewards
    bool MovementRestricted = false; // on maps that say so, too
    bool Roi360Enabled = false;
    RemoteInterstitials Interstitials;
    RemoteBanner Banner;
    RemoteChallenges Challenges;
    std::vector<RemotePromoItem> CrossPromoItems;

    std::string ToString() const;

    BOOST_DESCRIBE_CLASS(RemoteConfiguration, (),
                         (Version, TestingGroup, AdTimerMinutes, MovementRestricted, Roi360Enabled, Interstitials,
                          Banner, Challenges, CrossPromoItems),
                         (), ())
};

}
