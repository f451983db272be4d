/*
 * Places UI rectangles by anchors, offsets and pivot, and fades groups. SetAnchor does the basic
 * work, and both ways of covering a parent end in its StretchAll. Functions that take a Ref test
 * it first, while those that take a plain reference need a living object. The fades return their
 * tween to the caller, and fading in is fading out from a set start.
 */
#include "Packages/Utilities/Objects/Rectangles.h"

#include "Engine/Animation/Motions.h"
#include "Engine/UI/Canvas.h"

namespace Orlamet
{

using Engine::Ref;
using Engine::UIPlace;

void SetAnchor(UIPlace& place, AnchorPresets anchors, int offsetX, int offsetY)
{
    constexpr float Middle = 0.5f;
    struct Anchors
    {
        glm::vec2 Low;
        glm::vec2 High;
    };
    // Indexed by the value of AnchorPresets, so the rows must keep the order of the enum. A new
    // preset needs its row at the same place.
    static constexpr Anchors Presets[] = {
        {{0, 1}, {0, 1}},
        {{Middle, 1}, {Middle, 1}},
        {{1, 1}, {1, 1}},
        {{0, Middle}, {0, Middle}},
        {{Middle, Middle}, {Middle, Middle}},
        {{1, Middle}, {1, Middle}},
        {{0, 0}, {0, 0}},
        {{Middle, 0}, {Middle, 0}},
        {{1, 0}, {1, 0}},
        {}, // BottomStretch
        {{0, 0}, {0, 1}},
        {{1, 0}, {1, 1}},
        {{Middle, 0}, {Middle, 1}},
        {{0, 1}, {1, 1}},
        {{0, Middle}, {1, Middle}},
        {{0, 0}, {1, 0}},
        {{0, 0}, {1, 1}},
    };
    // Without size of its own, a stretched rectangle fills the room between its anchors, and one
    // whose anchors coincide has size 0.
    place.SetSizeBeyondAnchors({0.0f, 0.0f});
    place.SetAnchoredPosition({offsetX, offsetY});
    if (anchors != AnchorPresets::BottomStretch)
    {
        const Anchors& preset = Presets[static_cast<std::size_t>(anchors)];
        place.SetAnchors(preset.Low, preset.High);
    }
}

void SetAndStretchToParentSize(UIPlace& place, UIPlace& parent)
{
    place.Owner().SetParent(&parent.Owner());
    // The local values follow the change of parent, since they count from the new one.
    place.SetPivot({0.5f, 0.5f});
    place.SetLocalScale(glm::vec3(1.0f));
    place.SetLocalAngles(glm::vec3(0.0f));
    place.SetLocalPosition(glm::vec3(0.0f));
    SetAnchor(place, AnchorPresets::StretchAll);
}

void SetLeft(UIPlace& place, float inset)
{
    place.SetOffsets({inset, place.OffsetLow().y}, place.OffsetHigh());
}

void SetRight(UIPlace& place, float inset)
{
    // Offsets grow to the right and upward, so an inset from the right or top edge is negative: 10
    // inside becomes -10.
    place.SetOffsets(place.OffsetLow(), {-inset, place.OffsetHigh().y});
}

void SetTop(UIPlace& place, float inset)
{
    place.SetOffsets(place.OffsetLow(), {place.OffsetHigh().x, -inset});
}

void SetBottom(UIPlace& place, float inset)
{
    place.SetOffsets({place.OffsetLow().x, inset}, place.OffsetHigh());
}

void SetFillParent(const Ref<UIPlace>& place)
{
    if (place)
        SetAnchor(*place, AnchorPresets::StretchAll);
}

void CopyFrom(const Ref<UIPlace>& place, const UIPlace& other)
{
    if (!place)
        return;
    place->SetAnchors(other.AnchorLow(), other.AnchorHigh());
    place->SetSizeBeyondAnchors(other.SizeBeyondAnchors());
    place->SetAnchoredPosition(other.AnchoredPosition());
}

void CopySize(const Ref<UIPlace>& place, const UIPlace& other)
{
    if (!place)
        return;
    place->SetLocalScale(other.LocalScale());
    // Takes the full size because the anchors are not copied; it comes out the same where those of
    // the place coincide.
    place->SetSizeBeyondAnchors(other.Size());
    place->SetAnchoredPosition(other.AnchoredPosition());
    place->SetPivot(other.Pivot());
}

void CopyFrom(const Ref<Engine::Image>& image, const Engine::Image& other)
{
    if (image)
        image->TakeSettings(other);
}

void SetPivot(const Ref<UIPlace>& place, const glm::vec2& pivot)
{
    if (!place)
        return;
    // Position, size and old pivot must be read before the pivot changes. For a width of 100,
    // going from pivot 0.5 to 0 shifts the position by -50, which keeps the edges in place.
    const glm::vec3 position = place->LocalPosition();
    const glm::vec2 shift = place->Size() * (pivot - place->Pivot());
    place->SetPivot(pivot);
    place->SetLocalPosition(position + glm::vec3(shift, 0.0f));
}

glm::vec2 SwitchToRectTransform(const UIPlace& from, const UIPlace& to, bool centerX)
{
    // The place of `from` in the local space of `to` is the way still to go, so it is added to
    // where `to` is now.
    glm::vec2 position = to.AnchoredPosition() + glm::vec2(to.ToLocal(from.Position()));
    // Anchored at 0 with a width of 200, this adds 100; anchored at 0.5, nothing.
    if (centerX)
        position.x += (0.5f - from.AnchorLow().x) * from.Size().x;
    return position;
}

Engine::Tween FadeInAlpha_Task(Engine::FadeGroup& group, float time, float startAlpha, float endAlpha)
{
    // Takes effect at the call, before the tween is awaited.
    group.SetAlpha(startAlpha);
    return FadeOutAlpha_Task(group, time, endAlpha);
}

Engine::Tween FadeOutAlpha_Task(Engine::FadeGroup& group, float time, float endAlpha)
{
    return Engine::FadeTo(group, endAlpha, time).SetEase(Engine::Ease::OutExpo).InRealTime();
}

}
