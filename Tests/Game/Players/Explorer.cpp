/*
 * Plays the travelling part of the map, mostly by touch, and reads the game's own state to decide
 * where to go. To choose, it measures the way to the objects by a flood fill over walkable cells,
 * drops those not worth the ride and takes the nearest of the rest. It taps on that one, waits for
 * the figure to come to it, pays or enters where that is asked, and leaves other screens to the
 * shared Hands. A map has to be loaded before any of it is called.
 */
#include "Tests/Game/Players/Explorer.h"

#include <deque>

#include "Engine/Drawing/Camera.h"
#include "Engine/Input/Input.h"
#include "Engine/Paths/WalkMap.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Map/Dungeons/IMapPromotionService.h"
#include "Game/Map/Dungeons/MapPromotionSettings.h"
#include "Game/Map/Objects/Afterwards/BattleEndBehaviours.h"
#include "Game/Map/Objects/Behaviours/DungeonBehaviours.h"
#include "Game/Map/Objects/Behaviours/GateBehaviours.h"
#include "Game/Map/Objects/Behaviours/ScreenBehaviours.h"
#include "Game/Map/Objects/Behaviours/StartBattleBehaviour.h"
#include "Game/Map/Objects/InteractableMonoBase.h"
#include "Game/Map/Screens/MapPortalPopup.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Map/World/CameraControl.h"
#include "Game/Map/World/IMapInteractables.h"
#include "Game/Map/World/IWorldMap.h"
#include "Tests/Game/Playing.h"

namespace Vardun
{

using Playing::Service;

namespace
{

IWorldMap& World()
{
    return *Service<IMapService>().LoadedMap();
}

const MapInstance& Map()
{
    return *Service<IMapService>().CurrentMap();
}

template <class T>
T* PartOf(IMapInteractable& object)
{
    return object.MonoObject().Owner().Get<T>();
}

/// The steps from the figure to every cell that it can reach.
class Distances
{
public:
    // A breadth-first walk over cells that share a side. try_emplace succeeds only the first time
    // a cell is met, and cells are met in order of distance, so the first number stored is the
    // shortest. From (5, 5) at 0, (6, 5) gets 1 and (6, 6) gets 2.
    Distances()
    {
        auto& land = *World().Player().Topmost().GetBelow<Engine::WalkMap>();
        const glm::ivec2 start = *land.NearestWalkable(World().PlayerPosition());
        m_Steps[{start.x, start.y}] = 0;
        for (std::deque<glm::ivec2> open{start}; !open.empty(); open.pop_front())
            for (const glm::ivec2 way : {glm::ivec2(1, 0), {-1, 0}, {0, 1}, {0, -1}})
                if (const glm::ivec2 cell = open.front() + way;
                    land.IsWalkable(cell) && m_Steps.try_emplace({cell.x, cell.y}, *To(open.front()) + 1).second)
                    open.push_back(cell);
    }

    // The fewest steps to a cell whose centre lies within the interaction radius. With the point
    // (3.2, 4.7) and a radius of 1, the centre of (2, 4) is about 0.73 away and counts, while that
    // of (4, 4) is about 1.32 away and does not. Empty when none of the 25 cells around the point
    // will do.
    std::optional<int> To(const IInteractable& object) const
    {
        const glm::vec2 point = object.InteractionPoint();
        std::optional<int> least;
        for (int x = -2; x <= 2; x++)
            for (int y = -2; y <= 2; y++)
                if (const glm::ivec2 cell = glm::ivec2(glm::floor(point)) + glm::ivec2(x, y);
                    To(cell) && glm::distance(glm::vec2(cell) + 0.5f, point) <= object.InteractionRadius())
                    least = std::min(*To(cell), least.value_or(*To(cell)));
        return least;
    }

private:
    std::optional<int> To(const glm::ivec2& cell) const
    {
        const auto found = m_Steps.find({cell.x, cell.y});
        return found == m_Steps.end() ? std::nullopt : std::optional(found->second);
    }

