/*
 * Turns the moves, presses and releases of one pointer into calls on the components beneath it.
 * Look finds what lies there and keeps the entered object up to date. A press fixes who will hear
 * the release and the click, a move may turn it into a drag, and LetGo settles what is still owed.
 * Hearers are handed m_Pointer itself, so its fields are filled before the calls that read them.
 * Targets are held as Ref, because a hearer may destroy objects in the middle of an event.
 */
#include "Engine/Input/Finger.h"

#include "Engine/Drawing/Camera.h"
#include "Engine/Events/Event.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics2D/Collider.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/UI/Canvas.h"

namespace Engine
{

namespace
{

/// A finger never rests quite still: what it moves by less than this many inches is no drag.
constexpr float DragInches = 0.06f;
/// Nor does a mouse, and on a large screen an inch has few pixels.
constexpr float LeastMouseDrag = 5.0f;

bool Hears(const Component& component)
{
    return component.IsWorking() && !component.IsDoomed();
}

template <class Hearer>
SceneObject* HearerAbove(SceneObject* object)
{
    for (; object; object = object->Parent())
        for (Component* component : object->Components())
            if (Hears(*component) && Detail::CastComponent<Hearer>(component))
                return object;
    return nullptr;
}

SceneObject* ColliderAt(const glm::vec2& screen)
{
    const Camera* camera = Camera::Main();
    const Collider* front =
        camera ? Collider::FrontAt(glm::vec2(camera->ScreenToWorld({screen, 0.0f})), camera->Layers()) : nullptr;
    return front ? &front->Owner() : nullptr;
}

// Walks by index and checks the object and the count afresh at each step, because a call may
// destroy the object or change its components. A hearer that throws is logged, and the next ones
// still get their call.
template <class Hearer, class Call>
void Tell(const Ref<SceneObject>& object, Call call)
{
    if (!object || object->IsDoomedInScene())
        return;
    for (std::size_t i = 0; object && i < object->Components().size(); i++)
        if (Component* component = object->Components()[i]; Hears(*component))
            if (auto* hearer = Detail::CastComponent<Hearer>(component))
                try
                {
                    call(*hearer);
                }
                catch (...)
                {
                    Detail::LogListenerFailure();
                }
}

}

void Finger::Look(const glm::vec2& screen)
{
    // Must come before Screen is overwritten. A press sets Screen beforehand, so it reports a
    // Moved of zero.
    m_Pointer.Moved = screen - m_Pointer.Screen;
    m_Pointer.Screen = screen;
    Canvas* canvas = nullptr;
    const Graphic* hit = Canvas::HitAt(m_Pointer.Screen, &canvas);
    m_Pointer.Under = hit ? &hit->Owner() : nullptr;
    if (canvas)
        m_Pointer.Through = canvas->SeenBy();
    if (m_Pointer.Through)
        m_Pointer.World = m_Pointer.Through->ScreenToWorld({m_Pointer.Screen, 0.0f});
    Enter(HearerAbove<IHearsEnter>(m_Pointer.Under.Get()));
}

void Finger::Enter(SceneObject* object)
{
    if (m_Entered == object)
        return;
    // The new object is in place before anybody is told, and the old one hears that the pointer
    // left before the new one hears that it came.
    const Ref<SceneObject> left = std::exchange(m_Entered, object);
    Tell<IHearsEnter>(left, [&](IHearsEnter& hearer) { hearer.PointerLeft(m_Pointer); });
    Tell<IHearsEnter>(m_Entered, [&](IHearsEnter& hearer) { hearer.PointerEntered(m_Pointer); });
}

void Finger::Move(const glm::vec2& screen)
{
    Look(screen);
    if (!m_Pointer.IsDown)
        return;
    // At 200 dots per inch the slack is 0.06 * 200 = 12 pixels. At 72 it would be 4.32, which a
    // mouse has raised to 5 while a touch keeps it.
    const float slack =
        std::max(DragInches * Platform::Current().Device->DotsPerInch(), m_Pointer.IsTouch ? 0.0f : LeastMouseDrag);
    // Once set it stays so until the next press, even if the pointer returns to where it began.
    m_HasMoved |= glm::distance(screen, m_Pointer.PressedAt) >= slack;
    if (m_HasMoved && !m_WasDragged)
        TryDrag();
    if (m_Pointer.IsDragging)
        Tell<IHearsDrag>(m_Pointer.Dragged, [&](IHearsDrag& hearer) { hearer.Dragged(m_Pointer); });
}

// Climbs from where the press began, not from what lies under the pointer now. If nobody wants the
// drag, nothing changes: the next move asks again, and a click is still possible.
void Finger::TryDrag()
{
    SceneObject* hearer = m_Pointer.BeganOn.Get();
    const auto wants = [&](const SceneObject& object) {
        return std::ranges::any_of(object.Components(), [&](Component* component) {
            const auto* drag = Detail::CastComponent<IHearsDrag>(component);
            return drag && Hears(*component) && drag->WantsDrag(m_Pointer);
        });
    };
    while (hearer && !wants(*hearer))
        hearer = hearer->Parent();
    if (!hearer)
        return;
    m_WasDragged = true;
    m_Pointer.IsDragging = true;
    m_Pointer.Dragged = hearer;
    m_Clickable = nullptr;
    // The pressed object loses the pointer to another one, so its release is told now and the flag
    // keeps LetGo from telling it twice. If it drags itself, its release stays owed until the
    // pointer goes up.
    if (m_Pointer.Pressed != hearer && std::exchange(m_IsPressHeard, false))
        Tell<IHearsPress>(m_Pointer.Pressed, [&](IHearsPress& pressed) { pressed.PointerReleased(m_Pointer); });
    Tell<IHearsDrag>(m_Pointer.Dragged, [&](IHearsDrag& drag) { drag.DragBegan(m_Pointer); });
}

// Asks the whole way up without stopping at the first that says yes, so each drag hearer on it
// learns of the press.
bool Finger::IsCaught()
{
    bool isCaught = false;
    for (SceneObject* object = m_Pointer.Under.Get(); object; object = object->Parent())
        Tell<IHearsDrag>(object, [&](IHearsDrag& hearer) { isCaught |= hearer.Caught(m_Pointer); });
    return isCaught;
}

void Finger::Press(const glm::vec2& screen, bool isTouch)
{
    if (m_Pointer.IsDown)
        return;
    m_Pointer.Screen = m_Pointer.PressedAt = screen;
    m_Pointer.IsTouch = isTouch;
    m_Pointer.IsDown = true;
    Look(screen);
    m_HasMoved = m_WasDragged = false;
    m_Pointer.BeganOn = m_Pointer.Under;
    const bool isCaught = IsCaught();
    m_Pointer.Pressed = isCaught ? nullptr : HearerAbove<IHearsPress>(m_Pointer.Under.Get());
    m_Clickable = isCaught ? nullptr : HearerAbove<IHearsClick>(m_Pointer.Under.Get());
    // Found apart from the UI, so a collider hears the press even when a drag hearer caught it.
    m_Collider = ColliderAt(screen);
    m_IsPressHeard = true;
    const auto press = [&](IHearsPress& hearer) { hearer.PointerPressed(m_Pointer); };
    Tell<IHearsPress>(m_Pointer.Pressed, press);
    Tell<IHearsPress>(m_Collider, press);
}

void Finger::Release(const glm::vec2& screen)
{
    if (!m_Pointer.IsDown)
        return;
    // At an unchanged place Look is enough, and a drag hears no extra step. Otherwise the last
    // stretch counts as a move and may itself begin a drag.
    if (screen == m_Pointer.Screen)
        Look(screen);
    else
        Move(screen);
    LetGo();
}

// Forgetting Clickable and Under first is what keeps LetGo from finding anyone to click or drop
// on. Owed releases and the end of a drag are still told.
void Finger::Cancel()
{
    m_Clickable = nullptr;
    m_Pointer.Under = nullptr;
    if (m_Pointer.IsDown)
        LetGo();
    Enter(nullptr);
}

// Order matters: release, click, drop, end of drag. The targets are cleared only afterwards, since
// hearers such as Dropped read them from the pointer.
void Finger::LetGo()
{
    m_Pointer.IsDown = false;
    const auto release = [&](IHearsPress& hearer) { hearer.PointerReleased(m_Pointer); };
    if (std::exchange(m_IsPressHeard, false))
        Tell<IHearsPress>(m_Pointer.Pressed, release);
    Tell<IHearsPress>(m_Collider, release);
    const Ref<SceneObject> clickable = std::exchange(m_Clickable, nullptr);
    if (clickable && clickable == HearerAbove<IHearsClick>(m_Pointer.Under.Get()))
        Tell<IHearsClick>(clickable, [&](IHearsClick& hearer) { hearer.PointerClicked(m_Pointer); });
    if (m_Pointer.IsDragging)
    {
        Tell<IHearsDrop>(HearerAbove<IHearsDrop>(m_Pointer.Under.Get()),
                         [&](IHearsDrop& hearer) { hearer.Dropped(m_Pointer); });
        Tell<IHearsDrag>(m_Pointer.Dragged, [&](IHearsDrag& hearer) { hearer.DragEnded(m_Pointer); });
    }
    m_Pointer.IsDragging = false;
    m_Pointer.BeganOn = m_Pointer.Pressed = m_Pointer.Dragged = m_Collider = nullptr;
    if (m_Pointer.IsTouch) // a finger that went up points at nothing
        Enter(nullptr);
}

// Offers the steps to the nearest hearer, then to the next above, until one takes them. It also
// stops when a hearer was destroyed by its own call, since there is no parent left to climb to.
void Finger::Scroll(const glm::vec2& steps)
{
    bool isTaken = false;
    Ref<SceneObject> hearer = HearerAbove<IHearsScroll>(m_Pointer.Under.Get());
    while (hearer)
    {
        Tell<IHearsScroll>(hearer, [&](IHearsScroll& scroll) { isTaken |= scroll.Scrolled(m_Pointer, steps); });
        if (isTaken || !hearer)
            return;
        hearer = HearerAbove<IHearsScroll>(hearer->Parent());
    }
}

}
