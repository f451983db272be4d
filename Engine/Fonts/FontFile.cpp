/*
 * Reads glyph numbers, outlines and metrics from a font file with FreeType, and lets HarfBuzz
 * shape pairs of characters. Each query goes through Open(), which loads the face on first use and
 * remembers a failure. Both libraries answer in font units, which Face::Scale turns into shares of
 * the font size. Outlines are collected by callbacks that FreeType calls for each step along a
 * contour, with curves broken into straight pieces.
 */
#include "Engine/Fonts/FontFile.h"

#include <filesystem>

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H
#include FT_TRUETYPE_TABLES_H
#include <hb-ft.h>
#include <hb-ot.h>

namespace Engine
{

namespace
{

constexpr float CurvePieces = 6.0f;

FT_Library Library()
{
    // Made once, on first use, and kept until the process ends, since open faces depend on it.
    static const FT_Library library = [] {
        FT_Library made = nullptr;
        FT_Init_FreeType(&made);
        return made;
    }();
    return library;
}

struct Walk
{
    Outline& Lines;
    float Scale;

    glm::vec2 Point(const FT_Vector* at) const
    {
        return glm::vec2(static_cast<float>(at->x), static_cast<float>(at->y)) * Scale;
    }

    template <typename Curve>
    void Add(const Curve& curve)
    {
        std::vector<glm::vec2>& line = Lines.back();
        // A copy, because push_back may move the points. It is already in the line, so the steps
        // begin at 1/6 and end at 1, exactly on the curve's end.
        const glm::vec2 from = line.back();
        for (float i = 1.0f; i <= CurvePieces; ++i)
            line.push_back(curve(from, i / CurvePieces));
    }
};

int Begin(const FT_Vector* to, void* user)
{
    Walk& walk = *static_cast<Walk*>(user);
    // Opens a new contour, which the other callbacks extend; FreeType calls this one first for
    // each contour. A result other than 0 would end the walk.
    walk.Lines.push_back({walk.Point(to)});
    return 0;
}

int Line(const FT_Vector* to, void* user)
{
    Walk& walk = *static_cast<Walk*>(user);
    walk.Lines.back().push_back(walk.Point(to));
    return 0;
}

int Quadratic(const FT_Vector* control, const FT_Vector* to, void* user)
{
    Walk& walk = *static_cast<Walk*>(user);
    const glm::vec2 b = walk.Point(control);
    const glm::vec2 c = walk.Point(to);
    walk.Add([&](const glm::vec2& a, float t) {
        const float u = 1.0f - t;
        // The weights of a quadratic Bézier curve: halfway they are 1/4, 1/2 and 1/4.
        return a * (u * u) + b * (2.0f * u * t) + c * (t * t);
    });
    return 0;
}

int Cubic(const FT_Vector* first, const FT_Vector* second, const FT_Vector* to, void* user)
{
    Walk& walk = *static_cast<Walk*>(user);
    const glm::vec2 b = walk.Point(first);
    const glm::vec2 c = walk.Point(second);
    const glm::vec2 d = walk.Point(to);
    walk.Add([&](const glm::vec2& a, float t) {
        const float u = 1.0f - t;
        // The cubic weights: halfway 1/8, 3/8, 3/8 and 1/8.
        return a * (u * u * u) + b * (3.0f * u * u * t) + c * (3.0f * u * t * t) + d * (t * t * t);
    });
    return 0;
}

}

struct FontFile::Face
{
    FT_Face Outlines = nullptr;
    hb_font_t* Rules = nullptr;
    hb_buffer_t* Buffer = nullptr;
    float Scale = 0.001f;

