/*
 * Turns the path of a map's object values into the loaded asset, and completes and checks the
 * fields of a map. An empty path is valid and gives null, so callers must test the result.
 */
#include "Game/Map/Settings/MapSettings.h"

#include "Engine/Content/Content.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Map/Settings/MapInteractablesSettings.h"
#include "Game/Map/Story/MapStory.h"

namespace Vardun
{

ENGINE_TYPE(MapAdditionalSettings);
ENGINE_TYPE(ProgressReward);
ENGINE_TYPE(MapProgressRewards);
ENGINE_TYPE(MapSettings);
ENGINE_TYPE(MapSettingsCollection);

const MapInteractablesSettings* MapSettings::InteractableSettings() const
{
    return m_InteractableSettings.empty() ? nullptr
                                          : Engine::Content::Load<MapInteractablesSettings>(m_InteractableSettings);
}

void MapSettings::CheckFields()
{
    // Needs the final id: with Id 7 and no name, the scene becomes Map_7.
    if (SceneName.empty())
        SceneName = Engine::Format("Map_{0}", Id);
    // A path that leads nowhere fails here already, not when the values are first asked for.
    if (!m_InteractableSettings.empty() && !Engine::Content::Exists(m_InteractableSettings))
        throw std::invalid_argument("There is no " + m_InteractableSettings);
}

}
