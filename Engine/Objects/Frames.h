#pragma once

#include <functional>
#include <vector>

#include "Engine/Objects/Component.h"

namespace Engine
{

/// The frame loop. One frame, always in this order: input, tasks, each-frame hooks, motion (tweens, animations,
/// particles), after-frame hooks, layout and what follows from it, drawing; then the destroyed are buried.
class Frames
{
public:
    enum class Stage
    {
        Input,
        Motion,
        Layout,
        AfterLayout,
        Draw,
        End
    };

    /// Other rooms of the engine take part in every frame; called once at the start of the process, by static objects
    /// (see FrameStep).
    static void At(Stage stage, void (*step)());
    /// What a restart empties: called after scenes and services are gone, in the order of entering.
    static void AtRestart(void (*clear)());

    /// `away` is real time that passed in the background.
    static void Step(double seconds, double away = 0.0);

    /// Runs the pause hooks: children before parents, survivors last.
    static void Pause(bool paused);
    static bool IsPaused();
    /// Runs the quit hooks; the loop ends with this frame.
    static void Quit();
    static bool IsQuitting();
    /// For quit hooks that have something on its way: `End` waits until the condition holds.
    static void AwaitAtEnd(std::function<bool()> isDone);
    /// After the last frame. While the game stands still, tasks get a few seconds for what is awaited; then `Reset`.
    static void End();

    /// When this frame has ended: drops every waiting task, every scene, everything static, then calls `begin`.
    static void Restart(std::function<void()> begin);
    /// The same at once, between frames: for the end of the process and for tests.
    static void Reset();

private:
    friend class Component;
    friend class SceneObject;
    friend class Scenes;

    /// Runs one hook; what it throws is logged and ends only the hook.
    static void Call(Component& component, void (Component::*hook)()) noexcept;
    static void Enlist(Component& component);
    static void Delist(Component& component);
    static void RunFirstFrames();
    static void RunEach(std::vector<Component*>& list, int Component::* place, void (Component::*hook)());
};

struct FrameStep
{
    FrameStep(Frames::Stage stage, void (*step)()) { Frames::At(stage, step); }
};

struct RestartStep
{
    explicit RestartStep(void (*clear)()) { Frames::AtRestart(clear); }
};

}
