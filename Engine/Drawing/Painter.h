#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>

#include "Engine/Numbers/Colour.h"

namespace Engine
{

class Material;
class Texture;

/// One corner. Everything that has no texture of its own lies on the pages of the shared atlas (see
/// Engine/Art/Atlas.h), pictures and letters alike, so that whole screens are drawn in one call. Textures hold colours
/// multiplied by alpha; the distance field of letters lies in the alpha channel, 0.5 is their edge.
struct Vertex
{
    glm::vec2 Position;    // world units
    glm::vec2 Picture;     // texture coordinates, 0 to 1, (0, 0) is the lower left
    glm::vec2 Local{0.0f}; // place within the shape, 0 to 1, for materials with a pattern of their own
    PackedColour Tint;     // multiplied with the picture; the face of letters
    PackedColour Edge;     // outline of letters, unused by pictures
    float Page = 0.0f;     // page of the atlas
    float Letter = 0.0f;   // 0 for pictures; for letters: world units that the distance field spans, from 0 to 1
    float Outline = 0.0f;  // letters: width of the outline as a share of the field, 0 to 0.5
    float Glow = 0.0f;     // 0 covers what lies behind, 1 adds its light to it
};

/// A rectangle in world units.
struct Area
{
    glm::vec2 Low;
    glm::vec2 High;

    bool operator==(const Area&) const = default;
};

/// What is handed to the painter in one piece: corners, four to a quad (lower left, upper left, upper right, lower
/// right), drawn in the order of their coming. Material and texture must live until `End`, and what the window shows
/// until `EndWindow`.
struct Patch
{
    std::span<const Vertex> Corners;
    const Material* Look = nullptr; // none: the plain one
    const Texture* Own = nullptr;   // none: the atlas
    const Area* Clip = nullptr;     // none: everything shows
};

/// Collects patches and draws them in as few calls as their materials and textures allow. Clipping costs no call.
class Painter
{
public:
    Painter();
    ~Painter();

    /// Everything until `End` is drawn into the target (none: the window) as seen through the matrix.
    void Begin(const Texture* target, const glm::mat4& view);
    void Clear(const Colour& colour);
    void Add(const Patch& patch);
    void End();

    /// What is drawn into the window from here on is put off until `EndWindow`, which draws only what has changed since
    /// it did so for the last time. False: the window shows the same already.
    void BeginWindow();
    bool EndWindow();
    /// The window may have lost its picture: all of it is drawn anew.
    void LoseWindow();

    /// What has been drawn since `BeginWindow`, in a borrowed texture of the given size.
    std::shared_ptr<Texture> Still(const glm::ivec2& size);

    /// Replaces the whole of a texture (none: the window) with another, seen through a material: blurs and copies.
    void Copy(const Texture& from, const Texture* to, const Material* look);

    /// Calls to the device since `NewFrame`.
    int DrawCalls() const;
    void NewFrame();

private:
    struct State;
    std::unique_ptr<State> m_State;
};

/// The matrix that shows an area of the world over the whole of a target.
glm::mat4 ViewOf(const Area& area);

}
