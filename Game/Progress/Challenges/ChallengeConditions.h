#pragma once

#include <vector>

#include "Game/Core/Conditions/ConditionCollection.h"
#include "Game/Core/Conditions/ServiceCondition.h"
#include "Game/Map/Dungeons/DungeonClass.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Map/State/IMapDataManager.h"

namespace Vardun
{

class MapSettings;

/// Every dungeon of these classes is finished; so it holds when there is none.
class DungeonsFinishedCondition final : public ServiceCondition<IDungeonService>
{
public:
    explicit DungeonsFinishedCondition(std::vector<DungeonClass> classes) : m_Classes(std::move(classes)) {}

    void SetContexts(Orlamet::ILocator& locator) override;
    bool IsTrue() override;

private:
    std::vector<DungeonClass> m_Classes;
    std::vector<int> m_DungeonIds;
};

/// On average, the player has done at least this share of these maps. Never, when there are none.
class MapsProgressSummaryCondition final : public ServiceCondition<IMapDataManager>
{
public:
    MapsProgressSummaryCondition(const std::vector<const MapSettings*>& maps, float progress);

    bool IsTrue() override;

private:
    std::vector<int> m_MapIds;
    float m_Proggres;
};

class DungeonsFinishedConditionDefinition final : public ConditionDefinition
{
public:
    std::vector<DungeonClass> Classes;

    std::shared_ptr<Orlamet::Condition> GetCondition() const override;

private:
    BOOST_DESCRIBE_CLASS(DungeonsFinishedConditionDefinition, (ConditionDefinition), (Classes), (), ())
};

class MapsProgressSummaryConditionDefinition final : public ConditionDefinition
{
public:
    std::vector<const MapSettings*> Maps;
    float Progress = 0.0f; // 0 to 1

    std::shared_ptr<Orlamet::Condition> GetCondition() const override;

private:
    BOOST_DESCRIBE_CLASS(MapsProgressSummaryConditionDefinition, (ConditionDefinition), (Maps, Progress), (), ())
};

}
