#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "Engine/Objects/Ref.h"

namespace Engine
{
class SceneObject;
}

namespace Vardun
{

class BattleEnvironmentSetup;
class BattleSourceData;
class IPlayerSetup;
class IUnitStack;
class IUnitTemplate;
class IVardunPlayer;

/// What a battle starts from.
struct CombatSetup
{
    /// The player's side first.
    std::vector<std::shared_ptr<IPlayerSetup>> PlayersSetup;
    const BattleEnvironmentSetup* EnvironmentSetup = nullptr;
    bool DebugMode = false;
    /// Where the battle comes from; carried to whoever reads the result.
    std::shared_ptr<BattleSourceData> Source;
    /// The same seed and the same orders give the same battle. Without one every battle is new.
    std::optional<int> Seed;
};

/// One side before the battle.
class IPlayerSetup
{
public:
    virtual ~IPlayerSetup() = default;

    virtual IVardunPlayer& Player() const = 0;
    int PlayerNumber = 0;
    float PlayerArmyScore = 0.0f;
    int MaxArmySize = 0;
    /// Losses stay with the army.
    bool PersistLoses = false;
    bool ShowHero = true;
    /// Where its spells begin; none without a screen.
    Engine::Ref<Engine::SceneObject> SpellOrigin;

    virtual std::vector<std::shared_ptr<IUnitStack>> GetArmy() const = 0;
    /// The kind's place in the army; -1 when it has none.
    virtual int GetUnitPosition(const IUnitTemplate& unitTemplate) const = 0;
};

}
