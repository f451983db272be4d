#pragma once

#include "Engine/Objects/Component.h"

namespace Engine
{

class Camera;
class Painter;
class WorldDrawable;

/// A world of its own: it draws all that lies below it in the order it likes, and only for the cameras that name it.
/// Those see nothing else of the world.
class Scenery : public Component
{
public:
    virtual void Enter(WorldDrawable& thing) = 0;
    virtual void Leave(WorldDrawable& thing) = 0;

    /// Before the camera begins: the painter is free for drawing into textures.
    virtual void Prepare(Painter& painter, const Camera& camera) = 0;
    virtual void Draw(Painter& painter, const Camera& camera) = 0;

private:
    BOOST_DESCRIBE_CLASS(Scenery, (Component), (), (), ())
};

}
