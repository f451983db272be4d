/*
 * Builds the tweens that move, scale, turn, resize, fade, colour, fill and scroll things. A
 * function typically pairs a getter and a setter with a goal and leaves the run to TweenTo;
 * TweenAxis does the same for a single coordinate. Turning has a change of its own, because
 * degrees go round, and MoveBy adds to a place through Detail::AddTo instead of setting it. The
 * caller gets the tween back and can set it up further.
 */
#include "Engine/Animation/Motions.h"

#include "Engine/Animation/PlaceChange.h"
#include "Engine/Drawing/Drawable.h"
#include "Engine/Numbers/Interpolation.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/ScrollArea.h"
#include "Engine/UI/UIPlace.h"

namespace Engine
{

namespace
{

/// One coordinate of a vector property.
template <class Target, class Getter, class Setter>
ValueTween<float> TweenAxis(Target& target, Getter get, Setter set, Axis axis, float end, float seconds)
{
    const auto index = static_cast<int>(axis);
    return TweenTo(
        target, [get, index](Target& from) { return std::invoke(get, from)[index]; },
        [get, set, index](Target& to, float value) {
            // The whole vector is read anew for each value, so the other coordinates keep what
            // others gave them meanwhile: 5 for Y turns (3, 1, 2) into (3, 5, 2). Tweens on
            // different axes can therefore run side by side.
            auto all = std::invoke(get, to);
            all[index] = value;
            std::invoke(set, to, all);
        },
        end, seconds);
}

// SetLocalScale takes a vector or a single number, so its bare name would not tell a template
// which is meant; these lambdas settle on the vector.
constexpr auto ScaleOf = [](Place& place) { return place.LocalScale(); };
constexpr auto SetScaleOf = [](Place& place, const glm::vec3& scale) { place.SetLocalScale(scale); };

// Turns about z and moves its end so that the tween takes the short way round.
class TurnChange final : public Detail::ValueChange<float>
{
public:
    TurnChange(Place& place, float end) : ValueChange(end), m_Place(place) {}

    void Begin(bool isRelative) override
    {
        ValueChange::Begin(isRelative);
        // The start is known only after the base has begun. From 350 to 10 degrees the short way
        // is 20, so the end becomes 370 and the turn does not run back through 340 degrees. A
        // relative end is left as the base made it.
        if (!isRelative)
            m_End = *m_Start + TurnBetween(*m_Start, m_End);
    }

private:
    float Get() const override { return m_Place.LocalTurn(); }
    void Set(const float& degrees) override { m_Place.SetLocalTurn(degrees); }

    Place& m_Place;
};

}

ValueTween<glm::vec3> MoveTo(Place& place, const glm::vec3& position, float seconds)
{
    return TweenTo(place, &Place::Position, &Place::SetPosition, position, seconds);
}

ValueTween<float> MoveTo(Place& place, Axis axis, float position, float seconds)
{
    return TweenAxis(place, &Place::Position, &Place::SetPosition, axis, position, seconds);
}

ValueTween<glm::vec3> MoveLocalTo(Place& place, const glm::vec3& position, float seconds)
{
    return TweenTo(place, &Place::LocalPosition, &Place::SetLocalPosition, position, seconds);
}

ValueTween<float> MoveLocalTo(Place& place, Axis axis, float position, float seconds)
{
    return TweenAxis(place, &Place::LocalPosition, &Place::SetLocalPosition, axis, position, seconds);
}

ValueTween<glm::vec2> MoveAnchoredTo(UIPlace& place, const glm::vec2& position, float seconds)
{
    return TweenTo(place, &UIPlace::AnchoredPosition, &UIPlace::SetAnchoredPosition, position, seconds);
}

// Only X and Y fit here, since an anchored position has two coordinates.
ValueTween<float> MoveAnchoredTo(UIPlace& place, Axis axis, float position, float seconds)
{
    return TweenAxis(place, &UIPlace::AnchoredPosition, &UIPlace::SetAnchoredPosition, axis, position, seconds);
}

ValueTween<glm::vec3> ScaleTo(Place& place, const glm::vec3& scale, float seconds)
{
    return TweenTo(place, ScaleOf, SetScaleOf, scale, seconds);
}

ValueTween<float> ScaleTo(Place& place, float scale, float seconds)
{
    // The start is taken from x alone, so a place that is scaled unevenly becomes even with the
    // first value that is set.
    return TweenTo(
        place, [](Place& from) { return from.LocalScale().x; }, [](Place& to, float value) { to.SetLocalScale(value); },
        scale, seconds);
}

ValueTween<float> ScaleTo(Place& place, Axis axis, float scale, float seconds)
{
    return TweenAxis(place, ScaleOf, SetScaleOf, axis, scale, seconds);
}

ValueTween<float> TurnTo(Place& place, float degrees, float seconds)
{
    return {std::make_unique<TurnChange>(place, degrees), seconds, &place};
}

ValueTween<float> SizeTo(UIPlace& place, Axis axis, float size, float seconds)
{
    return TweenAxis(place, &UIPlace::Size, &UIPlace::Resize, axis, size, seconds);
}

ValueTween<glm::vec4> AnchorsTo(UIPlace& place, const glm::vec2& low, const glm::vec2& high, float seconds)
{
    // Both anchors travel as one vector, low in x and y, high in z and w, so they are always set
    // together.
    return TweenTo(
        place, [](UIPlace& from) { return glm::vec4(from.AnchorLow(), from.AnchorHigh()); },
        [](UIPlace& to, const glm::vec4& anchors) { to.SetAnchors(glm::vec2(anchors), {anchors.z, anchors.w}); },
        glm::vec4(low, high), seconds);
}

ValueTween<float> FadeTo(Drawable& drawable, float alpha, float seconds)
{
    return TweenTo(drawable, [](Drawable& from) { return from.Tint().A; }, &Drawable::SetAlpha, alpha, seconds);
}

ValueTween<float> FadeTo(FadeGroup& group, float alpha, float seconds)
{
    return TweenTo(group, &FadeGroup::Alpha, &FadeGroup::SetAlpha, alpha, seconds);
}

ValueTween<Colour> ColourTo(Drawable& drawable, const Colour& colour, float seconds)
{
    // The tint includes its alpha, so this and a FadeTo on the same drawable would overwrite each
    // other's alpha.
    return TweenTo(drawable, &Drawable::Tint, &Drawable::SetTint, colour, seconds);
}

ValueTween<float> FillTo(Image& image, float amount, float seconds)
{
    return TweenTo(image, &Image::FillAmount, &Image::SetFillAmount, amount, seconds);
}

ValueTween<glm::vec2> ScrollTo(ScrollArea& area, const glm::vec2& position, float seconds)
{
    // Stops at the call, before the tween is made, so that earlier movement does not pull against
    // it.
    area.StopMoving();
    return TweenTo(area, &ScrollArea::NormalisedPosition, &ScrollArea::SetNormalisedPosition, position, seconds);
}

ValueTween<float> ScrollTo(ScrollArea& area, Axis axis, float position, float seconds)
{
    // As above; the axis must be X or Y, since the position has two coordinates.
    area.StopMoving();
    return TweenAxis(area, &ScrollArea::NormalisedPosition, &ScrollArea::SetNormalisedPosition, axis, position,
                     seconds);
}

Tween MoveBy(Place& place, const glm::vec3& way, float seconds)
{
    // It is asked to stay, so its last value is added for good when the change is destroyed. Half
    // way along, a way of (0, 80, 0) adds (0, 40, 0).
    return Detail::AddTo(place, seconds, true, [way](float share) { return Detail::Addition{.Move = way * share}; });
}

}
