#pragma once

#include "Engine/Paths/Walker.h"
#include "Game/Map/Walking/IWorldMapMovement.h"

namespace Engine
{
class WalkMap;
}

namespace Vardun
{

/// A walker that can be told to take no paths.
class AILerpCustom final : public Engine::Walker
{
public:
    bool ShouldMoveAccordingToPath = true;

    void TakePath(Engine::Path path) override;

private:
    BOOST_DESCRIBE_CLASS(AILerpCustom, (Engine::Walker), (ShouldMoveAccordingToPath), (), ())
};

/// Finds the figure's ways and hands them to the walker beside it. A search is over within its call.
class PlayerWorldMapMovement final : public Engine::Component, public IWorldMapMovement
{
public:
    glm::vec2 Velocity() const override;
    glm::vec3 WorldPosition() const override;
    bool ReachedEnd() const override { return !m_AiMover || m_AiMover->HasArrived(); }
    /// Were it ever false at the end of a way, the figure would use what it could not reach.
    bool CanMove() const override { return true; }
    RemainingPath GetRemainingPath() override;
    /// The whole way that it was last given; empty without a path.
    const std::vector<glm::vec3>& GetPath() const { return m_Path; }

    Engine::Task<> MoveToDestinationAsync(glm::vec2 position, Engine::CancelToken token = {}) override;
    void MoveToDestination(const glm::vec2& position) override;
    Engine::Task<> FindPathToDestinationAsync(glm::vec2 position, Engine::CancelToken token = {}) override;
    void StartMoveToSelectedDestination() override { m_AiMover->IsStopped = false; }
    void Stop(bool clearPath) override;

    bool IsNavigablePosition(const glm::vec3& position) const override;
    Engine::Task<bool> IsNavigablePositionAsync(glm::vec3 position, glm::vec3 originPosition) override;
    bool TryClosestWalkablePosition(const glm::vec3& position, glm::vec3& result) const override;

    Engine::Task<std::optional<WorldMapPath>> CalculatePathAsync(glm::vec3 start, glm::vec3 end,
                                                                 Engine::CancelToken token,
                                                                 float reachDistance) override;
    void CalculatePath(const glm::vec3& start, const glm::vec3& end,
                       const std::function<void(const std::optional<WorldMapPath>&)>& onComplete,
                       float reachDistance) override;

private:
    void Created() override { m_AiMover = Owner().Get<Engine::Walker>(); }
    std::optional<WorldMapPath> FindPath(const glm::vec3& start, const glm::vec3& end, float reachDistance);
    /// The figure stands, with a way to there if there is one.
    void SelectPathTo(const glm::vec2& position);
    void ClearPath();

    Engine::Ref<Engine::WalkMap> m_WalkMap;

    Engine::Ref<Engine::Walker> m_AiMover;
    Engine::PathSearch m_PathSeeker;
    std::vector<glm::vec3> m_Path;
    std::vector<glm::vec3> m_RemainingPath;

    BOOST_DESCRIBE_CLASS(PlayerWorldMapMovement, (Engine::Component), (), (), (m_WalkMap))
};

}
