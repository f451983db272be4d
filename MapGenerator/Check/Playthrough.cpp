/*
 * Plays a MapModel through on a grid of cells, without the game running. AllOf searches the orders
 * in which gates can be opened, since keys spent on one gate may be lacking at another. Each
 * Playthrough carries its own obstacles, reached cells, used ids and keys, so a branch is simply a
 * copy. Using a thing lowers the obstacle counts of its cells and lets the flood go on from there.
 * The map must outlive the playthroughs, which keep a pointer to it.
 */
#include "MapGenerator/Check/Playthrough.h"

namespace Generator
{

std::vector<Playthrough> Playthrough::AllOf(const MapModel& map, bool pays, const Thing* shunned)
{
    std::vector<Playthrough> ends;
    std::vector<Playthrough> open{Playthrough(map, pays, shunned)};
    std::set<std::set<int>> seen;
    while (!open.empty())
    {
        Playthrough play = std::move(open.back());
        open.pop_back();
        // Only gates cost keys, so taking everything else first never closes off a choice.
        play.UseAllButGates();
        // Opening A then B leads to the same used set as B then A, so the second is dropped.
        if (!seen.insert(play.m_Used).second)
            continue;
        const std::size_t waiting = open.size();
        for (const Thing& gate : map.Things)
            if (play.CanUse(gate))
                open.emplace_back(play).Use(gate);
        // No gate could be opened from here, so this is an ending.
        if (open.size() == waiting)
            ends.push_back(std::move(play));
    }
    return ends;
}

Playthrough::Playthrough(const MapModel& map, bool pays, const Thing* shunned)
    : m_Map(&map), m_Pays(pays), m_Shunned(shunned), m_Obstacles(map.Obstacles), m_Reached(map.Obstacles.size())
{
    for (const Thing& thing : map.Things)
        for (const glm::ivec2& cell : thing.Blocks)
            m_Obstacles.at(map.Bounds.IndexOf(cell))++;
    FloodFrom(map.Origin);
}

bool Playthrough::HasKeysLeft() const
{
    return std::ranges::any_of(m_Keys, [](const auto& keys) { return keys.second > 0; });
}

bool Playthrough::HasReached(const glm::ivec2& cell) const
{
    return m_Map->Bounds.Holds(cell) && m_Reached[m_Map->Bounds.IndexOf(cell)];
}

bool Playthrough::CanUse(const Thing& thing) const
{
    if (HasUsed(thing) || &thing == m_Shunned || (thing.Is == Thing::Part::Toll && !m_Pays) ||
        (thing.Guard != -1 && !m_Used.contains(thing.Guard)))
        return false;
    const auto keys = m_Keys.find(thing.KeyType);
    // Things without a price pass with no keys at all, but still need a reached cell to be used
    // from.
    return thing.Price <= (keys == m_Keys.end() ? 0 : keys->second) &&
           std::ranges::any_of(thing.UsedFrom, [&](const glm::ivec2& cell) { return HasReached(cell); });
}

void Playthrough::Use(const Thing& thing)
{
    m_Used.insert(thing.Id);
    m_Keys[thing.KeyType] += thing.Is == Thing::Part::Key ? 1 : -thing.Price;
    for (const glm::ivec2& cell : thing.Blocks)
        m_Obstacles[m_Map->Bounds.IndexOf(cell)]--;
    // Flooding starts only next to reached ground. A barrier removed in an unreached part just
    // lies open until a later flood comes by.
    for (const glm::ivec2& cell : thing.Blocks)
        if (std::ranges::any_of(Engine::Sides, [&](const glm::ivec2& side) { return HasReached(cell + side); }))
            FloodFrom(cell);
}

void Playthrough::UseAllButGates()
{
    // Goes round until a pass uses nothing, as a battle or key late in the list can free something
    // earlier in it.
    for (bool goesOn = true; std::exchange(goesOn, false);)
        for (const Thing& thing : m_Map->Things)
            if (thing.Is != Thing::Part::Gate && CanUse(thing))
            {
                Use(thing);
                goesOn = true;
            }
}

/// From side to side: a step across a corner needs both cells beside it, so it reaches nothing more.
void Playthrough::FloodFrom(const glm::ivec2& cell)
{
    std::vector<glm::ivec2> open{cell};
    while (!open.empty())
    {
        const glm::ivec2 at = open.back();
        open.pop_back();
        // The bounds come first, as they guard the index. Stopping at reached cells keeps later
        // floods to new ground.
        if (!m_Map->Bounds.Holds(at) || HasReached(at) || m_Obstacles[m_Map->Bounds.IndexOf(at)] > 0)
            continue;
        m_Reached[m_Map->Bounds.IndexOf(at)] = true;
        for (const glm::ivec2& side : Engine::Sides)
            open.emplace_back(at.x + side.x, at.y + side.y);
    }
}

}
