/*
 * Lets a signed amount move away from a label and fade while the label takes its new value. Both
 * public animations end in Animate, which differs for them only in the sign and the direction. The
 * moving text is a second label that Overlay makes when it is first needed and then uses again.
 * m_Change holds the running animation, so that a new one can stop it.
 */
#include "Game/Core/Widgets/AddSubstractAnimationText.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Animation/TweenChain.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"
#include "Packages/Utilities/Objects/Rectangles.h"

ENGINE_TYPE(Vardun::AddSubstractAnimationText);

namespace Vardun
{

const std::string& AddSubstractAnimationText::Text() const
{
    return Owner().Get<Engine::Label>()->Text();
}

void AddSubstractAnimationText::SetText(const std::string& text)
{
    Owner().Get<Engine::Label>()->SetText(text);
}

void AddSubstractAnimationText::AnimateAdd(const std::string& amount, std::string valueAfter, float distance)
{
    Animate("+ " + amount, std::move(valueAfter), distance);
}

void AddSubstractAnimationText::AnimateSubstract(const std::string& amount, std::string valueAfter, float distance)
{
    // Callers give a positive distance for a loss too; it is negated here so that the text sinks.
    Animate("- " + amount, std::move(valueAfter), -distance);
}

Engine::Label& AddSubstractAnimationText::Overlay()
{
    if (!animationLabel)
    {
        Engine::SceneObject& object = Engine::MakeObject("AditionLabel", &Owner());
        Orlamet::SetFillParent(&object.Add<Engine::UIPlace>());
        const Engine::Label& label = *Owner().Get<Engine::Label>();
        animationLabel = &object.Add<Engine::Label>();
        animationLabel->TakeSettings(label);
        // Starts invisible, so that the first fade has something to bring in.
        animationLabel->SetTint(label.Tint().WithAlpha(0.0f));
    }
    return *animationLabel;
}

void AddSubstractAnimationText::Animate(const std::string& change, std::string valueAfter, float rise)
{
    Engine::Label& overlay = Overlay();
    // Stopped before the overlay is set up again, or two animations would move the same label. The
    // place is reset below, but the tint is not.
    m_Change.Kill();
    overlay.SetText(change);
    overlay.Rect().SetAnchoredPosition(glm::vec2(0.0f));
    Engine::TweenChain fade;
    // The fades take 0.3 and 0.7 seconds, together the one second of the movement, and the number
    // changes between them, when the overlay is fully visible. The lambda has its own copy of
    // valueAfter because it runs after this method has returned.
    fade.Append(Engine::FadeTo(overlay, 1.0f, 0.3f))
        .Call({this, [this, valueAfter] { SetText(valueAfter); }})
        .Append(Engine::FadeTo(overlay, 0.0f, 0.7f));
    Engine::TweenChain whole;
    // The fade is joined to the movement, so one Kill on m_Change ends both.
    m_Change = whole.Append(Engine::MoveAnchoredTo(overlay.Rect(), Engine::Axis::Y, rise, 1.0f)).Join(fade);
}

}
