#pragma once

#include "Engine/Events/BoundEvent.h"
#include "Engine/UI/Control.h"

namespace Engine
{

class ToggleGroup;

/// A switch, a check box, a tab: on or off, and selected while it is on.
class Toggle : public Control, public IHearsClick
{
public:
    BoundEvent<bool> OnChange;

    bool IsChecked() const { return IsSelected(); }
    void Check(bool checked);
    void CheckSilently(bool checked);
    void SetGroup(ToggleGroup* group);

    void PointerClicked(const Pointer& pointer) override;

    void SwitchedOn() override;
    void SwitchedOff() override;

protected:
    void Tapped() override;

private:
    void Change(bool checked, bool isSilent);

    Ref<SceneObject> m_Mark;   // shown while it is on
    Ref<SceneObject> m_Unmark; // shown while it is off
    Ref<ToggleGroup> m_Group;

    BOOST_DESCRIBE_CLASS(Toggle, (Control, IHearsClick), (OnChange, Check), (), (m_Mark, m_Unmark, m_Group))
};

/// Lets only one of its toggles be on.
class ToggleGroup : public Component
{
public:
    /// None when all are off.
    Toggle* Checked() const;

private:
    friend class Toggle;

    std::vector<Ref<Toggle>> m_Toggles; // those that work
    bool m_AllowsNone = false;          // whether a tap switches the one off that is on

    BOOST_DESCRIBE_CLASS(ToggleGroup, (Component), (), (), (m_AllowsNone))
};

}
