/*
 * Brings saved profiles into line with what the game expects, by completing tutorials, adding
 * units, granting dungeons or resetting hero stats. A command receives its services in
 * OnSetContexts, which must come before Repair, where the work is done; OnExecute calls Repair and
 * then finishes. Some of the marking depends on signs of earlier play, such as arenas reached or
 * maps played, and on whether the introduction was begun.
 */
#include "Game/Startup/Updates/ProfileRepairCommands.h"

#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Core/Beginning.h"
#include "Game/Core/ITutorialManager.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Economy/Shop/CardOffers/ShopCardOffersService.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Logging/ClassName.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

namespace
{

// A tutorial without data counts as not done.
bool IsTutorialDone(const ITutorialManager& tutorials, std::string_view name)
{
    const auto* data = tutorials.GetTutorialData(name);
    return data && data->Completed;
}

/// Those that are done already are left alone, so that a start saves nothing without need.
void MarkAsDone(ITutorialManager& tutorials, std::initializer_list<const char*> names)
{
    for (const char* name : names)
        if (!IsTutorialDone(tutorials, name))
            tutorials.CompleteTutorial(name);
}

}

bool HasBegunIntroduction(const ITutorialManager& tutorials)
{
    const auto* first = tutorials.GetTutorialData(Beginning::Tutorial);
    return first && first->Started;
}

ProfileRepairCommand::ProfileRepairCommand(int priority, const std::vector<CommandCategories>& categories,
                                           std::shared_ptr<Orlamet::Condition> condition)
    : Command(priority, CategoryNames(categories))
{
    m_Condition = std::move(condition);
}

std::string ProfileRepairCommand::CMDName() const
{
    // typeid of the object gives the derived class, so a new command needs no name of its own.
    return Orlamet::ClassName(typeid(*this));
}

Engine::Task<> ProfileRepairCommand::OnExecute()
{
    Repair();
    Finish();
    co_return;
}

void TutorialFallbackCommand::OnSetContexts(Orlamet::ILocator& locator)
{
    Orlamet::Require(locator, m_BattleProgress, m_TutorialManager, m_VardunCardUnitService);
    // Fetched apart from the required services, as it may be null; Repair checks it before use.
    locator.Get(m_ShopOffers);
}

void TutorialFallbackCommand::Repair()
{
    // One sign of earlier play is enough. A player with none is new, and one who has begun the
    // introduction goes through it himself, so neither is changed.
    const bool hasPlayed = m_BattleProgress->MaxArenaReached() > 0 || m_BattleProgress->Progress().BattlesFought > 0 ||
                           IsTutorialDone(*m_TutorialManager, Beginning::Tutorial);
    if (!hasPlayed || HasBegunIntroduction(*m_TutorialManager))
        return;
    MarkAsDone(*m_TutorialManager, {"MapIntroRampart1", "MapIntroRampart2", "MapIntroRampart3", "MapIntroRampart4",
                                    "MapIntroRampart5", "MapIntroRampart6", "FirstBattle", "RangedBattle",
                                    "RampartAfterMapIntro1", "RampartAfterMapIntro2", "RampartAfterMapIntro3"});
    m_BattleProgress->StartArena();
    m_BattleProgress->UnlockArena();
    if (m_ShopOffers)
        m_ShopOffers->TryToInit();
    AddMissingUnits(WOOD_ELF_ID, WOOD_ELF_COUNT);
    AddMissingUnits(CENTAUR_ID, CENTAUR_COUNT);
}

void TutorialFallbackCommand::AddMissingUnits(int unitId, int unitCount)
{
    IVardunUnitCardService& cards = *m_VardunCardUnitService;
    // The state is read only for an owned unit; any other counts as 0. With 4 owned of 10 wanted,
    // 6 are added; with 10 or more, none, so running it again does not pile up units.
    const int owned = cards.IsOwned(unitId) ? cards.GetCardCurrentState(unitId).Count : 0;
    if (owned < unitCount)
        cards.AddVardunCard(unitId, unitCount - owned);
}

void FixTutorialDataForExistingProfileCommand::OnSetContexts(Orlamet::ILocator& locator)
{
    Orlamet::Require(locator, m_BattleProgress, m_TutorialManager, m_DungeonService, m_MapService, m_ScreenHolder);
}

