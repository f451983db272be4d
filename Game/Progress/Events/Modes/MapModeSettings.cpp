/*
 * Supplies the parts of the map settings that need more than a header: creating the game modes,
 * loading the objects for each range of army power, and a condition that asks whether an object on
 * a running event map is used up. The condition looks through the active events for the game that
 * was made from its own map definition, then asks that game's map about the object.
 */
#include "Game/Progress/Events/Modes/MapModeSettings.h"

#include "Engine/Content/Content.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Core/Conditions/ServiceCondition.h"
#include "Game/Progress/Events/ITimedEventsSystem.h"
#include "Game/Progress/Events/Modes/MapGameModes.h"

namespace Vardun
{

ENGINE_TYPE(MapInteractablesRangeSettings);
ENGINE_TYPE(MapInteractablesRangedSettings);
ENGINE_TYPE(MapModeSetting);
ENGINE_TYPE(MapGameModeDefinition);
ENGINE_TYPE(RefreshingMapGameModeDefinition);
ENGINE_TYPE(MapModeObjectExhaustedConditionDefinition);

namespace
{

/// What an earlier event has left on the map does not count.
class EventMapObjectExhausted final : public ServiceCondition<ITimedEventsSystem>
{
public:
    EventMapObjectExhausted(const MapGameModeDefinition& map, int objectId) : m_Map(map), m_ObjectId(objectId) {}

    bool IsTrue() override
    {
        for (const std::shared_ptr<ITimedEvent>& event : Service().ActiveEvents())
        {
            const auto* gameEvent = dynamic_cast<const IGameEvent*>(event.get());
            const auto* game = gameEvent ? dynamic_cast<const MapGameMode*>(&gameEvent->EventGame()) : nullptr;
            // Games are matched by the address of their definition, so another event with equal
            // settings does not count. An event of another kind leaves the pointer null and is
            // passed over.
            if (game && &game->Definition == &m_Map)
            {
                const MapInstance map = game->Map().Instance();
                // A map that has no data yet has nothing used up, so the answer is false.
                return map.Data && !map.Data->IsActive(m_ObjectId);
            }
        }
        return false;
    }

private:
    const MapGameModeDefinition& m_Map;
    int m_ObjectId;
};

}

std::vector<float*> MapInteractablesRangedSettings::PowersOf(MapInteractablesSettings& objects) const
{
    std::vector<float*> powers;
    // By reference, since the pointers must lead to the battles in the list and not to copies that
    // end with the loop.
    for (BattleInteractableSettings& battle : objects.Battles)
        powers.push_back(&battle.Power);
    return powers;
}

const MapInteractablesRangedSettings& MapModeSetting::PowerRangeDefinitions() const
{
    // The setting holds just a path, so a wrong one shows only here, as an exception, and not when
    // the setting itself is read.
    const auto* bands = Engine::Content::Load<MapInteractablesRangedSettings>(m_PowerRangeDefinitions);
    Orlamet::Guard::ThrowIfNull(bands);
    return *bands;
}

std::unique_ptr<IEventGame> MapGameModeDefinition::GetEventGame() const
{
    return std::make_unique<MapGameMode>(*this);
}

std::vector<std::shared_ptr<const ICombatModification>> MapGameModeDefinition::BattleModifications() const
{
    return Environment().GetModificators();
}

std::unique_ptr<IEventGame> RefreshingMapGameModeDefinition::GetEventGame() const
{
    return std::make_unique<RefreshingMapGameMode>(*this);
}

std::vector<std::shared_ptr<const ICombatModification>> RefreshingMapGameModeDefinition::BattleModifications() const
{
    return Environment().GetModificators();
}

void RefreshingMapGameModeDefinition::CheckFields()
{
    if (RefreshIntervalsCount < 1)
        throw std::invalid_argument("A map that is refreshed has at least one interval");
}

std::shared_ptr<Orlamet::Condition> MapModeObjectExhaustedConditionDefinition::GetCondition() const
{
    // The condition keeps a reference to the map definition, which must therefore be set here and
    // outlive the condition.
    Orlamet::Guard::ThrowIfNull(m_Map);
    return std::make_shared<EventMapObjectExhausted>(*m_Map, m_ObjectId);
}

}
