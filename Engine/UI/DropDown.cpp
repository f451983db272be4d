/*
 * Keeps the place of a chosen option and unfolds a list to choose another. A tap toggles between
 * Open, which lays a veil over everything, lifts the list above it and fills it with copies of one
 * row, and Close, which destroys veil and rows and puts the list back. The reference to the veil
 * doubles as the mark of being open. A row's click closes the list before it sets the value, and
 * new options or switching off close it, too.
 */
#include "Engine/UI/DropDown.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Engine/UI/Sheet.h"
#include "Engine/UI/TouchArea.h"

namespace Engine
{

namespace
{

constexpr int ListOrder = 10000; // above all that a screen lifts by itself
constexpr float ScreenEdge = 8.0f;

void ShowOption(const Ref<Label>& label, const Ref<Image>& image, const std::string& text, const Sprite* picture)
{
    if (label)
        label->SetText(text);
    if (!image)
        return;
    // An image without a picture would show as a plain coloured rectangle, so its object is
    // switched off.
    image->Owner().SetActive(picture != nullptr);
    image->SetPicture(picture);
}

void Lift(SceneObject& object, int order)
{
    auto* canvas = object.Get<Canvas>();
    (canvas ? *canvas : object.Add<Canvas>()).SetOrder(order);
}

}

void DropDownRow::Show(const std::string& text, const Sprite* picture, bool isChosen)
{
    ShowOption(m_Text, m_Picture, text, picture);
    SetSelected(isChosen);
}

void DropDown::SetOptions(std::vector<DropDownOption> options)
{
    // Open rows carry places in the old options, so they go first.
    Close();
    m_Options = std::move(options);
    SetSilently(m_Value);
}

void DropDown::SetValue(int value)
{
    const int before = m_Value;
    SetSilently(value);
    // Compared after clamping: with three options and 2 chosen, SetValue(9) gives 2 again and
    // raises nothing.
    if (m_Value != before)
        OnChange(m_Value);
}

void DropDown::SetSilently(int value)
{
    const int last = static_cast<int>(m_Options.size()) - 1;
    // The upper bound comes last, so that no options give -1: max(value, 0) is at least 0, and min
    // with -1 is -1. With three options, 7 becomes 2.
    m_Value = std::min(std::max(value, 0), last);
    Show();
}

void DropDown::Show()
{
    static const DropDownOption none;
    const DropDownOption& chosen = m_Value >= 0 ? m_Options[static_cast<std::size_t>(m_Value)] : none;
    ShowOption(m_Text, m_Picture, chosen.Text, chosen.Picture);
}

void DropDown::Open()
{
    if (IsOpen() || !m_List || !m_Row || m_Options.empty() || !IsWorking())
        return;
    SceneObject& veil = MakeObject("Veil", &Owner());
    veil.Add<UIPlace>().Resize(glm::vec2(100000.0f));
    veil.Add<LayoutItem>().SetIgnored(true);
    veil.Add<TouchArea>();
    veil.Add<Button>().OnClick.Add(this, &DropDown::Close);
    veil.Add<Sheet>().OnLeave.Add(this, &DropDown::Close);
    Lift(veil, ListOrder);
    m_Veil = &veil;

    SceneObject& list = m_List->Owner();
    // Noted before KeepOnScreen moves the list; Close returns it here, so lifts do not add up over
    // several openings.
    m_Home = m_List->AnchoredPosition();
    Lift(list, ListOrder + 1);
    MakeRows();
    list.SetActive(true);
    // The new rows must be arranged at once, as KeepOnScreen measures the corners next.
    Layout::LayOutNow(list);
    KeepOnScreen();
}

void DropDown::MakeRows()
{
    m_Row->Owner().SetActive(false);
    for (std::size_t i = 0; i < m_Options.size(); i++)
    {
        DropDownRow& row = MakeCopy(*m_Row, m_Row->Owner().Parent());
        const int place = static_cast<int>(i);
        row.Show(m_Options[i].Text, m_Options[i].Picture, place == m_Value);
        row.OnClick.Add(this, [this, place] {
            Close();
            SetValue(place);
        });
        row.Owner().SetActive(true);
        m_Rows.push_back(&row);
    }
}

void DropDown::KeepOnScreen()
{
    const auto* canvas = Owner().GetAbove<Canvas>();
    const Camera* camera = canvas ? canvas->SeenBy() : nullptr;
    if (!camera)
        return;
    const auto corners = m_List->WorldCorners();
    // With the lower edge of the view at 0 and the list's at -30, this is 38 and the list rises by
    // 38; at 20 it is -12 and the list stays.
    const float below = camera->Seen().Low.y + ScreenEdge - corners[0].y;
    if (below > 0.0f)
        m_List->SetPosition(m_List->Position() + glm::vec3(0.0f, below, 0.0f));
}

void DropDown::Close()
{
    if (!IsOpen())
        return;
    Destroy(m_Veil.Get());
    m_Veil = nullptr;
    for (const Ref<DropDownRow>& row : std::exchange(m_Rows, {}))
        if (row)
            Destroy(&row->Owner());
    if (!m_List)
        return;
    m_List->Owner().SetActive(false);
    m_List->SetAnchoredPosition(m_Home);
}

void DropDown::Tapped()
{
    IsOpen() ? Close() : Open();
}

void DropDown::PointerClicked(const Pointer&)
{
    // Submit tests this before it calls Tapped; a click arrives here untested.
    if (IsUsable())
        Tapped();
}

void DropDown::SwitchedOn()
{
    Control::SwitchedOn();
    // The value may not have passed through SetSilently yet; this clamps it and fills the face.
    SetSilently(m_Value);
}

void DropDown::SwitchedOff()
{
    Control::SwitchedOff();
    Close();
}

}

ENGINE_TYPE(Engine::DropDownRow);
ENGINE_TYPE(Engine::DropDownOption);
ENGINE_TYPE(Engine::DropDown);
