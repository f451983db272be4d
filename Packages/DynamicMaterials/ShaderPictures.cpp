/*
 * Loads pictures for shaders and keeps them in a map by path for the rest of the run, so that
 * callers with the same path share one texture.
 */
#include "Packages/DynamicMaterials/ShaderPictures.h"

#include "Engine/Debug/Logger.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Storage/Files.h"

namespace Orlamet
{

std::shared_ptr<Engine::Texture> ShaderPicture(const std::string& path)
{
    static std::unordered_map<std::string, std::shared_ptr<Engine::Texture>> s_Pictures;
    // Leaves before the map is touched, so a path asked for without a device can still be loaded
    // later.
    if (path.empty() || !Engine::Window::HasDevice())
        return nullptr;
    // The entry is made before the file is read: a failed load stays in the map as null and is not
    // tried again.
    const auto [entry, isNew] = s_Pictures.try_emplace(path);
    std::shared_ptr<Engine::Texture>& picture = entry->second;
    if (!isNew)
        return picture;
    if (const auto bytes = Engine::ContentFolder().ReadBytes("Art/" + path + ".png"))
        picture = Engine::Texture::FromFile(*bytes);
    if (picture)
        picture->SetWrap(Engine::TextureWrap::Repeat);
    else
        Engine::Logger::For("ShaderPictures").Error("There is no picture ", path);
    return picture;
}

}
