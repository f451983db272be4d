#include "Engine/Art/Sprite.h"

#include <glm/common.hpp>

#include "Engine/Art/Atlas.h"
#include "Engine/Art/IconPackage.h"
#include "Engine/Art/Look.h"
#include "Engine/Art/PixelCache.h"
#include "Engine/Art/Svg.h"
#include "Engine/Content/ContentSource.h"
#include "Engine/Debug/Logger.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Storage/Files.h"

namespace Engine
{

namespace
{

const Logger& SpriteLog = Logger::For("Sprite");
const ContentSource g_Source(&Sprite::Load, &Sprite::Exists);

constexpr std::string_view IconFolder = "Icons/";
constexpr std::string_view Placeholder =
    "<svg width=\"96\" height=\"96\" viewBox=\"0 0 96 96\">"
    "<path d=\"M4 4H92V92H4Z\" fill=\"#62686B\" stroke=\"#140B07\" stroke-width=\"4\"/></svg>";

float s_WindowScale = 1.0f;

SpriteFrame MakeFrame(const Pixels& pixels)
{
    SpriteFrame frame;
    if (std::max(pixels.Width, pixels.Height) > Atlas::LargestSide)
    {
        frame.Own = Texture::FromPixels(pixels);
        return frame;
    }
    const Atlas::Place place = Atlas::Add(pixels);
    frame.Page = place.Page;
    frame.Low = glm::vec2(place.Low) / static_cast<float>(Atlas::PageSize);
    frame.High = glm::vec2(place.Low + place.Size) / static_cast<float>(Atlas::PageSize);
    return frame;
}

/// A picture of the content. Its pixels are made when they are asked for, and again after the atlas was emptied.
class ContentSprite : public Sprite
{
public:
    const SpriteFrame& Frame(float scale) const override
    {
        DropOldFrames();
        const glm::ivec2 size = PixelsFor(scale);
        if (const SpriteFrame* present = FindFrame(size))
            return *present;
        Pixels pixels = Draw(size);
        if (pixels.Bytes.empty())
        {
            SpriteLog.Error("The file of ", m_Name, " is damaged.");
            pixels = Svg::Draw(Placeholder, glm::max(glm::ivec2(m_Size), 1));
        }
        return *m_Frames.emplace_back(size, std::make_unique<SpriteFrame>(MakeFrame(pixels))).second;
    }

    void DropOldFrames() const
    {
        // Large pictures made without a device are empty.
        if (m_Version != Atlas::Version() || m_HadDevice != Window::HasDevice())
        {
            m_Frames.clear();
            m_Version = Atlas::Version();
            m_HadDevice = Window::HasDevice();
        }
    }

protected:
    ContentSprite(const std::string& name, const glm::vec2& size)
    {
        m_Name = name;
        m_Size = size;
        m_Borders = Look::Borders(name);
    }

private:
    /// What grows slowly must not fill the atlas with all its sizes: after so many, one that is nearly right will do.
    static constexpr std::size_t MostExactSizes = 12;
    static constexpr float NearlyRight = 0.06f;

    virtual glm::ivec2 PixelsFor(float scale) const = 0;
    virtual Pixels Draw(const glm::ivec2& size) const = 0;

    const SpriteFrame* FindFrame(const glm::ivec2& size) const
    {
        const SpriteFrame* nearest = nullptr;
        float least = m_Frames.size() < MostExactSizes ? 0.0f : NearlyRight;
        for (const auto& [present, frame] : m_Frames)
            if (const float distance = std::abs(static_cast<float>(present.y) / static_cast<float>(size.y) - 1.0f);
                present == size || distance < least)
            {
                nearest = frame.get();
                least = distance;
            }
        return nearest;
    }

    mutable std::vector<std::pair<glm::ivec2, std::unique_ptr<SpriteFrame>>> m_Frames;
    mutable unsigned m_Version = 0;
    mutable bool m_HadDevice = false;
};

class Drawing : public ContentSprite
{
public:
    Drawing(const std::string& name, std::string_view text)
        : ContentSprite(name, Svg::Size(text)), m_Text(text), m_SoftGrowth(Svg::SoftGrowth(text))
    {
    }

private:
    static constexpr float LargestSide = 4096.0f;

