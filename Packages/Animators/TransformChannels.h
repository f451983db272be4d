#pragma once

#include "Engine/Objects/Place.h"
#include "Engine/Types/Type.h"
#include "Packages/Animators/TimeControler.h"

namespace Orlamet
{

/// What the three channels of a TransformAnimatorUltimate share.
struct ChannelSettings
{
    bool AdvancedTiming = false; // it has a timing of its own, not the animator's
    TimeControler TimeSettings;

    BOOST_DESCRIBE_CLASS(ChannelSettings, (), (AdvancedTiming, TimeSettings), (), ())
};

/// In degrees.
struct RotationSettings : ChannelSettings
{
    bool AngleSettings = false; // swings through the range, else it spins
    glm::vec2 AngleRange{90.0f, -90.0f};
    float AngleShift = 0.0f;
    bool ReverseRotation = true; // spins clockwise
    bool UseLocalSpace = false;

    void Apply(Engine::Place& target, float t) const;

    BOOST_DESCRIBE_CLASS(RotationSettings, (ChannelSettings),
                         (AngleSettings, AngleRange, AngleShift, ReverseRotation, UseLocalSpace), (), ())
};

enum class ScaleMode
{
    Together,
    x,
    y,
    Separately
};

BOOST_DESCRIBE_ENUM(ScaleMode, Together, x, y, Separately)

struct ScaleSettings : ChannelSettings
{
    Orlamet::ScaleMode ScaleMode = Orlamet::ScaleMode::Together;
    glm::vec2 ScaleRange{1.0f, 1.25f}; // from, to
    glm::vec2 ScaleRangeX{1.0f, 1.25f};
    glm::vec2 ScaleRangeY{1.25f, 1.0f};

    bool XScaleMode() const { return ScaleMode == ScaleMode::x || ScaleMode == ScaleMode::Separately; }
    bool YScaleMode() const { return ScaleMode == ScaleMode::y || ScaleMode == ScaleMode::Separately; }
    void Apply(Engine::Place& target, float t) const;

    BOOST_DESCRIBE_CLASS(ScaleSettings, (ChannelSettings), (ScaleMode, ScaleRange, ScaleRangeX, ScaleRangeY), (), ())
};

enum class MoveModes
{
    Both,
    X,
    Y,
    Off
};

BOOST_DESCRIBE_ENUM(MoveModes, Both, X, Y, Off)

/// The first four lie about `StartPosition` and are as large as `Range`.
enum class Shape
{
    Circle = 1,
    Rectangle,
    RectangleUniform, // a quarter of the time for each side
    Range,
    Position,
    PositionByTransform,
    Path
};

BOOST_DESCRIBE_ENUM(Shape, Circle, Rectangle, RectangleUniform, Range, Position, PositionByTransform, Path)

/// How a thing turns to where it goes.
struct RotationByDirectioan
{
    float MinimalDistance = 0.35f; // it turns whenever it has come so far
    bool FlipScaleY = false;       // mirrored while it goes upward
    bool InverseFlip = false;

    BOOST_DESCRIBE_CLASS(RotationByDirectioan, (), (MinimalDistance, FlipScaleY, InverseFlip), (), ())
};

struct PathEditor
{
    std::vector<glm::vec3> Path;
    bool ContinueToStart = true; // beyond its end, else straight on

    BOOST_DESCRIBE_CLASS(PathEditor, (), (Path, ContinueToStart), (), ())
};

struct PositionSettings : ChannelSettings
{
    MoveModes MoveMode = MoveModes::Both;
    bool RotationByDirection = false;
    RotationByDirectioan RotationSetting;
    Orlamet::Shape Shape = Orlamet::Shape::Range;
    glm::vec2 StartPosition{0.0f};
    glm::vec2 Range{0.0f};
    glm::vec2 From{0.0f}; // the ends of the shape Position
    glm::vec2 To{0.0f};
    Engine::Ref<Engine::Place> StartTransform;
    Engine::Ref<Engine::Place> EndTransform;
    Orlamet::PathEditor PathEditor;

    static constexpr Engine::StoredName FormerNames[] = {{"From", "_StartPosition"}, {"To", "_EndPosition"}};

    glm::vec2 PointAt(float t) const;
    void Apply(Engine::Place& target, float t);

private:
    void TurnAlongWay(Engine::Place& target);

    std::optional<glm::vec3> m_LastPositionHelper; // where it last turned

    BOOST_DESCRIBE_CLASS(PositionSettings, (ChannelSettings),
                         (MoveMode, RotationByDirection, RotationSetting, Shape, StartPosition, Range, From, To,
                          StartTransform, EndTransform, PathEditor),
                         (), ())
};

}
