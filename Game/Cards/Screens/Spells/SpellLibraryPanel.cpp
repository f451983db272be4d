/*
 * Fills the views of a spell library and passes taps upward: a tap in one level's spell book goes
 * through that group's OnSpellClick to the library's own event. The hero's magic travels the other
 * way, from SetMagicStat to the groups, which cover or uncover themselves. The detail view stands
 * apart and changes only through SetSpell.
 */
#include "Game/Cards/Screens/Spells/SpellLibraryPanel.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Image.h"
#include "Game/Battle/Screens/Heroes/HeroSpellBookPanel.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Cards/Spells/SpellCard.h"

ENGINE_TYPE(Vardun::SpellChosePanel);
ENGINE_TYPE(Vardun::SpellLibraryPanel);
ENGINE_TYPE(Vardun::SpellInfoDetail);

namespace Vardun
{

void SpellChosePanel::Setup(const std::vector<DynamicHeroSpell>& spells, int level)
{
    m_LevelNumber = level;
    WriteOn(SpellLevel, Engine::Format("Spell Level {0}", level));
    SpellBookPanel->Init(spells);
    SpellBookPanel->OnSpellClick.Add(this, [this](SpellSlot&, const DynamicHeroSpell& spell) { OnSpellClick(spell); });
}

void SpellChosePanel::Refresh(int magiStat)
{
    // Magic equal to the level is enough: for level 3, a stat of 2 keeps the cover on and 3 takes
    // it off.
    ShowIf(UnavailablePanel, magiStat < m_LevelNumber);
}

void SpellLibraryPanel::SetMagicStat(int statValue)
{
    // Reaches only the groups that exist now; Setup does not apply a stat, so groups made later
    // need another call.
    for (const Engine::Ref<SpellChosePanel>& group : m_Instances)
        group->Refresh(statValue);
}

void SpellLibraryPanel::SetupPrefab(const LibrarySpells& item, SpellChosePanel& copy)
{
    copy.Setup(item.Spells, item.Level);
    copy.OnSpellClick.Add(this, [this](const DynamicHeroSpell& spell) { OnSpellClick(spell); });
}

void SpellInfoDetail::SetSpell(const DynamicHeroSpell& spell, bool isUnlocked, float cost)
{
    // Kept as a copy for Spell(), which throws std::bad_optional_access until this has run once.
    m_Spell = spell;
    WriteOn(SpellName, spell.Card->Name());
    WriteOn(SpellDescription, spell.Card->GetDescription(spell.Stats()));
    PaintOn(SpellIcon, spell.Card->Icon());
    WriteOn(SpellCost, Engine::NumberText(cost));
    ShowIf(SpellCost, isUnlocked);
    AdddButton->SetUsable(isUnlocked);
}

}
