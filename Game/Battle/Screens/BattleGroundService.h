#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Battle/IBattleGroundService.h"

namespace Engine
{
class Image;
class SceneObject;
}

namespace Vardun
{

/// Shows the arena's ground, and on it the battlefield.
class BattleGroundService final : public Engine::Component, public IBattleGroundService
{
public:
    void Created() override { Hide(); }

    void PreLoadBattleGround(const BattleEnvironmentSetup& environment) override;
    void Unload() override;
    void ShowBattleGround(const CombatSetup& setup) override;
    void Reveal() override;
    void Hide() override;

private:
    Engine::Ref<Engine::Image> Background;
    std::vector<Engine::Ref<Engine::Image>> HeroAvatars; // by side, where a ground has room for them
    Engine::Ref<Engine::SceneObject> Battlefield;        // all that is only there during a battle

    BOOST_DESCRIBE_CLASS(BattleGroundService, (Engine::Component), (), (), (Background, HeroAvatars, Battlefield))
};

}
