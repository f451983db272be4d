#pragma once

#include <memory>

#include "Engine/Tasks/Waits.h"

namespace Vardun
{

/// A short show with which a screen answers what the player has done. It may be cancelled at any moment.
class IScreenReaction
{
public:
    virtual ~IScreenReaction() = default;

    virtual void Execute() = 0;
    /// Leaves everything as it would be at the end.
    virtual void Cancel() = 0;
};

/// A screen that runs reactions, one at a time.
class IReactableScreen
{
public:
    virtual ~IReactableScreen() = default;

    /// Cancels the one that runs.
    virtual void DoReact(std::shared_ptr<IScreenReaction> reaction) = 0;
    /// Lets go of it, if it is the one that runs.
    virtual void FinishReaction(const IScreenReaction& reaction) = 0;
};

/// A reaction whose steps are a routine of its screen.
template <class TScreen>
class BaseScreenReaction : public IScreenReaction, public std::enable_shared_from_this<BaseScreenReaction<TScreen>>
{
public:
    void Execute() override
    {
        m_IsCancellation = false;
        m_Routine = Engine::RunOn(m_Screen, Run());
    }

    void Cancel() override
    {
        const auto self = this->shared_from_this();
        m_Routine.Stop();
        m_IsCancellation = true;
        OnCancelled();
        m_Screen.FinishReaction(*this);
    }

protected:
    explicit BaseScreenReaction(TScreen& screen) : m_Screen(screen) {}

    virtual Engine::Task<> OnExecute() = 0;
    virtual void OnCancelled() {}

    TScreen& m_Screen;
    bool m_IsCancellation = false;

private:
    Engine::Task<> Run()
    {
        const auto self = this->shared_from_this(); // until its last step is over
        co_await OnExecute();
        m_Screen.FinishReaction(*this);
    }

    Engine::Routine m_Routine;
};

}
