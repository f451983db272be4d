#pragma once

#include "Game/Startup/Scenes/SceneRoot.h"

namespace Vardun
{

/// Initialises the first component of each object that wants it.
class Initializer final : public Engine::Component, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

private:
    SceneObjectList m_InitializableObjects;

    BOOST_DESCRIBE_CLASS(Initializer, (Engine::Component), (), (), (m_InitializableObjects))
};

/// The same for those that want to be started.
class Starter final : public Engine::Component, public Orlamet::IStarteable
{
public:
    void OnStart() override;

private:
    SceneObjectList m_StarteableObjects;

    BOOST_DESCRIBE_CLASS(Starter, (Engine::Component), (), (), (m_StarteableObjects))
};

}
