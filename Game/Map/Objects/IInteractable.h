#pragma once

#include <memory>
#include <string>

#include <glm/vec3.hpp>

#include "Engine/Events/Event.h"
#include "Engine/Tasks/Task.h"
#include "Packages/Services/IIdentificable.h"

namespace Engine
{
class Component;
class Sprite;
}

namespace Vardun
{

class InteractionResultsCollection;

/// Something on the map that the player's figure can use.
class IInteractable
{
public:
    virtual ~IInteractable() = default;

    virtual std::string Name() const = 0;
    /// Where the figure goes to use it.
    virtual glm::vec3 InteractionPoint() const = 0;
    virtual glm::vec3 WorldPosition() const = 0;
    virtual float InteractionRadius() const = 0;

    virtual void Interact() = 0;
    /// None when it is being used already.
    virtual Engine::Task<std::shared_ptr<const InteractionResultsCollection>> InteractAsync() = 0;
};

class IMonoInstance
{
public:
    virtual ~IMonoInstance() = default;
    virtual Engine::Component& MonoObject() = 0;
};

/// One that the saved state of its map knows by its id.
class IMapInteractable : public Orlamet::IIdentificable, public virtual IMonoInstance, public virtual IInteractable
{
public:
    Engine::Event<IMapInteractable&> OnDestroyed;

    virtual bool CountsAsMapProgress() const = 0;
    /// It can be used up.
    virtual bool UseAsActiveId() const = 0;
    virtual void SetName(std::string name) = 0;
    virtual void SetInteractionPoint(const glm::vec3& worldPosition) = 0;
    /// Reads its behaviours anew.
    virtual void Initialize() = 0;
};

// What else an object of a map, or a part of it, may be able to do.

class IFocusable
{
public:
    virtual ~IFocusable() = default;
    virtual void SetFocus(bool isFocused) = 0;
};

class IPingable
{
public:
    virtual ~IPingable() = default;
    /// Draws the player's eye for a moment.
    virtual void Ping() = 0;
};

class IOverridableGraphic
{
public:
    virtual ~IOverridableGraphic() = default;
    virtual void SetGraphic(const Engine::Sprite* graphic) = 0;
};

class IExhaustable
{
public:
    virtual ~IExhaustable() = default;
    /// Tells the map that it is used up. Nothing is hidden by that.
    virtual void Exhaust() = 0;
};

}
