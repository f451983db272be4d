/*
 * Draws the window once a frame and keeps the list of world things that no Scenery has taken.
 * Things enter and leave the list as they are switched on and off; it is sorted only when
 * DrawWorld finds that it is new, or that an order, a depth or the hierarchy has changed.
 * DrawFrame has the cameras draw through one shared painter, and presents the window only if the
 * painter reports something new.
 */
#include "Engine/Drawing/Screening.h"

#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/Scenery.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Place.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

namespace
{

struct Entry
{
    WorldDrawable* Thing;
    // Order and Depth are as DrawWorld last saw them; it compares them with the thing's own to
    // notice changes.
    int Order;
    float Depth;
};

std::vector<Entry> g_World; // in drawing order
bool g_IsUnsorted = false;
unsigned g_SeenOrder = 0; // of the hierarchy
std::unique_ptr<Painter> g_Painter;
bool g_IsResting = false;

}

struct ScreeningSteps
{
    FrameStep Draw{Frames::Stage::Draw, &Screening::DrawFrame};
};

namespace
{
const ScreeningSteps g_Steps;
}

void WorldDrawable::SetOrder(int order)
{
    m_Order = order;
}

void WorldDrawable::SwitchedOn()
{
    m_Scenery = Owner().GetAbove<Scenery>();
    if (m_Scenery)
        return m_Scenery->Enter(*this);
    g_World.push_back({this, m_Order, 0.0f});
    g_IsUnsorted = true;
}

void WorldDrawable::SwitchedOff()
{
    if (m_Scenery)
        return m_Scenery->Leave(*this);
    std::erase_if(g_World, [&](const Entry& entry) { return entry.Thing == this; });
}

Painter& Screening::ThePainter()
{
    if (!g_Painter)
        g_Painter = std::make_unique<Painter>();
    return *g_Painter;
}

bool Screening::IsResting()
{
    return g_IsResting;
}

int Screening::DrawCalls()
{
    return g_Painter ? g_Painter->DrawCalls() : 0;
}

bool Screening::ComesBefore(const SceneObject& a, const SceneObject& b)
{
    const auto depthOf = [](const SceneObject* object) {
        int depth = 0;
        while ((object = object->Parent()))
            depth++;
        return depth;
    };
    const SceneObject* first = &a;
    const SceneObject* second = &b;
    const int depthA = depthOf(first);
    const int depthB = depthOf(second);
    for (int i = depthA; i > depthB; i--)
        first = first->Parent();
    for (int i = depthB; i > depthA; i--)
        second = second->Parent();
    // One is above the other, or they are the same. The upper one comes first, and an object never
    // comes before itself, as sorting demands.
    if (first == second)
        return depthA < depthB;
    // Both are now equally deep, so they climb together until they are siblings, or roots, whose
    // parents are both null.
    while (first->Parent() != second->Parent())
    {
        first = first->Parent();
        second = second->Parent();
    }
    if (first->GetScene() == second->GetScene())
        return first->Index() < second->Index();
    const std::vector<Scene*> scenes = Scenes::All();
    return std::ranges::find(scenes, first->GetScene()) < std::ranges::find(scenes, second->GetScene());
}

void Screening::DrawWorld(Painter& painter, const Camera& camera)
{
    for (Entry& entry : g_World)
    {
        const float depth = entry.Thing->Owner().GetPlace().Position().z;
        if (entry.Order != entry.Thing->Order() || entry.Depth != depth)
        {
            entry.Order = entry.Thing->Order();
            entry.Depth = depth;
            g_IsUnsorted = true;
        }
    }
    // The exchange gives the version seen last time and stores the present one.
    g_IsUnsorted |= std::exchange(g_SeenOrder, SceneObject::OrderVersion()) != SceneObject::OrderVersion();
    if (std::exchange(g_IsUnsorted, false))
        std::ranges::stable_sort(g_World, [](const Entry& a, const Entry& b) {
            if (a.Order != b.Order)
                return a.Order < b.Order;
            // Greater z is farther away and is drawn first.
            if (a.Depth != b.Depth)
                return a.Depth > b.Depth;
            // Two things on one object are equal here, and the stable sort keeps them as they
            // were.
            return a.Thing != b.Thing && ComesBefore(a.Thing->Owner(), b.Thing->Owner());
        });
    const float scale = camera.PixelsPerUnit();
    // Bit n of the camera's layers stands for layer n: an owner on layer 3 needs the bit worth 8.
    for (const Entry& entry : g_World)
        if (const SceneObject& owner = entry.Thing->Owner();
            (camera.Layers() >> owner.Layer & 1) && !owner.IsDoomedInScene() && !entry.Thing->IsDoomed())
            painter.Add({entry.Thing->Corners(1.0f, scale), entry.Thing->Look().get(), entry.Thing->OwnTexture()});
}

void Screening::DrawFrame()
{
    if (!Window::IsOpen())
        return;
    g_IsResting = !DrawWindow();
    if (!g_IsResting)
        Window::Present();
}

Pixels Screening::Capture()
{
    if (!Window::IsOpen())
        return {};
    DrawFrame();
    return ThePainter().Still(Window::Size())->ReadPixels();
}

/// Whether there was anything new.
bool Screening::DrawWindow()
{
    Painter& painter = ThePainter();
    painter.NewFrame();
    painter.BeginWindow();
    // Cameras with a target pass true without touching this; of the others only the first does.
    // For one with a target and two without, the flags are true, true, false.
    bool isWindowClear = false;
    for (Camera* camera : Camera::All())
        if (!camera->IsDrawnOverAnother())
            camera->Draw(painter, camera->Target() || !std::exchange(isWindowClear, true));
    return painter.EndWindow();
}

}

ENGINE_TYPE(Engine::WorldDrawable);
ENGINE_TYPE(Engine::Scenery);
