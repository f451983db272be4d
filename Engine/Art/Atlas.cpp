#include "Engine/Art/Atlas.h"

#include <cstring>
#include <future>

#include <GLES3/gl3.h>

#include "Engine/Drawing/Window.h"

namespace Engine
{

namespace
{

constexpr int Margin = 1;
constexpr int PixelBytes = 4;
constexpr std::size_t PageBytes = std::size_t(Atlas::PageSize) * Atlas::PageSize * PixelBytes;

/// A part of the skyline that the pictures of a page form.
struct Roof
{
    int Left = 0;
    int Width = 0;
    int Height = 0;
};

/// Pixels that the device does not have yet.
struct Change
{
    glm::ivec2 Low;
    glm::ivec2 Size;
};

using PageMemory = std::unique_ptr<std::uint8_t[]>;

/// Memory costs nothing until it is first written, and then more than a screen that opens can spare. So where frames
/// are drawn, the next page's is written beforehand, beside the game.
PageMemory NewPageMemory()
{
    if (!Window::HasDevice())
        return std::make_unique_for_overwrite<std::uint8_t[]>(PageBytes);
    const auto written = [] {
        PageMemory memory = std::make_unique_for_overwrite<std::uint8_t[]>(PageBytes);
        std::memset(memory.get(), 0xFF, PageBytes); // zeros could be left to the system
        return memory;
    };
    static std::future<PageMemory> next;
    PageMemory memory = next.valid() ? next.get() : written();
    next = std::async(std::launch::async, written);
    return memory;
}

struct Page
{
    PageMemory Bytes = NewPageMemory();
    std::vector<Roof> Skyline{{.Width = Atlas::PageSize}}; // from left to right, without gaps
    std::vector<Change> Changes;

    std::uint8_t* At(int x, int y) { return &Bytes[(static_cast<std::size_t>(y) * Atlas::PageSize + x) * PixelBytes]; }
    int Filled() const { return std::ranges::max_element(Skyline, {}, &Roof::Height)->Height; }
    std::optional<glm::ivec2> FindRoom(const glm::ivec2& size);
};

/// Lays a picture where its upper edge comes to lie lowest.
std::optional<glm::ivec2> Page::FindRoom(const glm::ivec2& size)
{
    auto best = Skyline.end();
    int lowest = Atlas::PageSize - size.y + 1;
    for (auto roof = Skyline.begin(); roof != Skyline.end() && roof->Left + size.x <= Atlas::PageSize; ++roof)
    {
        int ground = 0;
        for (auto below = roof; below != Skyline.end() && below->Left < roof->Left + size.x; ++below)
            ground = std::max(ground, below->Height);
        if (ground < lowest)
        {
            lowest = ground;
            best = roof;
        }
    }
    if (best == Skyline.end())
        return {};
    const Roof fresh{.Left = best->Left, .Width = size.x, .Height = lowest + size.y};
    const int end = fresh.Left + fresh.Width;
    auto next = best;
    while (next != Skyline.end() && next->Left + next->Width <= end)
        ++next;
    if (next != Skyline.end())
    {
        next->Width -= end - next->Left;
        next->Left = end;
    }
    Skyline.insert(Skyline.erase(best, next), fresh);
    return glm::ivec2(fresh.Left, lowest);
}

std::vector<Page> s_Pages;
unsigned s_Version = 1;
GLuint s_Texture = 0;
int s_Layers = 0;

void Send(int layer, const Page& page, const Change& change)
{
    const std::size_t first = static_cast<std::size_t>(change.Low.y) * Atlas::PageSize + change.Low.x;
    glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, change.Low.x, change.Low.y, layer, change.Size.x, change.Size.y, 1, GL_RGBA,
                    GL_UNSIGNED_BYTE, &page.Bytes[first * PixelBytes]);
}

}

Atlas::Place Atlas::Add(const Pixels& pixels)
{
    const glm::ivec2 size(pixels.Width, pixels.Height);
    if (size.x < 1 || size.y < 1 || size.x > LargestSide || size.y > LargestSide)
        throw std::invalid_argument("A picture for the atlas is empty or too large.");
    for (int page = 0;; ++page)
    {
        if (page == Pages())
            s_Pages.emplace_back();
        if (const std::optional<glm::ivec2> room = s_Pages[page].FindRoom(size + 2 * Margin))
        {
            const Place place{.Page = page, .Low = *room + Margin, .Size = size};
            Replace(place, pixels);
            return place;
        }
    }
}

void Atlas::Replace(const Place& place, const Pixels& pixels)
{
    static Pixels multiplied; // keeps its memory
    multiplied = pixels;
    Premultiply(multiplied);
    Page& page = s_Pages.at(place.Page);
    const std::size_t rowBytes = static_cast<std::size_t>(place.Size.x) * PixelBytes;
    for (int y = -Margin; y < place.Size.y + Margin; ++y)
    {
        const std::uint8_t* from = &multiplied.Bytes.at(std::clamp(y, 0, place.Size.y - 1) * rowBytes);
        std::uint8_t* to = page.At(place.Low.x, place.Low.y + y);
        std::memcpy(to, from, rowBytes);
        std::memcpy(to - PixelBytes, from, PixelBytes);
        std::memcpy(to + rowBytes, from + rowBytes - PixelBytes, PixelBytes);
    }
    page.Changes.push_back({place.Low - Margin, place.Size + 2 * Margin});
}

void Atlas::Clear()
{
    s_Pages.clear();
    ++s_Version;
}

unsigned Atlas::Version()
{
    return s_Version;
}

unsigned Atlas::Handle()
{
    if (s_Pages.empty())
        s_Pages.emplace_back();
    if (s_Texture == 0)
    {
        glGenTextures(1, &s_Texture);
        s_Layers = 0;
    }
    glBindTexture(GL_TEXTURE_2D_ARRAY, s_Texture);
    if (s_Layers < Pages())
    {
        s_Layers = std::max(Pages(), 2 * s_Layers);
        glTexImage3D(GL_TEXTURE_2D_ARRAY, 0, GL_RGBA8, PageSize, PageSize, s_Layers, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                     nullptr);
        for (const GLenum side : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
            glTexParameteri(GL_TEXTURE_2D_ARRAY, side, GL_CLAMP_TO_EDGE);
        for (const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
            glTexParameteri(GL_TEXTURE_2D_ARRAY, filter, GL_LINEAR);
        for (Page& page : s_Pages)
            page.Changes = {{{0, 0}, {PageSize, page.Filled()}}};
    }
    glPixelStorei(GL_UNPACK_ROW_LENGTH, PageSize);
    for (int layer = 0; layer < Pages(); ++layer)
    {
        for (const Change& change : s_Pages[layer].Changes)
            Send(layer, s_Pages[layer], change);
        s_Pages[layer].Changes.clear();
    }
    glPixelStorei(GL_UNPACK_ROW_LENGTH, 0);
    return s_Texture;
}

int Atlas::Pages()
{
    return static_cast<int>(s_Pages.size());
}

Pixels Atlas::Read(int page)
{
    const std::uint8_t* bytes = s_Pages.at(page).Bytes.get();
    Pixels pixels{PageSize, PageSize, {bytes, bytes + PageBytes}};
    Unpremultiply(pixels);
    return pixels;
}

}
