/*
 * Builds a fresh opponent from a level's stored hero and army, and finds a level by its id; the
 * definitions themselves are only read.
 */
#include "Game/Progress/Campaign/LevelDefinitions.h"

#include "Game/Cards/Heroes/Hero.h"
#include "Game/Core/Currencies/GameCurrency.h"

namespace Vardun
{

ENGINE_TYPE(LevelHero);
ENGINE_TYPE(ScriptableLevelDefinition);
ENGINE_TYPE(LevelDefinitions);

std::shared_ptr<PlayerHero> ScriptableLevelDefinition::Oponent() const
{
    auto opponent = std::make_shared<PlayerHero>(LevelOponent.Hero);
    opponent->SetLevel(LevelOponent.Level);
    std::vector<std::shared_ptr<UnitStack>> stacks;
    // Cloned, so that a battle changes the opponent's stacks and not those of the asset.
    for (const UnitStack& stack : LevelArmy)
        stacks.push_back(std::static_pointer_cast<UnitStack>(stack.Clone()));
    opponent->Units = std::make_shared<UnitArmy>(std::move(stacks));
    return opponent;
}

const ScriptableLevelDefinition* LevelDefinitions::Get(int levelId) const
{
    // With a doubled id, the first level in the collection wins.
    const auto found = std::ranges::find(Levels.Collection, levelId, &ScriptableLevelDefinition::LevelId);
    return found == Levels.Collection.end() ? nullptr : *found;
}

}
