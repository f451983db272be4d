/*
 * Turns paths into sprites and gives out their pixels in the size that is asked for. Sprites
 * loaded by path stay in static maps and are never erased, so their pointers can be kept and
 * compared. Frame looks for a room of the right size; if there is none, it borrows one from the
 * Atlas and orders the drawing from the Studio, whose result fills the room later. Rooms are held
 * weakly, so one that the atlas dropped is ordered again at the next call.
 */
#include "Engine/Art/Sprite.h"

#include <glm/common.hpp>

#include "Engine/Art/Atlas.h"
#include "Engine/Art/IconPackage.h"
#include "Engine/Art/Look.h"
#include "Engine/Art/PixelCache.h"
#include "Engine/Art/Studio.h"
#include "Engine/Art/Svg.h"
#include "Engine/Content/ContentSource.h"
#include "Engine/Debug/Logger.h"
#include "Engine/Drawing/PictureSize.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Storage/Files.h"
#include "Engine/Time/Deadline.h"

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

/// A picture of the content. Its pixels are made when they are asked for, and again after the atlas took them back.
class ContentSprite : public Sprite
{
public:
    const SpriteFrame& Frame(float scale) const override
    {
        // Has to come before Find, which stops at the first entry of the exact size: if that one
        // had expired, each call would order the picture again.
        std::erase_if(m_Renderings, IsLost);
        const glm::ivec2 size = PixelsFor(scale);
        std::shared_ptr<Atlas::Room> room = Find(size);
        if (!room)
            room = Order(size);
        const SpriteFrame& frame = Atlas::Use(*room);
        // What is on the screen must not blink when it changes its size.
        const auto standIn = room->IsFilled || !Deadline::Moment() ? nullptr : LargestFilled();
        return standIn ? Atlas::Use(*standIn) : frame;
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
    static constexpr int MostExactSizes = 12;
    // A share of the wanted height: for 100 rows, 95 or 105 would do, 90 would not.
    static constexpr float NearlyRight = 0.06f;

    /// The picture in one size.
    struct Rendering
    {
        // Weak, so that remembering a size does not keep its room alive.
        std::weak_ptr<Atlas::Room> Room;
        glm::ivec2 Size;
        // This and HadDevice are read at the moment when Order adds the entry.
        float WindowScale = s_WindowScale;
        bool HadDevice = Window::HasDevice();
    };

    virtual glm::ivec2 PixelsFor(float scale) const = 0;
    /// On another thread.
    virtual Pixels Draw(const glm::ivec2& size) const = 0;

    /// A texture of its own that was made without a device stays empty.
    static bool IsLost(const Rendering& rendering)
    {
        return rendering.Room.expired() || (!rendering.HadDevice && Window::HasDevice());
    }

    // An exact size wins at once, whatever the window scale was. Otherwise the nearest one serves,
    // but only when at least twelve sizes of the present window scale are there. With 100 rows
    // wanted and 97 and 104 among those twelve, the distances are 0.03 and 0.04, and 97 is given.
    // None means that the size must be ordered.
    std::shared_ptr<Atlas::Room> Find(const glm::ivec2& size) const
    {
        const Rendering* nearest = nullptr;
        float least = NearlyRight;
        int sizes = 0;
        for (const Rendering& rendering : m_Renderings)
        {
            if (rendering.Size == size)
                return rendering.Room.lock();
            // Sizes from another window scale neither count towards the limit nor pass as nearly
            // right.
            if (rendering.WindowScale != s_WindowScale)
                continue;
            sizes++;
            // Heights are enough, because a sprite's renderings share its proportions, apart from
            // rounding.
            const float distance = std::abs(static_cast<float>(rendering.Size.y) / static_cast<float>(size.y) - 1.0f);
            if (distance < least)
            {
                nearest = &rendering;
                least = distance;
            }
        }
        return nearest && sizes >= MostExactSizes ? nearest->Room.lock() : nullptr;
    }

    // The tallest room that has its pixels; none while all are still being drawn.
    std::shared_ptr<Atlas::Room> LargestFilled() const
    {
        std::shared_ptr<Atlas::Room> largest;
        for (const Rendering& rendering : m_Renderings)
            if (auto room = rendering.Room.lock();
                room && room->IsFilled && (!largest || room->Size.y > largest->Size.y))
                largest = std::move(room);
        return largest;
    }

    // The room is the Studio's customer: when it is gone, nothing is drawn or handed over for it.
    // Both lambdas hold the sprite by its bare address, which works because content sprites live
    // in maps that never erase them.
    std::shared_ptr<Atlas::Room> Order(const glm::ivec2& size) const
    {
        const std::shared_ptr<Atlas::Room> room = Atlas::Lend(size);
        m_Renderings.push_back({room, size});
        // Holds the room weakly as well. A strong pointer here would keep the customer alive until
        // the picture is done, and the Studio could never skip an order that nobody wants any
        // more.
        const auto take = [this, where = std::weak_ptr(room)](Pixels pixels) {
            // Asked before Fill, so that the new room does not count itself: a filled one found
            // here is another size that may have been shown meanwhile.
            if (Deadline::Moment() && LargestFilled())
                Atlas::Outdate(); // that one has stood in
            Atlas::Fill(where.lock(), std::move(pixels));
        };
        // The drawing runs on a worker and must stay away from m_Renderings, which Frame changes
        // without a lock.
        Studio::Order(room, [this, size] { return Atlas::Prepare(DrawOrReplace(size)); }, take);
        return room;
    }

    Pixels DrawOrReplace(const glm::ivec2& size) const
    {
        Pixels pixels = Draw(size);
        // Sizes asked for are at least 1 x 1, so the empty pixels of a failed drawing never match.
        // The placeholder is drawn in the very size of the room that waits for it.
        if (glm::ivec2(pixels.Width, pixels.Height) == size)
            return pixels;
        SpriteLog.Error("The file of ", m_Name, " is damaged.");
        return Svg::Draw(Placeholder, size);
    }

    // Mutable because the const Frame adds and removes entries.
    mutable std::vector<Rendering> m_Renderings;
};

/// An SVG. There are hundreds, and few are ever drawn: the text of a file is not kept.
class Drawing : public ContentSprite
{
public:
    Drawing(const std::string& name, std::string_view text, std::string file = {})
        : ContentSprite(name, Svg::Size(text)), m_Text(file.empty() ? text : ""), m_File(std::move(file)),
          m_SoftGrowth(Svg::SoftGrowth(text))
    {
    }

private:
    static constexpr float LargestSide = 4096.0f;

