#pragma once

#include "Engine/Art/Sprite.h"
#include "Engine/Drawing/Texture.h"

namespace Engine
{

struct Vertex;

/// The pages that pictures and letters share: the layers of one array texture, so that a draw call can use them all.
/// Their room is only lent: what has not been seen for the longest time makes way for what is new, so the pages stay as
/// many however long the game runs. Works without a device, too: what is new waits until the painter asks for it.
class Atlas
{
public:
    static constexpr int PageSize = 2048;
    /// Pictures with a longer side get a texture of their own, which is lent in the same way.
    static constexpr int LargestSide = 1024;

    struct Room
    {
        SpriteFrame Frame;
        glm::ivec2 Low{0}; // pixels from the lower left of the page
        glm::ivec2 Size{0};
        bool IsFilled = false; // until then it is clear
        std::uint64_t LastUse = 0;
    };

    /// Keep it as a weak pointer: it is gone when it was taken back.
    static std::shared_ptr<Room> Lend(const glm::ivec2& size);
    /// For whoever makes corners from it: it stays at least until they are drawn.
    static const SpriteFrame& Use(Room& room);
    /// Pixels as `Fill` takes them; any thread may make them. On a page a picture's edge is repeated around it, so that
    /// nothing else shines in when it is drawn smooth.
    static Pixels Prepare(Pixels pixels);
    static void Fill(const std::shared_ptr<Room>& room, Pixels prepared);

    /// It grows when room is taken back: whoever keeps frames, or corners made from them, makes them anew.
    static unsigned Version();
    /// Makes it grow for another reason.
    static void Outdate();

    /// A larger window needs more pixels for the same pictures: 1 at 1920 x 1080. Pages that are there stay.
    static void SetWindowScale(float scale);
    /// Takes back all that is not on the screen, or all.
    static void DropUnseen();
    static void Clear();

    // For the painter.
    static void NewFrame();
    static void NoteDrawn(std::span<const Vertex> corners, const Texture* own);
    /// The array texture, with all that was filled in so far. Leaves it bound.
    static unsigned Handle();
    /// Grows with every change of a page's pixels.
    static std::uint64_t LastChange();

    static int Pages();
    /// A copy of a page, to look at. It needs the device.
    static Pixels Read(int page);
};

}
