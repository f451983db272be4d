#pragma once

#include "Engine/Art/Sprite.h"
#include "Engine/UI/Label.h"
#include "Packages/Components/FocusedRectView.h"
#include "Packages/Components/Motion/FollowComponent.h"
#include "Packages/Screens/ReferenceScreenSettings.h"
#include "Packages/ScriptableAssets/ScriptableCondition.h"

namespace Vardun
{

/// A small tutorial that a designer puts into a screen's template: the dark with a window over one thing, perhaps with
/// a few words and a hand. It shows itself whenever it is switched on while its conditions are met, and saves nothing.
class OnboardingGuide : public Engine::Component
{
public:
    Engine::Ref<Engine::UIPlace> Target;
    bool PropagateClickEvents = false;       // a tap in the window reaches the target, too
    bool ContinuosCheckRectPosition = false; // the window follows it
    std::vector<const Orlamet::ScriptableCondition*> ShowCondition;

    /// Shows the guide, or moves its window.
    void TargetChanged();
    void SetAlpha(float alpha);
    /// All that it shows.
    void Destroy();
    virtual void Refresh() = 0;

    void SwitchedOn() override { TryToShow(); }
    void AfterFrame() override;

protected:
    /// Finds the target.
    virtual void Setup() = 0;
    virtual void OnClick() = 0;
    virtual void OnOutsideClick(const glm::vec3& position) {}

    void TryToShow();

    float m_Alpha = 0.75f;
    bool m_OwerideBlendGraphic = false; // the window has this shape, not that of the target's picture
    const Engine::Sprite* m_OwerideGraphic = nullptr;

    // While it is shown.
    Engine::Ref<Orlamet::FocusedRectView> m_TutorialView;
    Engine::Ref<Orlamet::FollowComponent> m_GuideImage;
    Engine::Ref<Engine::UIPlace> m_DescriptionObject;
    Engine::Ref<Engine::Label> m_DescriptionLabel;
    glm::vec3 m_FolowObjectOffset{0.0f};
    glm::vec3 m_OverridenScale{0.0f};
    int m_Retries = 0;

private:
    void Init();
    void CreateDescription();
    void CreateGuideImage();
    Orlamet::FocusRect TargetRect() const;
    void TargetFocusedRectangle();
    void HandleClick(const glm::vec3&) { OnClick(); }

    bool m_WithGuideImage = false;
    Engine::Ref<Engine::SceneObject> m_GuideImagePrefab;
    float m_GuideAnimationTime = 0.0f; // seconds that it takes to a new target
    bool m_WithDescription = false;
    std::string m_Description;
    glm::vec3 m_DescriptionLocalPopsition{0.0f};
    Engine::Ref<Engine::SceneObject> m_DescriptionPrefab;
    const Orlamet::ReferenceScreenSettings* m_ScreenSettings = nullptr; // none: the dark is as large as the guide

    Engine::Ref<Engine::SceneObject> m_Tutorial; // holds all that is shown

    BOOST_DESCRIBE_CLASS(OnboardingGuide, (Engine::Component),
                         (Target, PropagateClickEvents, ContinuosCheckRectPosition, ShowCondition),
                         (m_Alpha, m_OwerideBlendGraphic, m_OwerideGraphic),
                         (m_WithGuideImage, m_GuideImagePrefab, m_GuideAnimationTime, m_WithDescription, m_Description,
                          m_DescriptionLocalPopsition, m_DescriptionPrefab, m_ScreenSettings))
};

}
