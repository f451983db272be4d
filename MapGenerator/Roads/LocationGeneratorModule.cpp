/*
 * Places cities on the map, joins them by roads and reduces the roads to a grid of cities and
 * junctions. Each stage builds on the one before: sites turn grass cells into city cells, A* lays
 * roads between near cities, the roads are cut into stretches at the grid nodes, and a walk over
 * the grid settles which cities are neighbours. The stages pass their results on through the
 * graph, both in its lists and in marks on the cells. The search marks on cells and grid nodes are
 * shared, so each walk has to clear its own before the next begins.
 */
#include "MapGenerator/Roads/LocationGeneratorModule.h"

#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "MapGenerator/Graph/MapGraph.h"
#include "MapGenerator/Pipeline/MapModulesData.h"
#include "MapGenerator/Roads/CostCalculators.h"
#include "MapGenerator/Search/AStarSearch.h"

ENGINE_TYPE(Generator::NodeTypePriority);
ENGINE_TYPE(Generator::LocationGeneratorModule);

namespace Generator
{

namespace
{

constexpr float PreferredElevation = 6.0f;
constexpr float HeightDifferenceWeighting = 4.0f;

template <class T>
void AddOnce(std::vector<T>& list, const T& item)
{
    if (std::ranges::find(list, item) == list.end())
        list.push_back(item);
}

/// The nodes that a walk around one has met, marked for as long as it lasts.
class Neighbourhood
{
public:
    explicit Neighbourhood(MapNode& node) { Add(node); }
    // Clears the marks on every way out, early returns included. Two of these must not be alive on
    // the same cells at once, since one would take the other's marks for its own.
    ~Neighbourhood()
    {
        for (MapNode* node : Nodes)
            node->UsedInFind = false;
    }

    void Add(MapNode& node)
    {
        // The old mark tells whether the node was met before; only new ones enter the list.
        if (!std::exchange(node.UsedInFind, true))
            Nodes.push_back(&node);
    }

