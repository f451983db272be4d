#pragma once

#include "Engine/Animation/Tween.h"
#include "Game/Cards/Screens/HeroInfo/HeroCardInfoPopup.h"

namespace Engine
{
class FadeGroup;
}

namespace Vardun
{

class AbilityLevelRow;

/// A hero has risen in rank. If that brings an ability, the popup turns to it and takes its lock off. The popup takes
/// no input meanwhile.
class RankUpHeroReaction final : public BaseScreenReaction<HeroCardInfoPopup>
{
public:
    RankUpHeroReaction(HeroCardInfoPopup& popup, const CardsPlayerHero& hero) : BaseScreenReaction(popup), m_Hero(hero)
    {
    }

private:
    Engine::Task<> OnExecute() override;
    void OnCancelled() override { Finish(); }

    /// None when the rank brings no ability.
    AbilityPrefab* FindUnlocked() const;
    Engine::Tween AnimateUnlock();
    void Finish();

    const CardsPlayerHero& m_Hero;
    Engine::Ref<AbilityPrefab> m_Widget;
    Engine::Ref<Engine::FadeGroup> m_Fade;
    Engine::Tween m_Unlocking;
};

/// An ability has gained a level: its row is ticked off, then its description changes.
class AbilityLevelUpReaction final : public BaseScreenReaction<HeroCardInfoPopup>
{
public:
    AbilityLevelUpReaction(HeroCardInfoPopup& popup, const IPlayerHero& hero, const HeroAbility& ability)
        : BaseScreenReaction(popup), m_Hero(hero), m_Ability(ability)
    {
    }

private:
    Engine::Task<> OnExecute() override;
    void OnCancelled() override { Finish(); }

    void Finish();

    const IPlayerHero& m_Hero;
    const HeroAbility& m_Ability;
    Engine::Ref<AbilityLevelRow> m_Row;
    Engine::Ref<Engine::SceneObject> m_Effect;
};

}
