#pragma once

#include <array>
#include <optional>

#include <glm/vec2.hpp>

namespace Engine
{

/// Which parts of a page are taken, in square cells: a bit for each.
class AtlasCells
{
public:
    static constexpr int Across = 128;

    /// The lowest free rectangle of that size, and of those the leftmost.
    std::optional<glm::ivec2> FindFree(const glm::ivec2& size) const;
    void Set(const glm::ivec2& low, const glm::ivec2& size, bool isTaken);

private:
    using Row = unsigned __int128;

    std::array<Row, Across> m_Taken{};
};

}
