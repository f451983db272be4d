/*
 * Lets UI tests send input and see its effect at once. A gesture is fed as single events, and a
 * frame of 1/60 second runs after each, so one event has been dealt with before the next arrives.
 * Tests derive from the fixture and place widgets under `Root`; the points they give are moved to
 * the screen's origin on the way in.
 */
#pragma once

#include "Engine/Drawing/Camera.h"
#include "Engine/Input/Input.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"

#include <gtest/gtest.h>

namespace Engine
{

/// A canvas before a camera, without a window, and a finger that taps it. Points are in layout units from the middle.
class CanvasTest : public testing::Test
{
protected:
    void SetUp() override
    {
        // The field hides the type of the same name, hence `Engine::`.
        Camera = &MakeObject("Camera").Add<Engine::Camera>();
        SceneObject& canvas = MakeObject("Canvas");
        canvas.Add<UIPlace>().Resize({1920.0f, 1080.0f});
        canvas.Add<Canvas>().SetCamera(Camera.Get());
        Root = &canvas;
    }
    void TearDown() override { Frames::Reset(); }

    /// A plain picture of the given size around a point of its parent.
    SceneObject& MakePicture(const std::string& name, const glm::vec2& at, const glm::vec2& size,
                             SceneObject* parent = nullptr)
    {
        SceneObject& object = MakeObject(name, parent ? parent : Root.Get());
        UIPlace& place = object.Add<UIPlace>();
        place.SetAnchoredPosition(at);
        place.Resize(size);
        object.Add<Image>();
        return object;
    }

    static void Frame(int count = 1)
    {
        for (int i = 0; i < count; i++)
            Frames::Step(1.0 / 60.0);
    }

    void Do(InputKind kind, const glm::vec2& at, int finger = 0)
    {
        // With `Middle` added, {0, 0} becomes {960, 540}, the centre of the 1920 x 1080 canvas.
        Input::Feed({.Kind = kind, .At = at + Middle, .Finger = finger, .IsTouch = IsTouch});
        Frame();
    }
    void Press(const glm::vec2& at, int finger = 0) { Do(InputKind::Press, at, finger); }
    void Move(const glm::vec2& at, int finger = 0) { Do(InputKind::Move, at, finger); }
    void Release(const glm::vec2& at, int finger = 0) { Do(InputKind::Release, at, finger); }
    void Tap(const glm::vec2& at)
    {
        Press(at);
        Release(at);
    }
    void Drag(const glm::vec2& from, const glm::vec2& to, int steps = 5)
    {
        Press(from);
        // From {0, 0} to {100, 0} in 5 steps the finger moves to 20, 40, 60, 80 and 100. With the
        // press and the release that takes 7 frames.
        for (int i = 1; i <= steps; i++)
            Move(from + (to - from) * (static_cast<float>(i) / static_cast<float>(steps)));
        Release(to);
    }
    static void Type(const std::string& text)
    {
        Input::Feed({.Kind = InputKind::Text, .Text = text});
        Frame();
    }
    static void Strike(Key key, bool isExtending = false)
    {
        Input::Feed({.Kind = InputKind::Key, .Key = key, .IsExtending = isExtending});
        Frame();
    }

    static constexpr glm::vec2 Middle{960.0f, 540.0f};
    Ref<Engine::Camera> Camera;
    Ref<SceneObject> Root;
    // A test sets it to false to feed pointer events that are no touch.
    bool IsTouch = true;
};

}
