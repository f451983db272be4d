/*
 * Asks the dungeon service for the record at each check and holds in every state but Inaccessible,
 * so a finished dungeon still counts; an unknown id gives false.
 */
#pragma once

#include "Game/Core/Conditions/ServiceCondition.h"
#include "Game/Map/Dungeons/IDungeonService.h"

namespace Vardun
{

/// The player has found this dungeon.
class HaveDungeonAccessible final : public ServiceCondition<IDungeonService>
{
public:
    explicit HaveDungeonAccessible(int dungeonId) : m_DungeonId(dungeonId) {}

    bool IsTrue() override
    {
        const DungeonData* dungeon = Service().GetDungeon(m_DungeonId);
        return dungeon && dungeon->State != DungeonState::Inaccessible;
    }

private:
    int m_DungeonId;
};

}
