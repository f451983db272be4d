#pragma once

#include <optional>
#include <vector>

#include "Engine/Tiles/CellBox.h"

namespace Engine
{

class WalkMap;

/// A way from its first point to its last.
struct Path
{
    static constexpr float LongestStep = 0.5f;

    std::vector<glm::vec2> Points;
    float Length = 0.0f;
};

/// Finds the shortest way over eight neighbours, never across a corner, and pulls it straight. It runs inside the call
/// and keeps its arrays for the next.
class PathSearch
{
public:
    /// So far a way keeps from blocked cells.
    static constexpr float Clearance = 0.3f;

    /// The way ends on the centre of a cell: that of the goal, or, when it is blocked or cut off, the nearest that can
    /// be reached. None when it begins outside the map.
    std::optional<Path> Find(WalkMap& map, const glm::vec2& from, const glm::vec2& to);

private:
    struct Node
    {
        int Cost = 0;
        int Before = 0;
        unsigned Search = 0; // in which the rest was written
        bool IsDone = false;
    };
    struct Candidate
    {
        int Estimate;
        int Left;
        int Index;

        bool operator<(const Candidate& other) const
        {
            return Estimate != other.Estimate ? Estimate > other.Estimate : Left > other.Left;
        }
    };

    bool IsFree(int x, int y) const;
    /// The node at which the way ends.
    int Search(const glm::ivec2& start, const glm::ivec2& goal);
    void Reach(int x, int y, int before, int cost, const glm::ivec2& goal);
    std::vector<glm::vec2> CornersTo(int end) const;
    bool IsClear(const glm::vec2& from, const glm::vec2& to) const;

    CellBox m_Bounds;
    const std::uint8_t* m_Obstacles = nullptr;
    std::vector<Node> m_Nodes;
    std::vector<Candidate> m_Open; // a heap
    unsigned m_Search = 0;
};

}
