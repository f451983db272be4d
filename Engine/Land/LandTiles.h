#pragma once

#include <map>
#include <string>
#include <vector>

#include <boost/describe/enum.hpp>

#include "Engine/Numbers/Colour.h"
#include "Engine/Tiles/Tile.h"

namespace Engine
{

class Sprite;

/// Kinds of pieces (see Pieces.h) by name, and how often each is taken.
using KindWeights = std::map<std::string, int>;

/// Is added to what lies around it, and fades to its rim.
struct Light
{
    Engine::Colour Colour;
    float Radius = 0.0f; // in tiles; 0 is no light
    float Strength = 0.0f;

    BOOST_DESCRIBE_CLASS(Light, (), (Colour, Radius, Strength), (), ())
};

enum class GroundEdge
{
    Soft,
    Road,   // inked, and as wide wherever it runs
    Paving, // inked
    Shore
};
BOOST_DESCRIBE_ENUM(GroundEdge, Soft, Road, Paving, Shore)

/// A kind of ground: a picture that repeats, and how it meets its neighbours.
class GroundTile : public Tile
{
public:
    std::string Picture; // a painting of `Content/Art`
    int Order = 0;       // higher ones are painted over lower ones
    GroundEdge Edge = GroundEdge::Soft;
    Colour Mini;       // on the mini map
    KindWeights Decor; // none: that of the map's biome

    float Level = 0.5f; // ways: where in the mask they begin

    Colour Shallow; // shores
    Colour Foam;
    Colour Ink;
    Colour Glow = Colour::Black; // cast on the land beside

    bool IsWay() const { return Edge == GroundEdge::Road || Edge == GroundEdge::Paving; }

private:
    BOOST_DESCRIBE_CLASS(GroundTile, (Tile), (Picture, Order, Edge, Mini, Decor, Level, Shallow, Foam, Ink, Glow), (),
                         ())
};

/// A ground that can be that of a whole map. The one on most cells lies under everything and gives the map its light.
class Biome : public GroundTile
{
public:
    const GroundTile* Second = nullptr; // shows through in patches
    Colour Shade;
    Colour WayTint;
    Colour LiquidTint;
    Colour Beach;
    Colour Bank;
    KindWeights Shore; // decoration
    KindWeights Afloat;
    Light Fire;          // of every flame
    bool IsDark = false; // then lamps are lit

private:
    BOOST_DESCRIBE_CLASS(Biome, (GroundTile),
                         (Second, Shade, WayTint, LiquidTint, Beach, Bank, Shore, Afloat, Fire, IsDark), (), ())
};

enum class StampPlacing
{
    Trees,  // three on a tile
    Masses, // as large as there is room
    Walls   // bright along the floor, dark behind
};
BOOST_DESCRIBE_ENUM(StampPlacing, Trees, Masses, Walls)

/// What stands on a blocked tile: a wood, mountains, a rock.
class StampTile : public Tile
{
public:
    StampPlacing Placing = StampPlacing::Masses;
    KindWeights Kinds;
    KindWeights Fringe;                 // of a wood, along its lower edge
    float Shade = 0.7f;                 // that it casts on the ground
    const GroundTile* Ground = nullptr; // that it brings along
    Engine::Light Light;

    void CheckFields() override;

private:
    BOOST_DESCRIBE_CLASS(StampTile, (Tile), (Placing, Kinds, Fringe, Shade, Ground, Light), (), ())
};

/// Lies over a liquid and carries ways across. A row of them shows as one bridge from bank to bank.
class BridgeTile : public Tile
{
public:
    std::vector<const Sprite*> Across; // for one tile, for two, and so on
    std::vector<const Sprite*> Down;
    Colour Mini;

    void CheckFields() override;

private:
    BOOST_DESCRIBE_CLASS(BridgeTile, (Tile), (Across, Down, Mini), (), ())
};

}