    std::map<std::pair<int, int>, int> m_Steps;
};

/// Using it ends the visit, so it comes last.
bool IsTheEnd(IMapInteractable& object)
{
    return PartOf<DungeonRewardForBattleFinished>(object) || object.Name().starts_with("Exit");
}

}

int Explorer::Explore(int objects)
{
    m_Visited.clear();
    int used = 0;
    for (const int mapId = Map().MapId; used < objects && Hands::Top() == "MapScreen" && Map().MapId == mapId;)
    {
        IMapInteractable* next = Nearest([this](auto& object) { return !IsTheEnd(object) && IsWorthAVisit(object); });
        if (!next)
            next = Nearest([this](auto& object) { return IsWorthAVisit(object); });
        if (!next)
            break;
        const int id = next->Id();
        // Held past the ride, so that the count below asks the map on which the object stood, even
        // if another one has been loaded by then.
        const std::shared_ptr<const MapData> state = Map().Data;
        // Marked before the ride, however it ends, or an object that stays active would be chosen
        // again and again.
        m_Visited.insert(id);
        if (auto* battle = PartOf<StartBattleBehaviour>(*next); battle && BeforeFight)
            BeforeFight(battle->GetBattleArena());
        const Engine::Ref<IMapInteractable> object = next;
        if (!RideTo(*next))
            break;
        if (object)
            Use(*object);
        m_Hands.Settle();
        // Only an object that is no longer active counts as used; one that stayed active adds 0
        // and the search goes on.
        used += state->IsActive(id) ? 0 : 1;
    }
    return used;
}

// Up to two taps, because on a map with restricted movement the first only shows the way. The
// reference is checked before each, since frames run during a tap and the object may go.
void Explorer::SetOut()
{
    const Engine::Ref<IMapInteractable> next = Nearest([this](auto& object) { return IsWorthAVisit(object); });
    for (int taps = 0; taps < 2 && next && Hands::Top() == "MapScreen"; taps++)
        TapOn(*next);
}

bool Explorer::PassThePortal()
{
    IMapInteractable* portal = Nearest([](auto& object) { return PartOf<ChangeMapBehaviour>(object) != nullptr; });
    if (!portal || !RideTo(*portal))
        return false;
    const int next = PartOf<ChangeMapBehaviour>(*portal)->MapId();
    // Naming the popup makes Settle rest on it; otherwise Settle would put it away.
    m_Hands.Settle("MapPortalPopup");
    const std::vector<MapInstance> maps = Service<IMapService>().GetMaps();
    const auto views = m_Hands.Game.Find("MapPortalPopup").GetAllBelow<MapDetailView>();
    // Views are matched to maps by position: for the third map of GetMaps, the view at index 2 is
    // clicked.
    views.at(static_cast<std::size_t>(std::ranges::find(maps, next, &MapInstance::MapId) - maps.begin()))->Click();
    m_Hands.Settle();
    return Map().MapId == next;
}

// Measures afresh on each call, as the figure moves in between. The map is sorted by steps, so its
// first entry is the nearest, and of two objects equally far the one listed first stays.
IMapInteractable* Explorer::Nearest(const std::function<bool(IMapInteractable&)>& isWanted) const
{
    const Distances distances;
    std::map<int, IMapInteractable*> byDistance;
    for (const Engine::Ref<IMapInteractable>& object : World().Interactables().Interactables())
        if (const std::optional<int> steps = object ? distances.To(*object) : std::nullopt; steps && isWanted(*object))
            byDistance.try_emplace(*steps, object.Get());
    return byDistance.empty() ? nullptr : byDistance.begin()->second;
}

bool Explorer::IsWorthAVisit(IMapInteractable& object) const
{
    if (m_Visited.contains(object.Id()))
        return false;
    // A door is judged by the state of its dungeon alone, before the active flag is asked.
    if (const auto* door = PartOf<DungeonEntranceInteractionBehaviour>(object))
        return Service<IDungeonService>().GetDungeon(door->Dungeon->Id)->State == DungeonState::Inaccessible;
    if (!Map().Data->IsActive(object.Id()))
        return false;
    if (const auto* treasure = PartOf<GuardableBaseInteractionBehaviour>(object);
        treasure && treasure->Guardsleft() > 0)
        return false;
    if (const auto* battle = PartOf<StartBattleBehaviour>(object))
        return battle->BattleSetup.Power <= Daring;
    if (const auto* gate = PartOf<MapGateBehaviour>(object))
        return Service<IMapGateService>().GetKeyCount(gate->GateType()) >= gate->Price();
    if (const auto* gate = PartOf<PromotionGateBehaviour>(object))
        return Service<IMapPromotionService>()
            .GetMapPromotion(gate->MapPromotionId)
            ->Settings->UnlockCost.HasEnoughCurrency();
    return object.Id() != Map().Settings->AdditionalSettings.VIP_Id || PaysAtBarriers;
}

bool Explorer::RideTo(IMapInteractable& object)
{
    constexpr double LongestRide = 120.0;
    // Shared with the handler, which stays on the object after this method returns and would
    // otherwise write to a variable that is gone.
    const auto hasArrived = std::make_shared<bool>(false);
    dynamic_cast<InteractableMonoBase&>(object).OnInteractionBegin.Add([hasArrived](auto&) { *hasArrived = true; });
    const std::string name = object.Name();
    const bool isRestricted = Map().Settings->IsMovementRestricted;
    const auto isSpent = [&] { return isRestricted && Playing::Currencies().MapMovementPoints->Value() < 1; };

    m_Hands.Think();
    TapOn(object);
    if (isRestricted && !*hasArrived) // the first tap only shows the way
        TapOn(object);
    const auto isStopped = [&] { return isSpent() || m_Hands.IsTaught() || Hands::Top() != "MapScreen"; };
    if (!m_Hands.WaitUntil([&] { return *hasArrived || isStopped(); }, LongestRide))
        throw std::runtime_error(Engine::Format("The figure does not come to {0} of map {1}", name, Map().MapId));
    // After an arrival nothing is settled here, or the screen that the object opens could be put
    // away before Use or PassThePortal answers it.
    if (!*hasArrived)
        m_Hands.Settle();
    return *hasArrived;
}

// The camera goes to the object first, so that there is a spot on the screen to touch. It gets two
// frames before that spot is worked out, and press and release are fed in separate frames.
void Explorer::TapOn(const IMapInteractable& object)
{
    auto& camera = *World().Player().Topmost().GetBelow<CameraControl>();
    camera.SetState(CameraState::FreeLook);
    const auto place = object.WorldPosition();
    camera.SetCameraPosition(place);
    m_Hands.Game.Step(2);
    const glm::vec2 spot = World().MapCamera().WorldToScreen(place);
    for (const Engine::InputKind kind : {Engine::InputKind::Press, Engine::InputKind::Release})
    {
        Engine::Input::Feed({.Kind = kind, .At = spot, .IsTouch = true});
        m_Hands.Game.Step();
    }
    m_Hands.Step();
}

/// Pays where he came to pay.
void Explorer::Use(IMapInteractable& object)
{
    Driver& game = m_Hands.Game;
    if (PartOf<PromotionGateBehaviour>(object))
    {
        // Settle also ends at home or on a map, so the top screen is asked again before the tap.
        m_Hands.Settle("DungeonEnterScreen");
        if (Hands::Top() == "DungeonEnterScreen")
            game.Tap(game.Has("Buttons/Unlock") ? "Buttons/Unlock" : "Buttons/Enter");
    }
    else if (PartOf<CurrencyBarrierBehaviour>(object))
    {
        m_Hands.Settle("CurrencyConfirmPopup");
        if (Hands::Top() == "CurrencyConfirmPopup")
            game.Tap("CurrencyConfirmPopup/Frame/Content/Pay");
    }
}

}
