#pragma once

#include <vector>

#include "Engine/Tasks/Waits.h"
#include "Game/Cards/Screens/Spells/HeroSpellPrefab.h"

namespace Engine
{
class Button;
class Image;
class ParticleSystem;
class StateAnimator;
}

namespace Orlamet
{
class SoundEffect;
}

namespace Vardun
{

class PageSwipe;
class UnitLevelPanel;

/// A place on a page of the spell book.
class SpellSlot final : public HeroSpellPrefab
{
public:
    void SetSpell(const DynamicHeroSpell& spell);
    void Clear() { ShowFilled(false); }

private:
    void ShowFilled(bool isFilled);

    Engine::Ref<Engine::SceneObject> m_SpellGraphics; // with its buttons
    Engine::Ref<Engine::SceneObject> m_EmptySlot;
    Engine::Ref<UnitLevelPanel> m_Level; // may be left out

    BOOST_DESCRIBE_CLASS(SpellSlot, (HeroSpellPrefab), (), (), (m_SpellGraphics, m_EmptySlot, m_Level))
};

/// Spells on pages that are turned by buttons or by a swipe. Those that the hero cannot pay are grey, and still tell of
/// taps. Only the slots must be there.
class HeroSpellBookPanel final : public Engine::Component
{
public:
    // With the book's own copy of the spell.
    Engine::Event<SpellSlot&, const DynamicHeroSpell&> OnSpellClick;
    Engine::Event<SpellSlot&, const DynamicHeroSpell&> OnSpellInfoClick;

    /// The slots of a page.
    const std::vector<Engine::Ref<SpellSlot>>& Spells() const { return m_SpellSlots; }

    void Init(std::vector<DynamicHeroSpell> spells, int manaRemaining, int manaTotal, bool turnAlreadyCast);
    /// From the first page, with the mana that it was last told.
    void Init(std::vector<DynamicHeroSpell> spells);

    void Show();
    void Close();
    void NextPage();
    void PreviousPage();
    bool HasSpellsForNextPage() const { return (m_CurrentPage + 1) * std::ssize(m_SpellSlots) < std::ssize(m_Spells); }
    bool HasSpellsForPreviousPage() const { return m_CurrentPage > 0; }

    void Created() override;

private:
    void ShowSpells(int page);
    void TurnTo(int page, const Engine::Ref<Engine::ParticleSystem>& effect);

    Engine::Ref<Engine::Label> Mana;
    Engine::Ref<Engine::Image> ManaFill;
    Engine::Ref<Engine::SceneObject> CastLock; // a spell has been cast in this turn
    Engine::Ref<Orlamet::SoundEffect> CloseSFX;
    Engine::Ref<Orlamet::SoundEffect> OpenSFX;
    Engine::Ref<Orlamet::SoundEffect> SwipeSFX;
    Engine::Ref<Engine::StateAnimator> Animator; // with the triggers "reset" and "close"
    float DisableWait = 0.0f;                    // seconds that closing takes
    std::vector<Engine::Ref<SpellSlot>> m_SpellSlots;
    Engine::Ref<Engine::Button> m_NextButton;
    Engine::Ref<Engine::Button> m_PreviousButton;
    Engine::Ref<Engine::ParticleSystem> m_NextPageEffect;
    Engine::Ref<Engine::ParticleSystem> m_PreviousPageEffect;
    Engine::Ref<PageSwipe> m_PageSwipe;

    std::vector<DynamicHeroSpell> m_Spells;
    int m_CurrentPage = 0;
    int m_ManaRemaining = 0;
    bool m_TurnAlreadyCast = false;
    Engine::Routine m_Closing;

    BOOST_DESCRIBE_CLASS(HeroSpellBookPanel, (Engine::Component), (Close, NextPage, PreviousPage), (),
                         (Mana, ManaFill, CastLock, CloseSFX, OpenSFX, SwipeSFX, Animator, DisableWait, m_SpellSlots,
                          m_NextButton, m_PreviousButton, m_NextPageEffect, m_PreviousPageEffect, m_PageSwipe))
};

}
