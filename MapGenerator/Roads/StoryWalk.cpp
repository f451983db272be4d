/*
 * Draws two distant cities and walks from one to the other through random neighbours, backing out
 * of dead ends; if that fails, the cheapest chain of cities is taken. m_Cities and m_Routes work
 * as one stack, where a city after the start has the route that led to it. Progress is also
 * written on the graph, as UsedBySearch marks, which are wiped before the story path is stored.
 * The path-node searches share m_GridSearch, so a path has to be read before the next search
 * replaces it.
 */
#include "MapGenerator/Roads/StoryWalk.h"

#include "MapGenerator/Pipeline/Reports.h"

namespace Generator
{

namespace
{

// Swaps a random entry into the last open place and closes that place: with three entries it draws
// from 0 to 2, then from 0 to 1. The number of draws depends on the length of the list, so it
// shifts what the seed gives later.
void Shuffle(std::vector<NeighbourLocation*>& list, Engine::RandomSource& rnd)
{
    for (std::size_t count = list.size(); count > 1; count--)
        std::swap(list[static_cast<std::size_t>(rnd.Range(0, static_cast<int>(count)))], list[count - 1]);
}

// False also for a city without neighbours, as all_of holds for an empty list.
bool HasAnyUnusedNeighbourLocation(const NeighbourLocation& rootLocation)
{
    return !std::ranges::all_of(rootLocation.Neighbours, &NeighbourLocation::UsedBySearch);
}

// A node and the length of the way along the routes up to it.
struct Milestone
{
    const MapNode* Node;
    float Walked;
};

/// Goes on counting where the list ends.
void AddMilestones(std::vector<Milestone>& milestones, const StoryWalk::Route& route)
{
    float walked = milestones.empty() ? 0.0f : milestones.back().Walked;
    for (std::size_t i = 0; i < route.size(); i++)
    {
        // The first node of a route adds nothing, since the route before it ended there: routes of
        // length 3 and 2 count 0 to 3, then 3 to 5.
        if (i > 0)
            walked += Distance(*route[i - 1]->Node, *route[i]->Node);
        milestones.push_back({route[i]->Node, walked});
    }
}

}

// The search refers to m_GridCosts inside this object, so a copy of the walk would still use the
// costs of the first one.
StoryWalk::StoryWalk(MapGraph& graph, const StoryGenSetup& setup)
    : m_Graph(graph), m_Setup(setup), m_GridSearch(m_GridCosts, AStarSearch::RoomFor(graph.MapPathNodes)),
      m_Random(static_cast<std::uint32_t>(setup.Seed))
{
}

void StoryWalk::FindStoryPath(MapGraph& graph, const StoryGenSetup& setup)
{
    StoryWalk walk(graph, setup);
    if (!walk.FindStartEndLocations())
        return Log().Error("Start and End was NOT found. Max iterations ", FIND_START_END_MAX_ITERATIONS + 1,
                           " reached!");
    if (!walk.Walk())
        walk.TakeCheapestWay();

    // The marks outlive the walk because they sit on the graph, so they are taken off whichever
    // way the routes were found.
    for (NeighbourLocation* city : graph.NeighbourLocations)
        city->UsedBySearch = false;
    for (MapPathNode* node : graph.MapPathNodes)
        node->UsedBySearch = false;
    graph.StoryPath.clear();
    // Routes include both their ends, so a city where two of them meet stands in the story path
    // twice in a row.
    for (const Route& route : walk.m_Routes)
        graph.StoryPath.insert(graph.StoryPath.end(), route.begin(), route.end());
}

bool StoryWalk::FindStartEndLocations()
{
    const std::vector<NeighbourLocation*>& cities = m_Graph.NeighbourLocations;
    if (cities.size() < 2)
        return false;
    // A generator of its own, so the number of attempts here does not shift the shuffles of the
    // walk.
    Engine::RandomSource random(static_cast<std::uint32_t>(m_Setup.Seed));
    const auto anyButTheLast = [&] {
        return cities[static_cast<std::size_t>(random.Range(0, static_cast<int>(cities.size()) - 1))];
    };
    const auto size = static_cast<float>(m_Setup.MapSize);
    float threshold = size * SQUARE_SIDE_TO_DIAGONAL;
    for (int attempt = 0; attempt <= FIND_START_END_MAX_ITERATIONS; attempt++)
    {
        m_Start = anyButTheLast();
        m_End = anyButTheLast();
        if (Distance(*m_Start->Node, *m_End->Node) > threshold &&
            m_GridSearch.Search(*m_Start->MapNode, *m_End->MapNode))
        {
            Log().Info("Start and End find iterations ", attempt, ".");
            return true;
        }
        // The demand starts at the diagonal of the map and drops by 1 with each failure, down to
        // half the side. For size 100 it goes from 141.4 to 50, which it reaches after 92
        // failures.
        threshold = std::max(threshold - 1.0f, size * 0.5f);
    }
    return false;
}

// Ends because a city is entered once at most: its mark stays even after a step back. The start is
// never popped, so m_Cities.back() is valid throughout.
bool StoryWalk::Walk()
{
    GoTo(*m_Start);
    while (m_Cities.back() != m_End)
    {
        if (NeighbourLocation* next = ChooseNextCity())
        {
            GoTo(*next);
            continue;
        }
        if (m_Routes.empty())
            return false;
        StepBack();
        if (m_Routes.empty() && !HasAnyUnusedNeighbourLocation(*m_Start))
            return false;
    }
    return true;
}

NeighbourLocation* StoryWalk::ChooseNextCity()
{
    const NeighbourLocation& current = *m_Cities.back();
    // A copy, because the shuffle must not disturb the fixed order of the city's own list.
    std::vector<NeighbourLocation*> neighbours = current.Neighbours;
    Shuffle(neighbours, m_Random);
    // The new route is read before the second search overwrites it, which is why GoTo has to
    // search for it again. The way on to the end is checked before the new route is marked, so it
    // may still turn into a dead end, and StepBack then undoes it.
    for (NeighbourLocation* city : neighbours)
        if (!city->UsedBySearch && m_GridSearch.Search(*current.MapNode, *city->MapNode) &&
            CheckExistingPathProximity(m_Routes, m_GridSearch.FindPath<MapPathNode>(), m_Setup) &&
            m_GridSearch.Search(*city->MapNode, *m_End->MapNode))
            return city;
    return nullptr;
}

void StoryWalk::GoTo(NeighbourLocation& city)
{
    city.UsedBySearch = true;
    if (!m_Cities.empty())
        AddPathFromLocationToLocation(*m_Cities.back(), city);
    m_Cities.push_back(&city);
}

void StoryWalk::AddPathFromLocationToLocation(const NeighbourLocation& from, const NeighbourLocation& to)
{
    if (!m_GridSearch.Search(*from.MapNode, *to.MapNode))
        Log().Error("Route between story cities was not found!");
    // Pushed even when empty, so that m_Routes stays one shorter than m_Cities. The nodes are
    // marked only after the search, which would otherwise refuse its own route.
    m_Routes.push_back(m_GridSearch.FindPath<MapPathNode>());
    for (MapPathNode* node : m_Routes.back())
        node->UsedBySearch = true;
}

void StoryWalk::StepBack()
{
    for (MapPathNode* node : m_Routes.back())
        node->UsedBySearch = false;
    m_Routes.pop_back();
    m_Cities.pop_back(); // it keeps its mark, and is never tried again
}

// Relies on Walk giving up only when m_Routes is empty, so these routes do not follow leftovers.
// They are not tested for proximity.
void StoryWalk::TakeCheapestWay()
{
    Log().Error("StoryPath was not found!");
    const AStartLocationCostCalculator costs;
    AStarSearch citySearch(costs, AStarSearch::RoomFor(m_Graph.NeighbourLocations));
    citySearch.Search(*m_Start, *m_End);
    m_Cities = citySearch.FindPath<NeighbourLocation>();
    for (std::size_t i = 1; i < m_Cities.size(); i++)
    {
        m_GridSearch.Search(*m_Cities[i - 1]->MapNode, *m_Cities[i]->MapNode);
        m_Routes.push_back(m_GridSearch.FindPath<MapPathNode>());
    }
}

bool StoryWalk::CheckExistingPathProximity(const std::vector<Route>& existingPathNodes, const Route& newPathNodes,
                                           const StoryGenSetup& setup)
{
    std::vector<Milestone> behind;
    for (const Route& route : existingPathNodes)
        AddMilestones(behind, route);
    std::vector<Milestone> ahead;
    AddMilestones(ahead, newPathNodes);

    for (const Milestone& old : behind)
        for (const Milestone& fresh : ahead)
        {
            // The way along the path from the old point to the fresh one, times the multiplier.
            // With 0.5 and caps of 1 and 15, points 6 before the joint and 4 after it are 10 apart
            // by road and must be 5 apart in a straight line; a way of 40 asks for 15, not 20.
            const float share = (behind.back().Walked - old.Walked + fresh.Walked) * setup.AllowedDistanceMultiplier;
            const float allowed = share < setup.AllowedMinDistanceCap ? setup.AllowedMinDistanceCap
                                                                      : std::min(share, setup.AllowedMaxDistanceCap);
            // The city where the routes meet is in both lists at distance 0, so equal nodes are
            // passed over.
            if (old.Node != fresh.Node && Distance(*old.Node, *fresh.Node) < allowed)
                return false;
        }
    return true;
}

}
