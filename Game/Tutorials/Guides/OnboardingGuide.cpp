/*
 * Shows the dark with a window over a target, and builds its objects only when there is a target
 * to show. Switching it on checks the conditions, lets Setup find the target and calls
 * TargetChanged, which builds the view if needed and then places the window and the hand. Derived
 * classes may also set the target and call TargetChanged themselves. Destroy drops the objects,
 * and the next change of target builds them anew.
 */
#include "Game/Tutorials/Guides/OnboardingGuide.h"

#include "Engine/Types/Describe.h"
#include "Game/Tutorials/Overlay/TutorialHelper.h"
#include "Packages/Utilities/Objects/Rectangles.h"

ENGINE_TYPE(Vardun::OnboardingGuide);

namespace Vardun
{

namespace
{

Engine::SceneObject& MakeGuideLayer(Engine::SceneObject& parent)
{
    Engine::SceneObject& layer = Engine::MakeObject("Tutorial", &parent);
    Orlamet::SetFillParent(layer.Get<Engine::UIPlace>());
    return layer;
}

}

void OnboardingGuide::TryToShow()
{
    // An empty list counts as met, so a guide without conditions shows each time it is switched
    // on.
    if (!std::ranges::all_of(ShowCondition, &Orlamet::ScriptableCondition::IsConditionMet))
        return;
    Setup();
    TargetChanged();
}

void OnboardingGuide::TargetChanged()
{
    if (!Target)
        return;
    // True for the first target and again after Destroy, which clears this reference.
    if (!m_Tutorial)
        Init();
    TargetFocusedRectangle();
    if (m_GuideImage)
        m_GuideImage->SetObjectToFollow(*Target, m_FolowObjectOffset);
}

void OnboardingGuide::Init()
{
    m_Tutorial = &MakeGuideLayer(Owner());
    // The new layer is already among the children. If it is the only one, 1 - 2 gives -1, which is
    // raised to 0.
    m_Tutorial->SetIndex(std::max(Owner().Children().Count() - 2, 0)); // the guide's buttons stay above

    m_TutorialView = &MakeGuideLayer(*m_Tutorial).Add<Orlamet::FocusedRectView>();
    m_TutorialView->ScreenSetings = m_ScreenSettings;
    m_TutorialView->ZLayer = 0.0f;
    m_TutorialView->Alpha = m_Alpha;
    m_TutorialView->PropagateClickOnArea = PropagateClickEvents;
    m_TutorialView->CreateClickAbleArea();
    m_TutorialView->CreateBackground();
    m_TutorialView->OnClickEvent.Add(this, &OnboardingGuide::HandleClick);
    m_TutorialView->OnClickOutsideEvent.Add(this, &OnboardingGuide::OnOutsideClick);

    if (m_WithDescription && m_DescriptionPrefab)
        CreateDescription();
    if (m_WithGuideImage && m_GuideImagePrefab)
        CreateGuideImage();
    m_Retries = 0;
}

void OnboardingGuide::CreateDescription()
{
    Engine::SceneObject& description = Engine::MakeCopy(*m_DescriptionPrefab, m_Tutorial.Get());
    description.GetPlace().SetLocalScale(1.0f);
    description.GetPlace().SetLocalPosition(m_DescriptionLocalPopsition);
    m_DescriptionObject = description.Get<Engine::UIPlace>();
    m_DescriptionLabel = description.GetBelow<Engine::Label>();
    if (m_DescriptionLabel)
        m_DescriptionLabel->SetText(m_Description);
}

void OnboardingGuide::CreateGuideImage()
{
    Engine::SceneObject& image = Engine::MakeCopy(*m_GuideImagePrefab, m_Tutorial.Get());
    m_GuideImage = image.Get<Orlamet::FollowComponent>();
    // A template without the component still works, as one is added to the copy.
    if (!m_GuideImage)
        m_GuideImage = &image.Add<Orlamet::FollowComponent>();
    m_GuideImage->FolowingTime = m_GuideAnimationTime;
}

Orlamet::FocusRect OnboardingGuide::TargetRect() const
{
    return TutorialHelper::TargetRect(m_TutorialView->Owner().GetPlace(), *Target, m_OverridenScale);
}

void OnboardingGuide::TargetFocusedRectangle()
{
    m_TutorialView->SetRectangle(TargetRect());
    // There are three cases: the overriding picture, else that of an image found from the target,
    // else no change, so the mask keeps the picture it had for the last target.
    if (m_OwerideBlendGraphic)
        m_TutorialView->ClickAbleAreaMask()->SetPicture(m_OwerideGraphic);
    else if (const auto* image = Target->Owner().GetBelow<Engine::Image>())
        m_TutorialView->ClickAbleAreaMask()->SetPicture(image->Picture());
}

void OnboardingGuide::AfterFrame()
{
    // The references are tested before TargetRect, which uses both. The window is set again only
    // if the target's place has changed.
    if (ContinuosCheckRectPosition && m_TutorialView && Target && TargetRect() != m_TutorialView->VisibleRect())
        TargetFocusedRectangle();
}

void OnboardingGuide::SetAlpha(float alpha)
{
    // Kept even without a view, because Init gives this value to the view that it creates.
    m_Alpha = alpha;
    if (!m_TutorialView)
        return;
    m_TutorialView->Alpha = alpha;
    m_TutorialView->RefershAlpha();
}

void OnboardingGuide::Destroy()
{
    // Removing this layer takes along what was built under it. The cleared view also stops
    // AfterFrame from following the target.
    Engine::Destroy(m_Tutorial.Get());
    m_Tutorial = nullptr;
    m_TutorialView = nullptr;
    m_GuideImage = nullptr;
}

}
