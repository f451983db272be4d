#pragma once

#include <cstdint>
#include <span>

#include <glm/vec2.hpp>

namespace Engine
{

/// What the head of a PNG or JPEG file says, read without decoding it; 0 by 0 for other bytes.
glm::ivec2 PictureSize(std::span<const std::uint8_t> bytes);

}
