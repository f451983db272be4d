#pragma once

#include "Game/Cards/Screens/CardManagmentScreen.h"
#include "Game/Tutorials/Runner/PointingStep.h"

namespace Vardun
{

class HeroCardSelector;
class HeroSpellCardPrefab;

/// Has the player open a tab. Over at once when it is open.
class CardManagmentNavigateTo final : public PointingStep<CardManagmentScreen>
{
public:
    CardManagmentNavigateTo(CardNavigationTab tab, const TutorialStepDefinition* definition)
        : PointingStep(definition), m_Tab(tab)
    {
    }

private:
    Engine::SceneObject* FindTarget(CardManagmentScreen& screen) override;
    void OnTargetMissing() override { Complete(); }
    void Press() override { ClickOn(Target()); }

    CardNavigationTab m_Tab;
};

class SpellNavigationClickTutorialStep final : public PointingStep<CardManagmentScreen>
{
public:
    using PointingStep::PointingStep;

private:
    Engine::SceneObject* FindTarget(CardManagmentScreen& screen) override;
    void Press() override;
};

/// Scrolls the list, in full light, to the position of its description.
class CardManagmentScrollTo final : public AsyncTutorialStep<CardManagmentScreen>
{
public:
    using AsyncTutorialStep::AsyncTutorialStep;

private:
    Engine::Task<> OnStartAsync() override;
};

/// The mark on a hero who can rise in rank.
class ShowRankStarOnHeroTutorialStep final : public PointingStep<CardManagmentScreen>
{
public:
    using PointingStep::PointingStep;

private:
    Engine::SceneObject* FindTarget(CardManagmentScreen& screen) override;
    void Highlight() override;
};

/// Points at a card or at one of its buttons, a few frames later: a list must first have laid its cards out.
class CardSelectionBase : public PointingStep<CardManagmentScreen>
{
public:
    using PointingStep::PointingStep;

protected:
    virtual Engine::SceneObject* GetCardTarget(CardManagmentScreen& screen) = 0;

private:
    Engine::Task<> Prepare() final;
    Engine::SceneObject* FindTarget(CardManagmentScreen& screen) final;
    void SetTarget(const Engine::UIPlace& target) final;
};

/// The small round button at the corner of the chosen card.
class CardCornerButtonStep : public CardSelectionBase
{
public:
    using CardSelectionBase::CardSelectionBase;

private:
    float WindowScale() const final { return 1.15f; }
    void Press() final { ClickOn(Target()); }
};

// Heroes.

/// The one who leads.
class SelectHeroCardTutorialStep : public CardSelectionBase
{
public:
    using CardSelectionBase::CardSelectionBase;

private:
    Engine::SceneObject* GetCardTarget(CardManagmentScreen& screen) final;
    void Press() final;
};

using SelectHeroCardToRankUpTutorialStep = SelectHeroCardTutorialStep;

/// Whichever of its two buttons the chosen hero's card offers.
class HeroCardActiveButtonTutorialStep final : public CardCornerButtonStep
{
public:
    using CardCornerButtonStep::CardCornerButtonStep;

private:
    Engine::SceneObject* GetCardTarget(CardManagmentScreen& screen) override;
};

class HeroCardUpgradeTutorialStep final : public CardCornerButtonStep
{
public:
    using CardCornerButtonStep::CardCornerButtonStep;

private:
    Engine::SceneObject* GetCardTarget(CardManagmentScreen& screen) override;
};

class HeroCardInfoTutorialStep final : public CardCornerButtonStep
{
public:
    using CardCornerButtonStep::CardCornerButtonStep;

private:
    Engine::SceneObject* GetCardTarget(CardManagmentScreen& screen) override;
};

// Units.

/// A stack in the list or in a slot. In its hint, {0} is the unit's name.
class SelectUnitCardBase : public CardSelectionBase
{
public:
    using CardSelectionBase::CardSelectionBase;

protected:
    virtual UnitStackCardPrefab* GetUnitCardPrefab(CardManagmentScreen& screen) const = 0;

private:
    Engine::SceneObject* GetCardTarget(CardManagmentScreen& screen) final;
    std::string HintText() const final;
    void Press() final;

    Engine::Ref<UnitStackCardPrefab> m_Card;
};

/// The first that the hero does not lead.
class SelectNonHeroArmyUnitCardTutorialStep final : public SelectUnitCardBase
{
public:
    using SelectUnitCardBase::SelectUnitCardBase;

private:
    UnitStackCardPrefab* GetUnitCardPrefab(CardManagmentScreen& screen) const override;
};

/// The first for whose next level the player has the copies and the price.
class SelectUpgradableUnitCardTutorialStep final : public SelectUnitCardBase
{
public:
    using SelectUnitCardBase::SelectUnitCardBase;

private:
    UnitStackCardPrefab* GetUnitCardPrefab(CardManagmentScreen& screen) const override;
};

/// The button that opens the popup of the chosen stack.
class UnitCardInfoTutorialStep final : public CardCornerButtonStep
{
public:
    using CardCornerButtonStep::CardCornerButtonStep;

private:
    Engine::SceneObject* GetCardTarget(CardManagmentScreen& screen) override;
};

/// The button that sends the chosen stack to the hero.
class UseUnitCardTutorialStep final : public CardSelectionBase
{
public:
    using CardSelectionBase::CardSelectionBase;

    bool IsLasting() const override { return true; }

private:
    Engine::SceneObject* GetCardTarget(CardManagmentScreen& screen) override;
    void Press() override { ClickOn(Target()); }
};

// Spells: both are about the first that the player owns.

class SpellCardTutorialStep : public CardSelectionBase
{
public:
    using CardSelectionBase::CardSelectionBase;

protected:
    Engine::SceneObject* GetCardTarget(CardManagmentScreen& screen) override;
    void Press() override;

    Engine::Ref<HeroSpellCardPrefab> m_Card;
};

class UseSpellCardTutorialStep final : public SpellCardTutorialStep
{
public:
    using SpellCardTutorialStep::SpellCardTutorialStep;

private:
    Engine::SceneObject* GetCardTarget(CardManagmentScreen& screen) override;
    void Press() override;
};

}
