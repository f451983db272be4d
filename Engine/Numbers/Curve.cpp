/*
 * Keeps keys sorted by time and finds the value between two of them with a cubic through both,
 * shaped by their slopes. Keys from the constructor and from Parse go through Add too, which keeps
 * the times strictly rising. The binary search in At and the divisions by time differences rely on
 * that.
 */
#include "Engine/Numbers/Curve.h"

#include "Engine/Text/Format.h"
#include "Engine/Text/Scanner.h"

namespace Engine
{

namespace
{

bool IsEarlier(const Curve::Key& left, const Curve::Key& right)
{
    return left.Time < right.Time;
}

}

// The keys may come in any order; of several with the same time the last one stays.
Curve::Curve(std::vector<Key> keys)
{
    m_Keys.reserve(keys.size());
    for (const Key& key : keys)
        Add(key);
}

std::size_t Curve::Add(const Key& key)
{
    auto place = std::lower_bound(m_Keys.begin(), m_Keys.end(), key, IsEarlier);
    if (place != m_Keys.end() && place->Time == key.Time)
        *place = key;
    else
        place = m_Keys.insert(place, key);
    return static_cast<std::size_t>(place - m_Keys.begin());
}

void Curve::Remove(std::size_t index)
{
    m_Keys.erase(m_Keys.begin() + static_cast<std::ptrdiff_t>(index));
}

// Needs two keys at least, which At makes sure of by asking only between two. An inner key gets
// the mean of both sides: for 0 0, 1 2, 3 2 the slopes are 2 and 0, so the middle one has 1.
float Curve::SmoothSlope(std::size_t index) const
{
    const auto slope = [](const Key& from, const Key& to) { return (to.Value - from.Value) / (to.Time - from.Time); };
    const bool isFirst = index == 0;
    const bool isLast = index + 1 == m_Keys.size();
    if (isFirst)
        return slope(m_Keys[index], m_Keys[index + 1]);
    if (isLast)
        return slope(m_Keys[index - 1], m_Keys[index]);
    return (slope(m_Keys[index - 1], m_Keys[index]) + slope(m_Keys[index], m_Keys[index + 1])) * 0.5f;
}

float Curve::At(float time) const
{
    if (m_Keys.empty())
        return 0.0f;
    // Looks for the first key strictly behind the time, so that a time right on a key starts the
    // span after it. A step thus shows its new value from its key on.
    const auto next =
        std::upper_bound(m_Keys.begin(), m_Keys.end(), time, [](float at, const Key& key) { return at < key.Time; });
    if (next == m_Keys.begin())
        return m_Keys.front().Value;
    if (next == m_Keys.end())
        return m_Keys.back().Value;

    const Key& from = *(next - 1);
    const auto index = static_cast<std::size_t>(next - m_Keys.begin());
    const float out = from.Out ? *from.Out : SmoothSlope(index - 1);
    const float in = next->In ? *next->In : SmoothSlope(index);
    if (std::isinf(out) || std::isinf(in))
        return from.Value;

    const float length = next->Time - from.Time;
    const float t = (time - from.Time) / length;
    const float rest = 1.0f - t;
    // Slopes are per unit of time, hence the factor `length`. From 0 to 1 with flat slopes, t =
    // 0.25 gives 0.0625 * 2.5 = 0.15625; t = 0 gives exactly the first value.
    return rest * rest * ((1.0f + 2.0f * t) * from.Value + t * length * out) +
           t * t * ((1.0f + 2.0f * rest) * next->Value - rest * length * in);
}

std::string Curve::Text() const
{
    std::string text;
    for (const Key& key : m_Keys)
    {
        if (!text.empty())
            text += ", ";
        text += ExactText(key.Time) + " " + ExactText(key.Value);
        // Slopes are written both or not at all, with "smooth" for a missing one, so their places
        // stay clear when read.
        if (key.In || key.Out)
            for (const std::optional<float>& slope : {key.In, key.Out})
                text += " " + (slope ? ExactText(*slope) : "smooth");
    }
    return text;
}

std::optional<Curve> Curve::Parse(std::string_view text)
{
    Curve curve;
    Scanner scanner(text);
    const auto readNumber = [&scanner](float& number) {
        scanner.SkipSpaces();
        const std::optional<float> read = scanner.Number();
        number = read.value_or(0.0f);
        // NaN is refused, since it has no place in an order by time.
        return read && !std::isnan(*read);
    };

    // Empty text gives a curve without keys. A comma at the end fails, because a key must follow
    // it.
    for (scanner.SkipSpaces(); !scanner.IsAtEnd(); scanner.SkipSpaces())
    {
        if (!curve.m_Keys.empty() && !scanner.Take(','))
            return std::nullopt;
        Key key;
        if (!readNumber(key.Time) || !readNumber(key.Value))
            return std::nullopt;
        scanner.SkipSpaces();
        if (!scanner.IsAtEnd() && !scanner.Rest().starts_with(','))
            for (std::optional<float>* slope : {&key.In, &key.Out})
            {
                scanner.SkipSpaces();
                if (!scanner.Take("smooth") && !readNumber(slope->emplace()))
                    return std::nullopt;
            }
        curve.Add(key);
    }
    return curve;
}

}
