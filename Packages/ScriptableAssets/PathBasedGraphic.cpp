/*
 * Turns a path stored on the device into a sprite: the file is measured, read and decoded, then
 * the sprite is cached in `m_Graphic`. Restoring the path in `FieldsReady` and setting a new one
 * both end in `LoadGraphic`.
 */
#include "Packages/ScriptableAssets/PathBasedGraphic.h"

#include <filesystem>

#include "Engine/Drawing/Texture.h"
#include "Engine/Storage/Files.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

namespace
{

constexpr std::uintmax_t LargestFile = 4 << 20;
constexpr int LargestSide = 2048;

std::shared_ptr<Engine::Texture> LoadTexture(const std::string& path)
{
    const Engine::Files& files = Engine::DataFolder();
    const std::optional<std::string> fullPath = files.FullPath(path);
    std::error_code error;
    // The size is checked before reading, so a huge file never reaches memory. With `error` passed
    // in, a missing file gives null instead of an exception.
    if (!fullPath || std::filesystem::file_size(*fullPath, error) > LargestFile || error)
        return nullptr;
    const auto bytes = files.ReadBytes(path);
    const auto texture = bytes ? Engine::Texture::FromFile(*bytes) : nullptr;
    return texture && std::max(texture->Width(), texture->Height()) <= LargestSide ? texture : nullptr;
}

}

const Engine::Sprite* PathBasedGraphic::Graphic() const
{
    // Without a cached sprite each call tries the disk again, so a file that turns up later is
    // still found.
    if (!m_Graphic)
        LoadGraphic();
    return m_Graphic ? m_Graphic.get() : Default;
}

void PathBasedGraphic::SetImagePath(const std::string& path) const
{
    Value().SetString(path);
    LoadGraphic();
}

void PathBasedGraphic::FieldsReady()
{
    // The base restores the saved path, which `LoadGraphic` then reads.
    PersistentString::FieldsReady();
    LoadGraphic();
}

void PathBasedGraphic::LoadGraphic() const
{
    const std::string& path = Value().String();
    if (path.empty())
        return;
    if (const auto texture = LoadTexture(path))
        m_Graphic = Engine::Sprite::FromTexture(texture, 1.0f, glm::vec2(0.0f));
}

}

ENGINE_TYPE(Orlamet::PathBasedGraphic);
