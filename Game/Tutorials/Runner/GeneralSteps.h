#pragma once

#include "Game/Tutorials/Runner/PointingStep.h"

namespace Vardun
{

/// Until a screen of this class is on top, however long that takes. Meanwhile the player is free to get there.
template <class TScreen>
class WaitForScreen : public AsyncTutorialStep<Orlamet::Screen>
{
public:
    using AsyncTutorialStep::AsyncTutorialStep;

protected:
    Engine::Task<> OnStartAsync() override
    {
        m_TutorialOverlay->Owner().SetActive(false);
        while (!HasCome())
            co_await Engine::NextFrame();
        m_TutorialOverlay->Owner().SetActive(true);
        triggerScreen = Screens().GetTopOnStack();
    }
    /// When it has come.
    TScreen& Awaited() const { return static_cast<TScreen&>(*triggerScreen); }

private:
    /// A screen is on the stack before it is set up and seen.
    bool HasCome() const
    {
        const TScreen* screen = Screens().template GetOnStack<TScreen>(true);
        return screen && screen->Owner().IsActiveInScene();
    }
};

/// Has the player tap the tab that leads to a screen. Over at once when he is there, or when no tab leads there.
class NavigateToScreenStepBase : public PointingStep<Orlamet::Screen>
{
protected:
    NavigateToScreenStepBase(const Engine::Type& screen, const TutorialStepDefinition* definition)
        : PointingStep(definition), m_Screen(screen)
    {
    }

private:
    Engine::SceneObject* FindTarget(Orlamet::Screen& screen) override;
    void OnTargetMissing() override { Complete(); }
    void Press() override;

    const Engine::Type& m_Screen;
};

template <class TScreen>
class NavigateToScreenTutorialStep final : public NavigateToScreenStepBase
{
public:
    explicit NavigateToScreenTutorialStep(const TutorialStepDefinition* definition = nullptr)
        : NavigateToScreenStepBase(Engine::TypeOf<TScreen>(), definition)
    {
    }
};

/// Somebody speaks, until any tap.
class ShowAvatarTutorialHint final : public AsyncTutorialStep<Orlamet::Screen>
{
public:
    ShowAvatarTutorialHint(Avatar avatar, const TutorialStepDefinition* definition)
        : AsyncTutorialStep(definition), m_Avatar(avatar)
    {
    }

private:
    Engine::Task<> OnStartAsync() override;

    Avatar m_Avatar;
};

/// Two talk. The overlay is out of their way meanwhile.
class ShowDialogPopupStep final : public AsyncTutorialStep<Orlamet::Screen>
{
public:
    explicit ShowDialogPopupStep(const DialogTutorialStepDefinition& definition);

    void Setup(Orlamet::Screen* screen, TutorialOverlay& overlay, Tutorial& runningTutorial) override;

private:
    Engine::Task<> OnStartAsync() override;

    const DialogTutorialStepDefinition& m_Definition;
};

/// From here on the tutorial is saved as completed, whatever becomes of the steps that follow.
class SetTutorialAsCompletedStep final : public AsyncTutorialStep<Orlamet::Screen>
{
    Engine::Task<> OnStartAsync() override;
};

/// Gives the hint its text, without showing it. It has no window, so any tap ends it.
class ShowTextTutorialStep final : public TutorialStep<Orlamet::Screen>
{
public:
    explicit ShowTextTutorialStep(const TutorialStepDefinition* definition = nullptr) : TutorialStep(true, definition)
    {
    }

private:
    void OnStart() override { m_TutorialOverlay->WithHint().WithText(HintText()); }
};

}
