/*
 * Reads colour and alpha from two separate lists of keys, and the alpha found replaces the
 * colour's own; an empty list gives white or full alpha.
 */
#include "Engine/Numbers/Gradient.h"

#include "Engine/Numbers/Interpolation.h"

namespace Engine
{

namespace
{

// Needs at least one key, sorted by time. Stepped, the key ahead counts: between keys at 0 and 1,
// time 0.3 gives the one at 1.
template <class Key, class Value>
Value Read(const std::vector<Key>& keys, Value Key::* value, float time, bool isStepped)
{
    const auto next = std::find_if(keys.begin(), keys.end(), [time](const Key& key) { return key.Time >= time; });
    if (next == keys.end())
        return keys.back().*value;
    if (next == keys.begin() || isStepped)
        return (*next).*value;
    const Key& last = *(next - 1);
    return Lerp(last.*value, (*next).*value, InverseLerp(last.Time, next->Time, time));
}

}

Colour Gradient::At(float time) const
{
    const Engine::Colour colour = Colours.empty() ? Colour::White : Read(Colours, &ColourKey::Colour, time, IsStepped);
    return colour.WithAlpha(Alphas.empty() ? 1.0f : Read(Alphas, &AlphaKey::Alpha, time, IsStepped));
}

}
