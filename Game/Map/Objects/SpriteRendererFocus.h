/*
 * Declares a component that remembers the last focus it was told, so that a ping can light the
 * marker for a while.
 */
#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Tasks/Waits.h"
#include "Game/Map/Objects/IInteractable.h"

namespace Orlamet
{
class SoundEffect;
}

namespace Vardun
{

/// Marks an object of a map as the one that is meant.
class SpriteRendererFocus final : public Engine::Component, public IFocusable, public IPingable
{
public:
    void SetFocus(bool isFocused) override;
    void Ping() override;

private:
    // Puts the marker back in case a flash had it on.
    void SwitchedOff() override { SetFocus(m_IsFocused); }
    Engine::Task<> Flash();

    Engine::Ref<Engine::SceneObject> _focusObject;
    Engine::Ref<Engine::Place> _thingToPing;
    Engine::Ref<Orlamet::SoundEffect> PingSound;

    // Flash lights the marker without touching this.
    bool m_IsFocused = false;
    Engine::Tween m_Punch;
    Engine::Routine m_Flash;

    BOOST_DESCRIBE_CLASS(SpriteRendererFocus, (Engine::Component), (Ping), (), (_focusObject, _thingToPing, PingSound))
};

}
