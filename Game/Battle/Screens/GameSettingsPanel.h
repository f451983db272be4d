#pragma once

#include "Engine/Objects/Component.h"

namespace Engine
{
class Icon;
class Label;
class Toggle;
}

namespace Orlamet
{
class IdBasedGraphic;
}

namespace Vardun
{

class IVardunGameState;

/// How fast a battle runs, and whether it fights itself.
class GameSettingsPanel final : public Engine::Component
{
public:
    /// Shows what the player has unlocked.
    void Setup(const IVardunGameState& state);
    void OnStart(int speed, bool autoFight);
    void ChangeSpeed(int speed);
    /// Its listeners hear of a change.
    void ChangeAutoFight(bool autoFight);

private:
    Engine::Ref<Engine::Toggle> AutoFightTogle;
    Engine::Ref<Engine::SceneObject> SpeedupButton;
    Engine::Ref<Engine::Label> SpeedButtonLabel;
    Engine::Ref<Engine::Icon> SpeedButtonIcon;
    const Orlamet::IdBasedGraphic* SpeedButtonIconGraphics = nullptr;

    BOOST_DESCRIBE_CLASS(GameSettingsPanel, (Engine::Component), (), (),
                         (AutoFightTogle, SpeedupButton, SpeedButtonLabel, SpeedButtonIcon, SpeedButtonIconGraphics))
};

}
