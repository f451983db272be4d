/*
 * Keeps the working cameras in the order of their drawing, converts points between world, view and
 * screen, and draws what a camera sees. All conversions rest on Seen, the upright area around the
 * camera's place. Draw builds its view from the same area, adds the turn, and paints the world or
 * a scenery, then the canvases, the cameras over it and the effects.
 */
#include "Engine/Drawing/Camera.h"

#include <glm/gtc/matrix_transform.hpp>

#include "Engine/Drawing/Scenery.h"
#include "Engine/Drawing/Screening.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Objects/Place.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Canvas.h"

namespace Engine
{

namespace
{
// Not owned. SwitchedOn and SwitchedOff alone change it, so whoever walks through All must not
// switch cameras meanwhile.
std::vector<Camera*> g_Cameras;
}

Camera* Camera::Main()
{
    const auto found = std::ranges::find(g_Cameras, true, &Camera::m_IsMain);
    return found == g_Cameras.end() ? nullptr : *found;
}

const std::vector<Camera*>& Camera::All()
{
    return g_Cameras;
}

void Camera::SwitchedOn()
{
    // Goes before the first with a higher order, hence behind its equals: a new 1 among 0, 1, 2
    // comes third. A later change of m_Order doesn't sort again.
    const auto behind = [&](const Camera* camera) { return camera->m_Order > m_Order; };
    g_Cameras.insert(std::ranges::find_if(g_Cameras, behind), this);
}

void Camera::SwitchedOff()
{
    std::erase(g_Cameras, this);
}

bool Camera::IsDrawnOverAnother() const
{
    // Asks working cameras only: being listed by one that is switched off doesn't count.
    return std::ranges::any_of(g_Cameras, [&](const Camera* camera) {
        return std::ranges::find(camera->m_Over, this, &Ref<Camera>::Get) != camera->m_Over.end();
    });
}

void Camera::DrawOver(Camera& camera, bool first)
{
    // Taken out first, so a camera is listed once and a repeated call just moves it.
    RemoveOver(camera);
    m_Over.insert(first ? m_Over.begin() : m_Over.end(), &camera);
}

void Camera::RemoveOver(Camera& camera)
{
    // Sweeps out empty references as well.
    std::erase_if(m_Over, [&](const Ref<Camera>& other) { return !other || other == &camera; });
}

Scenery* Camera::SeenScenery() const
{
    return m_Scenery.Get();
}

glm::ivec2 Camera::PixelSize() const
{
    return m_Target ? glm::ivec2(m_Target->Width(), m_Target->Height()) : Window::Size();
}

Area Camera::Seen() const
{
    const glm::vec2 pixels = PixelSize();
    // With a half height of 540, a target of 1920 by 1080 gives 960 by 540. The floor of 1 avoids
    // a division by zero when there are no pixels.
    const glm::vec2 half(m_HalfHeight * pixels.x / std::max(1.0f, pixels.y), m_HalfHeight);
    const glm::vec2 centre = Owner().GetPlace().Position();
    return {centre - half, centre + half};
}

glm::vec3 Camera::WorldToView(const glm::vec3& world) const
{
    const Area seen = Seen();
    // Around a camera at 0 that sees 960 to each side, x 480 becomes 0.75. Points out of sight
    // fall outside 0 to 1; z is the distance from the camera's own.
    return {(glm::vec2(world) - seen.Low) / (seen.High - seen.Low), world.z - Owner().GetPlace().Position().z};
}

glm::vec3 Camera::ViewToWorld(const glm::vec3& view) const
{
    const Area seen = Seen();
    return {seen.Low + glm::vec2(view) * (seen.High - seen.Low), view.z + Owner().GetPlace().Position().z};
}

glm::vec3 Camera::WorldToScreen(const glm::vec3& world) const
{
    return WorldToView(world) * glm::vec3(PixelSize(), 1.0f);
}

glm::vec3 Camera::ScreenToWorld(const glm::vec3& screen) const
{
    return ViewToWorld(screen / glm::vec3(glm::max(PixelSize(), 1), 1.0f));
}

void Camera::Draw(Painter& painter, bool clears)
{
    glm::mat4 view = ViewOf(Seen());
    const Place& place = Owner().GetPlace();
    if (const float turn = place.Turn(); turn != 0.0f)
    {
        const glm::vec3 centre(glm::vec2(place.Position()), 0.0f);
        // Read from the last line up: the centre moves to the origin, the world turns against the
        // camera, and the centre moves back.
        view = glm::translate(view, centre);
        view = glm::rotate(view, glm::radians(-turn), glm::vec3(0.0f, 0.0f, 1.0f));
        view = glm::translate(view, -centre);
    }
    if (m_Scenery)
        m_Scenery->Prepare(painter, *this);
    painter.Begin(m_Target.get(), view);
    if (clears)
        painter.Clear(m_Background);
    if (m_Scenery)
        m_Scenery->Draw(painter, *this);
    else
        Screening::DrawWorld(painter, *this);
    Canvas::DrawAll(painter, *this);
    painter.End();
    // They come after End, each with its own view and target, and don't clear, which would wipe
    // the picture below. The chain of cameras must not lead back to this one, or the calls would
    // not end.
    for (const Ref<Camera>& over : m_Over)
        if (over && over->IsWorking())
            over->Draw(painter, false);
    // Last, so that effects find the canvases and the cameras above already drawn.
    for (Component* component : Owner().Components())
        if (component->IsWorking())
            if (auto* effect = dynamic_cast<ICameraEffect*>(component))
                effect->AfterDrawing(painter, *this);
}

void Camera::DrawOnce()
{
    if (Window::HasDevice())
        Draw(Screening::ThePainter(), true);
}

}

ENGINE_TYPE(Engine::Camera);
