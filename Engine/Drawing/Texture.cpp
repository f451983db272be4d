/*
 * Keeps pictures as OpenGL textures with colours multiplied by alpha, and gives them a framebuffer
 * once something needs to draw into or read from them. The factories use the private constructor,
 * then fill or allocate the storage. Without a device the handle stays 0 and the OpenGL steps are
 * skipped, while size and change number still work. Several methods leave their texture or
 * framebuffer bound, so callers must bind their own again.
 */
#include "Engine/Drawing/Texture.h"

#include <GLES3/gl3.h>

#include <GLES2/gl2ext.h>
#include <SDL.h>

#include "Engine/Drawing/Window.h"

namespace Engine
{

Texture::Texture(int width, int height, TextureFilter filter, TextureWrap wrap) : m_Width(width), m_Height(height)
{
    if (!Window::HasDevice())
        return;
    glGenTextures(1, &m_Handle);
    glBindTexture(GL_TEXTURE_2D, m_Handle);
    const GLint sampling = filter == TextureFilter::Point ? GL_NEAREST : GL_LINEAR;
    // The default filter for shrinking expects mipmaps; as none are made here, the texture would
    // count as incomplete without this.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, sampling);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, sampling);
    SetWrap(wrap);
}

Texture::~Texture()
{
    // Textures in static objects can outlive the device, and then no driver call may be made.
    // Otherwise a frame that was never created is 0, which the delete call ignores.
    if (!Window::HasDevice())
        return;
    glDeleteFramebuffers(1, &m_Frame);
    glDeleteTextures(1, &m_Handle);
}

std::shared_ptr<Texture> Texture::FromPixels(const Pixels& pixels, TextureFilter filter, TextureWrap wrap)
{
    std::shared_ptr<Texture> texture(new Texture(pixels.Width, pixels.Height, filter, wrap));
    texture->SetPixels(pixels);
    return texture;
}

std::shared_ptr<Texture> Texture::FromFile(std::span<const std::uint8_t> bytes)
{
    const Pixels pixels = DecodePicture(bytes);
    return pixels.Bytes.empty() ? nullptr : FromPixels(pixels);
}

std::shared_ptr<Texture> Texture::Awaited(const glm::ivec2& size, TextureWrap wrap)
{
    std::shared_ptr<Texture> texture = FromPixels({1, 1, {0, 0, 0, 0}}, TextureFilter::Smooth, wrap);
    // The storage is one clear pixel, but the texture already reports its final size, so layouts
    // can rely on it before SetPixels replaces both.
    texture->m_Width = size.x;
    texture->m_Height = size.y;
    return texture;
}

std::shared_ptr<Texture> Texture::Target(int width, int height, TextureFilter filter)
{
    std::shared_ptr<Texture> texture(new Texture(std::max(1, width), std::max(1, height), filter, TextureWrap::Clamp));
    if (texture->m_Handle != 0)
    {
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, texture->m_Width, texture->m_Height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                     nullptr);
        glBindFramebuffer(GL_FRAMEBUFFER, texture->Frame());
        // Fresh storage has undefined content, and a scissor rectangle left on would limit the
        // clearing to a part of it.
        glDisable(GL_SCISSOR_TEST);
        glClearColor(0, 0, 0, 0);
        glClear(GL_COLOR_BUFFER_BIT);
    }
    return texture;
}

std::shared_ptr<Texture> Texture::LikeWindow(const glm::ivec2& size)
{
    std::shared_ptr<Texture> texture = Target(size.x, size.y, TextureFilter::Point);
    const auto setFrame =
        reinterpret_cast<PFNGLFRAMEBUFFERPARAMETERIMESAPROC>(SDL_GL_GetProcAddress("glFramebufferParameteriMESA"));
    // Without all three conditions the plain target serves. Otherwise its storage is made again
    // with blue first, and the flip stores the lowest row last.
    if (!Window::TakesCopies() || SDL_GL_ExtensionSupported("GL_MESA_framebuffer_flip_y") == SDL_FALSE ||
        SDL_GL_ExtensionSupported("GL_EXT_texture_format_BGRA8888") == SDL_FALSE)
        return texture;
    glBindTexture(GL_TEXTURE_2D, texture->m_Handle);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_BGRA_EXT, size.x, size.y, 0, GL_BGRA_EXT, GL_UNSIGNED_BYTE, nullptr);
    glBindFramebuffer(GL_FRAMEBUFFER, texture->Frame());
    setFrame(GL_FRAMEBUFFER, GL_FRAMEBUFFER_FLIP_Y_MESA, GL_TRUE);
    return texture;
}

std::shared_ptr<Texture> Texture::Borrow(int width, int height)
{
    static std::vector<std::shared_ptr<Texture>> s_Pool;
    // A count of 1 means that only the pool holds the texture. The copy handed out raises it to 2,
    // which keeps it from being lent twice.
    for (const std::shared_ptr<Texture>& texture : s_Pool)
        if (texture.use_count() == 1 && texture->m_Width == width && texture->m_Height == height)
            return texture;
    // Sizes change only when the window does: those that nobody holds now will not be asked for again.
    std::erase_if(s_Pool, [](const std::shared_ptr<Texture>& texture) { return texture.use_count() == 1; });
    return s_Pool.emplace_back(Target(width, height));
}

unsigned Texture::Frame() const
{
    // Created on first use, which also binds it. Later calls only return the number, so callers
    // bind it themselves.
    if (m_Frame == 0 && m_Handle != 0)
    {
        glGenFramebuffers(1, &m_Frame);
        glBindFramebuffer(GL_FRAMEBUFFER, m_Frame);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, m_Handle, 0);
    }
    return m_Frame;
}

void Texture::SetPixels(const Pixels& pixels)
{
    Pixels multiplied = pixels;
    Premultiply(multiplied);
    SetMultiplied(multiplied);
}

void Texture::SetMultiplied(const Pixels& pixels)
{
    // Checked before anything changes, so a throw leaves the texture as it was. A picture of 2 by
    // 3 needs 24 bytes; starting with size_t keeps large products from overflowing an int.
    if (pixels.Width <= 0 || pixels.Height <= 0 || pixels.Bytes.size() != std::size_t(4) * pixels.Width * pixels.Height)
        throw std::invalid_argument("The pixels of a texture do not fit its size.");
    m_Width = pixels.Width;
    m_Height = pixels.Height;
    // Renewed even without a device, so whoever compares change numbers still notices.
    NoteChange();
    if (m_Handle == 0)
        return;
    glBindTexture(GL_TEXTURE_2D, m_Handle);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, m_Width, m_Height, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixels.Bytes.data());
}

Pixels Texture::ReadPixels() const
{
    // Without a device the result has the right size and is all zeros.
    Pixels pixels{m_Width, m_Height, std::vector<std::uint8_t>(std::size_t(4) * m_Width * m_Height)};
    if (m_Handle != 0)
    {
        glBindFramebuffer(GL_FRAMEBUFFER, Frame());
        glReadPixels(0, 0, m_Width, m_Height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.Bytes.data());
        Unpremultiply(pixels);
    }
    return pixels;
}

void Texture::SetWrap(TextureWrap wrap)
{
    if (m_Handle == 0)
        return;
    const GLint mode = wrap == TextureWrap::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glBindTexture(GL_TEXTURE_2D, m_Handle);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, mode);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, mode);
}

}
