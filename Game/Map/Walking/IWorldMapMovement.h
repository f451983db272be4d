#pragma once

#include <functional>
#include <optional>
#include <vector>

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include "Engine/Paths/PathSearch.h"
#include "Engine/Tasks/Task.h"

namespace Vardun
{

/// A way that was asked for.
struct WorldMapPath
{
    Engine::Path AStarPath;
    bool Blocked = false; // it ends too far from where it should
    std::vector<glm::vec3> Path;
    float Length = 0.0f;
};

/// How the figure gets about. A way can be found and shown, and walked later.
class IWorldMapMovement
{
public:
    virtual ~IWorldMapMovement() = default;

    struct RemainingPath
    {
        const std::vector<glm::vec3>& Points; // from where the figure is; none without a path
        float Length;
    };

    virtual glm::vec2 Velocity() const = 0;
    virtual glm::vec3 WorldPosition() const = 0;
    /// Also without a path.
    virtual bool ReachedEnd() const = 0;
    virtual bool CanMove() const = 0;
    virtual RemainingPath GetRemainingPath() = 0;

    /// Ends on arrival, or when the path is taken away.
    virtual Engine::Task<> MoveToDestinationAsync(glm::vec2 position, Engine::CancelToken token = {}) = 0;
    virtual void MoveToDestination(const glm::vec2& position) = 0;
    /// The figure keeps the way, but stands until it is started.
    virtual Engine::Task<> FindPathToDestinationAsync(glm::vec2 position, Engine::CancelToken token = {}) = 0;
    virtual void StartMoveToSelectedDestination() = 0;
    virtual void Stop(bool clearPath) = 0;

    virtual bool IsNavigablePosition(const glm::vec3& position) const = 0;
    /// One can stand there, and walk from there to the origin.
    virtual Engine::Task<bool> IsNavigablePositionAsync(glm::vec3 position, glm::vec3 originPosition) = 0;
    virtual bool TryClosestWalkablePosition(const glm::vec3& position, glm::vec3& result) const = 0;

    /// None when it begins outside the map.
    virtual Engine::Task<std::optional<WorldMapPath>> CalculatePathAsync(glm::vec3 start, glm::vec3 end,
                                                                         Engine::CancelToken token,
                                                                         float reachDistance) = 0;
    virtual void CalculatePath(const glm::vec3& start, const glm::vec3& end,
                               const std::function<void(const std::optional<WorldMapPath>&)>& onComplete,
                               float reachDistance) = 0;
};

}
