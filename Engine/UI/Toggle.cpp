/*
 * Keeps the selected state, the two marks and the group of a toggle in step. Taps, Check and
 * CheckSilently meet in Change, which sets the marks even when the state stays the same, so
 * SwitchedOn can use it to show the first state. Toggles enter their group in SwitchedOn and leave
 * it in SwitchedOff.
 */
#include "Engine/UI/Toggle.h"

#include "Engine/Types/Describe.h"

namespace Engine
{

void Toggle::Check(bool checked)
{
    Change(checked, false);
}

void Toggle::CheckSilently(bool checked)
{
    Change(checked, true);
}

void Toggle::Change(bool checked, bool isSilent)
{
    const bool hasChanged = checked != IsSelected();
    SetSelected(checked);
    if (m_Mark)
        m_Mark->SetActive(checked);
    if (m_Unmark)
        m_Unmark->SetActive(!checked);
    if (!hasChanged)
        return;
    // Runs over a copy, because OnChange handlers of the others may alter the group. The others
    // are given false, so they do not run through the group again.
    if (checked && m_Group && IsWorking())
        for (const Ref<Toggle>& other : std::vector(m_Group->m_Toggles))
            if (other && other != this)
                other->Change(false, isSilent);
    if (!isSilent)
        OnChange(checked);
}

void Toggle::SetGroup(ToggleGroup* group)
{
    // Leaving first keeps SwitchedOn from entering the same group twice.
    if (m_Group)
        std::erase(m_Group->m_Toggles, this);
    m_Group = group;
    if (m_Group && IsWorking())
        m_Group->m_Toggles.push_back(this);
}

void Toggle::Tapped()
{
    if (!IsChecked() || !m_Group || m_Group->m_AllowsNone)
        Check(!IsChecked());
}

void Toggle::PointerClicked(const Pointer&)
{
    if (IsUsable())
        Tapped();
}

void Toggle::SwitchedOn()
{
    Control::SwitchedOn();
    SetGroup(m_Group.Get());
    CheckSilently(IsChecked());
}

void Toggle::SwitchedOff()
{
    Control::SwitchedOff();
    if (m_Group)
        std::erase(m_Group->m_Toggles, this);
}

Toggle* ToggleGroup::Checked() const
{
    const auto checked = std::ranges::find_if(m_Toggles, [](const Ref<Toggle>& toggle) { return toggle->IsChecked(); });
    return checked == m_Toggles.end() ? nullptr : checked->Get();
}

}

ENGINE_TYPE(Engine::Toggle);
ENGINE_TYPE(Engine::ToggleGroup);
