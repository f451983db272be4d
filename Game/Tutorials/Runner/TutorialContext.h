#pragma once

#include "Game/Core/ITutorialManager.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Packages/Services/DependencyLocator.h"
#include "Packages/Services/IGameContext.h"

namespace Vardun
{

/// What the steps of a tutorial work with, beside the services of the game.
class ITutorialContext : public Orlamet::IGameContext
{
public:
    virtual ITutorialDataStorage& DataStorage() const = 0;
    virtual Engine::SceneObject& TutorialOverlayParent() const = 0;
    /// The top of the stack.
    virtual Orlamet::Screen* CurrentVisibleScreen() const = 0;
    virtual float BackgroundAlpha() const = 0;
    /// What the command has found for its steps: the map, its camera, the figure.
    virtual Orlamet::ILocator& TutorialDependencyLocator() = 0;
};

/// Every command has one of its own.
class TutorialContext final : public ITutorialContext
{
public:
    TutorialContext(const IScreenHolderLocator& screens, ITutorialDataStorage& dataStorage, Orlamet::ILocator& services)
        : m_Screens(screens), m_DataStorage(dataStorage), m_Services(services)
    {
    }

    Orlamet::ILocator& ServiceLocator() override { return m_Services; }
    ITutorialDataStorage& DataStorage() const override { return m_DataStorage; }
    Engine::SceneObject& TutorialOverlayParent() const override;
    Orlamet::Screen* CurrentVisibleScreen() const override;
    float BackgroundAlpha() const override;
    Orlamet::ILocator& TutorialDependencyLocator() override { return m_Dependencies; }

private:
    const IScreenHolderLocator& m_Screens;
    ITutorialDataStorage& m_DataStorage;
    Orlamet::ILocator& m_Services;
    Orlamet::DependencyLocator m_Dependencies{true};
};

}
