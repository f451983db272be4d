/*
 * Joins locations whose edge tiles lie close together. ContactOf gathers the touching tiles of two
 * locations and the closest pair among them. CreatePassage marks those tiles as border, opens the
 * closest pair as path, and hands both lists to MapLocation, which records the connection on
 * either side.
 */
#include "MapGenerator/Locations/LocationConnections.h"

#include "Engine/Numbers/OrderedSet.h"
#include "MapGenerator/Tiles/TileGrid.h"

namespace Generator
{

namespace
{

/// Where the edges of two locations touch.
struct Contact
{
    Engine::OrderedSet<MapTile*> Tiles;
    MapTile* ClosestOfA = nullptr;
    MapTile* ClosestOfB = nullptr;
};

Contact ContactOf(const MapLocation& a, const MapLocation& b)
{
    constexpr int acrossACorner = 2;
    Contact contact;
    int least = acrossACorner + 1;
    for (const LocationEdge& ofA : a.Edges)
        for (const LocationEdge& ofB : b.Edges)
        {
            const int distance = ofA.Tile->Coordinates.CompareTo(ofB.Tile->Coordinates);
            if (distance > acrossACorner)
                continue;
            contact.Tiles.insert(ofA.Tile);
            contact.Tiles.insert(ofB.Tile);
            // The first contact passes in any case, so both closest tiles are set whenever Tiles
            // is not empty. Of equally close pairs the first stays.
            if (distance < least)
            {
                least = distance;
                contact.ClosestOfA = ofA.Tile;
                contact.ClosestOfB = ofB.Tile;
            }
        }
    return contact;
}

void CreatePassage(TileGrid& grid, MapLocation& a, MapLocation& b, const Contact& contact)
{
    const TileList border(contact.Tiles.begin(), contact.Tiles.end());
    TileList passage;
    for (MapTile* tile : border)
    {
        tile->Border = true;
        if (tile->Path)
            passage.push_back(tile);
    }
    // A closest tile that was path before is in the passage already, from the loop above.
    for (MapTile* closest : {contact.ClosestOfA, contact.ClosestOfB})
        if (!std::exchange(closest->Path, true))
            passage.insert(passage.begin(), closest);
    MapLocation::ConnectLocations(a, b, passage, border, grid);
}

}

void ConnectClosestLocations(TileGrid& grid, const std::vector<MapLocation*>& locations)
{
    for (MapLocation* a : locations)
    {
        // If the first location touches two others, its turn joins both; those are then skipped,
        // even where they touch each other.
        if (!a->ConnectedLocations.empty())
            continue;
        for (MapLocation* b : locations)
        {
            if (a == b || a->IsConnected(*b))
                continue;
            if (const Contact contact = ContactOf(*a, *b); !contact.Tiles.empty())
                CreatePassage(grid, *a, *b, contact);
        }
    }
}

}
