#pragma once

#include <map>

#include "MapGenerator/Check/MapModel.h"

namespace Generator
{

/// A player who wins every battle: he uses all that he can reach and that is not guarded, and goes on from there.
class Playthrough
{
public:
    /// Where each order of opening the gates ends. He leaves the tolls unless he pays, and never uses `shunned`.
    static std::vector<Playthrough> AllOf(const MapModel& map, bool pays, const Thing* shunned = nullptr);

    bool HasUsed(const Thing& thing) const { return m_Used.contains(thing.Id); }
    bool HasKeysLeft() const;
    bool HasReached(const glm::ivec2& cell) const;

private:
    Playthrough(const MapModel& map, bool pays, const Thing* shunned);

    bool CanUse(const Thing& thing) const;
    void Use(const Thing& thing);
    void UseAllButGates();
    void FloodFrom(const glm::ivec2& cell);

    const MapModel* m_Map;
    bool m_Pays;
    const Thing* m_Shunned;
    std::vector<std::uint8_t> m_Obstacles; // how many on each cell
    std::vector<bool> m_Reached;
    std::set<int> m_Used;
    std::map<Vardun::GateKeyType, int> m_Keys;
};

}
