/*
 * Turns the use of a map object into a battle. Setup puts the army's picture on the object and
 * notes its id; OnInteraction then settles the arena, gets a combat from the battle service, waits
 * for its end and passes on whether it was won. The services are null until Initialize, which the
 * map objects call after Setup, so Setup and ShowArmy must do without them.
 */
#include "Game/Map/Objects/Behaviours/StartBattleBehaviour.h"

#include "Engine/Types/Clone.h"
#include "Game/Battle/Screens/Road/IBattleService.h"
#include "Game/Cards/Heroes/Hero.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Game/Map/Objects/CampToken.h"
#include "Game/Map/Settings/MapInteractablesSettings.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Player/Army/IPlayerArmy.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Game/Progress/Opponents/OpponentArchetype.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(StartBattleBehaviour);

void StartBattleBehaviour::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_BattleService, m_MapService, m_Army, m_Heroes);
}

void StartBattleBehaviour::Setup(IInteractable& interactable)
{
    // The cast finds null for an object whose picture can't be changed; such an object still gets
    // its id below.
    if (auto* graphic = dynamic_cast<IOverridableGraphic*>(&interactable); graphic && m_OverrideGraphic)
        ShowArmy(*graphic);
    if (const auto* ofMap = dynamic_cast<IMapInteractable*>(&interactable))
        m_Id = ofMap->Id();
}

void StartBattleBehaviour::ShowArmy(IOverridableGraphic& graphic) const
{
    const Hero* leader = m_HeroGraphic ? HeroSetup.Hero : nullptr;
    // With neither a leader nor a unit there is no face to show, and front() below must not be
    // called on an empty list.
    if (!leader && BattleSetup.UnitSetup.empty())
        return; // its settings are loaded later
    const UnitDefinition* unit = leader ? nullptr : BattleSetup.UnitSetup.front().Unit;
    graphic.SetGraphic(leader ? leader->Avatar : unit->Skin.UnitSprite);
    if (m_Token)
        m_Token->Show(leader ? leader->Fraction : unit->Card->Fraction, leader ? leader->Avatar : nullptr,
                      BattleSetup.Power);
}

void StartBattleBehaviour::LoadFrom(const BattleInteractableSettings& settings)
{
    // The right side is built before it is assigned, so the old override can still be read here.
    // Members that aren't named fall back to their defaults.
    BattleSetup = {.UnitSetup = settings.UnitSetup,
                   .Power = settings.Power,
                   .EnvironmentOverride = BattleSetup.EnvironmentOverride};
    HeroSetup = {.Hero = settings.Hero,
                 .Level = settings.HeroLevel,
                 .Archetype = settings.Archetype,
                 .OverrideHeroStats = settings.OverrideHeroStats};
}

const BattleEnvironmentSetup& StartBattleBehaviour::GetBattleArena()
{
    const BattleEnvironmentSetup* ofMap = m_MapService->CurrentMap()->Settings->BattleEnvironment;
    Orlamet::Guard::ThrowIfNull(ofMap);
    if (!BattleSetup.EnvironmentOverride)
        return *ofMap;

    // The merge writes into a copy, as the asset would otherwise grow with each call: an override
    // with 2 buffs on a map with 3 gives 5 every time, not 5 and then 8.
    m_CompletedOverride = Engine::CloneAsset(*BattleSetup.EnvironmentOverride);
    BattleEnvironmentSetup& arena = *m_CompletedOverride;
    arena.Unitbuffs.insert(arena.Unitbuffs.end(), ofMap->Unitbuffs.begin(), ofMap->Unitbuffs.end());
    // The override's own constraint wins over the map's, but the faction modifiers come from the
    // map in either case.
    if (!arena.UnitConstrain)
        arena.UnitConstrain = ofMap->UnitConstrain;
    arena.HeroFactionModifiers = ofMap->HeroFactionModifiers;
    return arena;
}

Interaction StartBattleBehaviour::OnInteraction(IInteractable& interactable)
{
    if (auto* instance = dynamic_cast<IMonoInstance*>(&interactable))
        BattleSetup.AddRewards(instance->MonoObject().Owner().GetAll<IRewardSetup>());
    else
        BattleSetup.ClearRewards();
    const BattleEnvironmentSetup& arena = GetBattleArena();
    const auto source = std::make_shared<MapSourceData>(m_Id, m_MapService->LoadedMapId());

    std::optional<CombatSetup> combat;
    // The army is asked for wounded only when the pre-fight may be skipped. PrepareCombat is
    // awaited and may come back without a combat, which ends the use before any battle.
    if (SkipPreFight && !m_Army->GetLatestHealingUnit(*m_Heroes->PlayerHero()))
        combat = m_BattleService->CreateCombatSetup(BattleSetup, HeroSetup, arena, source);
    else
        combat = co_await m_BattleService->PrepareCombat(BattleSetup, HeroSetup, arena, source);
    if (!combat)
        co_return InteractionResult::Empty(false);

    const auto result = std::make_shared<BattleResult>(co_await m_BattleService->StartCombat(std::move(*combat)));
    co_return std::make_shared<BattleInteractionResult>(result, result->Won());
}

}
