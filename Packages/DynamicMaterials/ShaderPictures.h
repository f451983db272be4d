#pragma once

#include <memory>
#include <string>

namespace Engine
{
class Texture;
}

namespace Orlamet
{

/// A PNG of `Content/Art` as a texture of its own that repeats, for shaders to read: "shaders/ShinyLeft". None, so that
/// the shader keeps its own, for an empty path, without a graphics device, and when it is missing, which is logged
/// once.
std::shared_ptr<Engine::Texture> ShaderPicture(const std::string& path);

}
