#pragma once

#include "Engine/Drawing/Camera.h"
#include "Game/Startup/Scenes/SceneRoot.h"

namespace Vardun
{

/// Has a camera of its scene drawn over the game's first one. It belongs on a root object.
class AddCameraToStack final : public Engine::Component
{
public:
    void Add(Engine::Camera& baseCamera) { baseCamera.DrawOver(*Camera, First); }

private:
    Engine::Ref<Engine::Camera> Camera;
    bool First = false; // below those that are there

    BOOST_DESCRIBE_CLASS(AddCameraToStack, (Engine::Component), (), (), (Camera, First))
};

class INeedCamera
{
public:
    virtual ~INeedCamera() = default;
    virtual void SetCamera(Engine::Camera& camera) = 0;
};

/// Hands the main camera to objects that need one, when its scene is loaded.
class CameraInjector final : public Engine::Component
{
    void Created() override;

    SceneObjectList NeedCamera;

    BOOST_DESCRIBE_CLASS(CameraInjector, (Engine::Component), (), (), (NeedCamera))
};

/// Has the canvases beside it seen through the camera that it gets.
class CameraConsumer final : public Engine::Component, public INeedCamera
{
public:
    void SetCamera(Engine::Camera& camera) override;

private:
    BOOST_DESCRIBE_CLASS(CameraConsumer, (Engine::Component), (), (), ())
};

}