    /// Exactly as many as it covers: only then all its edges are crisp. What has none comes in halves and doubles.
    glm::ivec2 PixelsFor(float scale) const override
    {
        // Rounds up to a power of two: 1.3 becomes 2 and 0.3 becomes 0.5. With a soft growth of 2,
        // a scale of 3 first becomes 4 and is then held at 2. A glow that grows slowly thus needs
        // few renderings.
        if (m_SoftGrowth > 0.0f && scale > 0.0f)
            scale = std::min(std::exp2(std::ceil(std::log2(scale))), m_SoftGrowth);
        // The longer side ends at 4096: a picture of 96 x 96 at scale 50 grows only about 42.7
        // times. A scale of zero or less gives 1 x 1, and so does a drawing without a size, where
        // the division yields infinity and leaves the scale as it is.
        const float growth = std::min(scale > 0.0f ? scale : 0.0f, LargestSide / std::max(m_Size.x, m_Size.y));
        return glm::max(glm::ivec2(glm::round(m_Size * growth)), 1);
    }

    Pixels Draw(const glm::ivec2& size) const override
    {
        // Needed even when the cache has the picture, because it is found by this text.
        const std::string text = m_File.empty() ? m_Text : ContentFolder().ReadText(m_File).value_or("");
        Pixels pixels = PixelCache::Find(text, size);
        if (pixels.Bytes.empty())
        {
            pixels = Svg::Draw(text, size);
            PixelCache::Keep(text, pixels);
        }
        return pixels;
    }

