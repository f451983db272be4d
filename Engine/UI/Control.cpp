/*
 * Boils pointer counts, selection and usability down to one state and shows it on the control's
 * graphics. Setters and pointer events call Refresh, which asks State and, when the answer differs
 * from m_Shown, lights the pictures, calls ShowState and, on a press, starts Yield. What was done
 * to picture, tint, depth and scale is kept in m_Trace, so that it can be taken back. Switching
 * off clears the pointer counts, and switching on shows the state afresh.
 */
#include "Engine/UI/Control.h"

#include "Engine/Art/Look.h"
#include "Engine/Art/Sprite.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"

namespace Engine
{

namespace
{

/// Its pictures, not its words. Those that have a material of their own keep it.
void Light(const SceneObject& object, bool isLit)
{
    const std::shared_ptr<Material> light = Material::Load("Materials/Lit");
    for (Graphic* graphic : object.GetAllBelow<Graphic>(Search::All))
        if (!dynamic_cast<Label*>(graphic) && graphic->Look() == (isLit ? nullptr : light))
            graphic->SetLook(isLit ? light : nullptr);
}

}

bool Control::IsUsable() const
{
    if (!m_IsUsable)
        return false;
    // The walk starts at the control's own object, so a group beside it counts, too.
    for (const SceneObject* object = &Owner(); object; object = object->Parent())
        if (const auto* group = object->Get<FadeGroup>(); group && group->IsWorking() && !group->IsUsable())
            return false;
    return true;
}

void Control::SetUsable(bool usable)
{
    m_IsUsable = usable;
    Refresh();
}

void Control::SetFace(Graphic* face, const ControlLook& highlighted, const ControlLook& pressed,
                      const ControlLook& selected, const ControlLook& disabled)
{
    m_Face = face;
    m_Highlighted = highlighted;
    m_Pressed = pressed;
    m_Selected = selected;
    m_Disabled = disabled;
    // Without this, Refresh would find the state unchanged and leave the old looks standing.
    m_Shown.reset();
    Refresh();
}

void Control::SetSelected(bool selected)
{
    m_IsSelected = selected;
    Refresh();
}

ControlState Control::State() const
{
    // The order ranks the states: a selected tab under a finger is Pressed, and Selected again
    // once the finger slides off and m_Inside is 0.
    if (!IsUsable())
        return ControlState::Disabled;
    if (m_Holding > 0 && m_Inside > 0)
        return ControlState::Pressed;
    if (m_IsSelected)
        return ControlState::Selected;
    return m_IsHovered ? ControlState::Highlighted : ControlState::Normal;
}

void Control::Refresh()
{
    if (!IsWorking())
        return;
    const ControlState state = State();
    if (m_Shown == state)
        return;
    const bool wasLit = std::exchange(m_Shown, state) == ControlState::Highlighted;
    // What does not give way is a veil or a panel, and stays as it is under the mouse, too.
    const bool isLit = state == ControlState::Highlighted && m_PressedScale != 1.0f;
    if (isLit || wasLit)
        Light(Owner(), isLit);
    ShowState(state);
    // A running Yield notices a new press by itself; a second one would move the same scale twice
    // a frame.
    if (state == ControlState::Pressed && m_PressedScale != 1.0f && !m_Yielding.IsRunning())
        m_Yielding = RunOn(*this, Yield());
}

void Control::Submit(SceneObject& object)
{
    // A tap may destroy the object, so this is asked before each further control is touched.
    const Ref<SceneObject> alive = &object;
    for (Control* control : object.GetAll<Control>())
        if (alive && control->IsWorking() && control->IsUsable())
            control->Tapped();
}

Graphic* Control::Face() const
{
    return m_Face ? m_Face.Get() : Owner().Get<Graphic>();
}

void Control::ShowState(ControlState state)
{
    static const ControlLook normal;
    // Indexed by ControlState, so the order must be that of the enum.
    const std::array<const ControlLook*, 5> looks{&normal, &m_Highlighted, &m_Pressed, &m_Selected, &m_Disabled};
    // An open tab stays one while it is pressed.
    const auto choose = [&](auto member) {
        const auto& value = looks[static_cast<std::size_t>(state)]->*member;
        return !value && m_IsSelected ? m_Selected.*member : value;
    };
    if (Graphic* face = Face())
    {
        const Sprite* picture = choose(&ControlLook::Picture);
        // With own picture A and pressed picture B, the press remembers A and shows B; the normal
        // state then wants none and gets A back. Had the game set C meanwhile, C would differ from
        // B and become the own one.
        if (auto* image = dynamic_cast<Image*>(face))
            image->SetPicture(
                m_Trace.Picture.Choose(image->Picture(), picture ? std::optional(picture) : std::nullopt));
        face->SetTint(m_Trace.Tint.Choose(face->Tint(), choose(&ControlLook::Tint)));
    }
    if (m_Content)
        m_Content->SetTint(m_Trace.ContentTint.Choose(m_Content->Tint(), choose(&ControlLook::ContentTint)));
    SinkContent(state == ControlState::Pressed ? m_PressedDepth : 0.0f);
}

void Control::SinkContent(float depth)
{
    // Moves by the difference: from depth 0 to 6 it goes down 6, back to 0 it goes up 6, wherever
    // the content has been moved meanwhile.
    const float deeper = depth - std::exchange(m_Trace.Depth, depth);
    if (deeper == 0.0f || !m_Content)
        return;
    UIPlace& place = m_Content->Rect();
    place.SetAnchoredPosition(place.AnchoredPosition() - glm::vec2(0.0f, deeper));
}

void Control::Scale(float scale)
{
    Place& place = Owner().GetPlace();
    // A ratio, so that a scale set by others survives: 1 to 0.96 multiplies by 0.96, the way back
    // by 1 / 0.96.
    const float change = scale / std::exchange(m_Trace.Scale, scale);
    if (change != 1.0f)
        place.SetLocalScale(place.LocalScale() * glm::vec3(change, change, 1.0f));
    // The finger at its edge must not fall beside it while it is small.
    if (Graphic* face = Face())
        face->SetLeastTouch(
            glm::max(glm::vec2(m_LeastTouch), scale < 1.0f ? face->Rect().Size() / scale : glm::vec2(0.0f)));
}

Task<> Control::Yield()
{
    const float down = (1.0f - m_PressedScale) / Look::Seconds("press");
    const float up = (1.0f - m_PressedScale) / Look::Seconds("release");
    // A press during the rise ends the last inner loop below 1, so the outer one sends it down
    // again.
    do
    {
        // All the way down, whatever the finger does, so that a quick tap is seen, too.
        while (m_Trace.Scale > m_PressedScale)
        {
            co_await NextFrame();
            Scale(std::max(m_PressedScale, m_Trace.Scale - down * Time::FrameReal()));
        }
        while (State() == ControlState::Pressed)
            co_await NextFrame();
        while (m_Trace.Scale < 1.0f && State() != ControlState::Pressed)
        {
            co_await NextFrame();
            Scale(std::min(1.0f, m_Trace.Scale + up * Time::FrameReal()));
        }
    } while (m_Trace.Scale < 1.0f);
}

void Control::PointerEntered(const Pointer& pointer)
{
    m_Inside++;
    // A touch leaves the hover as it was; the mouse alone sets it here and clears it in
    // PointerLeft.
    m_IsHovered |= !pointer.IsTouch;
    Refresh();
}

void Control::PointerLeft(const Pointer& pointer)
{
    // SwitchedOff zeroes the count, so a late leave must not take it to -1: the next enter would
    // then give 0, and a press would not show.
    m_Inside = std::max(0, m_Inside - 1);
    m_IsHovered &= pointer.IsTouch;
    Refresh();
}

void Control::PointerPressed(const Pointer&)
{
    m_Holding++;
    Refresh();
}

void Control::PointerReleased(const Pointer&)
{
    m_Holding = std::max(0, m_Holding - 1);
    Refresh();
}

void Control::SwitchedOn()
{
    Scale(1.0f);
    m_Shown.reset();
    Refresh();
}

void Control::SwitchedOff()
{
    // Must happen here: SwitchedOn forgets m_Shown, and with it that the pictures were lit.
    if (m_Shown == ControlState::Highlighted)
        Light(Owner(), false);
    m_Holding = m_Inside = 0;
    m_IsHovered = false;
    Scale(1.0f);
}

}

ENGINE_TYPE(Engine::ControlLook);
ENGINE_TYPE(Engine::ControlTrace);
ENGINE_TYPE(Engine::Control);
