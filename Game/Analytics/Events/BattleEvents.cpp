/*
 * Reports the start and end of arena and map battles. The base class subscribes, reads the two
 * sides from the message and builds the parameters in SendBattle; derived classes say through
 * IsReported which battles are theirs and add what is special to their place and source. Start and
 * end share SendBattle, so their common parameters match, and the end adds the outcome and the
 * duration in front.
 */
#include "Game/Analytics/Events/BattleEvents.h"

#include "Engine/Numbers/Rounding.h"
#include "Game/Analytics/Events/AssetName.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Screens/Road/BattleResult.h"
#include "Game/Battle/Setup/BattleSourceData.h"
#include "Game/Cards/Heroes/Hero.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Game/Core/ChannelId.h"
#include "Game/Map/MapMessages.h"
#include "Game/Map/Settings/MapInteractablesSettings.h"
#include "Game/Map/State/IMapService.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

namespace
{

// Stacks whose template is of another class are passed over. Two units "A" and "B" give "A, B",
// and none gives an empty text.
std::string UnitNames(const IPlayerHero& hero)
{
    std::string names;
    for (const std::shared_ptr<IUnitStack>& stack : hero.Stacks())
        if (const auto* unit = dynamic_cast<const VardunUnitTemplate*>(stack->UnitTemplate().get()))
            names += (names.empty() ? "" : ", ") + unit->Card().Asset::Name();
    return names;
}

/// -1 for an object that is not among the map's battles.
int RegionOfBattle(const MapInteractablesSettings& objects, int id)
{
    // Looks in Battles alone, so an id known just as a building or a resource's guard gives -1.
    const auto battle = std::ranges::find(objects.Battles, id, &BaseInteractableSettings::Id);
    return battle == objects.Battles.end() ? -1 : battle->Region;
}

/// A "guard" keeps the way into a region, a "regular" one keeps a treasure.
std::string GetBattleType(const MapInteractablesSettings& objects, int id)
{
    // The order decides: a building wins over a resource's guard, and whatever is left counts as a
    // guard. A battle in region 3 gives "guard_3", an unknown id "guard_-1".
    if (const std::optional<InteractableBuildingType> building = objects.GetBuildingType(id))
        return *building == InteractableBuildingType::Castle ? "castle" : "building";
    if (std::ranges::find(objects.Resources, id, &BaseInteractableSettings::Guard) != objects.Resources.end())
        return "regular";
    return "guard_" + std::to_string(RegionOfBattle(objects, id));
}

const MapInteractablesSettings& ObjectsOf(const MapInstance* map)
{
    // Stands in when there is no map, no settings or no objects. It is static because the function
    // returns a reference that must outlive the call.
    static const MapInteractablesSettings none;
    const MapInteractablesSettings* objects = map && map->Settings ? map->Settings->InteractableSettings() : nullptr;
    return objects ? *objects : none;
}

}

void BattleAnalyticsEventBase::ListenToStarts()
{
    Listen(ChannelId::Combat::BATTLE_STARTED, this, &BattleAnalyticsEventBase::OnBattleStarted);
}

void BattleAnalyticsEventBase::ListenToResults()
{
    Listen(ChannelId::Combat::BATTLE_RESULTED, this, &BattleAnalyticsEventBase::OnBattleResult);
}

void BattleAnalyticsEventBase::OnBattleStarted(BattleContext& context)
{
    const CombatSetup& setup = context.Setup;
    // Arena and map events hear the same channel, so each drops the other's battles here.
    // IsReported must refuse a null source, as the source is dereferenced below.
    if (!IsReported(setup.Source.get()))
        return;
    // The player is at index 0 and the enemy at 1; at() throws if a side is absent.
    const IPlayerSetup& own = *setup.PlayersSetup.at(0);
    const IPlayerSetup& enemy = *setup.PlayersSetup.at(1);
    SendBattle({}, {own.Player(), own.PlayerArmyScore, enemy.PlayerArmyScore}, *setup.Source);
}

