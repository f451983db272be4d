#pragma once

namespace Orlamet
{

/// Marks what is registered in the game's service container. An interface that extends another does so virtually, so
/// that every object is a service, a starteable … only once, however many of its interfaces say so:
///     class IChestService : public virtual IService
/// Registering an object that is one of them twice over does not compile.
class IService
{
public:
    virtual ~IService() = default;
};

}
