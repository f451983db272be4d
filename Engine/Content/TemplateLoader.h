#pragma once

#include <string>

namespace Engine
{

class ContentStore;
class SceneObject;

/// Makes scene objects of a file in `Content/Templates` or `Content/Scenes`; Content/README.md tells its form.
class TemplateLoader
{
public:
    /// All objects with their components, at once; their fields are filled when the store finishes what it has begun.
    static SceneObject* Begin(ContentStore& store, const std::string& path);

    /// The store's path of a template, which may be given without its folder: "UI/Button".
    static std::string FullPath(std::string_view path);
};

}
