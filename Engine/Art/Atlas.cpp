#include "Engine/Art/Atlas.h"

#include <GLES3/gl3.h>
#include <malloc.h>

#include "Engine/Drawing/Window.h"

namespace Engine
{

namespace
{

constexpr int Margin = 1;
constexpr int PixelBytes = 4;
constexpr int LayersAtOnce = 2; // the device copies all its pages to get more

/// A part of the skyline that the pictures of a page form.
struct Roof
{
    int Left = 0;
    int Width = 0;
    int Height = 0;
};

/// Pixels that the device does not have yet, multiplied by their alpha.
struct Change
{
    glm::ivec2 Low;
    Pixels Picture;
};

struct Page
{
    std::vector<Roof> Skyline{{.Width = Atlas::PageSize}}; // from left to right, without gaps
    std::vector<Change> Changes;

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

/// With its edge repeated around it.
Pixels WithMargin(const Pixels& pixels)
{
    Pixels framed{pixels.Width + 2 * Margin, pixels.Height + 2 * Margin, {}};
    framed.Bytes.reserve(static_cast<std::size_t>(framed.Width) * framed.Height * PixelBytes);
    const std::size_t rowBytes = static_cast<std::size_t>(pixels.Width) * PixelBytes;
    for (int y = -Margin; y < pixels.Height + Margin; ++y)
    {
        const std::uint8_t* row = &pixels.Bytes.at(std::clamp(y, 0, pixels.Height - 1) * rowBytes);
        framed.Bytes.insert(framed.Bytes.end(), row, row + PixelBytes);
        framed.Bytes.insert(framed.Bytes.end(), row, row + rowBytes);
        framed.Bytes.insert(framed.Bytes.end(), row + rowBytes - PixelBytes, row + rowBytes);
    }
    return framed;
}

/// While it lives, the device reads from one layer of an array texture. Whatever it draws into stays.
class LayerSource
{
public:
    LayerSource(GLuint texture, int layer)
    {
        glGetIntegerv(GL_READ_FRAMEBUFFER_BINDING, &m_Before);
        glGenFramebuffers(1, &m_Frame);
        glBindFramebuffer(GL_READ_FRAMEBUFFER, m_Frame);
        glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, texture, 0, layer);
    }
    ~LayerSource()
    {
        glBindFramebuffer(GL_READ_FRAMEBUFFER, m_Before);
        glDeleteFramebuffers(1, &m_Frame);
    }

private:
    GLint m_Before = 0;
    GLuint m_Frame = 0;
};

/// A texture of so many layers takes the place of the present one, and its pictures.
void GrowTo(int layers)
{
    const GLuint former = s_Texture;
    glGenTextures(1, &s_Texture);
    glBindTexture(GL_TEXTURE_2D_ARRAY, s_Texture);
    glTexStorage3D(GL_TEXTURE_2D_ARRAY, 1, GL_RGBA8, Atlas::PageSize, Atlas::PageSize, layers);
    for (const GLenum side : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
        glTexParameteri(GL_TEXTURE_2D_ARRAY, side, GL_CLAMP_TO_EDGE);
    for (const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
        glTexParameteri(GL_TEXTURE_2D_ARRAY, filter, GL_LINEAR);
    for (int layer = 0; layer < s_Layers; ++layer)
    {
        const LayerSource source(former, layer);
        glCopyTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, 0, 0, layer, 0, 0, Atlas::PageSize, Atlas::PageSize);
    }
    glDeleteTextures(1, &former);
    s_Layers = layers;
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
    Pixels picture = WithMargin(pixels);
    Premultiply(picture);
    s_Pages.at(place.Page).Changes.push_back({place.Low - Margin, std::move(picture)});
}

void Atlas::Clear()
{
    s_Pages.clear();
    if (s_Layers > LayersAtOnce && Window::HasDevice())
    {
        s_Layers = 0;
        GrowTo(LayersAtOnce);
    }
    ++s_Version;
}

void Atlas::Tidy()
{
    constexpr int MostPages = 5; // all screens of one sitting need nearly as many
    if (Pages() > MostPages)
        Clear();
    malloc_trim(0); // pictures pass through large pieces of memory, which the system would never get back
}

unsigned Atlas::Version()
{
    return s_Version;
}

unsigned Atlas::Handle()
{
    if (const int pages = std::max(Pages(), 1); s_Layers < pages)
        GrowTo((pages + LayersAtOnce - 1) / LayersAtOnce * LayersAtOnce);
    glBindTexture(GL_TEXTURE_2D_ARRAY, s_Texture);
    for (int layer = 0; layer < Pages(); ++layer)
    {
        for (const auto& [low, picture] : s_Pages[layer].Changes)
            glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, low.x, low.y, layer, picture.Width, picture.Height, 1, GL_RGBA,
                            GL_UNSIGNED_BYTE, picture.Bytes.data());
        s_Pages[layer].Changes.clear();
    }
    return s_Texture;
}

int Atlas::Pages()
{
    return static_cast<int>(s_Pages.size());
}

Pixels Atlas::Read(int page)
{
    Pixels pixels{PageSize, PageSize, std::vector<std::uint8_t>(std::size_t(PageSize) * PageSize * PixelBytes)};
    const LayerSource source(Handle(), page);
    glReadPixels(0, 0, PageSize, PageSize, GL_RGBA, GL_UNSIGNED_BYTE, pixels.Bytes.data());
    Unpremultiply(pixels);
    return pixels;
}

}
