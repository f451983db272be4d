/*
 * Shows one ability of a hero and offers its next level. Initialize must come before Show, which
 * needs the service to decide what can be bought. Show keeps the hero and the ability, builds the
 * rows, selects one, and puts either the button or a reason on screen. A click only raises an
 * event with the selected level; the listener has to do the upgrade.
 */
#include "Game/Cards/Screens/HeroInfo/AbilityDetailsPanel.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Image.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Cards/Heroes/HeroAbility.h"
#include "Game/Cards/Screens/CardTerms.h"
#include "Game/Cards/Screens/HeroInfo/AbilityLevelsPanel.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Core/Currencies/Screens/CurrencyViews.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Packages/Services/Require.h"

ENGINE_TYPE(Vardun::AbilityDetailsPanel);

namespace Vardun
{

void AbilityDetailsPanel::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_VardunService);
    // DeInitialize removes this handler again, so the two calls belong in pairs.
    m_UpgradeButton->OnClick.Add(this, &AbilityDetailsPanel::UpgradeClick);
}

void AbilityDetailsPanel::DeInitialize()
{
    m_UpgradeButton->OnClick.Remove(this, &AbilityDetailsPanel::UpgradeClick);
}

void AbilityDetailsPanel::Show(const IPlayerHero& hero, HeroAbility& ability)
{
    // Set first, because SelectLevel, SetDescription and WhyNot read both members.
    m_Hero = &hero;
    m_Ability = &ability;
    const HeroAbilitySetup& setup = *ability.Settings;
    m_Icon->SetPicture(setup.Icon);
    m_NameLabel->SetText(setup.Name());
    m_Tier->SetText(setup.Tier->Name.GetTranslation());
    m_Tier->SetTint(setup.Tier->Color);
    WriteOn(m_Level, ability.AbilityLevel);

    LevelsPanel->Create(ability, hero, this);
    // The rows must have been created by now, since the selected one is taken from them.
    SelectLevel(*LevelsPanel->Instances().at(GetSelectedLevel(ability)));
    // Levels count from 1 and rows from 0, so level 3 scrolls to index 2, the row before the one
    // selected for the next level.
    LevelsPanel->ScrollToIndex(ability.AbilityLevel - 1);
    SetDescription(hero, ability.AbilityLevel);

    std::string reason = WhyNot();
    ShowIf(m_UpgradeButton, reason.empty());
    WriteOn(m_Reason, reason);
}

std::string AbilityDetailsPanel::WhyNot() const
{
    namespace Terms = LocalizedTerms::Cards;
    const int next = m_Ability->AbilityLevel + 1;
    // The order matters: a hero the player lacks comes first, then a locked ability, then the last
    // level. What remains is put down to rank, and by then the next level is known to exist.
    if (!m_VardunService->TryToGetHero(m_Hero->Id()))
        return Terms::NotRecruited;
    if (m_VardunService->CanUpgradeAbility(*m_Ability, next, m_Hero->Rank()))
        return {};
    if (!m_Ability->Unlocked)
        return Engine::Format(Terms::NeedsRank, m_Ability->Settings->UnlockRank);
    if (next > m_Ability->Settings->MaxLevel())
        return Terms::FullyUpgraded;
    return Engine::Format(Terms::NeedsRank, m_VardunService->GetRequiredRankForAbilityLevel(*m_Ability, next));
}

int AbilityDetailsPanel::GetSelectedLevel(const HeroAbility& ability)
{
    const int last = static_cast<int>(ability.Settings->AbilityLevels.size()) - 1;
    // The current level is also the index of the next row: at level 2 of 5 it is index 2, the
    // third row. At level 5 it is held at index 4, and a locked ability starts at 0.
    return ability.Unlocked ? std::min(ability.AbilityLevel, last) : 0;
}

void AbilityDetailsPanel::SelectLevel(AbilityLevelRow& row)
{
    // This is an index, not a level; UpgradeAbility looks the level up from it.
    m_LevelSelected = row.Index;
    row.SetSelected(true);
    ShowLevel(m_Ability->Settings->AbilityLevels[row.Index]);
}

void AbilityDetailsPanel::ShowLevel(const HeroAbilityLevelSetup& levelSetup)
{
    const bool can = m_VardunService->CanUpgradeAbility(*m_Ability, levelSetup.Level, m_Hero->Rank());
    m_UpgradeButton->SetUsable(can);
    // The price is shown even while the level cannot be bought.
    m_UpgradeCost->Create(m_VardunService->GetAbilityUpgradeCost(*m_Ability, levelSetup.Level));
    ShowIf(m_Lock, !can);
    ShowIf(m_LevelBadge, can);
}

void AbilityDetailsPanel::SetDescription(const IPlayerHero& hero, int level)
{
    m_Description->SetText(m_Ability->Settings->GetMergedDescription(hero, level));
}

void AbilityDetailsPanel::UpgradeAbility(bool isFree)
{
    OnAbilityUpgradeClick(*m_Ability, m_Ability->Settings->AbilityLevels[m_LevelSelected].Level, isFree);
}

}
