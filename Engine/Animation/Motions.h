#pragma once

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

#include "Engine/Animation/Tween.h"

namespace Engine
{

class Drawable;
class FadeGroup;
class Image;
class Place;
class ScrollArea;
class UIPlace;

enum class Axis
{
    X,
    Y,
    Z
};

/// In the world.
ValueTween<glm::vec3> MoveTo(Place& place, const glm::vec3& position, float seconds);
ValueTween<float> MoveTo(Place& place, Axis axis, float position, float seconds);
/// Relative to the parent.
ValueTween<glm::vec3> MoveLocalTo(Place& place, const glm::vec3& position, float seconds);
ValueTween<float> MoveLocalTo(Place& place, Axis axis, float position, float seconds);
/// Relative to the anchors.
ValueTween<glm::vec2> MoveAnchoredTo(UIPlace& place, const glm::vec2& position, float seconds);
ValueTween<float> MoveAnchoredTo(UIPlace& place, Axis axis, float position, float seconds);

ValueTween<glm::vec3> ScaleTo(Place& place, const glm::vec3& scale, float seconds);
/// In width and height.
ValueTween<float> ScaleTo(Place& place, float scale, float seconds);
ValueTween<float> ScaleTo(Place& place, Axis axis, float scale, float seconds);
/// About z, relative to the parent, the short way.
ValueTween<float> TurnTo(Place& place, float degrees, float seconds);

ValueTween<float> SizeTo(UIPlace& place, Axis axis, float size, float seconds);
ValueTween<glm::vec4> AnchorsTo(UIPlace& place, const glm::vec2& low, const glm::vec2& high, float seconds);

ValueTween<float> FadeTo(Drawable& drawable, float alpha, float seconds);
ValueTween<float> FadeTo(FadeGroup& group, float alpha, float seconds);
ValueTween<Colour> ColourTo(Drawable& drawable, const Colour& colour, float seconds);
ValueTween<float> FillTo(Image& image, float amount, float seconds);
/// To a normalised position: 0 is the left end and the bottom, 1 the right end and the top.
ValueTween<glm::vec2> ScrollTo(ScrollArea& area, const glm::vec2& position, float seconds);
ValueTween<float> ScrollTo(ScrollArea& area, Axis axis, float position, float seconds);

/// These come on top of whatever else moves the place, relative to its parent. On the way they only show when the frame
/// is drawn; what remains at the end is there for all to read. Up and down again is the arc of a thing that another
/// tween carries to its target:
///     MoveTo(arrow, target, 0.5f).SetEase(Ease::Linear);
///     MoveBy(arrow, {0.0f, 80.0f, 0.0f}, 0.25f).BackAndForth(2);
Tween MoveBy(Place& place, const glm::vec3& way, float seconds);

}
