#pragma once

#include <functional>

#include <glm/vec3.hpp>

#include "Engine/Drawing/Texture.h"

namespace Generator
{

/// Plain shapes drawn into a picture by the processor alone: previews need no window.
class Sketch
{
public:
    /// A white square of `size` pixels that shows `side` units from `low`.
    Sketch(int size, const glm::vec2& low, float side);

    const Engine::Pixels& Picture() const { return m_Picture; }

    /// Blended by its alpha; nothing outside of the picture.
    void Plot(const glm::ivec2& pixel, const Engine::Colour& colour);
    void Line(const glm::vec2& from, const glm::vec2& to, const Engine::Colour& colour);
    void Box(const glm::vec2& low, const glm::vec2& high, const Engine::Colour& colour);
    void Triangle(const glm::vec2& a, const glm::vec2& b, const glm::vec2& c, const Engine::Colour& colour);
    /// Calls `visit` for each pixel of a triangle, with the shares that its three corners have in it.
    void Cover(const glm::vec2& a, const glm::vec2& b, const glm::vec2& c,
               const std::function<void(const glm::ivec2& pixel, const glm::vec3& shares)>& visit) const;

private:
    glm::vec2 InPixels(const glm::vec2& point) const { return (point - m_Low) * m_PixelsPerUnit; }

    Engine::Pixels m_Picture;
    glm::vec2 m_Low{0.0f};
    float m_PixelsPerUnit;
};

Engine::Colour PixelOf(const Engine::Pixels& picture, int x, int y);

}
