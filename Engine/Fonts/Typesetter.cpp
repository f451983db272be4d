/*
 * Sets a text in lines in three steps that must follow each other: Read turns it into letters with
 * shapes and advances, Break or Fit divides them into lines, and Place writes corners and spots
 * into a layout. Lines are ranges of indices into the letters, so they hold only until the next
 * Read. Advances, widths and baselines are kept at the style's full size; a shrunken text is
 * broken in a box enlarged by the same share, and Place multiplies by that share at the end.
 * Baselines count down from the text's top until Place turns them into heights above the box's
 * lower edge.
 */
#include "Engine/Fonts/Typesetter.h"

#include <glm/common.hpp>

#include "Engine/Art/Sprite.h"
#include "Engine/Fonts/LetterField.h"
#include "Engine/Fonts/Typeface.h"

namespace Engine
{

namespace
{

// Shares of the font size.
constexpr float LineHeight = 1.2f;
constexpr float LinePitch = 1.4f;
constexpr float SpareHeight = 0.2f; // the part of a line's height that may stand out of a tight box
constexpr float IconHeight = 1.1f;

constexpr float SizeSteps = 0.5f; // layout units, for texts that shrink

constexpr Colour ShadowColour{0.031f, 0.016f, 0.016f, 0.74f};

bool IsGap(char32_t letter)
{
    return letter == ' ' || letter == 0x3000;
}

/// Chinese and Japanese letters, between which a line may end.
bool IsIdeograph(char32_t letter)
{
    return (letter >= 0x2E80 && letter <= 0x9FFF) || (letter >= 0xF900 && letter <= 0xFAFF) ||
           (letter >= 0xFF00 && letter <= 0xFF60) || (letter >= 0x20000 && letter <= 0x3FFFF);
}

// Between gaps and words a break is allowed only before the first letter after the gaps, so spaces
// stay at the end of the old line. Beside an ideograph it is allowed unless an opening bracket
// would end the line or a closing sign would begin one.
bool MayBreak(char32_t before, char32_t after)
{
    constexpr std::u32string_view opening = U"「『【〈《（";
    constexpr std::u32string_view closing = U"、。，．！？：；」』】〉》）ー々";
    if (IsGap(before) || IsGap(after))
        return !IsGap(after);
    return (IsIdeograph(before) || IsIdeograph(after)) && opening.find(before) == opening.npos &&
           closing.find(after) == closing.npos;
}

// Bold must stand out from the style's own weight: 500 becomes 700, and 700 becomes 900.
int BoldOf(int weight)
{
    return weight <= 500 ? 700 : 900;
}

/// Corners in the order of the painter.
void AddQuad(std::vector<Vertex>& corners, const Area& place, const Area& picture, Vertex corner)
{
    // Lower left, upper left, upper right, lower right.
    const glm::vec2 sides[] = {{0.0f, 0.0f}, {0.0f, 1.0f}, {1.0f, 1.0f}, {1.0f, 0.0f}};
    for (const glm::vec2& side : sides)
    {
        corner.Position = glm::mix(place.Low, place.High, side);
        corner.Picture = glm::mix(picture.Low, picture.High, side);
        corners.push_back(corner);
    }
}

}

void Typesetter::Read(std::string_view text, const TextStyle& style, bool hasMarkup)
{
    m_Style = style;
    m_TextEnd = text.size();
    m_Letters.clear();
    m_Markup.Begin(text, hasMarkup, style.Face);

    Typeface& own = Typeface::Of(style.Font, style.Weight);
    m_CapHeight = own.CapHeight();
    // The face of the letter before, or null at the start and after an icon or line break, where
    // nothing is joined or kerned.
    Typeface* former = nullptr;
    while (m_Markup.Next())
    {
        const float size = m_Markup.Size() > 0.0f ? m_Markup.Size() : style.Size;
        const char32_t code = m_Markup.Letter() == '\t' ? ' ' : m_Markup.Letter();
        Letter letter{.Code = code, .Size = size, .Face = m_Markup.Face(), .Place = m_Markup.Place()};
        if (code == 0)
        {
            m_IconName = m_Markup.Icon();
            letter.Icon = Sprite::Load(m_IconName);
            // As wide as the sprite's shape asks: at size 28 the icon is 30.8 high, and one twice
            // as wide as high takes 61.6.
            letter.Advance = size * IconHeight * letter.Icon->Size().x / letter.Icon->Size().y;
            former = nullptr;
            m_Letters.push_back(letter);
            continue;
        }
        Typeface& face = m_Markup.IsBold() ? Typeface::Of(style.Font, BoldOf(style.Weight)) : own;
        // Pairs are joined only in the same face and size. A match also means that m_Letters is
        // not empty.
        if (&face == former && m_Letters.back().Size == size)
        {
            Letter& before = m_Letters.back();
            const Typeface::Step& step = face.Next(before.Code, code);
            letter.Shape = step.Shape;
            // A former letter that was itself merged into its neighbour has no shape to replace.
            if (step.Before && before.Shape)
            {
                before.Shape = step.Before;
                before.Advance = step.Before->Advance * size;
            }
            // Kerning and spacing widen the former letter, so the text's last letter has no room
            // added after it.
            before.Advance += (step.Kerning + style.Spacing) * size;
        }
        else
            letter.Shape = face.First(code);
        // A letter merged into the one before keeps its entry without width, so that it still has
        // a spot and a place in the text.
        letter.Advance = letter.Shape ? letter.Shape->Advance * size : 0.0f;
        former = code == '\n' ? nullptr : &face;
        m_Letters.push_back(letter);
    }
}

void Typesetter::EndLine(size_t begin, size_t end, float width)
{
    Line line{.Begin = begin, .End = end, .Width = width};
    for (size_t i = begin; i < end; ++i)
        line.Size = std::max(line.Size, m_Letters[i].Size);
    // An empty line takes the style's size, so that it keeps its height.
    if (line.Size == 0.0f)
        line.Size = m_Style.Size;
    m_Lines.push_back(line);
}

// Fills lines greedily and returns false if a word had to be cut. A width of 0 or less means
// endless lines, which end only at line breaks.
bool Typesetter::Break(float width, float lineSpacing)
{
    m_Lines.clear();
    bool isWhole = true;
    size_t begin = 0;
    size_t next = 0; // where a new line may begin
    float widthToNext = 0.0f;
    float x = 0.0f;
    float inked = 0.0f; // x without the last spaces
    for (size_t i = 0; i < m_Letters.size(); ++i)
    {
        const Letter& letter = m_Letters[i];
        if (letter.Code == '\n')
        {
            EndLine(begin, i, inked);
            begin = next = i + 1;
            x = inked = 0.0f;
            continue;
        }
        if (i > begin && MayBreak(m_Letters[i - 1].Code, letter.Code))
        {
            // Remembers the latest allowed break and the line's width up to it, without the spaces
            // before it.
            next = i;
            widthToNext = inked;
        }
        x += letter.Advance;
        // Spaces may hang over the edge: they neither start a new line nor count in the width
        // unless ink follows.
        if (IsGap(letter.Code))
            continue;
        // The small margin absorbs rounding errors. A line takes at least one letter, even one
        // wider than the box, or the loop would never move on.
        if (width > 0.0f && x > width + 0.01f && i > begin)
        {
            // No break was found in this line, so the word is cut before this letter.
            if (next == begin)
            {
                isWhole = false;
                next = i;
                widthToNext = inked;
            }
            EndLine(begin, next, widthToNext);
            begin = next;
            x = inked = 0.0f;
            // Goes back to the new line's first letter and measures it again. With letters and
            // spaces 10 wide and a width of 50, "aaa bbb" overflows at the second b; the line ends
            // after the space with width 30, and the first b is read anew.
            i = next - 1;
            continue;
        }
        inked = x;
    }
    // Runs even for an empty text, so there is at least one line, which Fits relies on.
    EndLine(begin, m_Letters.size(), inked);

    m_Size = glm::vec2(0.0f);
    const float capHeight = m_CapHeight;
    for (size_t i = 0; i < m_Lines.size(); ++i)
    {
        Line& line = m_Lines[i];
        // The first line's capitals stand in the middle of its height. With a cap height of 0.7
        // and size 100 the baselines are at 95 and 235, and the text is 95 + 25 = 120 high with
        // one line, 260 with two.
        line.Baseline = i == 0 ? (LineHeight + capHeight) * 0.5f * line.Size
                               : m_Lines[i - 1].Baseline + LinePitch * lineSpacing * line.Size;
        m_Size.x = std::max(m_Size.x, line.Width);
        m_Size.y = line.Baseline + (LineHeight - capHeight) * 0.5f * line.Size;
    }
    return isWhole;
}

bool Typesetter::Fits(const TextBox& box, float share)
{
    // Shrinking the text by a share equals widening the box: at 0.5 a box of 300 is broken as 600.
    const bool isWhole = Break(box.Wraps ? box.Size.x / share : 0.0f, box.LineSpacing);
    const float height = m_Size.y - SpareHeight * m_Lines.front().Size;
    return isWhole && m_Size.x * share <= box.Size.x + 0.01f && height * share <= box.Size.y + 0.01f;
}

float Typesetter::Fit(const TextBox& box)
{
    const float step = SizeSteps / m_Style.Size;
    // Half-unit steps down to the smallest size: from 28 to 20 there are 16.
    int most = static_cast<int>((m_Style.Size - box.SmallestSize) / SizeSteps);
    if (box.SmallestSize <= 0.0f || most <= 0 || Fits(box, 1.0f))
    {
        Break(box.Wraps ? box.Size.x : 0.0f, box.LineSpacing);
        return 1.0f;
    }
    // The fewest steps down that are enough.
    int least = 1;
    // Halves the range, taking it that a smaller text fits whenever a larger one does. The last
    // step is not tested: if nothing fits, the smallest size is used anyway.
    while (least < most)
    {
        const int middle = (least + most) / 2;
        if (Fits(box, 1.0f - step * static_cast<float>(middle)))
            most = middle;
        else
            least = middle + 1;
    }
    const float share = 1.0f - step * static_cast<float>(most);
    // The last trial may have used another share, so the lines are made again for the chosen one.
    Break(box.Wraps ? box.Size.x / share : 0.0f, box.LineSpacing);
    return share;
}

void Typesetter::Place(TextLayout& layout, const TextBox& box, float share, float scale)
{
    layout.m_Size = m_Size * share;
    layout.m_FontSize = m_Style.Size * share;
    layout.m_Lines = static_cast<int>(m_Lines.size());
    layout.m_Corners.clear();
    layout.m_Spots.clear();

    const float room = box.Size.y - layout.m_Size.y;
    // Top, Middle and Bottom count as 0, 1 and 2, so the spare room goes below the text, to both
    // sides or above it. Align works the same way for x.
    const float top = box.Size.y - room * 0.5f * static_cast<float>(box.Anchor);
    for (const Line& line : m_Lines)
    {
        // Rounded in screen pixels and turned back: at scale 2, 10.3 becomes 20.6, then 21, then
        // 10.5.
        const float baseline = std::round((top - line.Baseline * share) * scale) / scale;
        const float middle = baseline + m_CapHeight * 0.5f * line.Size * share;
        const float height = LineHeight * 0.5f * line.Size * share;
        float x = (box.Size.x - line.Width * share) * 0.5f * static_cast<float>(box.Align);
        const auto addSpot = [&](size_t place, float width) {
            layout.m_Spots.push_back({place, {{x, middle - height}, {x + width, middle + height}}});
            x += width;
        };
        for (size_t i = line.Begin; i < line.End; ++i)
        {
            // AddLetters and AddIcon read the pens, so all must be set before the passes below.
            m_Letters[i].Pen = {x, baseline};
            addSpot(m_Letters[i].Place, m_Letters[i].Advance * share);
        }
        const bool isLast = line.End == m_Letters.size();
        // A caret needs a spot before a line break and at the text's end. A wrapped line gets
        // none, as the next letter's spot begins the following line.
        if (isLast || m_Letters[line.End].Code == '\n')
            addSpot(isLast ? m_TextEnd : m_Letters[line.End].Place, 0.0f);
    }

    // Each pass over the whole text: no letter's outline may cover its neighbour's face.
    const float outline = m_Style.Outline * share;
    const float shadow = m_Style.Shadow * share;
    if (outline > 0.0f)
        AddLetters(layout.m_Corners, share, {0.0f, 0.0f}, outline, &m_Style.Edge);
    if (shadow > 0.0f)
        AddLetters(layout.m_Corners, share, {0.0f, -shadow}, 0.0f, &ShadowColour);
    AddLetters(layout.m_Corners, share, {0.0f, 0.0f}, 0.0f, nullptr);
    for (const Letter& letter : m_Letters)
        if (letter.Icon)
            AddIcon(layout.m_Corners, letter, share, scale);
}

// Without a colour each letter has its own face colour. With one, all share it, as for outlines
// and shadows.
void Typesetter::AddLetters(std::vector<Vertex>& corners, float share, const glm::vec2& offset, float outline,
                            const Colour* colour) const
{
    const PackedColour tint = Pack(colour ? *colour : Colour::White);
    for (const Letter& letter : m_Letters)
    {
        if (!letter.Shape)
            continue;
        // Must come before the glyph's corners are read, since drawing fills them in.
        Typeface::Draw(*letter.Shape);
        const Glyph& glyph = *letter.Shape;
        if (glyph.Low == glyph.High)
            continue;
        const float size = letter.Size * share;
        const float span = LetterField::Span * glyph.Scale * size;
        Vertex corner;
        corner.Tint = colour ? tint : letter.Face;
        // A faded letter fades its outline and shadow too: a tint of 200 with a face of 128 gives
        // 100.
        if (colour)
            corner.Tint.A = static_cast<std::uint8_t>(tint.A * letter.Face.A / 255);
        corner.Edge = corner.Tint;
        corner.Page = glyph.Page;
        corner.Letter = span;
        // As a share of the field's span, which reaches only half a span beyond the edge. At size
        // 28 and scale 1 the span is 7, so an outline of 2 becomes 0.286 and anything above 3.5 is
        // cut off.
        corner.Outline = std::min(outline / span, 0.5f);
        const glm::vec2 pen = letter.Pen + offset;
        AddQuad(corners, {pen + glyph.Low * size, pen + glyph.High * size}, {glyph.PictureLow, glyph.PictureHigh},
                corner);
    }
}

void Typesetter::AddIcon(std::vector<Vertex>& corners, const Letter& letter, float share, float scale) const
{
    const float height = letter.Size * share * IconHeight;
    // Centres the icon on the capitals, so it reaches equally far above and below them.
    const glm::vec2 low(letter.Pen.x, letter.Pen.y + (m_CapHeight * letter.Size * share - height) * 0.5f);
    // Asks for the frame by screen pixels for each unit of the sprite: a height of 30 at scale 2,
    // from a sprite 120 high, gives 0.5.
    const SpriteFrame& frame = letter.Icon->Frame(scale * height / letter.Icon->Size().y);
    if (frame.Own)
        return; // too large for the atlas, and so for a text
    Vertex corner;
    if (letter.Icon->Name().starts_with("Icons/")) // one-colour shapes are written like letters
        corner.Tint = letter.Face;
    // Other icons keep their own colours and only fade with the text.
    corner.Tint.A = letter.Face.A;
    corner.Page = static_cast<float>(frame.Page);
    AddQuad(corners, {low, low + glm::vec2(letter.Advance * share, height)}, {frame.Low, frame.High}, corner);
}

}
