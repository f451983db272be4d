#pragma once

namespace Orlamet
{

// What the service container calls on every registered object that has the interface.

class IDeInitializable
{
public:
    virtual ~IDeInitializable() = default;
    virtual void DeInitialize() = 0;
};

/// Services take the services they need here, never in their constructor: all are registered by now, but those
/// registered later are not yet initialised. A service may ask for a more general context than the container has.
template <class TContext>
class IInitializable : public virtual IDeInitializable
{
public:
    virtual void Initialize(TContext& context) = 0;
};

/// Called once everything is initialised.
class IStarteable
{
public:
    virtual ~IStarteable() = default;
    virtual void OnStart() = 0;
};

/// Higher priorities start first; a plain starteable counts as 0.
class IPrioritizedStarteable : public virtual IStarteable
{
public:
    virtual int Priority() const = 0;
};

/// Called once a frame while the game runs.
class IUpdateable
{
public:
    virtual ~IUpdateable() = default;
    virtual void OnUpdate() = 0;
};

/// Hears when the application goes to the background and comes back.
class IApplicationState
{
public:
    virtual ~IApplicationState() = default;
    virtual void ApplicationPause(bool paused) = 0;
    virtual void ApplicationFocus(bool hasFocus) = 0;
};

}
