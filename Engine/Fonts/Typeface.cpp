/*
 * Finds a shape for each letter from an ordered list of font files and puts its picture into the
 * atlas when it is drawn. First picks the shape of a lone letter and Next that of a letter after
 * another, with kerning and joined shapes; both remember their answers, so the font files are
 * asked once for a letter or pair. Draw takes the distance field from the cache on disk, or makes
 * and adds it, and copies it into the atlas. Typefaces, files and fields are shared by the whole
 * program and never released while it runs.
 */
#include "Engine/Fonts/Typeface.h"

#include <filesystem>

#include "Engine/Debug/Logger.h"
#include "Engine/Fonts/FieldStore.h"
#include "Engine/Fonts/FontFile.h"
#include "Engine/Storage/Files.h"
#include "Engine/Text/Unicode.h"

namespace Engine
{

namespace
{

const Logger& TypefaceLog = Logger::For("Fonts");

constexpr std::string_view TitleFont = "cinzel";
constexpr std::string_view TextFont = "alegreya-sans";
/// The text font's own digits dance up and down.
constexpr std::string_view DigitFont = "amaranth";
constexpr float DigitScale = 0.96f;

/// Titles are large and have fine serifs.
constexpr int TitleResolution = 96;
constexpr int TextResolution = 64;

/// A package has one file for each.
constexpr std::string_view Scripts[] = {"latin", "latin-ext", "cyrillic",  "cyrillic-ext",
                                        "greek", "greek-ext", "vietnamese"};

// Opens each file once, under a name such as "cinzel/files/cinzel-latin-700-normal.woff". A
// package may lack some scripts, so only a missing latin file is logged, once a package.
FontFile& FileOf(std::string_view package, std::string_view script, int weight)
{
    static std::map<std::string, std::unique_ptr<FontFile>> s_Files;
    const std::string name = std::string(package) + "/files/" + std::string(package) + "-" + std::string(script) + "-" +
                             std::to_string(weight) + "-normal.woff";
    std::unique_ptr<FontFile>& file = s_Files[name];
    if (!file)
        file = std::make_unique<FontFile>(ContentFolder().Root() + "/../node_modules/@fontsource/" + name);
    // Holds views, so packages must be named by constants that outlive it.
    static std::set<std::string_view> s_Missing;
    if (script == Scripts[0] && !std::filesystem::exists(file->Path()) && s_Missing.insert(package).second)
        TypefaceLog.Error("There is no font ", file->Path(), ". Is its package installed?");
    return *file;
}

FieldStore& Fields()
{
    static FieldStore s_Fields = [] {
        // The folder must exist before the store gets a path in it.
        CacheFolder().MakeFolder("Letters");
        return FieldStore(CacheFolder().FullPath("Letters/Fields").value_or(""));
    }();
    return s_Fields;
}

const LetterField& FieldOf(FontFile& file, unsigned glyph)
{
    if (const LetterField* field = Fields().Find(file.Name(), glyph))
        return *field;
    const int resolution = file.Name().starts_with(TitleFont) ? TitleResolution : TextResolution;
    return Fields().Add(file.Name(), glyph, LetterField::Make(file.OutlineOf(glyph), resolution));
}

/// Signs that say how to treat their neighbours.
bool IsInvisible(char32_t letter)
{
    return letter < 0x20 || letter == 0xAD || (letter >= 0x200B && letter <= 0x200F) ||
           (letter >= 0x202A && letter <= 0x202E) || (letter >= 0x2060 && letter <= 0x206F) ||
           (letter >= 0xFE00 && letter <= 0xFE0F) || letter == 0xFEFF;
}

}

Typeface& Typeface::Of(std::string_view font, int weight)
{
    // The key only tells title from not title, so unknown fonts share the text font's entry.
    static std::map<std::pair<bool, int>, std::unique_ptr<Typeface>> s_Faces;
    std::unique_ptr<Typeface>& face = s_Faces[{font == "title", weight}];
    // The constructor is private, out of reach for make_unique.
    if (!face)
        face.reset(new Typeface(font, weight));
    return *face;
}

Typeface::Typeface(std::string_view font, int weight)
{
    if (font == "title")
    {
        AddFont(TitleFont, weight);
        AddFont(TextFont, 800);
    }
    else
    {
        // Sources are asked in order, so the digit font must come before the text font to win the
        // digits. It is used in two weights: 500 takes 400, and 600 takes 700.
        m_Sources.push_back({&FileOf(DigitFont, "latin", weight <= 500 ? 400 : 700), DigitScale, true});
        AddFont(TextFont, weight);
        // Better than nothing when a package or a weight is missing.
        AddFont(TextFont, 700);
        AddFont(TitleFont, 700);
    }
    // If no source has an H, the default height stays.
    if (const Source* source = SourceOf('H'))
        m_CapHeight = source->File->CapHeight();
    // Clocks run through these while a screen rests.
    constexpr std::u32string_view ClockLetters = U"0123456789 :/dhms";
    // Looks up all 17 * 17 pairs now, so that a ticking clock finds its steps ready.
    for (const char32_t before : ClockLetters)
        for (const char32_t letter : ClockLetters)
            Next(before, letter);
}

void Typeface::AddFont(std::string_view package, int weight)
{
    for (const std::string_view script : Scripts)
        m_Sources.push_back({&FileOf(package, script, weight)});
}

// The first source that has the letter wins. Glyph 0 is a font's sign for a missing letter.
const Typeface::Source* Typeface::SourceOf(char32_t letter) const
{
    const bool isDigit = letter >= '0' && letter <= '9';
    for (const Source& source : m_Sources)
        if ((isDigit || !source.HasOnlyDigits) && source.File->Glyph(letter) != 0)
            return &source;
    return nullptr;
}

Glyph* Typeface::GlyphOf(const Source& source, unsigned number)
{
    // The source's index fills the upper half and the glyph number the lower: source 2 with glyph
    // 5 gives 0x200000005. The list must not change after the constructor, or the keys and the
    // glyphs would no longer match.
    const std::uint64_t key = static_cast<std::uint64_t>(&source - m_Sources.data()) << 32 | number;
    std::unique_ptr<Glyph>& glyph = m_Glyphs[key];
    if (!glyph)
        glyph = std::make_unique<Glyph>(
            Glyph{source.File, number, source.Scale, source.File->Advance(number) * source.Scale});
    return glyph.get();
}

Glyph* Typeface::MakeFirst(char32_t letter)
{
    if (IsInvisible(letter))
        return &m_Nothing;
    // A space that no file has falls back to the plain space, other letters to the question mark.
    // If that is missing too, the empty glyph is used.
    for (const char32_t shown : {letter, IsSpace(letter) ? U' ' : U'?'})
        if (const Source* source = SourceOf(shown))
            return GlyphOf(*source, source->File->Glyph(shown));
    return &m_Nothing;
}

Glyph* Typeface::First(char32_t letter)
{
    Glyph*& glyph = m_Firsts[letter];
    if (!glyph)
        glyph = MakeFirst(letter);
    return glyph;
}

const Typeface::Step& Typeface::Next(char32_t before, char32_t letter)
{
    const auto [found, isNew] = m_Steps.try_emplace(static_cast<std::uint64_t>(before) << 32 | letter);
    Step& step = found->second;
    // A known pair returns here, so the work below is done once for it.
    if (!isNew)
        return step;
    step.Shape = First(letter);
    const Source* source = SourceOf(letter);
    // Glyph numbers mean something only within their own file, so letters from different sources
    // are neither joined nor kerned.
    if (!source || source != SourceOf(before))
        return step;
    const FontFile::Pair pair = source->File->Join(before, letter);
    if (pair.Left != First(before)->Number)
        step.Before = GlyphOf(*source, pair.Left);
    // A right glyph of 0 means that the left one now shows both letters, as in a ligature.
    step.Shape = pair.Right == 0 ? nullptr : GlyphOf(*source, pair.Right);
    step.Kerning = pair.Kerning * source->Scale;
    return step;
}

void Typeface::Draw(Glyph& glyph)
{
    // The glyph holds its room weakly. Once the atlas has given the room away, lock fails and the
    // picture is made again below.
    if (const std::shared_ptr<Atlas::Room> room = glyph.Room.lock())
    {
        Atlas::Use(*room);
        return;
    }
    if (!glyph.File || glyph.IsBlank)
        return;
    const LetterField& field = FieldOf(*glyph.File, glyph.Number);
    // Remembered, so that a space is not looked up at each drawing. Its Low and High stay equal,
    // which tells the typesetter to skip it.
    glyph.IsBlank = field.Values.empty();
    if (glyph.IsBlank)
        return;
    // White pixels with the distance in their alpha byte.
    Pixels pixels{field.Size.x, field.Size.y, std::vector<std::uint8_t>(field.Values.size() * 4, 255)};
    for (size_t i = 0; i < field.Values.size(); ++i)
        pixels.Bytes[i * 4 + 3] = field.Values[i];
    const std::shared_ptr<Atlas::Room> room = Atlas::Lend(field.Size);
    Atlas::Fill(room, Atlas::Prepare(std::move(pixels)));
    glyph.Room = room;
    // Turns texels into shares of the font size: a borrowed digit at 64 texels and scale 0.96 has
    // 0.015 a texel, so 10 texels are 0.15.
    const float texel = glyph.Scale / static_cast<float>(field.Resolution);
    glyph.Low = glm::vec2(field.Low) * texel;
    glyph.High = glm::vec2(field.Low + field.Size) * texel;
    glyph.PictureLow = room->Frame.Low;
    glyph.PictureHigh = room->Frame.High;
    glyph.Page = static_cast<float>(room->Frame.Page);
}

}
