#pragma once

#include "Game/Map/Objects/IInteractable.h"
#include "Game/Map/Objects/InteractionResults.h"

namespace Engine
{
class TileLayer;
}

namespace Vardun
{

class FogOfWarMapService;

// What the components beside an interactable can be. Those that need services are an IInitializableContext, too.

/// One step of using an object. The steps run in the order of the components.
class IInteractionBehaviour
{
public:
    virtual ~IInteractionBehaviour() = default;

    /// May adjust the object. It can come several times, and before there are services.
    virtual void Setup(IInteractable& interactable) {}
    virtual Interaction OnInteraction(IInteractable& interactable) = 0;
};

/// Runs after the steps, however far they came, and acts on their results.
class IInteractionFinishedBehaviour
{
public:
    virtual ~IInteractionFinishedBehaviour() = default;

    /// Larger ones run first.
    virtual int Priority() const = 0;
    virtual Engine::Task<> OnInteractionFinished(const InteractionResultsCollection& results,
                                                 IInteractable& interactable) = 0;
};

/// Takes its values from the map's interactable settings.
template <class TSettings>
class ISettingsTarget
{
public:
    virtual ~ISettingsTarget() = default;
    virtual void LoadFrom(const TSettings& settings) = 0;
};

class IProgressData
{
public:
    virtual ~IProgressData() = default;
};

class IInteractableProgressData : public IProgressData
{
public:
    virtual bool Active() const = 0;
    virtual void SetActive(bool active) = 0;
};

class InteractableProgressData final : public IInteractableProgressData
{
public:
    explicit InteractableProgressData(bool active) : m_Active(active) {}

    bool Active() const override { return m_Active; }
    void SetActive(bool active) override { m_Active = active; }

private:
    bool m_Active;
};

template <class TData, class TTarget>
class IProgressTarget
{
public:
    virtual ~IProgressTarget() = default;

    /// Larger ones are told first.
    virtual int ProcessPriority() const = 0;
    virtual void LoadProgress(TData& progress, TTarget& target) = 0;
};

/// Hears at every load of its map whether its object is used up.
class IInteractableProgressTarget : public IProgressTarget<IInteractableProgressData, IInteractable>
{
public:
    virtual bool IsPartOfTotalProgress() const = 0;
};

/// Lifts the fog around its object at every load.
class ITilemapRevealTarget
{
public:
    virtual ~ITilemapRevealTarget() = default;

    virtual glm::vec3 Position() const = 0;
    virtual void Reveal(FogOfWarMapService& fog, Engine::TileLayer& tilemap) = 0;
};

/// Marks the behaviour that starts a battle.
class IBattleBehaviour
{
public:
    virtual ~IBattleBehaviour() = default;
};

/// Marks those that lead to another map: of portals, and of the entrances of dungeons.
class IPortalBehaviour
{
public:
    virtual ~IPortalBehaviour() = default;
};

}
