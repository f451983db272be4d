#pragma once

#include <coroutine>
#include <memory>

#include "Engine/Animation/Change.h"
#include "Engine/Animation/Ease.h"
#include "Engine/Events/Callback.h"
#include "Engine/Tasks/Ring.h"

namespace Engine
{

class Curve;

namespace Detail
{
struct TweenState;
}

/// A change over time that plays by itself, a step each frame:
///     co_await MoveTo(place, position, 0.3f).SetEase(Ease::OutBack).After(0.1f);
/// It reads what it starts from when its delay is over, and ends, silently, when its target is destroyed. What stands
/// here is a light handle that may be copied and kept; once the tween is over it does nothing. Awaiting one ends when
/// it has ended or was killed, at once if it is over. The ready ones are in Motions.h and Shake.h.
class Tween
{
public:
    static constexpr int Forever = -1;

    /// One that is over.
    Tween() = default;
    /// For new kinds of them.
    Tween(std::unique_ptr<Detail::Change> change, float seconds, const Object* target);

    Tween& SetEase(Ease ease);
    /// The curve gives the share of the change, 0 to 1, over the time from 0 to 1.
    Tween& SetEase(const Curve& curve);
    Tween& After(float seconds);
    /// The value is an addition to the one it starts from.
    Tween& Relative();
    /// It ignores the game's speed, and plays on while the game is frozen.
    Tween& InRealTime();
    /// Beside that of the game; may change at any time.
    Tween& SetSpeed(float speed);
    Tween& Loop(int times = Forever);
    /// There and back are two times.
    Tween& BackAndForth(int times = Forever);
    /// It ends with this object, too, and is killed with its other tweens.
    Tween& OwnedBy(const Object& owner);

    /// One callback of each kind; a new one replaces it. One that uses another object than the target names it, and
    /// falls silent with it: `OnEnd({this, &Popup::Landed})`, `OnEnd({this, [this] { … }})`. After each change of the
    /// value:
    Tween& OnStep(Callback<> callback);
    Tween& OnEnd(Callback<> callback);
    /// When it is killed before its end.
    Tween& OnKill(Callback<> callback);

    /// False while paused.
    bool IsPlaying() const;
    bool IsOver() const { return Find() == nullptr; }
    void Pause();
    void Play();
    /// Stops where it stands.
    void Kill();
    /// Everything that changes this object or is owned by it; for a scene object, its components', too.
    static void KillAll(const Object& target);

    struct Awaiter : RingPlace<Awaiter>
    {
        const Tween& Awaited;
        std::coroutine_handle<> Function;

        explicit Awaiter(const Tween& tween) : Awaited(tween) {}
        bool await_ready() const { return Awaited.IsOver(); }
        void await_suspend(std::coroutine_handle<> function);
        void await_resume() const noexcept {}
    };
    Awaiter operator co_await() const { return Awaiter(*this); }

protected:
    friend class TweenChain;

    /// None when it is over.
    Detail::TweenState* Find() const;

private:
    Detail::TweenState* m_State = nullptr;
    std::uint32_t m_Generation = 0;
};

/// A tween whose start can be given, too.
template <class T>
class ValueTween : public Tween
{
public:
    ValueTween(std::unique_ptr<Detail::ValueChange<T>> change, float seconds, const Object* target = nullptr)
        : ValueTween(change.release(), seconds, target)
    {
    }

    /// Takes this value at once, whatever its delay, and starts from there.
    ValueTween& From(const T& value)
    {
        if (!IsOver())
            m_Change->StartFrom(value);
        return *this;
    }

private:
    ValueTween(Detail::ValueChange<T>* change, float seconds, const Object* target)
        : Tween(std::unique_ptr<Detail::Change>(change), seconds, target), m_Change(change)
    {
    }

    Detail::ValueChange<T>* m_Change;
};

/// Any value of an object, by its getter and setter:
///     TweenTo(camera, &Camera::HalfHeight, &Camera::SetHalfHeight, 300.0f, 0.5f);
template <std::derived_from<Object> Target, std::invocable<Target&> Getter, class Setter>
auto TweenTo(Target& target, Getter get, Setter set,
             const std::remove_cvref_t<std::invoke_result_t<Getter, Target&>>& end, float seconds)
{
    using T = std::remove_cvref_t<std::invoke_result_t<Getter, Target&>>;
    const auto getter = [&target, get] { return std::invoke(get, target); };
    const auto setter = [&target, set](const T& value) { std::invoke(set, target, value); };
    return ValueTween<T>(
        std::make_unique<Detail::PropertyChange<T, decltype(getter), decltype(setter)>>(end, getter, setter), seconds,
        &target);
}

/// Hands every value between the two ends to a function. Say whose it is with `OwnedBy` when it uses an object.
template <class T, std::invocable<T> Setter>
ValueTween<T> TweenValue(T from, T to, float seconds, Setter set)
{
    const auto getter = [from] { return from; };
    return {std::make_unique<Detail::PropertyChange<T, decltype(getter), Setter>>(to, getter, std::move(set)), seconds};
}

}
