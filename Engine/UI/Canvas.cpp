/*
 * Walks the objects below each canvas in drawing order and hands their graphics to a visitor, with
 * the fading, clipping and zoom gathered on the way down. Drawing, the early gathering of pictures
 * and the search for what lies under a screen point share this walk, so the last hit is also the
 * topmost. Canvases enter a common list when switched on and leave it when switched off; for each
 * camera the outermost ones are picked from it and sorted. Drawing stores the camera's pixel grid
 * first, because rectangles are rounded to it.
 */
#include "Engine/UI/Canvas.h"

#include "Engine/Art/Studio.h"
#include "Engine/Drawing/Screening.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Particles/ParticleSystem.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Deadline.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Control.h"

namespace Engine
{

namespace
{

std::vector<Canvas*> g_Canvases;

/// What the objects above decide for those below.
struct Around
{
    float Alpha = 1.0f;
    bool CatchesPointer = true;
    // Points to a local variable of the walk, so it holds only while the objects below that
    // viewport are visited.
    const Area* Clip = nullptr;
    float Zoom = 1.0f; // how much larger than laid out it is at rest
};

Area Common(const Area& a, const Area& b)
{
    const glm::vec2 low = glm::max(a.Low, b.Low);
    // Areas that do not meet give an empty one, never a negative size: 0 to 10 and 20 to 30 become
    // 20 to 20.
    return {low, glm::max(low, glm::min(a.High, b.High))};
}

Area WorldAreaOf(const SceneObject& object)
{
    const auto corners = static_cast<const UIPlace&>(object.GetPlace()).WorldCorners();
    Area area{corners[0], corners[0]};
    // A turned rectangle gives the upright box around it. The cast above checks nothing, so the
    // object's place must be a UIPlace.
    for (const glm::vec3& corner : corners)
        area = {glm::min(area.Low, glm::vec2(corner)), glm::max(area.High, glm::vec2(corner))};
    return area;
}

/// Goes through everything below a canvas in drawing order. Canvases inside it that have an order of their own come
/// when it is their turn.
template <class Visit>
class CanvasWalk
{
public:
    CanvasWalk(std::uint32_t layers, Visit visit) : m_Layers(layers), m_Visit(std::move(visit)) {}

    void Walk(const SceneObject& root)
    {
        // The list is shared by all walks with the same visitor type, so a visitor must not start
        // another walk of its own kind.
        s_Lifted.clear();
        Go(root, {});
        while (!s_Lifted.empty())
        {
            const auto next = std::ranges::min_element(s_Lifted, {}, &Lifted::Order);
            // Copied before it is erased, because the walk below it may add further canvases to
            // the list. Among equal orders the one found first is taken.
            const Lifted lifted = *next;
            s_Lifted.erase(next);
            Go(*lifted.Root, lifted.Surroundings);
        }
    }

private:
    struct Lifted
    {
        const SceneObject* Root;
        int Order;
        Around Surroundings;
    };

    void Go(const SceneObject& object, Around around)
    {
        if (object.IsDoomed())
            return;
        // Goes first through all components, so that a fade group or zoom also counts for a
        // graphic listed before it. The surroundings are passed by value, so siblings do not see
        // the change: 0.5 inside 0.5 gives 0.25 here and below only.
        for (Component* component : object.Components())
            if (const auto* group = Detail::CastComponent<FadeGroup>(component); group && group->IsWorking())
            {
                around.Alpha *= group->Alpha();
                around.CatchesPointer &= group->CatchesPointer();
            }
            else if (const auto* zoom = Detail::CastComponent<Zoom>(component); zoom && zoom->IsWorking())
                around.Zoom *= zoom->Fit();
        // Declared outside the loop because the surroundings point to it until the last child has
        // been walked.
        Area clip;
        for (Component* component : object.Components())
        {
            if (!component->IsWorking() || component->IsDoomed())
                continue;
            if (auto* graphic = Detail::CastComponent<Graphic>(component))
            {
                // Tests the bit of the object's layer. A layer that the camera leaves out hides
                // only this graphic, not the children.
                if (m_Layers >> object.Layer & 1)
                    m_Visit(*graphic, around);
            }
            else if (Detail::CastComponent<Viewport>(component))
            {
                clip = WorldAreaOf(object);
                if (around.Clip)
                    clip = Common(clip, *around.Clip);
                around.Clip = &clip;
            }
        }
        // Something invisible that still catches the pointer must be walked, since the hit search
        // comes this way too.
        if (around.Alpha <= 0.0f && !around.CatchesPointer)
            return;
        for (const SceneObject* child : object.Children())
        {
            if (!child->IsActive())
                continue;
            if (const auto* canvas = child->Get<Canvas>(); canvas && canvas->Order() != 0)
            {
                Around own = around;
                // The viewport's area is gone by the time this canvas has its turn. It is
                // therefore not clipped by viewports above it, but keeps their fading and zoom.
                own.Clip = nullptr;
                s_Lifted.push_back({child, canvas->Order(), own});
            }
            else
                Go(*child, around);
        }
    }

