#include "Game/Map/Story/Storyteller.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Heroes/Hero.h"
#include "Game/Core/Screens/CharacterDialogPopup.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Map/Settings/MapInteractablesSettings.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Map/State/MapDataManager.h"
#include "Game/Map/Story/MapStory.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(StoryScene);
ENGINE_TYPE(MapStory);

void Storyteller::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_Maps, m_Screens);
}

/// Who has beaten a hero before his map had a story is told nothing of it, but nobody misses the last one's end.
std::optional<StoryMoment> Storyteller::Due() const
{
    const MapInstance* map = m_Maps->CurrentMap();
    const MapInteractablesSettings* objects =
        map && map->Settings->Story ? map->Settings->InteractableSettings() : nullptr;
    if (!objects)
        return std::nullopt;
    const MapData& state = *map->Data;
    const bool isHeroThere = std::ranges::any_of(
        objects->Battles, [&](const auto& battle) { return IsAbout(battle.Hero) && state.IsActive(battle.Id); });
    if (isHeroThere)
        return state.WasTold(StoryMoment::Arrival) ? std::nullopt : std::optional(StoryMoment::Arrival);
    const bool isLast =
        std::ranges::count(map->Settings->Story->Scenes, StoryMoment::LastDoor, &StoryScene::Moment) > 0;
    if ((isLast || state.WasTold(StoryMoment::HeroMet)) && !state.WasTold(StoryMoment::HeroBeaten))
        return StoryMoment::HeroBeaten;
    return std::nullopt;
}

bool Storyteller::IsAbout(const Hero* hero) const
{
    const MapInstance* map = m_Maps->CurrentMap();
    return hero && map && map->Settings->Story && map->Settings->Story->Hero == hero;
}

Engine::Task<bool> Storyteller::Tell(StoryMoment moment)
{
    const MapInstance* map = m_Maps->CurrentMap();
    const MapStory* story = map ? map->Settings->Story : nullptr;
    if (!story || map->Data->WasTold(moment))
        co_return false;
    const std::shared_ptr<MapData> state = m_Data.Find(map->MapId);
    bool hasTold = false;
    for (const StoryScene& scene : story->Scenes)
        if (scene.Moment == moment)
        {
            co_await m_Screens->GetScreenHolder()->Show(CharacterDialogPopup::ID, scene).WaitForHide();
            hasTold = true;
        }
    if (hasTold)
    {
        state->StoryTold.push_back(moment);
        m_Data.Save();
    }
    co_return hasTold;
}

}
