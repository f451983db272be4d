/*
 * Lets code steer a guide: a new target passes through Focus, which sets the window's shape and
 * has the base class build or move the guide. The base class creates the view and the description
 * with the first target, so masks and texts set before that have no effect. The template's own
 * shape is saved once and comes back with the next plain target.
 */
#include "Game/Tutorials/Guides/OnBoardingGuidePrefab.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::OnBoardingGuidePrefab);

namespace Vardun
{

const OnBoardingGuidePrefab::Shape& OnBoardingGuidePrefab::OwnShape()
{
    // Saved on first use, which both SetTarget versions make before Focus overwrites the two
    // fields. Saved any later, an override would pass for the template's shape.
    if (!m_OwnShape)
        m_OwnShape = Shape{m_OwerideBlendGraphic, m_OwerideGraphic};
    return *m_OwnShape;
}

void OnBoardingGuidePrefab::SetTarget(Engine::UIPlace& target)
{
    Focus(target, OwnShape());
}

void OnBoardingGuidePrefab::SetTarget(Engine::UIPlace& target, const Engine::Sprite* overideGraphic)
{
    OwnShape(); // is kept before it is overwritten
    // The flag is set even for a null graphic, so the target's own picture is not used then
    // either.
    Focus(target, {true, overideGraphic});
}

void OnBoardingGuidePrefab::Focus(Engine::UIPlace& target, const Shape& shape)
{
    // The masks of the previous target go first, which also switches the window's own shape on
    // again.
    CelearMultipleMasks();
    m_OwerideBlendGraphic = shape.IsOverridden;
    m_OwerideGraphic = shape.Graphic;
    Target = &target;
    TargetChanged();
}

void OnBoardingGuidePrefab::SetMultipleMasks(const std::vector<ImageMask>& masks)
{
    if (!m_TutorialView)
        return;
    Engine::Image& window = *m_TutorialView->ClickAbleAreaMask();
    // Only the image is switched off, not its object. New masks join those already there, so clear
    // them first to replace them.
    window.SetOn(false);
    for (const ImageMask& mask : masks)
        if (mask.Image)
            m_MultipleMasks.emplace_back(&TutorialHelper::CreateImageMask(mask, window.Owner()));
}

void OnBoardingGuidePrefab::CelearMultipleMasks()
{
    if (m_TutorialView)
        m_TutorialView->ClickAbleAreaMask()->SetOn(true);
    // The list is emptied before its images are destroyed, and those already gone are skipped.
    for (const Engine::Ref<Engine::Image>& mask : std::exchange(m_MultipleMasks, {}))
        if (mask)
            Engine::Destroy(&mask->Owner());
}

void OnBoardingGuidePrefab::SetDescription(const std::string& text, float textSize)
{
    if (!m_DescriptionLabel)
        return;
    m_DescriptionLabel->SetText(text);
    m_DescriptionLabel->SetSize(textSize);
}

void OnBoardingGuidePrefab::SetDescriptionPosition(const glm::vec2& position)
{
    if (m_DescriptionObject)
        m_DescriptionObject->SetAnchoredPosition(position);
}

void OnBoardingGuidePrefab::ShowNextButton(bool show)
{
    if (NextButton)
        NextButton->Owner().SetActive(show);
}

void OnBoardingGuidePrefab::ShowSkipButton(bool show)
{
    if (SkipButton)
        SkipButton->Owner().SetActive(show);
}

void OnBoardingGuidePrefab::SetNextButtoPosition(const glm::vec3& position)
{
    if (NextButton)
        NextButton->Owner().GetPlace().SetLocalPosition(position);
}

void OnBoardingGuidePrefab::SetGuidImageTarget(Engine::UIPlace& target)
{
    if (m_GuideImage)
        m_GuideImage->SetObjectToFollow(target, glm::vec3(0.0f));
}

void OnBoardingGuidePrefab::Refresh()
{
    // Zeroes both values for the next target; the guide now on show is not moved.
    m_FolowObjectOffset = m_OverridenScale = glm::vec3(0.0f);
    SetAlpha(m_Alpha);
}

}
