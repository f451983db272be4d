/*
 * Moves a content rectangle behind a view by finger, wheel and scroll bars. FindRoom is the common
 * measure: how far the content may still go either way. Drags move the content at once and the
 * wheel queues its way; AfterFrame then measures the finger's speed or lets Glide spring back,
 * work off the wheel or carry on a fling, and reports a changed room through OnScroll. Bars are
 * updated after the layout, when sizes are final, and a bar that is moved sets the position in
 * turn.
 */
#include "Engine/UI/ScrollArea.h"

#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Slider.h"

namespace Engine
{

namespace
{

constexpr float Slowdown = 2.0f;     // a flung list keeps e^-2 of its speed after a second
constexpr float SpringRate = 13.0f;  // how fast it comes back from beyond an end
constexpr float Softness = 0.55f;    // how far it follows a finger beyond an end
constexpr float LeastSpeed = 12.0f;  // units a second
constexpr float CatchSpeed = 150.0f; // a finger on something faster only stops it
constexpr float WheelStep = 120.0f;  // units a notch
constexpr float WheelRate = 16.0f;
constexpr float VelocityMemory = 0.04f; // seconds
constexpr float Close = 0.25f;          // units that nobody sees
constexpr float Rounding = 0.05f;       // of places in long lists
constexpr float LeastKnob = 0.15f;      // of a scroll bar: a finger must find it

std::vector<ScrollArea*> g_ScrollAreas;

/// Beyond an end the content moves ever less than the finger, and never farther than the view is long.
float Soften(float way, float length)
{
    // In a view of 400, a finger 100 beyond the end moves the content about 48.
    return std::copysign(length - length / (std::abs(way) * Softness / length + 1.0f), way);
}

// The inverse of Soften: about 48 shown in a view of 400 gives back the finger's 100. The cap at
// 0.99 keeps the divisor above 0.
float Harden(float shown, float length)
{
    const float part = std::min(std::abs(shown) / length, 0.99f);
    return std::copysign((1.0f / (1.0f - part) - 1.0f) * length / Softness, shown);
}

}

/// The layout gives lists their sizes, so bars follow after it.
struct ScrollBarSteps
{
    static void ShowAll()
    {
        for (ScrollArea* area : g_ScrollAreas)
            area->ShowBars();
    }

