/*
 * Lists the levels of one ability as recycled rows and can scroll to one of them. Create keeps
 * pointers to the ability and the hero before it hands the level count to the base class, because
 * SetupPrefab and GetLevelState read both. Initialize must come first, as the rank needed for a
 * level and the right to upgrade come from m_VardunService.
 */
#include "Game/Cards/Screens/HeroInfo/AbilityLevelsPanel.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Layout.h"
#include "Engine/UI/ScrollArea.h"
#include "Engine/UI/UIPlace.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Cards/Heroes/HeroAbility.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Packages/Services/Require.h"

ENGINE_TYPE(Vardun::AbilityLevelsPanel);

namespace Vardun
{

void AbilityLevelsPanel::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_VardunService);
}

void AbilityLevelsPanel::Create(const HeroAbility& ability, const IPlayerHero& hero,
                                IPrefabClickHandler<AbilityLevelRow>* clickHandler)
{
    m_Ability = &ability;
    m_Hero = &hero;
    RecyclablePrefabPanel::Create(static_cast<int>(ability.Settings->AbilityLevels.size()), clickHandler);
}

void AbilityLevelsPanel::SetupPrefab(AbilityLevelRow& row, int index)
{
    const HeroAbilityLevelSetup& setup = m_Ability->Settings->AbilityLevels[index];
    // Both conditions must hold, so the higher rank counts: a level that needs rank 2 in an
    // ability that unlocks at rank 3 shows 3.
    const int unlockRank = std::max(m_VardunService->GetRequiredRankForAbilityLevel(*m_Ability, setup.Level),
                                    m_Ability->Settings->UnlockRank);
    row.Index = index;
    row.SetSelected(false);
    row.SetData(*m_Hero, unlockRank, setup.Level, m_Ability->Settings->GetMergedDescription(*m_Hero, setup.Level));
    row.SetState(GetLevelState(setup));
}

AbilityLevelState AbilityLevelsPanel::GetLevelState(const HeroAbilityLevelSetup& levelSetup) const
{
    if (!m_VardunService->CanUpgradeAbility(*m_Ability, levelSetup.Level, m_Hero->Rank()))
        return AbilityLevelState::Locked;
    // With the ability at level 2, level 2 is Purchased and level 3 Available, provided the
    // service allows them.
    return m_Ability->AbilityLevel < levelSetup.Level ? AbilityLevelState::Available : AbilityLevelState::Purchased;
}

void AbilityLevelsPanel::ScrollToIndex(int index)
{
    auto* list = Owner().GetBelow<Engine::ScrollArea>(Engine::Search::All);
    if (!list)
        list = Owner().GetAbove<Engine::ScrollArea>();
    if (!list || Instances().empty())
        return;
    // Rows may have just been created, so the content's height is only right after a layout.
    Engine::Layout::LayOutNow(list->Owner());
    const float height = list->Content()->Size().y;
    // Takes all rows as equally high. With 10 rows in a content of 1000, index 8 wants 800; a view
    // of 400 limits that to 600. Content shorter than the view gives a negative limit, which the
    // outer max turns into 0.
    const float wanted = height / static_cast<float>(Instances().size()) * static_cast<float>(index);
    list->StopMoving();
    list->Content()->SetAnchoredPosition({0.0f, std::max(std::min(wanted, height - list->View().Size().y), 0.0f)});
}

}