    std::vector<MapNode*> Nodes;
};

bool NodeHasEnoughSpaceAround(MapNode& node, int possibleNeighbors)
{
    // A demand below 1 refuses every site, so it results in no cities at all.
    if (possibleNeighbors < 1)
        return false;
    // The node itself counts. A demand of 5 needs four more grass cells connected to it, and a
    // demand of 1 still needs one neighbour of grass.
    const auto wanted = static_cast<std::size_t>(std::max(possibleNeighbors, 2));
    Neighbourhood grass(node);
    // The list grows while it is walked, hence the index: iterators would not survive its
    // reallocation. The walk ends as soon as enough is found.
    for (std::size_t i = 0; i < grass.Nodes.size() && grass.Nodes.size() < wanted; i++)
        for (MapNode* neighbour : grass.Nodes[i]->GetNeighborNodes())
            if (neighbour->nodeType == MapNodeType::Grass)
                grass.Add(*neighbour);
    return grass.Nodes.size() >= wanted;
}

bool NodeHasNodeOfTypeAround(MapNode& node, MapNodeType type, int generations)
{
    Neighbourhood around(node);
    std::size_t next = 0;
    // Each generation is one ring of neighbours. The end is fixed before a ring starts, so nodes
    // added during it wait for the next. Zero generations count as one, so direct neighbours are
    // always tested.
    for (int generation = 0; generation < std::max(generations, 1) && next < around.Nodes.size(); generation++)
        for (const std::size_t end = around.Nodes.size(); next < end; next++)
            for (MapNode* neighbour : around.Nodes[next]->GetNeighborNodes())
            {
                // From the second ring on, the start can be met again as a neighbour's neighbour
                // and is then tested too. Ask before giving the start the type that is looked for.
                if (neighbour->nodeType == type)
                    return true;
                around.Add(*neighbour);
            }
    return false;
}

/// The grass, best site first: level, and neither high nor low.
std::vector<MapNode*> GetCityCandidates(std::vector<MapNode*> nodes)
{
    std::erase_if(nodes, [](const MapNode* node) { return node->nodeType != MapNodeType::Grass; });
    // The lowest score comes first: elevation 8 with difference 0.5 scores 2 + 2 = 4 and beats
    // elevation 7 with difference 1, which scores 1 + 4 = 5. The stable sort keeps equal sites in
    // the graph's order, so the same graph gives the same ranking.
    std::ranges::stable_sort(nodes, {}, [](MapNode* node) {
        return std::abs(node->GetElevation() - PreferredElevation) +
               node->GetHeightDifference() * HeightDifferenceWeighting;
    });
    return nodes;
}

// Straight distance, limit included. A city on the centre itself is at distance 0 and is listed
// too.
std::vector<NeighbourLocation*> FindNodesAround(const std::vector<NeighbourLocation*>& locationCenters,
                                                const MapNode& center, float maxDistance)
{
    std::vector<NeighbourLocation*> near;
    for (NeighbourLocation* city : locationCenters)
        if (Distance(*city->Node, center) <= maxDistance)
            near.push_back(city);
    return near;
}

bool IsWater(const MapNode& node)
{
    return node.nodeType == MapNodeType::FreshWater || node.nodeType == MapNodeType::SaltWater;
}

void LayRoad(MapGraph& graph, LocationPath road)
{
    // Entered on both sides, so that the pair is recognised as joined when the other city's turn
    // comes.
    road.Start->Neighbours.push_back(road.End);
    road.End->Neighbours.push_back(road.Start);
    for (std::size_t i = 0; i < road.Nodes.size(); i++)
    {
        MapNode& node = *road.Nodes[i];
        // The mark changes the cost of entering this cell in later searches, by the multiplier for
        // existing paths. Roads laid early therefore shape those laid after them.
        node.ContentType = MapNodeContentType::Path;
        if (i > 0)
            AddOnce(node.PathConnections, road.Nodes[i - 1]->Index());
        if (i + 1 < road.Nodes.size())
            AddOnce(node.PathConnections, road.Nodes[i + 1]->Index());
    }
    graph.LocationPaths.push_back(std::move(road));
}

/// Of two stretches between the same ends only the first counts.
void AddStretch(MapGraph& graph, MapPath stretch)
{
    // Looking at one side is enough, because both ends are always entered together below. A second
    // stretch is dropped even if it takes another way.
    std::vector<MapPathNode*>& known = stretch.Start->Neighbours;
    if (std::ranges::find(known, stretch.End) != known.end())
        return;
    known.push_back(stretch.End);
    stretch.End->Neighbours.push_back(stretch.Start);
    graph.MapPaths.push_back(std::move(stretch));
}

using CitiesByIndex = std::unordered_map<int, NeighbourLocation*>;

void FindCity(MapPathNode& rootNode, int startLocationNodeIndex, std::vector<NeighbourLocation*>& neighbours,
              const CitiesByIndex& locationLookUp, std::vector<MapPathNode*>& usedNodes)
{
    // Marked before going deeper, or a loop of roads would recurse without end. The node is also
    // recorded so that the caller can take the mark away.
    rootNode.UsedBySearch = true;
    usedNodes.push_back(&rootNode);
    // The walk passes through junctions but stops at the first city on each branch: with A,
    // junction, B, C in a row, A finds B and not C. The start is exempt, or the walk would end
    // where it begins.
    if (rootNode.Index() != startLocationNodeIndex && locationLookUp.contains(rootNode.Index()))
        return neighbours.push_back(locationLookUp.at(rootNode.Index()));
    for (MapPathNode* next : rootNode.Neighbours)
        if (!next->UsedBySearch)
            FindCity(*next, startLocationNodeIndex, neighbours, locationLookUp, usedNodes);
}

}

Engine::Task<> LocationGeneratorModule::Generate(MapModulesData& data) const
{
    MapGraph& graph = MadeBefore(data.Graph, *this, "map graph");
    // Reaching the limit is already too many.
    if (std::ssize(graph.Nodes()) >= MAP_POINTS_LIMIT)
        throw std::runtime_error("Too many Map Nodes!!!");
    for (int index = 0; MapNode * node : graph.Nodes())
        node->CreateCachedValues(index++);

    Stopwatch watch;
    // Must come before the priorities are checked: it creates City cells, and the check then
    // demands an entry for that terrain as well.
    FindCities(graph, MaxCities, CitiesMinDistance, CitiesSpaceAround);
    // Reports the time of the stage and starts a fresh watch for the next one in the same step.
    std::exchange(watch, {}).Report("FindCities Generated");

    const std::map<MapNodeType, int> priorities = CheckedPriorities(graph);
    // Keeps a reference to the priorities, which is why they are a named local that lives as long
    // as the search.
    const AStartNodeCostCalculator costs(priorities, ExistingPathMultiplier);
    AStarSearch astar(costs, AStarSearch::RoomFor(graph.Nodes()));
    ConnectNearestCities(graph, astar, static_cast<float>(ConnectCitiesMaxDistance), ConnectCitiesMaxPathCost);
    std::exchange(watch, {}).Report("ConnectNearestCities Generated");

    CreatePathGrid(graph);
    std::exchange(watch, {}).Report("CreatePathGrid Generated");

    ConnectCitiesOnRoads(graph);
    watch.Report("ConnectCitiesOnRoads Generated");
    // The only point at which the task yields; all stages above run in one go.
    co_await Engine::NextFrame();
}

std::map<MapNodeType, int> LocationGeneratorModule::CheckedPriorities(const MapGraph& graph) const
{
    // Negative costs would break A*, which relies on a path never getting cheaper as it grows.
    // Zero is allowed.
    if (ExistingPathMultiplier < 0.0f)
        throw SetupError(*this, "ExistingPathMultiplier must not be negative");
    std::map<MapNodeType, int> priorities;
    for (const auto& [type, priority] : TypePriority)
    {
        if (priority < 0)
            throw SetupError(*this, Engine::Format("the priority of {0} must not be negative", type));
        if (!priorities.emplace(type, priority).second)
            throw SetupError(*this, Engine::Format("TypePriority names {0} twice", type));
    }
    // Finds a missing terrain here, with a clear message, instead of as an out_of_range from the
    // cost calculator in the middle of a search.
    for (const MapNode* node : graph.Nodes())
        if (!priorities.contains(node->nodeType))
            throw SetupError(*this, Engine::Format("TypePriority lacks {0}", node->nodeType));
    return priorities;
}

void LocationGeneratorModule::FindCities(MapGraph& graph, int maxCities, int generationsDistance, int needSpaceAround)
{
    graph.NeighbourLocations.clear();
    // A new city only ever rules sites out, so one walk down the ranking finds them all.
    for (MapNode* node : GetCityCandidates(graph.Nodes()))
    {
        if (std::ssize(graph.NeighbourLocations) >= maxCities)
            break;
        // The first test keeps cities apart, the second wants connected grass. They run one after
        // the other, so the first has cleared its marks when the second starts.
        if (NodeHasNodeOfTypeAround(*node, MapNodeType::City, generationsDistance) ||
            !NodeHasEnoughSpaceAround(*node, needSpaceAround))
            continue;
        // Set at once, so that the remaining candidates see this city in their distance test and
        // no longer count its cell as grass.
        node->nodeType = MapNodeType::City;
        graph.AddCity(*node);
    }
}

void LocationGeneratorModule::ConnectNearestCities(MapGraph& graph, AStarSearch& astar, float maxDistance,
                                                   float pathCost)
{
    for (NeighbourLocation* city : graph.NeighbourLocations)
        for (NeighbourLocation* other : FindNodesAround(graph.NeighbourLocations, *city->Node, maxDistance))
        {
            const bool hasRoad = std::ranges::find(city->Neighbours, other) != city->Neighbours.end();
            // Cheapest test first, and the cost is read only after a search that succeeded. A pair
            // that fails is tried again from the other city; the result can differ, since a step
            // is priced by the terrain it enters.
            if (hasRoad || !astar.Search(*city->Node, *other->Node) || astar.GetPathCost() > pathCost)
                continue;
            if (std::vector<MapNode*> nodes = astar.FindPath<MapNode>(IsWater); !nodes.empty())
                LayRoad(graph, {std::move(nodes), city, other});
        }
}

void LocationGeneratorModule::CreatePathGrid(MapGraph& graph)
{
    graph.MapPaths.clear();
    graph.MapPathNodes.clear();
    std::unordered_map<const MapNode*, MapPathNode*> gridNodes;
    // Cities come first, so that one where several roads meet is not added again as a junction
    // below.
    for (NeighbourLocation* city : graph.NeighbourLocations)
        gridNodes[city->Node] = city->MapNode = &graph.AddPathNode(*city->Node);
    for (const LocationPath& road : graph.LocationPaths)
        for (MapNode* node : road.Nodes)
            if (node->PathConnections.size() >= 3 && !gridNodes.contains(node))
                gridNodes[node] = &graph.AddPathNode(*node);

    for (const LocationPath& road : graph.LocationPaths)
    {
        // Collects cells until a grid node closes the stretch. A road A, x, J, y, B with a
        // junction at J becomes A, x, J and J, y, B.
        MapPath stretch;
        for (MapNode* node : road.Nodes)
        {
            stretch.Nodes.push_back(node);
            const auto found = gridNodes.find(node);
            if (found == gridNodes.end())
                continue;
            stretch.End = found->second;
            // Without a start, the cells so far lie before the road's first grid node and are
            // discarded.
            if (stretch.Start)
                AddStretch(graph, std::move(stretch));
            // The closing node also opens the next stretch. The whole value is assigned anew
            // because the old one may have been moved from.
            stretch = {{node}, found->second};
        }
    }
}

void LocationGeneratorModule::ConnectCitiesOnRoads(MapGraph& graph)
{
    CitiesByIndex cities;
    for (NeighbourLocation* city : graph.NeighbourLocations)
        cities[city->Index()] = city;
    for (NeighbourLocation* city : graph.NeighbourLocations)
    {
        std::vector<NeighbourLocation*> neighbours;
        std::vector<MapPathNode*> used;
        FindCity(*city->MapNode, city->Index(), neighbours, cities, used);
        // Must happen before the next city's walk, which would otherwise stop at nodes this one
        // visited.
        for (MapPathNode* node : used)
            node->UsedBySearch = false;
        // Replaces the neighbours noted while laying roads: if the road from A to C runs through
        // B, A keeps B and loses C, unless another way reaches C without passing a city. The walks
        // read only the grid, so changing this during the loop does not affect later cities.
        city->SetNeighbours(std::move(neighbours));
    }
}

}