    FrameStep Show{Frames::Stage::AfterLayout, &ShowAll};
};

namespace
{
const ScrollBarSteps g_BarSteps;
}

float ScrollArea::Room::Beyond(int axis) const
{
    // A signed distance past an end, and moving by its negative brings the content back: a Least
    // of 30 gives -30, a Most of -30 gives 30.
    const float beyond = std::min(0.0f, -Least[axis]) + std::max(0.0f, -Most[axis]);
    return std::abs(beyond) < Rounding ? 0.0f : beyond;
}

float ScrollArea::Room::Share(int axis) const
{
    const float length = Length(axis);
    // With nothing to scroll it reports the start, which is 0 at the left but 1 at the top.
    if (length < Close)
        return axis == 0 ? 0.0f : 1.0f;
    return std::clamp(Most[axis] / length, 0.0f, 1.0f);
}

UIPlace& ScrollArea::View() const
{
    return m_Viewport ? *m_Viewport : static_cast<UIPlace&>(Owner().GetPlace());
}

void ScrollArea::SetAxes(bool horizontal, bool vertical)
{
    m_IsHorizontal = horizontal;
    m_IsVertical = vertical;
}

// Measures everything in the coordinates of the content's parent, where the content is moved. The
// results are ways that can be added to its position.
ScrollArea::Room ScrollArea::FindRoom() const
{
    const UIPlace& content = *m_Content;
    const UIPlace& view = View();
    Area seen = view.Rectangle();
    // If the parent is the view itself, its rectangle already is in these coordinates; otherwise
    // two opposite world corners are brought over.
    if (const SceneObject* parent = content.Owner().Parent(); parent && parent != &view.Owner())
    {
        const auto corners = view.WorldCorners();
        seen = {parent->GetPlace().ToLocal(corners[0]), parent->GetPlace().ToLocal(corners[2])};
    }
    const Area own = content.Rectangle();
    const glm::vec2 scale(content.LocalScale());
    Area filled{glm::vec2(content.LocalPosition()) + own.Low * scale,
                glm::vec2(content.LocalPosition()) + own.High * scale};
    // One that is smaller than the view rests where its pivot wants it.
    const glm::vec2 missing = glm::max((seen.High - seen.Low) - (filled.High - filled.Low), 0.0f);
    // Stretches a small content to the view, so that Least and Most meet. With a view 400 high, a
    // content of 300 and a pivot at the top, the missing 100 goes below and the content rests at
    // the upper edge.
    filled.Low -= missing * content.Pivot();
    filled.High += missing * (1.0f - content.Pivot());
    return {seen.High - filled.High, seen.Low - filled.Low, seen.High - seen.Low};
}

glm::vec2 ScrollArea::NormalisedPosition() const
{
    if (!m_Content)
        return {0.0f, 1.0f};
    const Room room = FindRoom();
    return {room.Share(0), room.Share(1)};
}

void ScrollArea::SetNormalisedPosition(const glm::vec2& position)
{
    if (!m_Content)
        return;
    // A fling or wheel way still under way would carry the content off the position asked for.
    StopMoving();
    const Room room = FindRoom();
    glm::vec2 way(0.0f);
    for (int axis = 0; axis < 2; axis++)
        if (room.Length(axis) >= Close)
            way[axis] = room.Most[axis] - position[axis] * room.Length(axis);
    MoveContent(way);
}

void ScrollArea::StopMoving()
{
    m_Velocity = m_WheelWay = glm::vec2(0.0f);
}

bool ScrollArea::IsMoving() const
{
    return m_Finger || m_Velocity != glm::vec2(0.0f) || m_WheelWay != glm::vec2(0.0f);
}

void ScrollArea::MoveContent(const glm::vec2& way)
{
    if (way != glm::vec2(0.0f))
        m_Content->SetAnchoredPosition(m_Content->AnchoredPosition() + way);
}

// The finger in the coordinates of the content's parent, so that its ways fit AnchoredPosition and
// FindRoom also when the area is scaled.
glm::vec2 ScrollArea::PointOf(const Pointer& pointer) const
{
    const Place& place = m_Content->Owner().Parent() ? m_Content->Owner().Parent()->GetPlace() : *m_Content;
    return place.ToLocal({pointer.World, place.Position().z});
}

bool ScrollArea::Caught(const Pointer&)
{
    // Read before StopMoving clears the speed.
    const bool wasFast = glm::length(m_Velocity) > CatchSpeed;
    StopMoving();
    return wasFast;
}

bool ScrollArea::WantsDrag(const Pointer& pointer) const
{
    if (!m_Content)
        return false;
    // The longer direction of the finger decides: a way of (10, 4) is horizontal, which a purely
    // vertical list declines. Equal ways count as vertical.
    const glm::vec2 way = glm::abs(pointer.Screen - pointer.PressedAt);
    const int axis = way.x > way.y ? 0 : 1;
    return Scrolls(axis) && FindRoom().Length(axis) >= Close;
}

void ScrollArea::DragBegan(const Pointer& pointer)
{
    // The first finger keeps the content; others are ignored until it lets go.
    if (m_Finger || !m_Content)
        return;
    StopMoving();
    m_Finger = pointer.Id;
    m_LastPoint = PointOf(pointer);
    m_DraggedWay = glm::vec2(0.0f);
    // The first measured speed of a drag is taken unblended, and m_WasTouched lets Glide spring
    // back where it would otherwise jump.
    m_IsDragNew = m_WasTouched = true;
}

void ScrollArea::Dragged(const Pointer& pointer)
{
    if (m_Finger != pointer.Id || !m_Content)
        return;
    const glm::vec2 point = PointOf(pointer);
    const glm::vec2 asked = point - std::exchange(m_LastPoint, point);
    const Room room = FindRoom();
    glm::vec2 way(0.0f);
    for (int axis = 0; axis < 2; axis++)
    {
        if (!Scrolls(axis))
            continue;
        // Soften and Harden divide by the length, so a view without size counts as 1.
        const float length = std::max(1.0f, room.ViewSize[axis]);
        // In a view of 400, a content shown 48 beyond the end stands for a finger 100 beyond.
        // Another 10 make it 110, shown as about 53, so the content moves by about 4. Softening
        // the step alone would depend on how the drag is split into events.
        const float beyond = room.Beyond(axis);
        // Where the content would be if it followed the finger everywhere, and then where it is allowed to be.
        const float free = asked[axis] + (beyond == 0.0f ? 0.0f : Harden(beyond, length) - beyond);
        const float over = free - std::clamp(free, room.Least[axis], room.Most[axis]);
        way[axis] = free - over + (m_IsElastic ? Soften(over, length) : 0.0f);
    }
    MoveContent(way);
    // Adds up the ways really gone, since a frame may bring several drags; MeasureVelocity takes
    // the sum.
    m_DraggedWay += way;
}

void ScrollArea::DragEnded(const Pointer& pointer)
{
    if (m_Finger != pointer.Id)
        return;
    // The measured speed stays and becomes the fling in Glide.
    m_Finger.reset();
    if (!m_HasInertia)
        m_Velocity = glm::vec2(0.0f);
}

bool ScrollArea::Scrolled(const Pointer&, const glm::vec2& steps)
{
    if (!m_Content)
        return false;
    glm::vec2 way = -steps * WheelStep;
    const auto* outer = Owner().Parent() ? Owner().Parent()->GetAbove<ScrollArea>() : nullptr;
    // A purely horizontal list also takes the vertical wheel, unless the next area around it
    // scrolls vertically and has the better use for it.
    if (m_IsHorizontal && !m_IsVertical && way.x == 0.0f && !(outer && outer->IsVertical()))
        way = {-way.y, 0.0f};
    const Room room = FindRoom();
    bool isTaken = false;
    for (int axis = 0; axis < 2; axis++)
        if (Scrolls(axis) && way[axis] != 0.0f && room.Length(axis) >= Close)
        {
            // Notches add up here and Glide spreads them over the coming frames. The fling ends,
            // so that the two do not add.
            m_WheelWay[axis] += way[axis];
            m_Velocity[axis] = 0.0f;
            m_WasTouched = isTaken = true;
        }
    return isTaken;
}

void ScrollArea::MeasureVelocity(float seconds)
{
    // Returns before the way is taken, so a frame without length loses none of it and nothing is
    // divided by 0.
    if (seconds <= 0.0f)
        return;
    const glm::vec2 now = std::exchange(m_DraggedWay, glm::vec2(0.0f)) / seconds;
    // Older speeds fade with time: after a frame of 0.016 seconds the old one keeps about 0.67. A
    // finger that rests before it lets go therefore flings little.
    m_Velocity = glm::mix(now, m_Velocity, m_IsDragNew ? 0.0f : std::exp(-seconds / VelocityMemory));
    // The drag stays new until a frame with movement, so the resting start does not slow the first
    // speed.
    m_IsDragNew &= now == glm::vec2(0.0f);
}

// Returns the way along one axis for this frame. Being beyond an end goes first, then the wheel,
// then the fling.
float ScrollArea::Glide(int axis, const Room& room, float seconds)
{
    float& velocity = m_Velocity[axis];
    float& wheel = m_WheelWay[axis];
    const float beyond = room.Beyond(axis);
    // Jumps straight back if the area is not elastic, if nobody has touched it, so that a changed
    // size alone starts no spring, or if the rest is too small and slow to see.
    if (beyond != 0.0f &&
        (!m_IsElastic || !m_WasTouched || (std::abs(beyond) < Close && std::abs(velocity) < LeastSpeed)))
    {
        velocity = wheel = 0.0f;
        return -beyond;
    }
    if (beyond != 0.0f)
    {
        // A spring that comes back without swinging.
        const float pull = velocity + SpringRate * beyond;
        // Place and speed follow the exact curve of the spring, so the frame rate does not change
        // it. From 40 beyond at rest, 0.1 seconds bring it back by about 15.
        const float fade = std::exp(-SpringRate * seconds);
        velocity = (velocity - SpringRate * pull * seconds) * fade;
        wheel = 0.0f;
        return (beyond + pull * seconds) * fade - beyond;
    }
    if (wheel != 0.0f)
    {
        float way = wheel * (1.0f - std::exp(-WheelRate * seconds));
        // The share shrinks with the rest and would never finish, so the last bit goes at once.
        if (std::abs(wheel) < Close)
            way = wheel;
        const float allowed = std::clamp(way, room.Least[axis], room.Most[axis]);
        // At an end the remaining way is dropped; otherwise it would press on and the area would
        // count as moving.
        wheel = allowed == way ? wheel - way : 0.0f;
        return allowed;
    }
    if (velocity == 0.0f)
        return 0.0f;
    if (std::abs(velocity) < LeastSpeed)
    {
        // It comes to rest on a whole unit, where pictures are sharp.
        velocity = 0.0f;
        // From 103.4 it goes by -0.4, unless an end is nearer.
        const float at = m_Content->AnchoredPosition()[axis];
        return std::clamp(std::round(at) - at, room.Least[axis], room.Most[axis]);
    }
    const float fade = std::exp(-Slowdown * seconds);
    // The way under the fading speed, summed exactly over the frame: 1000 units a second go about
    // 16.4 in a sixtieth.
    const float way = velocity * (1.0f - fade) / Slowdown;
    velocity *= fade;
    // May run past the end; the spring takes over in the next frame.
    if (m_IsElastic)
        return way;
    const float allowed = std::clamp(way, room.Least[axis], room.Most[axis]);
    if (allowed != way)
        velocity = 0.0f;
    return allowed;
}

void ScrollArea::AfterFrame()
{
    if (!m_Content)
        return;
    const UIPlace& content = *m_Content;
    const UIPlace& view = View();
    // A resting list costs two comparisons, yet a change of content or view from elsewhere is
    // still noticed.
    if (!IsMoving() && content.Version() == m_SeenContent && view.Version() == m_SeenView)
        return;
    Room room = FindRoom();
    // Dragged has already moved the content, so just the speed is measured here.
    if (m_Finger)
        MeasureVelocity(Time::FrameReal());
    else
    {
        glm::vec2 way(0.0f);
        for (int axis = 0; axis < 2; axis++)
            if (Scrolls(axis))
                way[axis] = Glide(axis, room, Time::FrameReal());
        MoveContent(way);
        room = FindRoom();
    }
    // Noted after the own move, which would otherwise look like a change from elsewhere.
    m_SeenContent = content.Version();
    m_SeenView = view.Version();
    if (m_Seen == room)
        return;
    // The first room after switching on is a starting point, not a scroll, and is not reported.
    const bool isFirst = !m_Seen;
    m_Seen = room;
    if (!isFirst)
        OnScroll({room.Share(0), room.Share(1)});
}

void ScrollArea::ShowBars()
{
    // Keeps its own versions apart from those of AfterFrame, since the layout may change sizes
    // between the two.
    if (!m_Content || (m_Content->Version() == m_ShownContent && View().Version() == m_ShownView))
        return;
    m_ShownContent = m_Content->Version();
    m_ShownView = View().Version();
    const Room room = FindRoom();
    ShowBar(m_HorizontalBar, 0, room);
    ShowBar(m_VerticalBar, 1, room);
}

void ScrollArea::ShowBar(const Ref<Slider>& bar, int axis, const Room& room)
{
    if (!bar)
        return;
    bar->Owner().SetActive(room.Length(axis) >= Close);
    // A view of 400 with 1200 to scroll gives 400 / 1600 = 0.25; with 7600 it would be 0.05 and
    // LeastKnob applies.
    const float share = room.ViewSize[axis] / std::max(1.0f, room.ViewSize[axis] + room.Length(axis));
    bar->SetKnobShare(std::max(LeastKnob, share));
    const bool isReversed =
        bar->Direction() == SliderDirection::RightToLeft || bar->Direction() == SliderDirection::TopToBottom;
    // A set that raised OnChange would come back to this area as a new position and stop a running
    // fling.
    bar->SetSilently(isReversed ? 1.0f - room.Share(axis) : room.Share(axis));
}

void ScrollArea::TakeBar(int axis, float value)
{
    const Slider& bar = axis == 0 ? *m_HorizontalBar : *m_VerticalBar;
    const bool isReversed =
        bar.Direction() == SliderDirection::RightToLeft || bar.Direction() == SliderDirection::TopToBottom;
    // The other axis keeps its present share; the bar's value is mirrored as in ShowBar.
    glm::vec2 position = NormalisedPosition();
    position[axis] = isReversed ? 1.0f - value : value;
    SetNormalisedPosition(position);
}

void ScrollArea::SwitchedOn()
{
    g_ScrollAreas.push_back(this);
    // Forgets the last room, so that coming back is not reported as a scroll.
    m_Seen.reset();
    m_SeenContent = m_ShownContent = 0;
    if (m_HorizontalBar)
        m_HorizontalBar->OnChange.Add(this, &ScrollArea::TakeHorizontalBar);
    if (m_VerticalBar)
        m_VerticalBar->OnChange.Add(this, &ScrollArea::TakeVerticalBar);
}

void ScrollArea::SwitchedOff()
{
    std::erase(g_ScrollAreas, this);
    StopMoving();
    // Without this, a finger lost during switching off would block later drags.
    m_Finger.reset();
    // Mirrors SwitchedOn; a handler left behind would be added a second time.
    if (m_HorizontalBar)
        m_HorizontalBar->OnChange.Remove(this, &ScrollArea::TakeHorizontalBar);
    if (m_VerticalBar)
        m_VerticalBar->OnChange.Remove(this, &ScrollArea::TakeVerticalBar);
}

}

ENGINE_TYPE(Engine::ScrollArea);
