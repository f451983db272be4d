#pragma once

#include <optional>

#include "Engine/UI/Button.h"
#include "Game/Tutorials/Guides/OnboardingGuide.h"
#include "Game/Tutorials/Overlay/TutorialHelper.h"

namespace Vardun
{

/// A guide that code leads: it shows what it is told, and tells of the taps. What it lacks is not changed.
class OnBoardingGuidePrefab final : public OnboardingGuide
{
public:
    // Both with the target.
    Engine::Event<OnBoardingGuidePrefab&, Engine::UIPlace*> OnClickEvent;
    Engine::Event<OnBoardingGuidePrefab&, Engine::UIPlace*> OnOutsideClickEvent;

    Engine::Ref<Engine::Button> NextButton;
    Engine::Ref<Engine::Button> SkipButton;

    void SetTarget(Engine::UIPlace& target);
    /// The window has this shape for this target only.
    void SetTarget(Engine::UIPlace& target, const Engine::Sprite* overideGraphic);
    /// In place of the window's shape, until the next target.
    void SetMultipleMasks(const std::vector<ImageMask>& masks);
    void CelearMultipleMasks();

    void SetDescription(const std::string& text, float textSize);
    void SetDescriptionPosition(const glm::vec2& position);
    void ShowNextButton(bool show);
    void ShowSkipButton(bool show);
    void SetNextButtoPosition(const glm::vec3& position);
    void SetGuidImageTarget(Engine::UIPlace& target);

    // For the targets that follow, until `Refresh`.
    void SetFollowObjectOffset(const glm::vec3& offset) { m_FolowObjectOffset = offset; }
    void SetOverridenScale(const glm::vec3& scale) { m_OverridenScale = scale; }
    void Refresh() override;

private:
    struct Shape
    {
        bool IsOverridden;
        const Engine::Sprite* Graphic;
    };

    void Setup() override {}
    void OnClick() override { OnClickEvent(*this, Target.Get()); }
    void OnOutsideClick(const glm::vec3&) override { OnOutsideClickEvent(*this, Target.Get()); }
    void Focus(Engine::UIPlace& target, const Shape& shape);
    const Shape& OwnShape();

    std::optional<Shape> m_OwnShape; // as the template has it
    std::vector<Engine::Ref<Engine::Image>> m_MultipleMasks;

    BOOST_DESCRIBE_CLASS(OnBoardingGuidePrefab, (OnboardingGuide), (NextButton, SkipButton), (), ())
};

}
