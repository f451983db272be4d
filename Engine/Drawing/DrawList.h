#pragma once

#include <optional>

#include "Engine/Drawing/Painter.h"

namespace Engine
{

/// Pixels of the target, from the lower left.
struct Box
{
    glm::ivec2 Low{0};
    glm::ivec2 High{0};

    bool operator==(const Box&) const = default;
    bool IsEmpty() const { return High.x <= Low.x || High.y <= Low.y; }
};

/// What several boxes have in common, and the least that holds them all.
Box Common(const Box& one, const Box& other);
Box Around(const Box& one, const Box& other);

Area ReachOf(std::span<const Vertex> corners);

/// How a surface and what lies behind it are weighed, in the numbers of `Material`.
struct Blend
{
    int Source = 5;
    int Behind = 10;
    int Channels = 15;

    bool operator==(const Blend&) const = default;

    static const Blend Covering;
    static const Blend Glowing;
    static const Blend Opaque;
    static const Blend Multiplying;
    static const Blend Replacing;
};
inline constexpr Blend Blend::Covering{5, 10};
inline constexpr Blend Blend::Glowing{5, 1};
inline constexpr Blend Blend::Opaque{3, 0};
inline constexpr Blend Blend::Multiplying{2, 0};
inline constexpr Blend Blend::Replacing{1, 0};

/// What is to be drawn, as data: so it can be compared with what was drawn the last time.
struct DrawList
{
    /// What has to be the same for patches to share a call.
    struct Key
    {
        const Material* Look = nullptr; // none: the plain shader
        const Texture* Own = nullptr;
        Blend Weights;
        std::optional<Box> Clip;

        bool operator==(const Key&) const = default;
    };

    /// Through what the following calls are seen.
    struct Pass
    {
        glm::mat4 View{1.0f};
        glm::ivec2 Size{0}; // of the target

        bool operator==(const Pass&) const = default;

        /// Pixels of the target to a world unit. Width and height may be scaled apart: letters take the middle.
        float PixelsPerUnit() const;
        /// Where an area of the world lies on the target.
        Area ToPixels(const Area& area) const;
        /// All pixels that it touches.
        Box Covering(const Area& area) const;
    };

    struct Call
    {
        Key What;
        std::size_t Pass = 0;
        std::size_t First = 0; // quads
        std::size_t Count = 0;
        Area Reach{};                 // only known for what reads behind itself
        std::uint64_t LastChange = 0; // of its material and textures
    };

    /// What came in one patch. Those that had nothing to show are here, too: so the others keep their places.
    struct Piece
    {
        std::size_t Call = 0;
        std::size_t First = 0; // quads
        std::size_t Count = 0;
    };

    std::optional<Colour> Background; // none: it is drawn over what is there
    std::vector<Vertex> Corners;
    std::vector<Pass> Passes;
    std::vector<Call> Calls;
    std::vector<Piece> Pieces;

    std::size_t Quads() const { return Corners.size() / 4; }
    /// The whole target.
    Box Whole() const { return {glm::ivec2(0), Passes.empty() ? glm::ivec2(0) : Passes.front().Size}; }

    void Clear();
    /// Nothing of what came so far will be seen.
    void ClearPieces();

    /// Of materials and textures: call it before they can go.
    void NoteChanges();
    /// Finds where the picture differs from that of another list. Gives the number of quads before the first that does.
    std::size_t Compare(const DrawList& other, std::vector<Box>& differences) const;

private:
    bool IsSame(const Piece& piece, const DrawList& other, const Piece& its) const;
    Box ReachOf(const Piece& piece) const;
};

}
