/*
 * Hands out light handles to pooled tween states and writes what is asked of a handle into the
 * state behind it. The constructor borrows a state, which plays from then on; the setters, Pause,
 * Play and Kill reach it through Find. Once the tween is over or its state is lent again, Find
 * gives null and these calls change nothing.
 */
#include "Engine/Animation/Tween.h"

#include "Engine/Animation/TweenState.h"

namespace Engine
{

Tween::Tween(std::unique_ptr<Detail::Change> change, float seconds, const Object* target)
    : m_State(&Detail::TweenState::Lend()), m_Generation(m_State->Generation)
{
    m_State->What = std::move(change);
    m_State->Seconds = std::max(seconds, 0.0f);
    m_State->Target = const_cast<Object*>(target);
    // Tells a tween that never had a target from one whose target is destroyed; HasLostTarget
    // needs both facts.
    m_State->HasTarget = target != nullptr;
}

Detail::TweenState* Tween::Find() const
{
    // A state goes back to the pool with its Generation raised: a handle that holds 1 finds 2
    // there and must not touch the tween that now uses it.
    const bool isOurs = m_State && m_State->Generation == m_Generation;
    return isOurs && !m_State->IsDone && !m_State->HasLostTarget() ? m_State : nullptr;
}

Tween& Tween::SetEase(Ease ease)
{
    if (auto* state = Find())
    {
        state->Shape = ease;
        // ShowShare prefers a curve with keys, so an old one would hide this ease.
        state->Bend.Clear();
    }
    return *this;
}

Tween& Tween::SetEase(const Curve& curve)
{
    if (auto* state = Find())
        state->Bend = curve;
    return *this;
}

Tween& Tween::After(float seconds)
{
    if (auto* state = Find())
        state->Delay = seconds;
    return *this;
}

Tween& Tween::Relative()
{
    if (auto* state = Find())
        state->IsRelative = true;
    return *this;
}

Tween& Tween::InRealTime()
{
    if (auto* state = Find())
        state->IsReal = true;
    return *this;
}

Tween& Tween::SetSpeed(float speed)
{
    if (auto* state = Find())
        state->Speed = speed;
    return *this;
}

Tween& Tween::Loop(int times)
{
    // Loop(0) plays once, Loop(-3) without end.
    if (auto* state = Find())
        state->Rounds = times < 0 ? Forever : std::max(times, 1);
    return *this;
}

Tween& Tween::BackAndForth(int times)
{
    if (auto* state = Find())
        state->GoesBack = true;
    return Loop(times);
}

Tween& Tween::OwnedBy(const Object& owner)
{
    if (auto* state = Find())
    {
        state->Owner = const_cast<Object*>(&owner);
        state->HasOwner = true;
    }
    return *this;
}

Tween& Tween::OnStep(Callback<> callback)
{
    if (auto* state = Find())
        state->Step = std::move(callback);
    return *this;
}

Tween& Tween::OnEnd(Callback<> callback)
{
    if (auto* state = Find())
        state->End = std::move(callback);
    return *this;
}

Tween& Tween::OnKill(Callback<> callback)
{
    if (auto* state = Find())
        state->Kill = std::move(callback);
    return *this;
}

bool Tween::IsPlaying() const
{
    const auto* state = Find();
    return state && !state->IsPaused;
}

void Tween::Pause()
{
    if (auto* state = Find())
        state->IsPaused = true;
}

void Tween::Play()
{
    if (auto* state = Find())
        state->IsPaused = false;
}

void Tween::Kill()
{
    if (auto* state = Find())
        state->Stop();
}

void Tween::KillAll(const Object& target)
{
    Detail::TweenState::StopAll(target);
}

void Tween::Awaiter::await_suspend(std::coroutine_handle<> function)
{
    Function = function;
    // Find is not null here: a coroutine suspends only after await_ready has found the tween not
    // over.
    Awaited.Find()->Waiters.Append(*this);
}

}
