/*
 * Edits one line of text and keeps the label, the hint, the caret and the selection picture in
 * step with it. Edits go through Replace or SetSilently, which filter the new text with Fitting,
 * put the caret behind it and call Show. Caret and anchor are byte offsets that must stand at the
 * start of a letter or at the end of the text, hence Before and After. ShowCaret draws caret and
 * selection only while typing, and moves the label so that the caret stays in view.
 */
#include "Engine/UI/TextInput.h"

#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Text/Unicode.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"

namespace Engine
{

namespace
{

constexpr float BlinkTime = 0.5f;

std::size_t CountLetters(std::string_view text)
{
    std::size_t count = 0;
    for (std::size_t at = 0; at < text.size(); count++)
        NextLetter(text, at);
    return count;
}

/// The room of the letter that stands at a place of the text, relative to the label's pivot.
Area SpotOf(Label& label, std::size_t place)
{
    // The first spot at or after the place counts, and beyond them the last one. Without spots the
    // area is empty.
    const auto& spots = label.Layout().Spots();
    const auto found = std::ranges::find_if(spots, [&](const TextLayout::Spot& spot) { return spot.Place >= place; });
    if (spots.empty())
        return {};
    const Area room = (found == spots.end() ? spots.back() : *found).Room;
    const glm::vec2 corner = label.Rect().Rectangle().Low;
    return {corner + room.Low, corner + room.High};
}

/// Puts a picture over a part of a label, wherever both stand in the hierarchy.
void Cover(Graphic& picture, const Label& label, const Area& part)
{
    UIPlace& place = picture.Rect();
    // The picture's pivot lands at its share of the part: from 10 to 14 with pivot 0.5 it stands
    // at 12. Resize then leaves the pivot there.
    place.SetPosition(label.Rect().ToWorld({part.Low + (part.High - part.Low) * place.Pivot(), 0.0f}));
    place.Resize(part.High - part.Low);
}

}

void TextInput::SetText(std::string text)
{
    const std::string before = m_Text;
    SetSilently(std::move(text));
    if (m_Text != before)
        OnEdit(m_Text);
}

void TextInput::SetSilently(std::string text)
{
    m_Text = Fitting(text, static_cast<std::size_t>(m_Limit));
    m_CaretAt = m_AnchorAt = m_Text.size();
    Show();
}

std::string TextInput::Fitting(std::string_view text, std::size_t room) const
{
    std::string fitting;
    std::size_t count = 0;
    // The room counts the letters that are kept, and is ignored while m_Limit is 0 or less.
    // Control characters are dropped, line feeds and tabs among them.
    for (std::size_t at = 0; at < text.size() && (m_Limit <= 0 || count < room);)
        if (const char32_t letter = NextLetter(text, at); letter >= U' ' && letter != 0x7F)
        {
            AppendLetter(fitting, letter);
            count++;
        }
    return fitting;
}

// Walks from the start, since a letter may take several bytes: after a one-byte and a two-byte
// letter, Before(3) is 1. At 0 it stays 0.
std::size_t TextInput::Before(std::size_t place) const
{
    std::size_t before = 0;
    for (std::size_t at = 0; at < place;)
    {
        before = at;
        NextLetter(m_Text, at);
    }
    return before;
}

std::size_t TextInput::After(std::size_t place) const
{
    if (place < m_Text.size())
        NextLetter(m_Text, place);
    return place;
}

void TextInput::Replace(const Marked& part, std::string_view text)
{
    std::string rest = m_Text;
    rest.erase(part.Begin, part.End - part.Begin);
    const std::size_t taken = CountLetters(rest);
    const auto limit = static_cast<std::size_t>(std::max(0, m_Limit));
    // The replaced part is taken out before counting, so its letters make room: with a limit of 5
    // and 4 letters left over, one more fits. When the rest already exceeds the limit, the
    // comparison keeps the unsigned subtraction from wrapping round.
    const std::string added = Fitting(text, limit > taken ? limit - taken : 0);
    m_CaretAt = m_AnchorAt = part.Begin + added.size();
    rest.insert(part.Begin, added);
    const bool hasChanged = rest != m_Text;
    m_Text = std::move(rest);
    Show();
    if (hasChanged)
        OnEdit(m_Text);
}

void TextInput::Erase(std::size_t from, std::size_t to)
{
    // A selection goes in place of the given part. Backspace at the start gives an empty part, and
    // Replace then calls no OnEdit.
    const Marked selection = Selection();
    Replace(selection.Begin == selection.End ? Marked{from, to} : selection, {});
}

void TextInput::PutCaret(std::size_t place, bool isExtending)
{
    m_CaretAt = place;
    if (!isExtending)
        m_AnchorAt = place;
    ShowCaret();
}

void TextInput::TextTyped(const std::string& text)
{
    Replace(Selection(), text);
}

void TextInput::KeyPressed(Key key, bool isExtending)
{
    const Marked selection = Selection();
    const std::string selected = m_Text.substr(selection.Begin, selection.End - selection.Begin);
    const bool movesOn = isExtending || selected.empty(); // else an arrow only leaves the selection
    switch (key)
    {
    case Key::Enter:
        // Typing ends before OnSubmit, so a handler may begin it again.
        Input::EndText();
        OnSubmit(m_Text);
        break;
    case Key::Back:
        SetText(m_TextBefore);
        break;
    case Key::Backspace:
        Erase(Before(m_CaretAt), m_CaretAt);
        break;
    case Key::Delete:
        Erase(m_CaretAt, After(m_CaretAt));
        break;
    case Key::Left:
        PutCaret(movesOn ? Before(m_CaretAt) : selection.Begin, isExtending);
        break;
    case Key::Right:
        PutCaret(movesOn ? After(m_CaretAt) : selection.End, isExtending);
        break;
    case Key::Home:
        PutCaret(0, isExtending);
        break;
    case Key::End:
        PutCaret(m_Text.size(), isExtending);
        break;
    case Key::SelectAll:
        m_AnchorAt = 0;
        PutCaret(m_Text.size(), true);
        break;
    case Key::Copy:
    case Key::Cut:
        if (selected.empty())
            break;
        Platform::Current().Device->CopyText(selected);
        if (key == Key::Cut)
            Replace(selection, {});
        break;
    case Key::Paste:
        Replace(selection, Platform::Current().Device->CopiedText());
        break;
    default:
        break;
    }
}

void TextInput::BeginTyping()
{
    if (IsTyping())
        return;
    // Comes before PutCaret, because ShowCaret draws the caret only while IsTyping holds.
    Input::BeginText(*this);
    m_TextBefore = m_Text;
    SetSelected(true);
    PutCaret(m_Text.size(), false);
}

// IsTyping must be false by now: ShowCaret then hides both pictures and takes back the label's
// shift, instead of starting the blinking again.
void TextInput::TextEnded()
{
    m_Blinking.Stop();
    SetSelected(false);
    m_AnchorAt = m_CaretAt;
    ShowCaret();
}

void TextInput::PointerClicked(const Pointer& pointer)
{
    if (!IsUsable())
        return;
    BeginTyping();
    if (!m_Label)
        return;
    const float x = m_Label->Rect().ToLocal({pointer.World, 0.0f}).x - m_Label->Rect().Rectangle().Low.x;
    std::size_t place = m_Text.size();
    // The caret goes before the first letter whose middle lies right of the pointer. With letters
    // from 0 to 10 and from 10 to 20, x = 4 picks the first and x = 12 the second.
    for (const TextLayout::Spot& spot : m_Label->Layout().Spots())
        if (x < (spot.Room.Low.x + spot.Room.High.x) * 0.5f)
        {
            place = spot.Place;
            break;
        }
    PutCaret(std::min(place, m_Text.size()), false);
}

void TextInput::Show()
{
    if (m_Label)
        m_Label->SetText(m_Text);
    if (m_Hint)
        m_Hint->SetActive(m_Text.empty());
    ShowCaret();
}

void TextInput::ShowCaret()
{
    const bool isTyping = IsWorking() && IsTyping();
    const Marked selection = Selection();
    if (m_Caret)
        m_Caret->SetOn(isTyping);
    if (m_Selection)
        m_Selection->SetOn(isTyping && selection.Begin != selection.End);
    if (!m_Label)
        return;
    UIPlace& place = m_Label->Rect();
    float moved = 0.0f;
    if (isTyping)
    {
        const Area view = place.Rectangle();
        const float caret = SpotOf(*m_Label, m_CaretAt).Low.x;
        // Changes the shift only as far as needed. With a view from 0 to 100 and the caret at 130,
        // a shift of 0 becomes 30; when the caret goes back to 20, it becomes 20.
        moved = std::clamp(m_Moved, caret - view.High.x, caret - view.Low.x);
        if (m_Label->Layout().Size().x <= view.High.x - view.Low.x)
            moved = 0.0f;
    }
    const float change = moved - std::exchange(m_Moved, moved);
    place.SetAnchoredPosition(place.AnchoredPosition() - glm::vec2(change, 0.0f));
    if (!isTyping)
        return;
    if (m_Selection)
    {
        Area part = SpotOf(*m_Label, selection.Begin);
        part.High.x = SpotOf(*m_Label, selection.End).Low.x;
        Cover(*m_Selection, *m_Label, part);
    }
    if (!m_Caret)
        return;
    Area line = SpotOf(*m_Label, m_CaretAt);
    const float width = m_Caret->Rect().Size().x;
    line.Low.x -= width * 0.5f;
    line.High.x = line.Low.x + width;
    Cover(*m_Caret, *m_Label, line);
    // Starting anew keeps the caret lit for a full BlinkTime after each move. Blink needs m_Caret,
    // so it starts only past the check above.
    m_Blinking.Stop();
    m_Blinking = RunOn(*this, Blink());
}

Task<> TextInput::Blink()
{
    while (true)
    {
        co_await WaitReal(BlinkTime);
        m_Caret->SetOn(!m_Caret->IsOn());
    }
}

void TextInput::SwitchedOn()
{
    Control::SwitchedOn();
    if (m_Label)
    {
        m_Label->SetMarkup(false); // a player's own words are no markup
        m_Label->SetWraps(false);
    }
    Show();
}

void TextInput::SwitchedOff()
{
    if (IsTyping())
        Input::EndText();
    Control::SwitchedOff();
}

}

ENGINE_TYPE(Engine::TextInput);