void BattleAnalyticsEventBase::OnBattleResult(const BattleResult& result)
{
    const BattleStatistics& stats = result.BattleStats;
    const PlayerResult& own = stats.PlayerOneResult;
    // Without a player on the first side no battle took place, and nothing is sent.
    const bool wasFought = own.Player != nullptr;
    if (!wasFought || !IsReported(result.Source.get()))
        return;
    // The duration is cut to whole seconds, not rounded: 95.8 becomes 95.
    SendBattle({{"battle_result", result.Won() ? "won" : "lost"},
                {"battle_duration", Engine::Truncate(stats.Duration.TotalSeconds())}},
               {*own.Player, own.PlayerArmyScore, stats.PlayerTwoResult.PlayerArmyScore}, *result.Source);
}

void BattleAnalyticsEventBase::SendBattle(Orlamet::AnalyticsParams params, const Sides& sides,
                                          const BattleSourceData& source)
{
    const IPlayerHero& hero = sides.Player.PlayerHero();
    AddPlaceParams(params);
    // Cut like the duration, 1234.9 to 1234, and made a 64-bit integer, the whole-number type that
    // FirebaseBackend sends as a number.
    params.push_back({"army_power", std::int64_t{Engine::Truncate(sides.ArmyPower)}});
    params.push_back({"enemy_army_power", std::int64_t{Engine::Truncate(sides.EnemyArmyPower)}});
    params.push_back({"hero", AssetNameOf(hero.Hero())});
    params.push_back({"hero_rank", hero.Rank()});
    params.push_back({"units", UnitNames(hero)});
    AddSourceParams(params, source);
    SendEvent(std::move(params));
}

bool ArenaBattleAnalyticsEventBase::IsReported(const BattleSourceData* source) const
{
    return IsArena(source);
}

void ArenaBattleAnalyticsEventBase::AddSourceParams(Orlamet::AnalyticsParams& params,
                                                    const BattleSourceData& source) const
{
    // The cast is unchecked and rests on IsReported: SendBattle is reached only after it has
    // accepted the source as an arena's.
    params.push_back({"arena_id", static_cast<const ArenaSourceData&>(source).ArenaRank});
}

void MapBattleAnalyticsEventBase::Initialize(Orlamet::IGameContext& context)
{
    // Subscribes to nothing; the derived classes do that after this call.
    Orlamet::Require(context.ServiceLocator(), m_MapService);
}

bool MapBattleAnalyticsEventBase::IsReported(const BattleSourceData* source) const
{
    return IsMap(source);
}

void MapBattleAnalyticsEventBase::AddPlaceParams(Orlamet::AnalyticsParams& params) const
{
    // Read when the event is sent. Without a map the name is "none" and the progress -1; a map
    // without settings still reports its real progress.
    const MapInstance* map = m_MapService->CurrentMap();
    params.push_back({"map_name", map && map->Settings ? map->Settings->SceneName : "none"});
    params.push_back({"progress", map ? map->Progress() : -1.0f});
}

void MapBattleAnalyticsEventBase::AddSourceParams(Orlamet::AnalyticsParams& params,
                                                  const BattleSourceData& source) const
{
    const MapInteractablesSettings& objects = ObjectsOf(m_MapService->CurrentMap());
    // Unchecked as well, and valid because IsReported let through map sources alone.
    const int id = static_cast<const MapSourceData&>(source).InteractableId;
    params.push_back({"enemy", GetBattleType(objects, id)});
    params.push_back({"region", RegionOfBattle(objects, id)});
    params.push_back({"battle_id", id});
}

void MapBattleStartAnalyticsEvent::Initialize(Orlamet::IGameContext& context)
{
    // The base goes first, so that m_MapService is set before a battle can reach the handler.
    MapBattleAnalyticsEventBase::Initialize(context);
    ListenToStarts();
}

void MapBattleEndAnalyticsEvent::Initialize(Orlamet::IGameContext& context)
{
    MapBattleAnalyticsEventBase::Initialize(context);
    ListenToResults();
}

}
