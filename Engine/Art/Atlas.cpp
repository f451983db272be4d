/*
 * Lends rectangles on shared texture pages, and separate textures to pictures too long for them,
 * and takes back idle ones when room is short. Lend places a room, Fill gives it the pixels that
 * Prepare made, and Use or NoteDrawn marks it as seen. Changes to pages wait in s_Changes until
 * Handle, which needs the device, enlarges the texture and sends them. Age is counted in frames,
 * so NewFrame has to run for anything to become idle. Whenever rooms are taken back s_Version
 * grows, which tells holders of frames that these may be stale.
 */
#include "Engine/Art/Atlas.h"

#include <GLES3/gl3.h>

#include "Engine/Art/AtlasCells.h"
#include "Engine/Art/Studio.h"
#include "Engine/Drawing/Painter.h"

namespace Engine
{

namespace
{

using Room = Atlas::Room;

constexpr int Margin = 1;
constexpr int PixelBytes = 4;
// 2048 / 128 = 16 pixels.
constexpr int CellSide = Atlas::PageSize / AtlasCells::Across;
/// Letters and icons keep to the first page, and broad pictures to the last: strewn over all, the small ones in use
/// would leave no room in one piece.
constexpr int SmallSide = 128;
constexpr int BroadPixels = 512 * 512;
/// What pictures with a texture of their own may have together at 1920 x 1080: three backgrounds and a popup's.
constexpr float LargePixels = 3.7f * 1920 * 1080;

// The tenants are plain pointers into rooms that s_OnPages owns, so a room's cells must be emptied
// before it leaves that list.
struct Page
{
    AtlasCells Cells;
    std::vector<Room*> Tenants = std::vector<Room*>(AtlasCells::Across * AtlasCells::Across); // of each cell

