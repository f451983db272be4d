#pragma once

#include <memory>
#include <vector>

#include "Engine/Drawing/Painter.h"
#include "Engine/Drawing/Scenery.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Tasks/Task.h"

namespace Engine
{

class Foothold;
class Land;
class LandLamp;
class LandPainter;
class LandPicture;
class TileCells;
class TileLayer;

/// Draws a map: the tiles of its grid, and all that lies below its object and is in view. The order of a drawable says
/// where it comes, from the back:
///     ground, orders below 0 (halos, rings), bridges,
///     stamps and order 0, sorted by where they stand (see Foothold),
///     smoke and lights, orders above 0 (plates), fog, the sheet's edge, orders from `OverFog` on (the way ahead).
class LandView : public Scenery
{
public:
    static constexpr int OverFog = 100;

    LandView();
    ~LandView() override;

    Land& GetLand();
    /// Before the map is first shown: ends when the pictures for this part of it are there.
    Task<> GatherPictures(Area seen);
    /// They are made anew when it is drawn again.
    void DropPictures();
    /// All of the map as the game draws it, but without fog; a large one is drawn smaller. It needs an open window.
    Pixels WholePicture(int mostPixelsPerTile);

    void Enter(WorldDrawable& thing) override;
    void Leave(WorldDrawable& thing) override;
    void Prepare(Painter& painter, const Camera& camera) override;
    void Draw(Painter& painter, const Camera& camera) override;

    void SwitchedOff() override;
    void Destroyed() override;

private:
    struct Thing
    {
        WorldDrawable* What = nullptr;
        LandPicture* Picture = nullptr; // the same, if it is one
        Ref<Foothold> Hold;
        Ref<LandLamp> Lamp; // beside it
        glm::vec2 Foot{0.0f};
    };

    LandPainter& GetPainter();
    void OrderPictures(const Area& seen);
    void FindSeen(const Area& seen);
    void DrawAll(Painter& painter, LandPainter& land, const Area& seen);
    void DrawAir(Painter& painter);

    Ref<TileCells> m_TileGrid;
    Ref<TileLayer> m_Fog;

    std::unique_ptr<Land> m_Land;
    std::unique_ptr<LandPainter> m_Painter; // from the first picture on
    std::vector<Thing> m_Things;
    std::vector<const Thing*> m_Seen; // in the order of drawing
    std::vector<Vertex> m_Air;

    BOOST_DESCRIBE_CLASS(LandView, (Scenery), (), (), (m_TileGrid, m_Fog))
};

}
