#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/UIPlace.h"

namespace Engine
{
class FadeGroup;
}

namespace Orlamet
{

enum class AnchorPresets
{
    TopLeft,
    TopCenter,
    TopRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    BottomLeft,
    BottonCenter,
    BottomRight,
    BottomStretch, // keeps the anchors
    VertStretchLeft,
    VertStretchRight,
    VertStretchCenter,
    HorStretchTop,
    HorStretchMiddle,
    HorStretchBottom,
    StretchAll
};

/// Puts the rectangle at its anchors, as large as the room between them, and shifts it.
void SetAnchor(Engine::UIPlace& place, AnchorPresets anchors, int offsetX = 0, int offsetY = 0);
/// Moves it to the parent and covers it.
void SetAndStretchToParentSize(Engine::UIPlace& place, Engine::UIPlace& parent);

// How far an edge lies inside of its anchor. The other edges stay.
void SetLeft(Engine::UIPlace& place, float inset);
void SetRight(Engine::UIPlace& place, float inset);
void SetTop(Engine::UIPlace& place, float inset);
void SetBottom(Engine::UIPlace& place, float inset);

// These do nothing for a missing or destroyed target.

/// Covers its parent.
void SetFillParent(const Engine::Ref<Engine::UIPlace>& place);
/// Anchors, size and position.
void CopyFrom(const Engine::Ref<Engine::UIPlace>& place, const Engine::UIPlace& other);
/// Scale, size, position and pivot.
void CopySize(const Engine::Ref<Engine::UIPlace>& place, const Engine::UIPlace& other);
/// Picture, kind, fill, aspect and colour.
void CopyFrom(const Engine::Ref<Engine::Image>& image, const Engine::Image& other);
/// The rectangle stays where it is, other than with UIPlace::SetPivot.
void SetPivot(const Engine::Ref<Engine::UIPlace>& place, const glm::vec2& pivot);

/// The anchored position at which `to` lies over `from`, wherever both are. `centerX` corrects it for a `from` that is
/// anchored beside the middle.
glm::vec2 SwitchToRectTransform(const Engine::UIPlace& from, const Engine::UIPlace& to, bool centerX = false);

/// In real time, softly landing; to be awaited.
Engine::Tween FadeInAlpha_Task(Engine::FadeGroup& group, float time, float startAlpha, float endAlpha);
/// From the alpha it has.
Engine::Tween FadeOutAlpha_Task(Engine::FadeGroup& group, float time, float endAlpha);

}