    ~Face()
    {
        // The HarfBuzz face behind Rules holds its own reference to the FreeType face, so
        // FT_Done_Face gives back just the one taken in Open().
        hb_buffer_destroy(Buffer);
        hb_font_destroy(Rules);
        FT_Done_Face(Outlines);
    }
};

FontFile::FontFile(std::string path) : m_Path(std::move(path))
{
    const std::filesystem::path file(m_Path);
    std::error_code ignored;
    // A missing file still gets a name, since the error goes to `ignored` instead of being thrown.
    m_Name = file.filename().string() + " " + std::to_string(std::filesystem::file_size(file, ignored));
}

FontFile::~FontFile() = default;

FontFile::Face* FontFile::Open()
{
    // One attempt is all: after a failure this returns null without going to the disk again.
    if (m_IsTried)
        return m_Face.get();
    m_IsTried = true;
    FT_Face outlines = nullptr;
    if (FT_New_Face(Library(), m_Path.c_str(), 0, &outlines) != 0)
        return nullptr;
    // Bitmap fonts have neither outlines nor a usable units_per_EM, by which the scale is divided.
    if (!FT_IS_SCALABLE(outlines))
    {
        FT_Done_Face(outlines);
        return nullptr;
    }
    m_Face = std::make_unique<Face>();
    m_Face->Outlines = outlines;
    // With 2048 units to the em, an advance of 1024 becomes 0.5.
    m_Face->Scale = 1.0f / static_cast<float>(outlines->units_per_EM);
    hb_face_t* tables = hb_ft_face_create_referenced(outlines);
    m_Face->Rules = hb_font_create(tables);
    // The font keeps its own reference to the tables. Its scale is left at the default, units per
    // em, so its lengths take the same factor as FreeType's.
    hb_face_destroy(tables);
    m_Face->Buffer = hb_buffer_create();
    return m_Face.get();
}

unsigned FontFile::Glyph(char32_t character)
{
    Face* face = Open();
    return face ? FT_Get_Char_Index(face->Outlines, character) : 0;
}

float FontFile::Advance(unsigned glyph)
{
    Face* face = Open();
    return face ? static_cast<float>(hb_font_get_glyph_h_advance(face->Rules, glyph)) * face->Scale : 0.0f;
}

Outline FontFile::OutlineOf(unsigned glyph)
{
    Outline lines;
    Face* face = Open();
    // Unscaled loading yields font units, independent of any pixel size. A glyph without contours,
    // such as a space, leaves the outline empty.
    if (face && FT_Load_Glyph(face->Outlines, glyph, FT_LOAD_NO_SCALE | FT_LOAD_NO_BITMAP) == 0)
    {
        static const FT_Outline_Funcs steps{Begin, Line, Quadratic, Cubic, 0, 0};
        Walk walk{lines, face->Scale};
        FT_Outline_Decompose(&face->Outlines->glyph->outline, &steps, &walk);
    }
    return lines;
}

float FontFile::CapHeight()
{
    Face* face = Open();
    const auto* facts = face ? static_cast<TT_OS2*>(FT_Get_Sfnt_Table(face->Outlines, FT_SFNT_OS2)) : nullptr;
    // A font without the OS/2 table, or with no cap height in it, gets 0.65.
    return facts && facts->sCapHeight > 0 ? static_cast<float>(facts->sCapHeight) * face->Scale : 0.65f;
}

FontFile::Pair FontFile::Join(char32_t left, char32_t right)
{
    Pair pair;
    Face* face = Open();
    if (!face)
        return pair;
    const std::uint32_t text[] = {left, right};
    hb_buffer_clear_contents(face->Buffer);
    hb_buffer_add_utf32(face->Buffer, text, 2, 0, 2);
    // Guessing fills in just what is unset, so the direction stays left to right for any script
    // and glyphs[0] is the left one. Clearing the buffer also clears the direction, so it is set
    // each time.
    hb_buffer_set_direction(face->Buffer, HB_DIRECTION_LTR);
    hb_buffer_guess_segment_properties(face->Buffer);
    hb_shape(face->Rules, face->Buffer, nullptr, 0);
    unsigned count = 0;
    const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(face->Buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(face->Buffer, &count);
    // After shaping, `codepoint` holds a glyph number and no longer a character.
    pair.Left = count > 0 ? glyphs[0].codepoint : 0;
    pair.Right = count > 1 ? glyphs[1].codepoint : 0;
    // The shaped advance contains the kerning. At 2000 units to the em, 1100 shaped against 1180
    // alone gives -0.04. A pair that became one glyph keeps 0.
    if (count > 1)
        pair.Kerning = static_cast<float>(places[0].x_advance) * face->Scale - Advance(pair.Left);
    return pair;
}

}
