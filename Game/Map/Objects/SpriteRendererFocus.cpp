/*
 * Switches a marker with the focus, and on a ping swings a thing, flashes that marker and plays a
 * sound.
 */
#include "Game/Map/Objects/SpriteRendererFocus.h"

#include "Engine/Animation/Shake.h"
#include "Engine/Objects/Place.h"
#include "Packages/Utilities/Components/SoundEffect.h"

namespace Vardun
{

ENGINE_TYPE(SpriteRendererFocus);

void SpriteRendererFocus::SetFocus(bool isFocused)
{
    m_IsFocused = isFocused;
    if (_focusObject)
        _focusObject->SetActive(isFocused);
}

void SpriteRendererFocus::Ping()
{
    if (_thingToPing)
    {
        m_Punch.Kill();
        // A swing that was killed halfway may leave a tilt, from which the next would start.
        _thingToPing->SetLocalTurn(0.0f);
        m_Punch = Engine::PunchTurn(*_thingToPing, 15.0f, 0.5f, {.Swings = 10.0f, .Elasticity = 1.0f});
    }
    if (_focusObject && IsWorking())
    {
        m_Flash.Stop();
        m_Flash = Engine::RunOn(*this, Flash());
    }
    if (PingSound)
        PingSound->Play();
}

Engine::Task<> SpriteRendererFocus::Flash()
{
    _focusObject->SetActive(true);
    co_await Engine::WaitGame(1.0f);
    // Takes the focus as it is by now, since it may have changed during the wait.
    SetFocus(m_IsFocused);
}

}
