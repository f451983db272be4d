/*
 * Holds the references to the game's configuration assets and hands them out read-only through
 * IVardunConfiguration. Nothing in the class assigns the fields: BOOST_DESCRIBE_CLASS lists them
 * by name, so that code working from the description can reach them although they are private. The
 * getters return the fields as they are, without a check, so a table that was not filled in comes
 * out as null or as an empty list.
 */
#pragma once

#include "Engine/Content/Asset.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Economy/Rewards/Chests/ChestDefinitions.h"

namespace Vardun
{

class LevelConfiguartion;
class MiniNotificationTypes;

/// The game's tables, as `Settings/Configuration` names them.
class ScriptableConfiguration final : public Engine::Asset, public IVardunConfiguration
{
public:
    const std::vector<const Hero*>& DefaultVardun() const override { return m_DefaultVardun; }
    const std::vector<UnitCardAmount>& DefaultCards() const override { return m_DefaultCards; }
    const UnitConfigurations* UnitConfig() const override { return m_UnitConfig; }
    const HeroConfigurations* HeroConfig() const override { return m_HeroConfig; }
    const ArenaConfiguration* ArenaConfig() const override { return m_ArenaConfig; }
    const ArmyGeneratorSetup* ArmyGenerationSetup() const override { return m_ArmyGenerationSetup; }
    const ArenaObjectRepository* BattleArenas() const override { return m_ArenaRepository; }
    const BattleRewardConfig* BattleRewardsConfig() const override { return m_BattleRewardsConfig; }
    // Handed out as its interface, a conversion that takes the full class; hence the include
    // instead of a forward declaration.
    const IRewardChestDefinitions* ChestDefinitions() const override { return m_ChestDefinitions; }
    // The type is written with its namespace because inside the class the bare name means this
    // method.
    const Vardun::GameplayRewardDefinition* GameplayRewardDefinition() const override
    {
        return m_GameplayRewardDefinition;
    }
    const Vardun::DailyRewardDefinition* DailyRewardDefinition() const override { return m_DailyRewardDefinition; }

private:
    std::vector<const Hero*> m_DefaultVardun;
    std::vector<UnitCardAmount> m_DefaultCards;
    const UnitConfigurations* m_UnitConfig = nullptr;
    const HeroConfigurations* m_HeroConfig = nullptr;
    const ArenaConfiguration* m_ArenaConfig = nullptr;
    const ArmyGeneratorSetup* m_ArmyGenerationSetup = nullptr;
    const ArenaObjectRepository* m_ArenaRepository = nullptr;
    const BattleRewardConfig* m_BattleRewardsConfig = nullptr;
    const Vardun::ChestDefinitions* m_ChestDefinitions = nullptr;
    const Vardun::GameplayRewardDefinition* m_GameplayRewardDefinition = nullptr;
    const Vardun::DailyRewardDefinition* m_DailyRewardDefinition = nullptr;
    // For designers to find here; those who need these two have their own way to them.
    const MiniNotificationTypes* MiniNotificationsConfig = nullptr;
    const LevelConfiguartion* m_HeroLevelConfig = nullptr;

    // A new field must be added here as well, or code that goes by the description will not see
    // it.
    BOOST_DESCRIBE_CLASS(ScriptableConfiguration, (Engine::Asset), (), (),
                         (m_DefaultVardun, m_DefaultCards, m_UnitConfig, m_HeroConfig, m_ArenaConfig,
                          m_ArmyGenerationSetup, m_ArenaRepository, m_BattleRewardsConfig, m_ChestDefinitions,
                          m_GameplayRewardDefinition, m_DailyRewardDefinition, MiniNotificationsConfig,
                          m_HeroLevelConfig))
};

}