    std::uint32_t m_Layers;
    Visit m_Visit;
    static inline std::vector<Lifted> s_Lifted; // its memory stays for the next frame
};

/// What a list has scrolled far out of view is not built. Shadows and letters may reach a little beyond their
/// rectangle, particles any way.
bool IsFarOutside(Graphic& graphic, const Area* clip)
{
    if (!clip || Detail::CastComponent<ParticleSystem>(&graphic))
        return false;
    constexpr float Reach = 48.0f;
    const Area area = WorldAreaOf(graphic.Owner());
    // If the clip begins at 0, a graphic that ends at -50 is left out (-2 is below 0), while one
    // that ends at -40 stays.
    return glm::any(glm::lessThan(area.High + Reach, clip->Low)) ||
           glm::any(glm::greaterThan(area.Low - Reach, clip->High));
}

/// Canvases that are not part of another, in the order in which one camera shows them. Valid until the next call.
const std::vector<Canvas*>& RootsOf(const Camera& camera)
{
    static std::vector<Canvas*> roots;
    roots.clear();
    for (Canvas* canvas : g_Canvases)
        if (canvas->SeenBy() == &camera && !(canvas->Owner().Parent() && canvas->Owner().Parent()->GetAbove<Canvas>()))
            roots.push_back(canvas);
    std::ranges::sort(roots, [](const Canvas* a, const Canvas* b) {
        return a->Order() != b->Order() ? a->Order() < b->Order() : Screening::ComesBefore(a->Owner(), b->Owner());
    });
    return roots;
}

/// Everything that a camera shows on canvases, with what lies around it and the pixels of the screen that a unit of its
/// canvas covers.
template <class Visit>
void VisitAll(const Camera& camera, Visit visit)
{
    for (const Canvas* canvas : RootsOf(camera))
    {
        // The absolute value keeps a mirrored canvas positive. With 2 pixels per unit and a canvas
        // scale of 0.5 this is 1, and a zoom of 1.5 makes it 1.5.
        const float scale = camera.PixelsPerUnit() * std::abs(canvas->Owner().GetPlace().Scale().y);
        CanvasWalk(camera.Layers(), [&](Graphic& graphic, const Around& around) {
            visit(graphic, around, scale * around.Zoom);
        }).Walk(canvas->Owner());
    }
}

/// Looks for what is drawn last at a screen point.
class HitSearch
{
public:
    explicit HitSearch(const glm::vec2& screen) : m_Screen(screen) {}

    Graphic* Hit = nullptr;
    Canvas* HitCanvas = nullptr;

    /// Goes the way of the drawing, so that the last hit lies on top.
    void LookThrough(const Camera& camera)
    {
        if (camera.Target())
            return;
        m_Point = camera.ScreenToWorld({m_Screen, 0.0f});
        for (Canvas* canvas : RootsOf(camera))
        {
            const Graphic* before = Hit;
            CanvasWalk(camera.Layers(), [&](Graphic& graphic, const Around& around) {
                if (graphic.CatchesPointer() && around.CatchesPointer && !IsClipped(around))
                    Try(graphic);
            }).Walk(canvas->Owner());
            // This is the outermost canvas, even when the hit lies on one inside it.
            if (Hit != before)
                HitCanvas = canvas;
        }
        // Cameras laid over this one come after its own canvases, so their hits win. The call
        // replaces the point, which is no longer needed here.
        for (const Ref<Camera>& over : camera.Over())
            if (over && over->IsWorking())
                LookThrough(*over);
    }

private:
    bool IsClipped(const Around& around) const
    {
        return around.Clip && (glm::any(glm::lessThan(m_Point, around.Clip->Low)) ||
                               glm::any(glm::greaterThan(m_Point, around.Clip->High)));
    }

    void Try(Graphic& graphic)
    {
        const SceneObject& owner = graphic.Owner();
        // Only graphics with a least touch size can be hit beside their picture. A point on button
        // A stays with A although the widened edge of a later button B reaches it. A's label,
        // being below A, keeps that protection, while an unrelated plain graphic on top ends it.
        const bool isWide = graphic.LeastTouch() != glm::vec2(0.0f);
        if (graphic.Rect().HoldsWorldPoint(m_Point))
        {
            if (isWide)
                m_Touched = &owner;
            else if (m_Touched && !owner.IsBelow(*m_Touched))
                m_Touched = nullptr;
            Hit = &graphic;
        }
        else if (isWide && !m_Touched && graphic.Rect().HoldsWorldPoint(m_Point, graphic.LeastTouch()))
            Hit = &graphic;
    }

