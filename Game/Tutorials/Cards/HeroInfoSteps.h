#pragma once

#include "Game/Cards/Screens/HeroInfo/HeroCardInfoPopup.h"
#include "Game/Tutorials/Runner/PointingStep.h"

namespace Vardun
{

using HeroInfoStep = PointingStep<HeroCardInfoPopup>;

/// Points at a button whose price reads "Free" for as long as the step is shown.
class FreePriceStep : public HeroInfoStep
{
public:
    using HeroInfoStep::HeroInfoStep;

protected:
    void ShowAsFree(Engine::SceneObject& freeIndicator, Engine::SceneObject& costs);

private:
    void OnEnd() final;

    Engine::Ref<Engine::SceneObject> m_FreeIndicator;
    Engine::Ref<Engine::SceneObject> m_Costs;
};

// The tab of the statistics.

/// As the seventh step of its tutorial the points to spend, as the next five a statistic each; elsewhere all of them.
class SelectHeroStatsTutorialStep final : public HeroInfoStep
{
public:
    using HeroInfoStep::HeroInfoStep;

private:
    Engine::SceneObject* FindTarget(HeroCardInfoPopup& popup) override;
};

class ShowStarsOnHeroCardInfoScreenTutorialStep final : public HeroInfoStep
{
public:
    using HeroInfoStep::HeroInfoStep;

private:
    Engine::SceneObject* FindTarget(HeroCardInfoPopup& popup) override;
};

/// The hero's level and the highest that he can reach. It lets a rank-up be celebrated first.
class ShowLevelOnHeroCardInfoScreenTutorialStep final : public HeroInfoStep
{
public:
    /// With the override, nothing is dark.
    ShowLevelOnHeroCardInfoScreenTutorialStep(bool alphaOverride, const TutorialStepDefinition* definition)
        : HeroInfoStep(definition), m_AlphaOverride(alphaOverride)
    {
    }

private:
    Engine::Task<> Prepare() override;
    Engine::SceneObject* FindTarget(HeroCardInfoPopup& popup) override;
    void Highlight() override;

    bool m_AlphaOverride;
};

/// Gives the next rank.
class TapRankUpHeroButtonTutorialStep final : public FreePriceStep
{
public:
    using FreePriceStep::FreePriceStep;

    bool IsLasting() const override { return true; }

private:
    Engine::SceneObject* FindTarget(HeroCardInfoPopup& popup) override;
    void Highlight() override;
    void Press() override;
};

// The way to the other tab.

class ShowAbilityButtonCardInfoScreenTutorialStep : public HeroInfoStep
{
public:
    using HeroInfoStep::HeroInfoStep;

private:
    Engine::SceneObject* FindTarget(HeroCardInfoPopup& popup) final;
};

/// Has the player open it.
class TapAbilityHeroInfoButtonTutorialStep final : public ShowAbilityButtonCardInfoScreenTutorialStep
{
public:
    using ShowAbilityButtonCardInfoScreenTutorialStep::ShowAbilityButtonCardInfoScreenTutorialStep;

private:
    void Press() override { triggerScreen->NavigateAbilities(); }
};

/// The same, while it wears its badge.
class ShowAbilityNotificationCardInfoScreenTutorialStep final : public ShowAbilityButtonCardInfoScreenTutorialStep
{
public:
    using ShowAbilityButtonCardInfoScreenTutorialStep::ShowAbilityButtonCardInfoScreenTutorialStep;

private:
    void Highlight() override;
    void Press() override { triggerScreen->GoToAbilitiesTab(); }
    void OnEnd() override;
};

// The tab of the abilities.

class ShowAbilitiesPanelCardInfoScreenTutorialStep final : public HeroInfoStep
{
public:
    using HeroInfoStep::HeroInfoStep;

private:
    Engine::SceneObject* FindTarget(HeroCardInfoPopup& popup) override;
};

class TapSecondAbilityHeroCardInfoButtonTutorialStep final : public HeroInfoStep
{
public:
    using HeroInfoStep::HeroInfoStep;

private:
    Engine::SceneObject* FindTarget(HeroCardInfoPopup& popup) override;
    void Press() override;
};

/// What the selected one does. It lets a new level be celebrated first.
class ShowHeroSelectedAbilityScreenTutorialStep final : public HeroInfoStep
{
public:
    using HeroInfoStep::HeroInfoStep;

private:
    Engine::Task<> Prepare() override;
    Engine::SceneObject* FindTarget(HeroCardInfoPopup& popup) override;
};

class ShowHeroAbilityLevelsScreenTutorialStep final : public HeroInfoStep
{
public:
    using HeroInfoStep::HeroInfoStep;

private:
    Engine::SceneObject* FindTarget(HeroCardInfoPopup& popup) override;
};

/// Only shows the button.
class ShowHeroAbilityUpgradeButtonScreenTutorialStep final : public FreePriceStep
{
public:
    using FreePriceStep::FreePriceStep;

private:
    Engine::SceneObject* FindTarget(HeroCardInfoPopup& popup) override;
    void Highlight() override;
};

/// Gives the selected ability its next level. The window holds all its details, so that they are seen to grow.
class TapRankUpHeroAbilityButtonTutorialStep final : public FreePriceStep
{
public:
    using FreePriceStep::FreePriceStep;

    bool IsLasting() const override { return true; }

private:
    Engine::SceneObject* FindTarget(HeroCardInfoPopup& popup) override;
    void Highlight() override;
    void Press() override;
};

}
