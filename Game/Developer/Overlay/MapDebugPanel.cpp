/*
 * Shows what is left on the world map, with a label at each of the first visible objects and a
 * small window of totals. `Initialize` must supply the map; until then the panel draws nothing.
 * `OnGui` asks afresh in each frame: `InfoObjects` takes the objects the culler holds visible,
 * `MapObjectDebugInfo` collects their details, and `Info` counts all objects by type.
 */
#include "Game/Developer/Overlay/MapDebugPanel.h"

#include <imgui.h>

#include "Engine/Paths/Walker.h"
#include "Engine/Text/Format.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Map/Objects/Behaviours/PickupBehaviours.h"
#include "Game/Map/Objects/Behaviours/StartBattleBehaviour.h"
#include "Game/Map/Objects/Behaviours/TreasureBehaviours.h"
#include "Game/Map/Settings/MapInteractablesSettings.h"
#include "Game/Map/World/InteractableCuller.h"
#include "Game/Map/World/VardunWorldMap.h"

namespace Vardun
{

ENGINE_TYPE(MapDebugPanel);

namespace
{

constexpr std::size_t MostLabels = 15;

void DrawLabel(const MapObjectDebugInfo& info, const Engine::Camera& camera)
{
    const glm::vec3 seenAt = camera.WorldToView(info.WorldPosition);
    const ImVec2 window = ImGui::GetIO().DisplaySize;
    const ImVec2 size = ImGui::CalcTextSize(info.Detail.c_str());
    // The view position runs from 0 to 1, from the bottom up. In a window 800 wide, 0.5 gives 400,
    // and a text 100 wide then starts at 350, centred on the object.
    const ImVec2 from(seenAt.x * window.x - size.x / 2.0f, (1.0f - seenAt.y) * window.y);
    ImDrawList& sheet = *ImGui::GetBackgroundDrawList();
    sheet.AddRectFilled(from, {from.x + size.x, from.y + size.y}, IM_COL32(0, 0, 0, 160));
    sheet.AddText(from, IM_COL32_WHITE, info.Detail.c_str());
}

}

MapObjectDebugInfo::MapObjectDebugInfo(IMapInteractable& object)
    : Id(object.Id()), Detail(Engine::Format("Id: {0}\n", Id)), WorldPosition(object.WorldPosition())
{
    const Engine::SceneObject& owner = object.MonoObject().Owner();
    // One object may have several of these behaviours, and each adds its line. The check for items
    // comes first because `front` needs one.
    if (const auto* pile = owner.Get<TriggerPickupEventPickupBehaviour>(); pile && !pile->Items.empty())
        Detail += Engine::Format("Val: {0}\n", pile->PickableItems().front()->Count());
    if (const auto* battle = owner.Get<StartBattleBehaviour>())
        Detail += Engine::Format("Power: {0}\n", battle->BattleSetup.Power);
    if (const auto* chest = owner.Get<OpenChestBehaviour>(); chest && chest->PickupChest)
        Detail += Engine::Format("Chest: {0}\n", chest->PickupChest->Name());
}

void MapDebugPanel::Initialize(IWorldMap& map)
{
    // Another kind of map gives null, which the methods below take as no map.
    m_Map = dynamic_cast<VardunWorldMap*>(&map);
}

std::string MapDebugPanel::Info() const
{
    if (!m_Map)
        return {};
    std::map<MapInetractableType, int> left;
    const MapInteractables& objects = m_Map->Interactables();
    // Without settings no type can be told, and the four numbers stay 0.
    if (const MapInteractablesSettings* settings = objects.InteractableSettings())
        for (const Engine::Ref<IMapInteractable>& object : objects.Interactables())
            left[settings->GetInteractableType(object->Id())]++;
    using enum MapInetractableType;
    // Indexing adds a 0 for a type that was not counted, so a type with nothing left still prints.
    return Engine::Format("Resource Left: {0} Battles Left: {1} Chest Left: {2} Building Left: {3}", left[Resource],
                          left[Battle], left[Chest], left[Building]);
}

std::vector<MapObjectDebugInfo> MapDebugPanel::InfoObjects() const
{
    std::vector<MapObjectDebugInfo> labels;
    // Without a map, or with no culler above its camera, the list stays empty.
    if (auto* culler = m_Map ? m_Map->MapCamera().Owner().GetAbove<InteractableCuller>() : nullptr)
        for (const Engine::SceneObject* visible : culler->VisibleObjects())
            if (auto* object = visible->Get<IMapInteractable>(); object && labels.size() < MostLabels)
                labels.emplace_back(*object);
    return labels;
}

void MapDebugPanel::OnGui()
{
    // An inactive map hides the labels and the window alike.
    if (!m_Map || !m_Map->Active())
        return;
    for (const MapObjectDebugInfo& info : InfoObjects())
        DrawLabel(info, m_Map->MapCamera());

    const ImVec2 window = ImGui::GetIO().DisplaySize;
    // Set once, so the window can be dragged afterwards. The pivot puts the middle of its upper
    // edge there: at 400, 75 in a window of 800 by 600.
    ImGui::SetNextWindowPos({window.x / 2.0f, window.y / 8.0f}, ImGuiCond_Once, {0.5f, 0.0f});
    if (ImGui::Begin("Map", nullptr, ImGuiWindowFlags_AlwaysAutoResize | ImGuiWindowFlags_NoFocusOnAppearing))
    {
        ImGui::TextUnformatted(Info().c_str());
        // The slider writes straight into the walker, so a change counts at once.
        if (auto* walker = m_Map->Player().Get<Engine::Walker>())
            ImGui::SliderFloat("Speed", &walker->Speed, 1.0f, 40.0f, "%.1f");
    }
    // Dear ImGui wants `End` after each `Begin`, even one that gave false for a collapsed window,
    // so it stands outside the condition.
    ImGui::End();
}

}
