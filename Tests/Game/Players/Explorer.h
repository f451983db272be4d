#pragma once

#include <limits>
#include <set>

#include "Tests/Game/Players/Hands.h"

namespace Vardun
{

class BattleEnvironmentSetup;
class IMapInteractable;

/// Rides over the map that is shown, by taps, always to the nearest thing that he can use.
class Explorer
{
public:
    explicit Explorer(Hands& hands) : m_Hands(hands) {}

    /// Of the strongest camp that he dares.
    float Daring = std::numeric_limits<float>::max();
    bool PaysAtBarriers = false;
    /// Called before he sets out for a camp.
    std::function<void(const BattleEnvironmentSetup&)> BeforeFight;

    /// Uses up to so many objects, and says how many. He stops sooner when nothing is left that he can reach, dares
    /// and has not failed at, when his movement points are spent, when something stops him on his way, and when the map
    /// closes.
    int Explore(int objects = std::numeric_limits<int>::max());
    /// Only taps on the nearest of them, and does not wait.
    void SetOut();
    /// To the next map of the campaign. False when he does not get there.
    bool PassThePortal();

private:
    IMapInteractable* Nearest(const std::function<bool(IMapInteractable&)>& isWanted) const;
    bool IsWorthAVisit(IMapInteractable& object) const;
    /// False when he did not get there.
    bool RideTo(IMapInteractable& object);
    void TapOn(const IMapInteractable& object);
    void Use(IMapInteractable& object);

    Hands& m_Hands;
    std::set<int> m_Visited;
};

}