    Room*& TenantAt(int x, int y) { return Tenants[y * AtlasCells::Across + x]; }
};

/// Where cells lie.
struct Plot
{
    int Page = 0;
    glm::ivec2 Low{0};
    glm::ivec2 Size{0};
};

/// What the device does not have yet. No pixels: the room is to be cleared.
struct Change
{
    std::weak_ptr<Room> Where;
    Pixels Picture;
};

std::vector<Page> s_Pages;
// This list and the next keep the rooms alive; a weak pointer outside expires once its room is
// dropped here and nobody else holds it.
std::vector<std::shared_ptr<Room>> s_OnPages;
std::vector<std::shared_ptr<Room>> s_Large;
std::vector<Change> s_Changes;
Edition s_Edition; // of the pages' pixels
// The square of the window's scale, from 1 to 4.
float s_WindowArea = 1.0f;
std::uint64_t s_Frame = 0; // counts those that are drawn
unsigned s_Version = 1;
GLuint s_Texture = 0;
// Layers the texture has now. It may lag behind the number of pages until Handle is called.
int s_Layers = 0;

bool IsLarge(const glm::ivec2& size)
{
    return std::max(size.x, size.y) > Atlas::LargestSide;
}

// Seen in this frame or the one before is not idle: a room last used in frame 10 is still kept in
// 11 and idle from 12 on.
bool IsIdle(const Room& room)
{
    return room.LastUse + 1 < s_Frame;
}

// Rounds up to whole cells with the margin on both sides: 14 pixels need 16 and so one cell, 15
// need 17 and so two.
glm::ivec2 CellsFor(const glm::ivec2& size)
{
    return (size + 2 * Margin + CellSide - 1) / CellSide;
}

// The division drops the margin that is part of Low: a plot at cell 3 has its room at pixel 49,
// and 49 / 16 is 3 again.
Plot PlotOf(const Room& room)
{
    return {room.Frame.Page, room.Low / CellSide, CellsFor(room.Size)};
}

/// None: the plot is free.
void SetTenant(const Plot& plot, Room* tenant)
{
    Page& page = s_Pages[plot.Page];
    page.Cells.Set(plot.Low, plot.Size, tenant != nullptr);
    for (int y = 0; y < plot.Size.y; y++)
        std::fill_n(&page.TenantAt(plot.Low.x, plot.Low.y + y), plot.Size.x, tenant);
}

void TakeBack(const Room* room)
{
    // Cells are freed before the list lets go, since that may destroy the room. After this call
    // the pointer must not be used.
    if (!room->Frame.Own)
        SetTenant(PlotOf(*room), nullptr);
    std::erase_if(room->Frame.Own ? s_Large : s_OnPages, [room](const auto& lent) { return lent.get() == room; });
    ++s_Version;
}

/// The one that has been idle for the longest time comes first.
std::vector<const Room*> IdleOf(const std::vector<std::shared_ptr<Room>>& rooms)
{
    std::vector<const Room*> idle;
    for (const std::shared_ptr<Room>& room : rooms)
        if (IsIdle(*room))
            idle.push_back(room.get());
    std::ranges::sort(idle, {}, &Room::LastUse);
    return idle;
}

/// On the pages from `first` to before `end`: a free plot, or else one whose tenants have been idle for long.
std::optional<Plot> FindPlot(const glm::ivec2& cells, int first, int end)
{
    for (int page = first; page < end; page++)
        if (const std::optional<glm::ivec2> low = s_Pages[page].Cells.FindFree(cells))
            return Plot{page, *low, cells};

    // Tries on copies: idle tenants are removed one by one, the oldest first, until a hole is
    // large enough. The pages themselves are unchanged; PlaceOnPage takes back only those tenants
    // that lie in the chosen plot.
    std::vector<AtlasCells> without;
    for (const Page& page : s_Pages)
        without.push_back(page.Cells);
    for (const Room* room : IdleOf(s_OnPages))
        if (const Plot plot = PlotOf(*room); plot.Page >= first && plot.Page < end)
        {
            without[plot.Page].Set(plot.Low, plot.Size, false);
            if (const std::optional<glm::ivec2> low = without[plot.Page].FindFree(cells))
                return Plot{plot.Page, *low, cells};
        }
    return {};
}

/// Pages are only added when one picture of the game needs more than there are.
Plot ChoosePlot(const glm::ivec2& size)
{
    // Three pages at scale 1, nine at scale 2. The larger of both numbers is taken, so that a
    // smaller window does not cut off pages with tenants on them.
    const int usual = 1 + static_cast<int>(std::ceil(2.0f * s_WindowArea));
    s_Pages.resize(std::max(usual, Atlas::Pages()));
    const glm::ivec2 cells = CellsFor(size);
    const int pages = Atlas::Pages();
    // 100 x 100 goes to the first page, 200 x 300 to those between, and 1024 x 512 to the last. If
    // that fails, any page will do.
    std::optional<Plot> plot = std::max(size.x, size.y) <= SmallSide ? FindPlot(cells, 0, 1)
                               : size.x * size.y < BroadPixels       ? FindPlot(cells, 1, pages - 1)
                                                                     : FindPlot(cells, pages - 1, pages);
    if (!plot)
        plot = FindPlot(cells, 0, pages);
    if (plot)
        return *plot;
    // The new page's index is the former count. An empty page has room for the largest picture:
    // 1024 pixels and the margin take 65 of its 128 cells.
    s_Pages.emplace_back();
    return {pages, glm::ivec2(0), cells};
}

void Note(Change change)
{
    s_Changes.push_back(std::move(change));
    s_Edition.Renew();
}

void PlaceOnPage(const std::shared_ptr<Room>& room)
{
    const Plot plot = ChoosePlot(room->Size);
    // TakeBack empties all cells of a tenant, so one that covers several of these is met only
    // once. This must come before SetTenant, or it would free cells that already belong to the new
    // room.
    for (int y = 0; y < plot.Size.y; y++)
        for (int x = 0; x < plot.Size.x; x++)
            if (const Room* tenant = s_Pages[plot.Page].TenantAt(plot.Low.x + x, plot.Low.y + y))
                TakeBack(tenant);
    SetTenant(plot, room.get());
    room->Low = plot.Low * CellSide + Margin;
    room->Frame.Page = plot.Page;
    // The frame leaves out the margin; it holds fractions of the page, not pixels.
    room->Frame.Low = glm::vec2(room->Low) / static_cast<float>(Atlas::PageSize);
    room->Frame.High = glm::vec2(room->Low + room->Size) / static_cast<float>(Atlas::PageSize);
    s_OnPages.push_back(room);
    // No pixels yet: this change clears what the former tenant left, in case the room is drawn
    // before it is filled.
    Note({room});
}

void PlaceApart(const std::shared_ptr<Room>& room)
{
    room->Frame.Own = Texture::Awaited(room->Size);
    s_Large.push_back(room);
    // Starts below zero by the whole allowance, so a positive sum is the excess. At scale 1 that
    // is 7,672,320 pixels: four pictures of 1920 x 1080 exceed it by 622,080, and one idle picture
    // goes. The new room was used in this frame and is not idle. If nothing is idle, the allowance
    // is exceeded.
    float tooMany = -LargePixels * s_WindowArea;
    for (const std::shared_ptr<Room>& large : s_Large)
        tooMany += static_cast<float>(large->Size.x * large->Size.y);
    for (const Room* idle : IdleOf(s_Large))
        if (tooMany > 0.0f)
        {
            tooMany -= static_cast<float>(idle->Size.x * idle->Size.y);
            TakeBack(idle);
        }
}

/// With its edge repeated around it.
Pixels WithMargin(const Pixels& pixels)
{
    Pixels framed{pixels.Width + 2 * Margin, pixels.Height + 2 * Margin, {}};
    framed.Bytes.reserve(static_cast<std::size_t>(framed.Width) * framed.Height * PixelBytes);
    const std::size_t rowBytes = static_cast<std::size_t>(pixels.Width) * PixelBytes;
    // Rows outside are clamped to the nearest one: two rows come out as 0, 0, 1, 1. A picture
    // without bytes makes `at` throw.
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
    // The storage of a texture cannot be enlarged, so its layers are copied into a new one. The
    // first time there is nothing to copy, and deleting texture 0 does nothing.
    const GLuint former = s_Texture;
    glGenTextures(1, &s_Texture);
    glBindTexture(GL_TEXTURE_2D_ARRAY, s_Texture);
    glTexStorage3D(GL_TEXTURE_2D_ARRAY, 1, GL_RGBA8, Atlas::PageSize, Atlas::PageSize, layers);
    for (const GLenum side : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
        glTexParameteri(GL_TEXTURE_2D_ARRAY, side, GL_CLAMP_TO_EDGE);
    for (const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
        glTexParameteri(GL_TEXTURE_2D_ARRAY, filter, GL_LINEAR);
    // Reads through the framebuffer of the former texture and writes into the new one, which stays
    // bound. The added layers have undefined pixels until the rooms on them are cleared or filled.
    for (int layer = 0; layer < s_Layers; ++layer)
    {
        const LayerSource source(former, layer);
        glCopyTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, 0, 0, layer, 0, 0, Atlas::PageSize, Atlas::PageSize);
    }
    glDeleteTextures(1, &former);
    s_Layers = layers;
}

// Expects the array texture to be bound. The margin is sent along, so `picture` must be of the
// framed size that Fill checks.
void Send(const Room& room, const Pixels& picture)
{
    const glm::ivec2 low = room.Low - Margin;
    const glm::ivec2 size = room.Size + 2 * Margin;
    const auto sendRows = [&](int first, int count, const std::uint8_t* bytes) {
        glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, low.x, low.y + first, room.Frame.Page, size.x, count, 1, GL_RGBA,
                        GL_UNSIGNED_BYTE, bytes);
    };
    if (!picture.Bytes.empty())
        return sendRows(0, size.y, picture.Bytes.data());
    constexpr int Rows = 32;
    // One strip of zeros, wide enough for any room on a page, serves them all: a room 52 pixels
    // high with its margin is cleared in strips of 32 and 20 rows.
    static const std::vector<std::uint8_t> s_Clear(Rows * (Atlas::LargestSide + 2 * Margin) * PixelBytes);
    for (int row = 0; row < size.y; row += Rows)
        sendRows(row, std::min(Rows, size.y - row), s_Clear.data());
}

}

// A side of 1024 still goes on a page, 1025 gets its own texture. The room counts as used now, so
// it is not idle before the frame after next.
std::shared_ptr<Room> Atlas::Lend(const glm::ivec2& size)
{
    if (size.x < 1 || size.y < 1)
        throw std::invalid_argument("A picture for the atlas is empty.");
    const auto room = std::make_shared<Room>(Room{.Size = size, .LastUse = s_Frame});
    IsLarge(size) ? PlaceApart(room) : PlaceOnPage(room);
    return room;
}

const SpriteFrame& Atlas::Use(Room& room)
{
    room.LastUse = s_Frame;
    return room.Frame;
}

// Uses none of the state kept here. The choice must agree with that of Lend, as Fill compares
// sizes: a room of 100 x 50 on a page takes 102 x 52 pixels.
Pixels Atlas::Prepare(Pixels pixels)
{
    Premultiply(pixels);
    return IsLarge({pixels.Width, pixels.Height}) ? std::move(pixels) : WithMargin(pixels);
}

void Atlas::Fill(const std::shared_ptr<Room>& room, Pixels prepared)
{
    if (glm::ivec2(prepared.Width, prepared.Height) != room->Size + (room->Frame.Own ? 0 : 2 * Margin))
        throw std::invalid_argument("The pixels do not fit their room.");
    // Handle sees this and skips the clearing that may still wait, as the pixels cover the same
    // area.
    room->IsFilled = true;
    if (room->Frame.Own)
        room->Frame.Own->SetMultiplied(prepared);
    else
        Note({room, std::move(prepared)});
}

unsigned Atlas::Version()
{
    return s_Version;
}

void Atlas::Outdate()
{
    ++s_Version;
}

void Atlas::SetWindowScale(float scale)
{
    constexpr float LargestScale = 2.0f;
    // A scale of 0.5 counts as 1, 1.5 gives 2.25, and 3 counts as 2 and gives 4.
    s_WindowArea = std::pow(std::clamp(scale, 1.0f, LargestScale), 2.0f); // maps are as fine in a small window
}

void Atlas::DropUnseen()
{
    // IdleOf makes a list of its own, so TakeBack may erase from the owning lists meanwhile.
    for (const auto* rooms : {&s_OnPages, &s_Large})
        std::ranges::for_each(IdleOf(*rooms), TakeBack);
}

void Atlas::Clear()
{
    // The texture on the device stays as it is. The rooms go without TakeBack, so the version has
    // to be raised here.
    s_Pages.clear();
    s_OnPages.clear();
    s_Large.clear();
    s_Changes.clear();
    ++s_Version;
}

void Atlas::NewFrame()
{
    ++s_Frame;
}

void Atlas::NoteDrawn(std::span<const Vertex> corners, const Texture* own)
{
    // A picture with its own texture is found by that texture; its corners tell nothing about
    // cells.
    if (own)
    {
        for (const std::shared_ptr<Room>& room : s_Large)
            if (room->Frame.Own.get() == own)
                Use(*room);
        return;
    }
    constexpr int Across = AtlasCells::Across;
    for (std::size_t quad = 0; quad + 3 < corners.size(); quad += 4)
    {
        // Corners 0 and 2 lie opposite each other, so half their sum is the middle of the quad:
        // from 0.25 to 0.5 it is 0.375, which is cell 48. Whatever falls outside the pages is
        // passed over.
        const glm::vec2 cell = (corners[quad].Picture + corners[quad + 2].Picture) * (0.5f * Across);
        const auto page = static_cast<std::size_t>(corners[quad].Page);
        if (page < s_Pages.size() && cell.x >= 0.0f && cell.x < Across && cell.y >= 0.0f && cell.y < Across)
            if (Room* room = s_Pages[page].TenantAt(static_cast<int>(cell.x), static_cast<int>(cell.y)))
                Use(*room);
    }
}

unsigned Atlas::Handle()
{
    // A texture needs at least one layer, even before anything was lent. Growing comes before
    // sending, as changes may lie on new pages.
    if (const int pages = std::max(Pages(), 1); s_Layers < pages)
        GrowTo(pages);
    glBindTexture(GL_TEXTURE_2D_ARRAY, s_Texture);
    // Changes are sent in the order they were noted. One whose room no longer exists is dropped,
    // or it would paint over the next tenant.
    for (const auto& [where, picture] : s_Changes)
        if (const std::shared_ptr<Room> room = where.lock(); room && !(room->IsFilled && picture.Bytes.empty()))
            Send(*room, picture);
    s_Changes.clear();
    return s_Texture;
}

std::uint64_t Atlas::LastChange()
{
    return s_Edition.Number();
}

int Atlas::Pages()
{
    return static_cast<int>(s_Pages.size());
}

Pixels Atlas::Read(int page)
{
    Pixels pixels{PageSize, PageSize, std::vector<std::uint8_t>(std::size_t(PageSize) * PageSize * PixelBytes)};
    // Comes before Handle, so that changes noted by this call are sent before the page is copied.
    Studio::CollectAll();
    const LayerSource source(Handle(), page);
    glReadPixels(0, 0, PageSize, PageSize, GL_RGBA, GL_UNSIGNED_BYTE, pixels.Bytes.data());
    Unpremultiply(pixels);
    return pixels;
}

}
