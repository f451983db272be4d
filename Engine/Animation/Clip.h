#pragma once

#include <string>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Numbers/Curve.h"
#include "Engine/Numbers/Gradient.h"

namespace Engine
{

class Sprite;

/// A picture that is shown from a time on.
struct PictureKey
{
    float Time = 0.0f;
    const Sprite* Picture = nullptr;

    BOOST_DESCRIBE_CLASS(PictureKey, (), (Time, Picture), (), ())
};

/// One value that a clip moves.
struct ClipTrack
{
    std::string Object; // path below the object that plays; empty: itself
    /// "X", "Y" and "Z" (from the anchors on a canvas), "Turn", "Scale", "ScaleX", "ScaleY", "Width", "Height",
    /// "Alpha", "Colour", "Fill", "Picture", "Active"; or a field of a component: "Dissolve.Progress". Switches are on
    /// above 0.5.
    std::string Moves;
    Curve Values;                     // over the seconds of the clip
    Gradient Colours;                 // over its whole length; for colours
    std::vector<PictureKey> Pictures; // for pictures

    BOOST_DESCRIBE_CLASS(ClipTrack, (), (Object, Moves, Values, Colours, Pictures), (), ())
};

/// A named moment of a clip. Who plays it tells its listeners, and calls the operation of that name on the components
/// beside it, with the argument if it takes one.
struct ClipEvent
{
    float Time = 0.0f;
    std::string Name;
    std::string Argument;

    BOOST_DESCRIBE_CLASS(ClipEvent, (), (Time, Name, Argument), (), ())
};

/// A keyframed animation.
class Clip : public Asset
{
public:
    float Length = 0.0f; // seconds; 0: up to the last key or event
    bool IsLooped = false;
    std::vector<ClipTrack> Tracks;
    std::vector<ClipEvent> Events;

    float FullLength() const;

    BOOST_DESCRIBE_CLASS(Clip, (Asset), (Length, IsLooped, Tracks, Events), (), ())
};

}