    // Has to stay declared before m_File: members are initialised in this order, and the
    // constructor asks whether the file name is empty before moving it away.
    std::string m_Text;
    std::string m_File;
    float m_SoftGrowth;
};

/// A PNG, as large as it was painted. Its file is large, too, and read whenever it is drawn.
class Painting : public ContentSprite
{
public:
    Painting(const std::string& name, std::string file, const glm::ivec2& size)
        : ContentSprite(name, size), m_File(std::move(file))
    {
    }

private:
    // The scale plays no part, so a painting has a single size and Find meets it exactly.
    glm::ivec2 PixelsFor(float) const override { return glm::clamp(glm::ivec2(m_Size), 1, Texture::LargestSide); }

    Pixels Draw(const glm::ivec2&) const override
    {
        const auto bytes = ContentFolder().ReadBytes(m_File);
        return bytes ? DecodePicture(*bytes) : Pixels();
    }

    std::string m_File;
};

// Shows a finished texture whole, by the default corners of its frame, and keeps it alive. It
// neither borrows a room nor orders anything.
class TextureSprite : public Sprite
{
public:
    TextureSprite(std::shared_ptr<Texture> texture, float pixelsPerUnit, const glm::vec2& pivot)
    {
        // Reads the texture before it is moved into the frame below. At 2 pixels per unit, 200 x
        // 100 pixels become 100 x 50 units.
        m_Size = glm::vec2(texture->Width(), texture->Height()) / pixelsPerUnit;
        m_Pivot = pivot;
        m_PixelsPerUnit = pixelsPerUnit;
        m_Frame.Own = std::move(texture);
    }

    const SpriteFrame& Frame(float) const override { return m_Frame; }

private:
    SpriteFrame m_Frame;
};

/// None when there is no such picture.
std::unique_ptr<const Sprite> Open(const std::string& path)
{
    if (path.starts_with(IconFolder))
    {
        const std::string icon = IconPackage::Svg(path.substr(IconFolder.size()));
        return icon.empty() ? nullptr : std::make_unique<Drawing>(path, icon);
    }
    const std::string file = "Art/" + path;
    // An SVG goes before a PNG of the same name. Its text serves here for the size and soft
    // growth, and is read again for drawing.
    if (const auto drawing = ContentFolder().ReadText(file + ".svg"))
        return std::make_unique<Drawing>(path, *drawing, file + ".svg");
    if (const auto painting = ContentFolder().ReadBytes(file + ".png"))
        return std::make_unique<Painting>(path, file + ".png", PictureSize(*painting));
    return nullptr;
}

using Sprites = std::unordered_map<std::string, std::unique_ptr<const Sprite>>;

/// Looks for each path once.
const Sprite* FindSprite(const std::string& path)
{
    static Sprites s_Sprites;
    // The entry is made before the search and stays null when nothing is found, so a missing
    // picture is not looked for again.
    const auto [found, isNew] = s_Sprites.try_emplace(path);
    if (isNew)
        found->second = Open(path);
    return found->second.get();
}

}

const Sprite* Sprite::Load(const std::string& path)
{
    if (const Sprite* sprite = FindSprite(path))
        return sprite;
    // Kept apart from the sprites found, so that Exists still says false after Load has given a
    // placeholder.
    static Sprites s_Missing;
    std::unique_ptr<const Sprite>& placeholder = s_Missing[path];
    if (!placeholder)
    {
        SpriteLog.Warn("No picture ", path);
        placeholder = std::make_unique<Drawing>(path, Placeholder);
    }
    return placeholder.get();
}

bool Sprite::Exists(const std::string& path)
{
    return FindSprite(path) != nullptr;
}

std::shared_ptr<const Sprite> Sprite::FromTexture(std::shared_ptr<Texture> texture, float pixelsPerUnit,
                                                  const glm::vec2& pivot)
{
    return std::make_shared<TextureSprite>(std::move(texture), pixelsPerUnit, pivot);
}

void Sprite::SetWindowScale(float scale)
{
    // An unchanged scale is passed over, as outdating the atlas makes all frames given out before
    // invalid.
    if (scale > 0.0f && scale != s_WindowScale)
    {
        s_WindowScale = scale;
        Atlas::SetWindowScale(scale);
        Atlas::Outdate();
    }
}

}
