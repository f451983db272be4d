#pragma once

#include "Engine/Random/Random.h"
#include "MapGenerator/Graph/MapGraph.h"
#include "MapGenerator/Roads/CostCalculators.h"
#include "MapGenerator/Search/AStarSearch.h"

namespace Generator
{

struct StoryGenSetup
{
    int Seed;
    int MapSize;
    float AllowedDistanceMultiplier;
    float AllowedMinDistanceCap;
    float AllowedMaxDistanceCap;
};

/// One search for a story path: from city to city, and back again out of dead ends.
class StoryWalk
{
public:
    using Route = std::vector<MapPathNode*>;

    static void FindStoryPath(MapGraph& graph, const StoryGenSetup& setup);

    /// Whether a new route keeps its distance from the routes before it.
    static bool CheckExistingPathProximity(const std::vector<Route>& existingPathNodes, const Route& newPathNodes,
                                           const StoryGenSetup& setup);

private:
    static constexpr int FIND_START_END_MAX_ITERATIONS = 10'000;
    static constexpr float SQUARE_SIDE_TO_DIAGONAL = 1.4142135f;

    StoryWalk(MapGraph& graph, const StoryGenSetup& setup);

    bool FindStartEndLocations();
    /// False when it has come back to the start with nothing left to try.
    bool Walk();
    NeighbourLocation* ChooseNextCity();
    void GoTo(NeighbourLocation& city);
    void AddPathFromLocationToLocation(const NeighbourLocation& from, const NeighbourLocation& to);
    void StepBack();
    void TakeCheapestWay();

    MapGraph& m_Graph;
    const StoryGenSetup& m_Setup;
    AStartMapPathCostCalculator m_GridCosts;
    AStarSearch m_GridSearch;
    Engine::RandomSource m_Random;
    NeighbourLocation* m_Start = nullptr;
    NeighbourLocation* m_End = nullptr;
    std::vector<NeighbourLocation*> m_Cities;
    std::vector<Route> m_Routes; // between them
};

}
