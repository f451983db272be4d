/*
 * Fits a canvas of fixed reference size into the part of the window that strips and the safe area
 * leave free. Refresh, which also runs when the window is resized, works out scale and shift in
 * pixels, applies them to the canvas, lays borders over the remaining margins and finally raises
 * the shared event. The latest scale is kept globally, and Filled() answers from the current
 * instance's scale and shift.
 */
#include "Packages/Utilities/Canvas/CanvasScalerCustom.h"

#include "Engine/Application/Application.h"
#include "Engine/Debug/Logger.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"

namespace Orlamet
{

namespace
{

constexpr int BorderOrder = 100;
constexpr float SideBorderSize = 2.5f; // of the margin: reaches beyond the window however the canvas is shifted

Engine::Event<> g_Refreshed;
glm::vec2 g_LastScale{1.0f};
const Engine::RestartStep g_Restart([] {
    g_Refreshed.Clear();
    g_LastScale = glm::vec2(1.0f);
});

/// How far to move away from insets at both ends, as far as they are larger than the margin that is there anyway.
float GetOffset(float margin, float insetLow, float insetHigh)
{
    // With a margin of 20 and insets of 50 and 0 the result is 30, away from the low end.
    return std::max(insetLow - margin, 0.0f) - std::max(insetHigh - margin, 0.0f);
}

}

const glm::vec2& CanvasScalerCustom::LastScale()
{
    return g_LastScale;
}

Engine::Event<>& CanvasScalerCustom::Refreshed()
{
    return g_Refreshed;
}

void CanvasScalerCustom::Created()
{
    // Remembers the scaler that was current, so that Destroyed can put it back.
    m_Before = std::exchange(Instance, this);
    Engine::Application::Resized().Add(this, &CanvasScalerCustom::Refresh);
}

void CanvasScalerCustom::Destroyed()
{
    if (Instance == this)
        Instance = m_Before;
}

Engine::Area CanvasScalerCustom::Filled()
{
    if (!Instance || !Instance->Settings)
        return {glm::vec2(0.0f), glm::vec2(1.0f)};
    const glm::vec2 screen = Engine::Window::Size();
    const glm::vec2 reference(Instance->Settings->RefrenceWidth, Instance->Settings->RefrenceHeight);
    // The shift is in pixels from the middle; dividing by the screen turns it into a share of the
    // window.
    const glm::vec2 middle = 0.5f + Instance->m_Shift / screen;
    const glm::vec2 half = 0.5f * Instance->m_CanvasScale * reference / screen;
    return {middle - half, middle + half};
}

void CanvasScalerCustom::Refresh()
{
    static const Engine::Logger& Log = Engine::Logger::For("CanvasScalerCustom");
    const auto* canvas = Owner().Get<Engine::Canvas>();
    Engine::Camera* camera = canvas ? canvas->SeenBy() : nullptr;
    if (!camera || !Settings)
        return Log.Warn(!canvas ? "Canvas" : !camera ? "Camera" : "Settings", " object not setup");

    const glm::vec2 screen = Engine::Window::Size();
    const glm::vec2 reference(Settings->RefrenceWidth, Settings->RefrenceHeight);
    // What belongs to others, from the lower left and from the upper right.
    glm::vec2 low(0.0f, Settings->ShiftYBottom);
    glm::vec2 high(0.0f, Settings->ShiftYTop);
    if (UseScreenSafeArea)
    {
        const Engine::Device::Area safe = Engine::Platform::Current().Device->SafeArea();
        // The larger of strip and unsafe edge counts, not their sum, since both start at the same
        // window edge.
        low = glm::max(low, glm::vec2(safe.Low));
        // Measured from the upper right: a screen 2400 high whose safe area starts at 60 and is
        // 2240 high leaves 100 at the top.
        high = glm::max(high, screen - glm::vec2(safe.Low + safe.Size));
    }
    const glm::vec2 room = screen - low - high;
    if (room.x <= 0.0f || room.y <= 0.0f)
        return; // the window is hidden

    m_CanvasScale = room / reference;
    const float aspect = room.x / room.y;
    // Only one axis gives way. For a reference of 1000x500 and a room of 2000x500, a maximum of 2
    // turns the scale (2, 1) into (1, 1). In a room of 500x1000, a minimum of 1 turns (0.5, 2)
    // into (0.5, 1), a canvas of 500x500.
    if (aspect > Settings->MaximumAspectRatio)
        m_CanvasScale.x *= Settings->MaximumAspectRatio / aspect;
    else if (aspect < Settings->MinimumAspectRatio)
        m_CanvasScale.y = reference.x / reference.y / Settings->MinimumAspectRatio * m_CanvasScale.x;
    g_LastScale = m_CanvasScale;
    const glm::vec2 margin = (screen - m_CanvasScale * reference) * 0.5f;
    // On a screen 1000 high, a canvas of 800 has margins of 100. A strip of 200 at the bottom
    // shifts it up by 100, just clear of the strip.
    m_Shift = {GetOffset(margin.x, low.x, high.x), GetOffset(margin.y, low.y, high.y)};

    camera->SetHalfHeight(screen.y * 0.5f);
    auto& place = static_cast<Engine::UIPlace&>(Owner().GetPlace());
    place.Resize(reference);
    place.SetLocalScale(glm::vec3(m_CanvasScale, m_CanvasScale.y));
    place.SetLocalPosition(glm::vec3(m_Shift, Settings->DefaultZ));
    // The borders are children of the scaled canvas, so pixel margins are divided by its scale.
    // The upward shift widens the bottom margin and narrows the top one.
    if (Settings->BlackBorder)
        ShowBorders(margin.x / m_CanvasScale.x, (margin.y + m_Shift.y) / m_CanvasScale.y,
                    (margin.y - m_Shift.y) / m_CanvasScale.y);
    else
        ShowBorders(0.0f, 0.0f, 0.0f);
    // Comes last, so that listeners find the new scale and placement.
    g_Refreshed();
}

void CanvasScalerCustom::ShowBorders(float side, float bottom, float top)
{
    // The top and bottom borders also span the side margins, which covers the corners.
    const float width = Settings->RefrenceWidth + 2.0f * side;
    const glm::vec2 sideSize = SideBorderSize * glm::vec2(side, Settings->RefrenceHeight);
    ShowBorder(m_Top, "~Top", {width, top}, {0.0f, 1.0f});
    ShowBorder(m_Bottom, "~Bottom", {width, bottom}, {0.0f, -1.0f});
    ShowBorder(m_Left, "~Left", sideSize, {-1.0f, 0.0f});
    ShowBorder(m_Right, "~Right", sideSize, {1.0f, 0.0f});
}

void CanvasScalerCustom::ShowBorder(Engine::Ref<Engine::SceneObject>& border, const char* name, const glm::vec2& size,
                                    const glm::vec2& side)
{
    // An empty border is destroyed, which is how sizes of zero remove all four when borders are
    // turned off.
    if (size.x <= 0.0f || size.y <= 0.0f)
    {
        Engine::Destroy(border.Get());
        border = nullptr;
        return;
    }
    // Picture and tint are set only here; a change in the settings doesn't reach a border that
    // already exists.
    if (!border)
    {
        border = &Engine::MakeObject(name, &Owner());
        border->Add<Engine::Canvas>().SetOrder(BorderOrder);
        auto& image = border->Add<Engine::Image>();
        image.SetPicture(Settings->BorderPicture);
        image.SetKind(Engine::ImageKind::Tiled);
        image.SetTint(Settings->BorderTint);
    }
    auto& place = static_cast<Engine::UIPlace&>(border->GetPlace());
    place.Resize(size);
    // Half of both sizes puts the border against the canvas edge: with a reference height of 500
    // and a top of 40, its middle is at 270 and it spans 250 to 290.
    place.SetAnchoredPosition(side * 0.5f * (size + glm::vec2(Settings->RefrenceWidth, Settings->RefrenceHeight)));
}

}

ENGINE_TYPE(Orlamet::CanvasScalerSettings);
ENGINE_TYPE(Orlamet::CanvasScalerCustom);
