/*
 * Searches ways over the walk map and sets the walker beside it going along them. A new goal first
 * halts the walker and drops its old way, then hands over the one that was found; the figure walks
 * once IsStopped is cleared. Each search finishes inside its call, so of the tasks here only
 * MoveToDestinationAsync lasts over several frames, as it waits for the walk itself. The other
 * searches only answer questions and leave the walker alone.
 */
#include "Game/Map/Walking/PlayerWorldMapMovement.h"

#include "Engine/Objects/Place.h"
#include "Engine/Paths/WalkMap.h"

namespace Vardun
{

ENGINE_TYPE(AILerpCustom);
ENGINE_TYPE(PlayerWorldMapMovement);

void AILerpCustom::TakePath(Engine::Path path)
{
    // A refused path leaves the walker without one after SelectPathTo has dropped the old, and
    // m_Path then stays empty too.
    if (ShouldMoveAccordingToPath)
        Walker::TakePath(std::move(path));
}

glm::vec2 PlayerWorldMapMovement::Velocity() const
{
    return m_AiMover ? m_AiMover->Velocity() : glm::vec2(0.0f);
}

glm::vec3 PlayerWorldMapMovement::WorldPosition() const
{
    return Owner().GetPlace().Position();
}

IWorldMapMovement::RemainingPath PlayerWorldMapMovement::GetRemainingPath()
{
    m_RemainingPath.clear();
    if (!m_AiMover || !m_AiMover->HasPath())
        return {m_RemainingPath, 0.0f};
    // The line starts at the figure, not at the next corner: standing at (1, 2) with (3, 2) and
    // (5, 2) ahead gives three points.
    m_RemainingPath.push_back(WorldPosition());
    for (const glm::vec2& point : m_AiMover->PointsAhead())
        m_RemainingPath.emplace_back(point, 0.0f);
    return {m_RemainingPath, m_AiMover->LengthAhead()};
}

Engine::Task<> PlayerWorldMapMovement::MoveToDestinationAsync(glm::vec2 position, Engine::CancelToken token)
{
    token.ThrowIfCancelled();
    MoveToDestination(position);
    // Cancelling ends only the waiting, with an exception; nothing here halts the walker, so Stop
    // has to be called for that.
    while (!ReachedEnd())
    {
        co_await Engine::NextFrame();
        token.ThrowIfCancelled();
    }
}

void PlayerWorldMapMovement::MoveToDestination(const glm::vec2& position)
{
    // ReachedEnd is true without a walker, so the async form then returns without waiting a frame.
    if (!m_AiMover)
        return Owner().GetPlace().SetPosition({position, 0.0f});
    SelectPathTo(position);
    StartMoveToSelectedDestination();
}

Engine::Task<> PlayerWorldMapMovement::FindPathToDestinationAsync(glm::vec2 position, Engine::CancelToken token)
{
    token.ThrowIfCancelled();
    SelectPathTo(position);
    co_return;
}

void PlayerWorldMapMovement::SelectPathTo(const glm::vec2& position)
{
    Stop(true);
    // Blocked is not looked at: a way that ends short of the goal is still walked to its end.
    if (std::optional<WorldMapPath> path = FindPath(WorldPosition(), {position, 0.0f}, 0.0f))
    {
        m_AiMover->TakePath(std::move(path->AStarPath));
        if (m_AiMover->HasPath())
            m_Path = std::move(path->Path);
    }
}

void PlayerWorldMapMovement::Stop(bool clearPath)
{
    if (!m_AiMover)
        return;
    // With the path kept, StartMoveToSelectedDestination can take up the same way again.
    m_AiMover->IsStopped = true;
    if (clearPath)
        ClearPath();
}

void PlayerWorldMapMovement::ClearPath()
{
    m_AiMover->DropPath();
    m_Path.clear();
}

bool PlayerWorldMapMovement::IsNavigablePosition(const glm::vec3& position) const
{
    return m_WalkMap->IsWalkableAt(position);
}

Engine::Task<bool> PlayerWorldMapMovement::IsNavigablePositionAsync(glm::vec3 position, glm::vec3 originPosition)
{
    constexpr float nearEnough = 1.0f;
    // Searched backwards, from the asked position to the origin, so the way has to end within 1 of
    // the origin.
    const auto path = IsNavigablePosition(position) ? FindPath(position, originPosition, nearEnough) : std::nullopt;
    co_return path && !path->Blocked;
}

bool PlayerWorldMapMovement::TryClosestWalkablePosition(const glm::vec3& position, glm::vec3& result) const
{
    const std::optional<glm::ivec2> cell = m_WalkMap->NearestWalkable(position);
    result = glm::vec3(cell ? Engine::CentreOf(*cell) : glm::vec2(0.0f), 0.0f);
    return cell.has_value();
}

Engine::Task<std::optional<WorldMapPath>> PlayerWorldMapMovement::CalculatePathAsync(glm::vec3 start, glm::vec3 end,
                                                                                     Engine::CancelToken token,
                                                                                     float reachDistance)
{
    token.ThrowIfCancelled();
    co_return FindPath(start, end, reachDistance);
}

void PlayerWorldMapMovement::CalculatePath(const glm::vec3& start, const glm::vec3& end,
                                           const std::function<void(const std::optional<WorldMapPath>&)>& onComplete,
                                           float reachDistance)
{
    // The callback runs before this returns; without one there is no search.
    if (onComplete)
        onComplete(FindPath(start, end, reachDistance));
}

std::optional<WorldMapPath> PlayerWorldMapMovement::FindPath(const glm::vec3& start, const glm::vec3& end,
                                                             float reachDistance)
{
    std::optional<Engine::Path> found = m_PathSeeker.Find(*m_WalkMap, start, end);
    if (!found)
        return {};
    WorldMapPath path{.AStarPath = std::move(*found)};
    for (const glm::vec2& point : path.AStarPath.Points)
        path.Path.emplace_back(point, 0.0f);
    path.Length = path.AStarPath.Length;
    // Measured from the last point: for a goal at (5, 3) and a way ending at (4, 3), a reach of 1
    // is enough and 0.5 is not.
    path.Blocked = glm::distance(path.Path.back(), end) > reachDistance;
    return path;
}

}