    glm::vec2 m_Screen;
    glm::vec2 m_Point{0.0f};
    const SceneObject* m_Touched = nullptr; // a control whose own picture was hit: no neighbour takes its edge
};

}

Camera* Canvas::SeenBy() const
{
    return m_Camera ? m_Camera.Get() : Camera::Main();
}

void Canvas::SwitchedOn()
{
    g_Canvases.push_back(this);
}

void Canvas::SwitchedOff()
{
    std::erase(g_Canvases, this);
}

void Canvas::DrawAll(Painter& painter, const Camera& camera)
{
    // Must come before the visits, as OnWholePixels measures against this grid.
    Graphic::s_Pixels = {camera.Seen().Low, camera.PixelsPerUnit()};
    VisitAll(camera, [&](Graphic& graphic, const Around& around, float scale) {
        if (around.Alpha > 0.0f && !IsFarOutside(graphic, around.Clip))
            painter.Add(
                {graphic.Corners(around.Alpha, scale), graphic.Look().get(), graphic.OwnTexture(), around.Clip});
    });
}

Task<> Canvas::GatherPictures()
{
    if (!Deadline::Moment()) // then the first frame waits for them
        co_return;
    co_await NextFrame();
    for (const Camera* camera : Camera::All())
        VisitAll(*camera, [](Graphic& graphic, const Around& around, float scale) {
            // The corners are thrown away: the call is made for what it sets going, which is then
            // awaited.
            if (!IsFarOutside(graphic, around.Clip))
                graphic.Corners(1.0f, scale);
        });
    co_await Studio::Finish();
}

Graphic* Canvas::HitAt(const glm::vec2& screen, Canvas** canvas)
{
    HitSearch search(screen);
    for (const Camera* camera : Camera::All())
        if (!camera->IsDrawnOverAnother())
            search.LookThrough(*camera);
    if (canvas)
        *canvas = search.HitCanvas;
    return search.Hit;
}

Graphic::PixelGrid Graphic::s_Pixels;

Area Graphic::OnWholePixels(const Placement& place, const Area& area, float scale)
{
    const glm::vec2 growth(place[0].x, place[1].y);
    const bool isUpright = place[0].y == 0.0f && place[1].x == 0.0f && growth.x > 0.0f && growth.y > 0.0f;
    // Rounds only what is upright and at its resting scale, within a thousandth. At a scale of 2,
    // something momentarily shown at 2.1 keeps its exact area.
    if (!isUpright || std::abs(growth.y * s_Pixels.PerUnit - scale) > 0.001f * scale)
        return area;
    const glm::vec2 toPixels = growth * s_Pixels.PerUnit;
    const glm::vec2 origin = (place[2] - s_Pixels.Low) * s_Pixels.PerUnit;
    const glm::vec2 low = glm::round(origin + area.Low * toPixels);
    const glm::vec2 exactSize = (area.High - area.Low) * toPixels;
    const glm::vec2 least(glm::greaterThan(exactSize, glm::vec2(0.0f))); // an empty bar stays empty
    // Rounds the size by itself instead of the far edge, so equal rectangles stay equal wherever
    // they lie. With an origin of 20.6 pixels, 2 pixels per unit and an area from 0 to 5.1, the
    // edge goes to 21 and the size from 10.2 to 10, which gives 0.2 to 5.2. A size of 0.3 pixels
    // becomes 1.
    const glm::vec2 size = glm::max(glm::round(exactSize), least);
    return {(low - origin) / toPixels, (low + size - origin) / toPixels};
}

float Zoom::Fit() const
{
    const SceneObject* parent = Owner().Parent();
    const auto* room = parent ? dynamic_cast<const UIPlace*>(&parent->GetPlace()) : nullptr;
    if (!room)
        return m_Scale;
    auto& place = static_cast<UIPlace&>(Owner().GetPlace());
    const glm::vec2 growth = room->Size() / glm::max(place.Size(), glm::vec2(1.0f));
    // A room of 300 by 200 around a place of 100 by 100 gives 2, the smaller ratio. The lower
    // limit keeps the next division by the stored scale from meeting 0.
    const float scale = std::max(0.001f, std::min(growth.x, growth.y));
    if (scale != m_Scale)
    {
        // Others may scale it for a moment, too.
        const float change = scale / std::exchange(m_Scale, scale);
        place.SetLocalScale(place.LocalScale() * glm::vec3(change, change, 1.0f));
    }
    return m_Scale;
}

void FadeGroup::SetUsable(bool usable)
{
    if (m_IsUsable == usable)
        return;
    m_IsUsable = usable;
    RefreshControls();
}

void FadeGroup::SwitchedOn()
{
    // A usable group takes nothing from its controls, so switching it changes nothing for them.
    if (!m_IsUsable)
        RefreshControls();
}

void FadeGroup::SwitchedOff()
{
    if (!m_IsUsable)
        RefreshControls();
}

void FadeGroup::RefreshControls() const
{
    for (Control* control : Owner().GetAllBelow<Control>())
        control->Refresh();
}

}

ENGINE_TYPE(Engine::Canvas);
ENGINE_TYPE(Engine::FadeGroup);
ENGINE_TYPE(Engine::Viewport);
ENGINE_TYPE(Engine::Zoom);
ENGINE_TYPE(Engine::Graphic);
ENGINE_FACT(Engine::Canvas, (Engine::Needs{{&Engine::TypeOf<Engine::UIPlace>()}}));
ENGINE_FACT(Engine::Zoom, (Engine::Needs{{&Engine::TypeOf<Engine::UIPlace>()}}));
ENGINE_FACT(Engine::Graphic, (Engine::Needs{{&Engine::TypeOf<Engine::UIPlace>()}}));
