#pragma once

#include "Game/Battle/Heroes/BattleHero.h"
#include "Game/Battle/Units/Armies.h"
#include "Game/Core/Currencies/CurrencyChange.h"
#include "Packages/ScriptableAssets/ScriptableRepository.h"

namespace Vardun
{

/// A hero with plain stacks, which have no cards.
class PlayerHero final : public BasePlayerHero<UnitArmy>
{
public:
    using BasePlayerHero::BasePlayerHero;

    void ClearDeadUnits() { Units->RemoveDead(); }
};

/// Who leads a level's army.
struct LevelHero
{
    const Vardun::Hero* Hero = nullptr;
    int Level = 1;

    BOOST_DESCRIBE_CLASS(LevelHero, (), (Hero, Level), (), ())
};

/// One battle of a campaign.
class ScriptableLevelDefinition : public Engine::Asset
{
public:
    int LevelId = 0;
    glm::vec3 InitLocalPosition{0.0f}; // on the panel of levels
    LevelHero LevelOponent;
    std::vector<UnitStack> LevelArmy;
    GameCurrencyRewards FirstWinRewards;
    GameCurrencyRewards WinRewards;

    /// A new one each time: what happens to him stays with him.
    std::shared_ptr<PlayerHero> Oponent() const;

private:
    BOOST_DESCRIBE_CLASS(ScriptableLevelDefinition, (Engine::Asset),
                         (LevelId, InitLocalPosition, LevelOponent, LevelArmy, FirstWinRewards, WinRewards), (), ())
};

using LevelDefinitionsCollection = Orlamet::SerializableCollection<const ScriptableLevelDefinition*>;

/// A campaign: its levels in their order.
class LevelDefinitions : public Engine::Asset
{
public:
    LevelDefinitionsCollection Levels;

    /// None for an unknown id.
    const ScriptableLevelDefinition* Get(int levelId) const;

private:
    BOOST_DESCRIBE_CLASS(LevelDefinitions, (Engine::Asset), (Levels), (), ())
};

}
