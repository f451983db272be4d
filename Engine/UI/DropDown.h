#pragma once

#include "Engine/UI/Button.h"

namespace Engine
{

class Image;
class Label;

struct DropDownOption
{
    std::string Text;
    const Sprite* Picture = nullptr;

    BOOST_DESCRIBE_CLASS(DropDownOption, (), (Text, Picture), (), ())
};

/// One entry of an open list.
class DropDownRow : public Button
{
public:
    void Show(const std::string& text, const Sprite* picture, bool isChosen);

private:
    Ref<Label> m_Text;
    Ref<Image> m_Picture;

    BOOST_DESCRIBE_CLASS(DropDownRow, (Button), (), (), (m_Text, m_Picture))
};

/// Shows one of several options and opens a list of them above everything else on its canvas. The list is an inactive
/// object below the control; it holds one row, which is copied for every option, and a layout that arranges them.
class DropDown : public Control, public IHearsClick
{
public:
    /// The place of the chosen option.
    BoundEvent<int> OnChange;

    const std::vector<DropDownOption>& Options() const { return m_Options; }
    /// Keeps the chosen place as far as there is one.
    void SetOptions(std::vector<DropDownOption> options);
    /// -1 when there are no options.
    int Value() const { return m_Value; }
    void SetValue(int value);
    void SetSilently(int value);

    bool IsOpen() const { return static_cast<bool>(m_Veil); }
    void Open();
    void Close();

    void PointerClicked(const Pointer& pointer) override;

    void SwitchedOn() override;
    void SwitchedOff() override;

protected:
    void Tapped() override;

private:
    void Show();
    void MakeRows();
    /// Lifts a list that would reach below the screen.
    void KeepOnScreen();

    std::vector<DropDownOption> m_Options;
    int m_Value = 0;
    Ref<Label> m_Text;
    Ref<Image> m_Picture;
    Ref<UIPlace> m_List;
    Ref<DropDownRow> m_Row;

    Ref<SceneObject> m_Veil; // closes the list when the player taps beside it
    std::vector<Ref<DropDownRow>> m_Rows;
    glm::vec2 m_Home{0.0f}; // where the list wants to be

    BOOST_DESCRIBE_CLASS(DropDown, (Control, IHearsClick), (OnChange, SetValue), (),
                         (m_Options, m_Value, m_Text, m_Picture, m_List, m_Row))
};

}
