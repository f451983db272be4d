/*
 * Checks two conditions on the player's progress: that the dungeons of given classes are finished,
 * and that given maps are done to an average share. The definitions hold the settings and make a
 * condition from them; the condition boils them down to ids and asks its service about those at
 * each IsTrue.
 */
#include "Game/Progress/Challenges/ChallengeConditions.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Settings/MapSettings.h"
#include "Game/Map/State/MapData.h"

namespace Vardun
{

ENGINE_TYPE(DungeonsFinishedConditionDefinition);
ENGINE_TYPE(MapsProgressSummaryConditionDefinition);

void DungeonsFinishedCondition::SetContexts(Orlamet::ILocator& locator)
{
    ServiceCondition::SetContexts(locator);
    // A second call would otherwise list the dungeons twice. This has to run before IsTrue, which
    // holds while there are no ids.
    m_DungeonIds.clear();
    for (const DungeonSettings* dungeon : SettingsManager::Dungeons().AllDungeons())
        if (std::ranges::count(m_Classes, dungeon->DungeonClass) > 0)
            m_DungeonIds.push_back(dungeon->Id);
}

bool DungeonsFinishedCondition::IsTrue()
{
    return std::ranges::all_of(m_DungeonIds, [this](int id) { return Service().IsFinished(id); });
}

MapsProgressSummaryCondition::MapsProgressSummaryCondition(const std::vector<const MapSettings*>& maps, float progress)
    : m_Proggres(progress)
{
    for (const MapSettings* map : maps)
        m_MapIds.push_back(map->Id);
}

bool MapsProgressSummaryCondition::IsTrue()
{
    float sum = 0.0f;
    // A map without data adds 0 but still counts in the divisor: shares of 1 and 0.5 with a third
    // map missing give 1.5 / 3 = 0.5.
    for (const int id : m_MapIds)
        if (const MapData* map = Service().LoadMap(id))
            sum += map->Progress();
    return !m_MapIds.empty() && sum / static_cast<float>(m_MapIds.size()) >= m_Proggres;
}

std::shared_ptr<Orlamet::Condition> DungeonsFinishedConditionDefinition::GetCondition() const
{
    return std::make_shared<DungeonsFinishedCondition>(Classes);
}

std::shared_ptr<Orlamet::Condition> MapsProgressSummaryConditionDefinition::GetCondition() const
{
    return std::make_shared<MapsProgressSummaryCondition>(Maps, Progress);
}

}
