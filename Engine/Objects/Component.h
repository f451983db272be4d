#pragma once

#include <type_traits>
#include <vector>

#include "Engine/Objects/Object.h"
#include "Engine/Objects/Ref.h"

namespace Engine
{

class Place;
class Routine;
class SceneObject;
class Type;
template <class T>
class Task;

/// A fact of component classes that cannot do without others beside them: adding one adds those first.
///     ENGINE_FACT(Graphic, (Needs{{&TypeOf<UIPlace>()}}));
struct Needs
{
    std::vector<const Type*> Classes;
};

/// What gives a scene object its behaviour. The hooks are called by the engine and never by the game; a class overrides
/// those it needs, and only those cost time. An error in a hook is logged and touches nobody else.
class Component : public Object
{
public:
    /// Throws when the object is gone.
    SceneObject& Owner() const { return *m_Owner; }
    bool HasOwner() const { return static_cast<bool>(m_Owner); }

    /// Its own switch; it only works while its object is active in the scene, too.
    bool IsOn() const { return m_IsOn; }
    void SetOn(bool on);
    bool IsWorking() const { return m_IsWorking; }

    const Type& GetType() const { return *m_Type; }

    /// Once, when its object is first active in the scene, switched on or not.
    virtual void Created() {}
    /// Whenever "on and active in the scene" begins and ends.
    virtual void SwitchedOn() {}
    virtual void SwitchedOff() {}
    /// Once, before anybody's next `EachFrame`.
    virtual void FirstFrame() {}
    virtual void EachFrame() {}
    /// After tweens and animations, before layout and drawing.
    virtual void AfterFrame() {}
    /// After `SwitchedOff`; never without `Created`.
    virtual void Destroyed() {}
    virtual void ApplicationPaused(bool paused) {}
    virtual void ApplicationQuit() {}

    /// After the loader filled the fields and before any hook: may find missing references, correct fields, and throw
    /// when something does not fit.
    virtual void CheckFields() {}

private:
    /// Makes "on and active in the scene" true or false for the game.
    void UpdateWorking();

    friend class Frames;
    friend class SceneObject;
    friend class Scenes;
    friend class TreeCopy;
    friend Routine RunOn(Component& component, Task<void> task);

    Ref<SceneObject> m_Owner;
    const Type* m_Type = nullptr;
    bool m_IsOn = true;
    bool m_IsCreated = false;
    bool m_IsWorking = false;
    bool m_HadFirstFrame = false;
    bool m_HasRoutines = false;
    int m_EachFrameAt = -1; // places in the lists of the frame loop
    int m_AfterFrameAt = -1;
};

namespace Detail
{

enum ComponentHook : std::uint32_t
{
    HookEachFrame = 1,
    HookAfterFrame = 2,
    HookFirstFrame = 4,
    HookPaused = 8,
    HookQuit = 16
};

// A hook that a class keeps private is one it has overridden, too: then its address cannot be taken here.
#define ENGINE_OVERRIDES(T, Hook, Signature)                                                                           \
    [] {                                                                                                               \
        if constexpr (requires { &T::Hook; })                                                                          \
            return !std::is_same_v<decltype(&T::Hook), Signature>;                                                     \
        else                                                                                                           \
            return true;                                                                                               \
    }()

template <class T>
consteval std::uint32_t HooksOf()
{
    using Plain = void (Component::*)();
    std::uint32_t hooks = 0;
    hooks |= ENGINE_OVERRIDES(T, EachFrame, Plain) ? HookEachFrame : 0;
    hooks |= ENGINE_OVERRIDES(T, AfterFrame, Plain) ? HookAfterFrame : 0;
    hooks |= ENGINE_OVERRIDES(T, FirstFrame, Plain) ? HookFirstFrame : 0;
    hooks |= ENGINE_OVERRIDES(T, ApplicationPaused, void(Component::*)(bool)) ? HookPaused : 0;
    hooks |= ENGINE_OVERRIDES(T, ApplicationQuit, Plain) ? HookQuit : 0;
    return hooks;
}

#undef ENGINE_OVERRIDES

}

}
