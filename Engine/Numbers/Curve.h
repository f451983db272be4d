#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine
{

/// A value that changes smoothly between keys and stays constant before the first and behind the last.
class Curve
{
public:
    struct Key
    {
        float Time = 0.0f;
        float Value = 0.0f;
        // Slopes before and behind the key. None: smooth, as the neighbours suggest. An infinite one makes a step.
        std::optional<float> In = {};
        std::optional<float> Out = {};

        bool operator==(const Key&) const = default;
    };

    Curve() = default;
    explicit Curve(std::vector<Key> keys);

    /// Takes its place by time and tells which. A key of the same time is replaced.
    std::size_t Add(const Key& key);
    void Remove(std::size_t index);
    void Clear() { m_Keys.clear(); }
    const std::vector<Key>& Keys() const { return m_Keys; }

    /// 0 without keys.
    float At(float time) const;

    bool operator==(const Curve&) const = default;

    /// Keys with commas between, each with its time, its value and, where they are not smooth, its slopes:
    /// "0 0, 0.5 1 inf inf, 1 0 0 0".
    std::string Text() const;
    static std::optional<Curve> Parse(std::string_view text);

private:
    float SmoothSlope(std::size_t index) const;

    std::vector<Key> m_Keys;
};

}
