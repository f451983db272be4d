/*
 * Lays a hero's spells over a fixed set of slots, a page at a time, and passes taps on a slot to
 * the book's own events. Both Init overloads start at page 0 and the page turns go through TurnTo,
 * but all of them end in ShowSpells, which alone fills the slots and sets the two buttons. The
 * mana and the cast lock are kept from the longer Init and used again for each page.
 */
#include "Game/Battle/Screens/Heroes/HeroSpellBookPanel.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Animation/StateAnimator.h"
#include "Engine/Particles/ParticleSystem.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Image.h"
#include "Game/Battle/Screens/Heroes/PageSwipe.h"
#include "Game/Cards/Screens/Faces/UnitLevelPanel.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Cards/Spells/SpellCard.h"
#include "Packages/Utilities/Components/SoundEffect.h"
#include "Packages/Utilities/Objects/SceneObjects.h"

ENGINE_TYPE(Vardun::SpellSlot);
ENGINE_TYPE(Vardun::HeroSpellBookPanel);

namespace Vardun
{

void SpellSlot::SetSpell(const DynamicHeroSpell& spell)
{
    // Undoes an earlier Clear, since the same slot serves page after page.
    ShowFilled(true);
    HeroSpellPrefab::SetSpell(spell);
    if (m_Level)
        m_Level->SetLevel(UnitLevelPanel::GetVisualLevel(*spell.Card, spell.Level()));
}

void SpellSlot::ShowFilled(bool isFilled)
{
    ShowIf(m_SpellGraphics, isFilled);
    ShowIf(m_EmptySlot, !isFilled);
}

void HeroSpellBookPanel::Created()
{
    for (const Engine::Ref<SpellSlot>& slot : m_SpellSlots)
    {
        // The Ref is captured by copy, so each handler keeps its own slot to name in the book's
        // event.
        slot->OnSpellClick.Add(this, [this, slot](const DynamicHeroSpell& spell) { OnSpellClick(*slot, spell); });
        slot->OnSpellInfoClick.Add(this,
                                   [this, slot](const DynamicHeroSpell& spell) { OnSpellInfoClick(*slot, spell); });
    }
    if (m_PageSwipe)
    {
        m_PageSwipe->OnDragLeft.Add(this, &HeroSpellBookPanel::NextPage);
        m_PageSwipe->OnDragRight.Add(this, &HeroSpellBookPanel::PreviousPage);
    }
}

void HeroSpellBookPanel::Init(std::vector<DynamicHeroSpell> spells, int manaRemaining, int manaTotal,
                              bool turnAlreadyCast)
{
    // Both must be set before the shorter Init runs, for it goes straight on to ShowSpells, which
    // hands them to the slots.
    m_ManaRemaining = manaRemaining;
    m_TurnAlreadyCast = turnAlreadyCast;
    WriteOn(Mana, manaRemaining);
    // 3 of 12 mana heads for 0.25. A total of 0 leaves the fill as it was, so nothing is divided
    // by zero.
    if (ManaFill && manaTotal > 0)
        Engine::FillTo(*ManaFill, static_cast<float>(manaRemaining) / static_cast<float>(manaTotal), 0.5f);
    ShowIf(CastLock, turnAlreadyCast);
    Init(std::move(spells));
}

void HeroSpellBookPanel::Init(std::vector<DynamicHeroSpell> spells)
{
    m_Spells = std::move(spells);
    ShowSpells(0);
}

void HeroSpellBookPanel::Show()
{
    // A close that is still waiting would otherwise switch the book off soon after it opened.
    m_Closing.Stop();
    if (Animator)
        Animator->SetTrigger("reset");
    Owner().SetActive(true);
    PlayIfSet(OpenSFX);
}

void HeroSpellBookPanel::Close()
{
    PlayIfSet(CloseSFX);
    if (Animator)
        Animator->SetTrigger("close");
    // A second Close starts the wait afresh, so that only one switching off is ever pending.
    m_Closing.Stop();
    m_Closing = Orlamet::Execute(*this, [this] { Owner().SetActive(false); }, DisableWait);
}

void HeroSpellBookPanel::NextPage()
{
    // A swipe comes here whatever the button allows, so the page must be checked here too.
    if (HasSpellsForNextPage())
        TurnTo(m_CurrentPage + 1, m_NextPageEffect);
}

void HeroSpellBookPanel::PreviousPage()
{
    if (HasSpellsForPreviousPage())
        TurnTo(m_CurrentPage - 1, m_PreviousPageEffect);
}

void HeroSpellBookPanel::TurnTo(int page, const Engine::Ref<Engine::ParticleSystem>& effect)
{
    PlayIfSet(effect);
    PlayIfSet(SwipeSFX);
    ShowSpells(page);
}

void HeroSpellBookPanel::ShowSpells(int page)
{
    m_CurrentPage = page;
    // With 6 slots, page 2 begins at spell 12. Of 14 spells it shows two and clears the other four
    // slots.
    std::size_t next = static_cast<std::size_t>(page) * m_SpellSlots.size();
    for (const Engine::Ref<SpellSlot>& slot : m_SpellSlots)
        if (next < m_Spells.size())
        {
            slot->SetSpell(m_Spells[next++]);
            // After a cast the slots are told 0 mana, though the label still shows the real
            // amount.
            slot->SetRemainingMana(m_TurnAlreadyCast ? 0 : m_ManaRemaining);
        }
        else
            slot->Clear();
    // Both checks read m_CurrentPage, so they must come after it has been set.
    if (m_NextButton)
        m_NextButton->SetUsable(HasSpellsForNextPage());
    if (m_PreviousButton)
        m_PreviousButton->SetUsable(HasSpellsForPreviousPage());
}

}
