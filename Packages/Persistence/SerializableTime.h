#pragma once

#include <boost/describe/class.hpp>

#include "Engine/Time/DateTime.h"
#include "Engine/Types/Type.h"

namespace Orlamet
{

/// A date or a span as saved records and settings hold it: {"_ticks":50000000} is five seconds. Settings may also write
/// "00:00:05". It turns into a DateTime or TimeSpan by itself, calculates and compares with them, and is made of them:
///     if (time.Now() - record.LastRefill > settings.RefillTime)
///         record.LastRefill = time.Now();
template <class T>
class SerializableTime
{
public:
    constexpr SerializableTime() = default;
    constexpr SerializableTime(T value) : m_Ticks(value.Ticks()) {}

    operator T() const { return Value(); }
    /// What lies outside all dates can only come from a damaged record, and counts as unset.
    T Value() const
    {
        if constexpr (requires { T::LastTick; })
            return T(m_Ticks >= 0 && m_Ticks <= T::LastTick ? m_Ticks : 0);
        else
            return T(m_Ticks);
    }

    std::string Text() const { return Value().Text(); }
    static std::optional<SerializableTime> Parse(std::string_view text) { return T::Parse(text); }

    static constexpr Engine::StoredName StoredNames[] = {{"m_Ticks", "_ticks"}};

private:
    std::int64_t m_Ticks = 0;

    BOOST_DESCRIBE_CLASS(SerializableTime, (), (), (), (m_Ticks))
};

/// Whether the date is local or universal is known to the record's owner.
using SerializableDateTime = SerializableTime<Engine::DateTime>;
using SerializableTimeSpan = SerializableTime<Engine::TimeSpan>;

namespace Detail
{
template <class T>
T PlainTime(const SerializableTime<T>& time)
{
    return time.Value();
}
template <class T>
const T& PlainTime(const T& time)
{
    return time;
}

template <class T>
inline constexpr bool IsSerializableTime = false;
template <class T>
inline constexpr bool IsSerializableTime<SerializableTime<T>> = true;

template <class A, class B>
concept OneIsSerializable = IsSerializableTime<A> || IsSerializableTime<B>;
}

template <class A, class B>
    requires Detail::OneIsSerializable<A, B>
auto operator+(const A& a, const B& b)
{
    return Detail::PlainTime(a) + Detail::PlainTime(b);
}
template <class A, class B>
    requires Detail::OneIsSerializable<A, B>
auto operator-(const A& a, const B& b)
{
    return Detail::PlainTime(a) - Detail::PlainTime(b);
}
template <class A, class B>
    requires Detail::OneIsSerializable<A, B>
auto operator<=>(const A& a, const B& b)
{
    return Detail::PlainTime(a) <=> Detail::PlainTime(b);
}
template <class A, class B>
    requires Detail::OneIsSerializable<A, B>
auto operator==(const A& a, const B& b)
{
    return Detail::PlainTime(a) == Detail::PlainTime(b);
}

}