void FixTutorialDataForExistingProfileCommand::Repair()
{
    if (!HasBegunIntroduction(*m_TutorialManager))
        SpareWhatIsLeftBehind();
    // Asked after the marking, so that it sees what that has changed.
    if (!m_TutorialManager->EntryTutorialCompleted())
        m_ScreenHolder->GetScreenHolder()->SetBackAction(false);
}

// The three checks stand on their own: a player may get one group marked without the others.
void FixTutorialDataForExistingProfileCommand::SpareWhatIsLeftBehind()
{
    if (m_BattleProgress->MaxArenaReached() > 0)
        MarkAsDone(*m_TutorialManager,
                   {"MapIntro",         "FirstBattle",           "ForceTotOpenFirstChest", "ForceTotOpenSecondtChest",
                    "RangedBattle",     "ReclaimCastle",         "RepairCastle",           "NavigateToPortal",
                    "ChestSlot",        "SpellBattle",           "PutUnitInHeroArmy",      "MapIntroRampart1",
                    "MapIntroRampart2", "MapIntroRampart3",      "MapIntroRampart4",       "MapIntroRampart5",
                    "MapIntroRampart6", "RampartAfterMapIntro1", "RampartAfterMapIntro2",  "RampartAfterMapIntro3"});
    if (IsWellIntoTheCampaign())
        MarkAsDone(*m_TutorialManager, {"UpgradeUnitCard", "LevelUpHero"});
    if (KnowsADungeon())
        MarkAsDone(*m_TutorialManager, {"FirstDungeon"});
}

bool FixTutorialDataForExistingProfileCommand::IsWellIntoTheCampaign() const
{
    // Map 3 counts at once, map 2 only past 0.3 of its progress, so 0.4 does and 0.2 does not; map
    // 1 does not count.
    const int map = m_MapService->LastMapPlayed();
    return map > 2 || (map == 2 && m_MapService->GetMap(map).Progress() > 0.3f);
}

bool FixTutorialDataForExistingProfileCommand::KnowsADungeon() const
{
    return std::ranges::any_of(m_DungeonService->GetDungeons(DungeonClass::Bronze),
                               [](const DungeonData* dungeon) { return dungeon->State != DungeonState::Inaccessible; });
}

void VardunNewTutorialMigrationUpdateCommand::OnSetContexts(Orlamet::ILocator& locator)
{
    Orlamet::Require(locator, m_TutorialManager);
}

void VardunNewTutorialMigrationUpdateCommand::Repair()
{
    MarkAsDone(*m_TutorialManager, {"HeroRankUp", "HeroAbilityRankUp"});
}

void MigrationUpdateCommand::OnSetContexts(Orlamet::ILocator& locator)
{
    Orlamet::Require(locator, m_MapService, m_DungeonService);
}

void MigrationUpdateCommand::Repair()
{
    // Strictly more than half: a map at exactly 0.5 is passed over.
    for (const MapInstance& map : m_MapService->GetMaps())
        if (map.Progress() > 0.5f)
            m_DungeonService->GrantDungeonsOf(map.MapId);
}

void VardunMigrationUpdateCommand::OnSetContexts(Orlamet::ILocator& locator)
{
    Orlamet::Require(locator, m_PlayerVardun);
}

void VardunMigrationUpdateCommand::Repair()
{
    for (const std::shared_ptr<CardsPlayerHero>& hero : m_PlayerVardun->PlayerVardun())
    {
        // The numbers run from 1 in the order of HeroStats::All, so a change of that order would
        // put values into other stats.
        for (int number = 1; const auto stat : HeroStats::All)
            hero->SetStat(number++, hero->Hero()->Stats.*stat);
        // Set, not added to: with the stats back at the hero's own values, the points are given
        // out anew. Level 1 gets none, level 5 gets four times StatPointsPerLevel.
        hero->StatsToDistribute = CardsPlayerHero::StatPointsPerLevel * (hero->Level() - 1);
        // Comes last, so that both the new stats and the points are in place.
        hero->OnHeroStatsChange({hero.get()}); // which saves him
    }
}

}
