#pragma once

#include "Engine/Events/BoundEvent.h"
#include "Engine/Input/Input.h"
#include "Engine/UI/Control.h"

namespace Engine
{

class Label;

/// A line of text that the player writes. A text that is longer than its label is moved so that the caret is seen; put
/// the label into a Viewport.
class TextInput : public Control, public IHearsClick, public IHearsText
{
public:
    BoundEvent<const std::string&> OnEdit;
    /// Enter was pressed.
    BoundEvent<const std::string&> OnSubmit;

    TextInput() : Control(1.0f) {}

    const std::string& Text() const { return m_Text; }
    void SetText(std::string text);
    void SetSilently(std::string text);
    /// In letters; 0 is no limit.
    void SetLimit(int letters) { m_Limit = letters; }

    void BeginTyping();
    bool IsTyping() const { return Input::IsHearingText(*this); }

    void PointerClicked(const Pointer& pointer) override;
    void TextTyped(const std::string& text) override;
    void KeyPressed(Key key, bool isExtending) override;
    void TextEnded() override;

    void SwitchedOn() override;
    void SwitchedOff() override;

protected:
    void Tapped() override { BeginTyping(); }

private:
    struct Marked
    {
        std::size_t Begin;
        std::size_t End;
    };

    Marked Selection() const { return {std::min(m_CaretAt, m_AnchorAt), std::max(m_CaretAt, m_AnchorAt)}; }
    std::size_t Before(std::size_t place) const;
    std::size_t After(std::size_t place) const;
    /// The text without what the field cannot take.
    std::string Fitting(std::string_view text, std::size_t room) const;
    void Replace(const Marked& part, std::string_view text);
    void Erase(std::size_t from, std::size_t to);
    void PutCaret(std::size_t place, bool isExtending);
    void Show();
    void ShowCaret();
    Task<> Blink();

    Ref<Label> m_Label;
    Ref<SceneObject> m_Hint; // shown while there is no text
    Ref<Graphic> m_Caret;
    Ref<Graphic> m_Selection; // lies behind the selected letters
    std::string m_Text;
    int m_Limit = 0;

    std::string m_TextBefore;   // the typing; Escape brings it back
    std::size_t m_CaretAt = 0;  // in bytes
    std::size_t m_AnchorAt = 0; // the other end of the selection
    float m_Moved = 0.0f;       // of the label, toward the left
    Routine m_Blinking;

    BOOST_DESCRIBE_CLASS(TextInput, (Control, IHearsClick, IHearsText), (OnEdit, OnSubmit, SetText), (),
                         (m_Label, m_Hint, m_Caret, m_Selection, m_Text, m_Limit))
};

}
