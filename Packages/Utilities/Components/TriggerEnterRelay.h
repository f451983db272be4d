#pragma once

#include "Engine/Events/BoundEvent.h"
#include "Engine/Physics2D/Collider.h"

namespace Orlamet
{

/// Calls what designers bind to it when something enters the trigger beside it.
class TriggerEnterRelay : public Engine::Component, public Engine::IHearsTrigger
{
public:
    Engine::BoundEvent<Engine::Ref<Engine::Collider>> Actions;

    void TriggerEntered(Engine::Collider& entered) override { Actions(&entered); }

private:
    BOOST_DESCRIBE_CLASS(TriggerEnterRelay, (Engine::Component, Engine::IHearsTrigger), (Actions), (), ())
};

}
