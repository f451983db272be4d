#pragma once

#include <algorithm>
#include <concepts>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <optional>
#include <type_traits>

#include "Engine/Numbers/Colour.h"

namespace Engine::Detail
{

/// What a tween does to its target. Lies in memory that is used again, so that starting one is cheap.
class Change
{
public:
    virtual ~Change() = default;

    /// Reads what it starts from. With `isRelative` the end is an addition to that.
    virtual void Begin(bool isRelative) {}
    /// 0 is the start, 1 the end; an ease may swing beyond.
    virtual void Show(float share) = 0;

    static void* operator new(std::size_t size);
    static void operator delete(void* memory, std::size_t size);
};

template <class T>
T Mix(const T& from, const T& to, float share)
{
    if constexpr (std::integral<T>)
    {
        // The way may be longer than the type's own range.
        const auto low = static_cast<std::uint64_t>(std::min(from, to));
        const std::uint64_t way = static_cast<std::uint64_t>(std::max(from, to)) - low;
        const double held = std::clamp(share, 0.0f, 1.0f);
        const auto gone = held < 1.0 ? static_cast<std::uint64_t>(static_cast<double>(way) * held) : way;
        const auto start = static_cast<std::uint64_t>(from);
        return static_cast<T>(from < to ? start + gone : start - gone);
    }
    else if constexpr (std::is_same_v<T, Colour>)
        return Lerp(from, to, share);
    else
        return from + (to - from) * share;
}

/// Between two values of one type.
template <class T>
class ValueChange : public Change
{
public:
    explicit ValueChange(const T& end) : m_End(end) {}

    void StartFrom(const T& start)
    {
        m_Start = start;
        Set(start);
    }

    void Begin(bool isRelative) override
    {
        if (!m_Start)
            m_Start = Get();
        if constexpr (requires(const T& a) { T(a + a); })
            if (isRelative)
                m_End = T(*m_Start + m_End);
    }
    void Show(float share) override { Set(share == 1.0f ? m_End : Mix(*m_Start, m_End, share)); }

protected:
    virtual T Get() const = 0;
    virtual void Set(const T& value) = 0;

    std::optional<T> m_Start;
    T m_End;
};

template <class T, class Getter, class Setter>
class PropertyChange final : public ValueChange<T>
{
public:
    PropertyChange(const T& end, Getter get, Setter set)
        : ValueChange<T>(end), m_Get(std::move(get)), m_Set(std::move(set))
    {
    }

private:
    T Get() const override { return static_cast<T>(m_Get()); }
    void Set(const T& value) override { m_Set(value); }

    Getter m_Get;
    Setter m_Set;
};

}
