#pragma once

#include "Engine/Input/Input.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/UI/UIPlace.h"
#include "Game/Tutorials/Runner/TutorialStep.h"

namespace Vardun
{

/// A step that puts the window on one thing of its screen, with a hint, and waits for a tap. The hand is shown when
/// only a tap on that thing will do. A kind of it says which thing, and what the tap does:
///     Engine::SceneObject* FindTarget(BattleScreen& screen) override { return &screen.BattleButton->Owner(); }
///     void Press() override { ClickOn(Target()); }
template <class TScreen>
class PointingStep : public AsyncTutorialStep<TScreen>
{
public:
    using AsyncTutorialStep<TScreen>::AsyncTutorialStep;

protected:
    /// What must happen before the target is looked for. Meanwhile no tap counts.
    virtual Engine::Task<> Prepare() { co_return; }
    /// None, or one that is hidden, is missing.
    virtual Engine::SceneObject* FindTarget(TScreen& screen) = 0;
    /// Also when another screen is on top. The tutorial leads the player here once more.
    virtual void OnTargetMissing() { throw TargetLost(); }
    /// The player has tapped the target, which has felt nothing of it.
    virtual void Press() {}
    /// In place of the target's own; 0 is none.
    virtual float WindowScale() const { return 0.0f; }

    virtual void Highlight()
    {
        this->m_TutorialOverlay->SetAlpha(this->m_Tutorial->BackgroundAlpha());
        this->SetTarget(*Target().template Get<Engine::UIPlace>());
        this->SetHint(Target());
        this->m_TutorialOverlay->WithNavigation().ShowNext(this->Definition.HasNextClick);
        if (!this->Definition.HasNextClick && !this->m_CompleteOnClick)
            this->ShowGuide();
    }

    /// The window fills its frame, whatever picture the target begins with.
    void SetTarget(const Engine::UIPlace& target) override
    {
        this->m_TutorialOverlay->SetTarget(target, glm::vec3(WindowScale()));
        this->m_TutorialOverlay->SetMask(this->Definition.OwerideMask);
    }

    Engine::SceneObject& Target() const { return *m_Target; }

    Engine::Task<> OnStartAsync() override
    {
        m_Target = nullptr;
        this->m_TutorialOverlay->WithNavigation().ShowNext(false);
        co_await LetScreenArrive();
        this->triggerScreen = dynamic_cast<TScreen*>(this->m_TutorialContext->CurrentVisibleScreen());
        if (this->triggerScreen)
            co_await Prepare();
        if (this->Completed)
            co_return;
        m_Target = this->triggerScreen ? FindTarget(*this->triggerScreen) : nullptr;
        if (m_Target && m_Target->IsActiveInScene())
            Highlight();
        else
            OnTargetMissing();
        co_await this->WaitForCompleted();
    }

private:
    /// It comes in full light, and a message over it is answered first.
    Engine::Task<> LetScreenArrive()
    {
        while (Engine::InputBlock::IsOn() || this->m_TutorialOverlay->IsCovered())
        {
            this->m_TutorialOverlay->SetAlpha(0.0f);
            co_await Engine::NextFrame();
        }
    }

    void OnTargetClick(const glm::vec3&) final
    {
        Press();
        this->Complete();
    }

    void OnOutsideClick(const glm::vec3& position) final
    {
        if (m_Target)
            AsyncTutorialStep<TScreen>::OnOutsideClick(position);
    }

    Engine::Ref<Engine::SceneObject> m_Target;
};

}
