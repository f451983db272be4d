/*
 * Hands the main camera to listed objects, and from a consumer on to the canvases of its object.
 */
#include "Game/Startup/Scenes/SceneCameras.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Canvas.h"

namespace Vardun
{

ENGINE_TYPE(AddCameraToStack);
ENGINE_TYPE(CameraInjector);
ENGINE_TYPE(CameraConsumer);

void CameraInjector::Created()
{
    Engine::Camera* main = Engine::Camera::Main();
    // Without a main camera no object is called, so SetCamera can take a reference.
    for (const auto& object : NeedCamera)
        if (auto* part = object && main ? object->Get<INeedCamera>() : nullptr)
            part->SetCamera(*main);
}

void CameraConsumer::SetCamera(Engine::Camera& camera)
{
    for (Engine::Canvas* canvas : Owner().GetAll<Engine::Canvas>())
        canvas->SetCamera(&camera);
}

}