    /// Exactly as many as it covers: only then all its edges are crisp. What has none comes in halves and doubles.
    glm::ivec2 PixelsFor(float scale) const override
    {
        if (m_SoftGrowth > 0.0f && scale > 0.0f)
            scale = std::min(std::exp2(std::ceil(std::log2(scale))), m_SoftGrowth);
        const float growth = std::min(scale > 0.0f ? scale : 0.0f, LargestSide / std::max(m_Size.x, m_Size.y));
        return glm::max(glm::ivec2(glm::round(m_Size * growth)), 1);
    }

    Pixels Draw(const glm::ivec2& size) const override
    {
        Pixels pixels = PixelCache::Find(m_Text, size);
        if (pixels.Bytes.empty())
        {
            pixels = Svg::Draw(m_Text, size);
            PixelCache::Keep(m_Text, pixels);
        }
        return pixels;
    }

    std::string m_Text;
    float m_SoftGrowth;
};

/// A PNG, as large as it was painted.
class Painting : public ContentSprite
{
public:
    Painting(const std::string& name, std::vector<std::uint8_t> file)
        : ContentSprite(name, SizeOf(file)), m_File(std::move(file))
    {
    }

private:
    static glm::vec2 SizeOf(std::span<const std::uint8_t> file)
    {
        constexpr std::size_t width = 16;
        constexpr std::size_t height = 20;
        const auto number = [&](std::size_t at) { return static_cast<float>(file[at + 2] << 8 | file[at + 3]); };
        return file.size() < height + 4 ? glm::vec2(0.0f) : glm::vec2(number(width), number(height));
    }

    glm::ivec2 PixelsFor(float) const override { return m_Size; }
    Pixels Draw(const glm::ivec2&) const override { return DecodePicture(m_File); }

    std::vector<std::uint8_t> m_File;
};

class TextureSprite : public Sprite
{
public:
    TextureSprite(std::shared_ptr<Texture> texture, float pixelsPerUnit, const glm::vec2& pivot)
    {
        m_Size = glm::vec2(texture->Width(), texture->Height()) / pixelsPerUnit;
        m_Pivot = pivot;
        m_PixelsPerUnit = pixelsPerUnit;
        m_Frame.Own = std::move(texture);
    }

    const SpriteFrame& Frame(float) const override { return m_Frame; }

private:
    SpriteFrame m_Frame;
};

std::unique_ptr<const ContentSprite> Open(const std::string& path)
{
    const std::string file = "Art/" + path;
    const std::string drawing = path.starts_with(IconFolder) ? IconPackage::Svg(path.substr(IconFolder.size()))
                                                             : ContentFolder().ReadText(file + ".svg").value_or("");
    if (!drawing.empty())
        return std::make_unique<Drawing>(path, drawing);
    if (std::optional<std::vector<std::uint8_t>> painting = ContentFolder().ReadBytes(file + ".png"))
        return std::make_unique<Painting>(path, std::move(*painting));
    SpriteLog.Warn("No picture ", path);
    return std::make_unique<Drawing>(path, Placeholder);
}

auto& LoadedSprites()
{
    static std::unordered_map<std::string, std::unique_ptr<const ContentSprite>> s_Sprites;
    return s_Sprites;
}

/// The textures of large pictures go with the atlas, also those that nobody asks for again.
const FrameStep g_DropOldFrames(Frames::Stage::End, [] {
    static unsigned s_Seen = 0;
    if (std::exchange(s_Seen, Atlas::Version()) != Atlas::Version())
        for (const auto& [path, sprite] : LoadedSprites())
            sprite->DropOldFrames();
});

}

const Sprite* Sprite::Load(const std::string& path)
{
    std::unique_ptr<const ContentSprite>& sprite = LoadedSprites()[path];
    if (!sprite)
        sprite = Open(path);
    return sprite.get();
}

bool Sprite::Exists(const std::string& path)
{
    const std::string file = "Art/" + path;
    return path.starts_with(IconFolder)
               ? !IconPackage::Svg(path.substr(IconFolder.size())).empty()
               : ContentFolder().Exists(file + ".svg") || ContentFolder().Exists(file + ".png");
}

std::shared_ptr<const Sprite> Sprite::FromTexture(std::shared_ptr<Texture> texture, float pixelsPerUnit,
                                                  const glm::vec2& pivot)
{
    return std::make_shared<TextureSprite>(std::move(texture), pixelsPerUnit, pivot);
}

void Sprite::SetWindowScale(float scale)
{
    if (scale > 0.0f && scale != s_WindowScale)
    {
        s_WindowScale = scale;
        Atlas::Clear();
    }
}

}
