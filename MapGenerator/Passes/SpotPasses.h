#pragma once

#include "MapGenerator/Filling/ContentGeneratorPass.h"

// The passes that mark the spots of a map's flow, in the order in which they run.

namespace Generator
{

class SpotMarker;

class SpotPass : public ContentGeneratorPass
{
public:
    void GenerateContent(MapModulesData& data, const MapContentSetup& setup, Engine::SceneObject& parent, int layer,
                         TileList& usedTiles) const final;

private:
    virtual void MarkSpots(SpotMarker& marker) const = 0;

    BOOST_DESCRIBE_CLASS(SpotPass, (ContentGeneratorPass), (), (), ())
};

/// The lock of every neck, what waits at the end of every road, and a guarded key before every gate that needs one.
class Locks : public SpotPass
{
    void MarkSpots(SpotMarker& marker) const override;

    BOOST_DESCRIBE_CLASS(Locks, (SpotPass), (), (), ())
};

/// Buildings, entrances of dungeons and scenery, with a lane from each door to the road.
class Landmarks : public SpotPass
{
    void MarkSpots(SpotMarker& marker) const override;

    BOOST_DESCRIBE_CLASS(Landmarks, (SpotPass), (), (), ())
};

/// Camps off the road with what they keep, and loose piles where the road has nothing else.
class Treasure : public SpotPass
{
    void MarkSpots(SpotMarker& marker) const override;

    BOOST_DESCRIBE_CLASS(Treasure, (SpotPass), (), (), ())
};

}
