#pragma once

#include <algorithm>
#include <stdexcept>
#include <vector>

#include <glm/vec2.hpp>

namespace Generator
{

/// A value for every cell of a rectangle. A cell outside of it throws std::out_of_range.
template <class T>
class Array2D
{
public:
    Array2D() = default;
    Array2D(int width, int height, const T& value = T())
        : m_Width(std::max(width, 0)), m_Height(std::max(height, 0)),
          m_Values(static_cast<std::size_t>(m_Width) * static_cast<std::size_t>(m_Height), value)
    {
    }

    int Width() const { return m_Width; }
    int Height() const { return m_Height; }
    bool Contains(int x, int y) const { return x >= 0 && y >= 0 && x < m_Width && y < m_Height; }
    bool Contains(const glm::ivec2& cell) const { return Contains(cell.x, cell.y); }

    T& operator()(int x, int y) { return m_Values.data()[IndexOf(x, y)]; }
    const T& operator()(int x, int y) const { return m_Values.data()[IndexOf(x, y)]; }
    T& operator[](const glm::ivec2& cell) { return (*this)(cell.x, cell.y); }
    const T& operator[](const glm::ivec2& cell) const { return (*this)(cell.x, cell.y); }

    /// Column by column.
    auto begin() { return m_Values.begin(); }
    auto end() { return m_Values.end(); }
    auto begin() const { return m_Values.begin(); }
    auto end() const { return m_Values.end(); }

    bool operator==(const Array2D&) const = default;

private:
    std::size_t IndexOf(int x, int y) const
    {
        if (!Contains(x, y))
            throw std::out_of_range("The cell lies outside of the grid");
        return static_cast<std::size_t>(x) * static_cast<std::size_t>(m_Height) + static_cast<std::size_t>(y);
    }

    int m_Width = 0;
    int m_Height = 0;
    std::vector<T> m_Values;
};

}
