#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Types/Type.h"

namespace Engine
{

class SceneObject;

/// What designers make, read by its path in `Content/`: "Settings/Maps/Meadow", "Templates/Popups/Settings". One object
/// a path. See Content/README.md for the form of the files.
class Content
{
public:
    /// None, silently, when there is no such file: callers try variants and create defaults. None and a log line when
    /// it is of another class. A field that does not fit is logged and keeps its default.
    template <class T>
    static const T* Load(std::string_view path)
    {
        return dynamic_cast<const T*>(LoadAsset(path, TypeOf<T>()));
    }
    static const Asset* LoadAsset(std::string_view path, const Type& type);

    /// Everything of that class in a folder and below, ordered by path.
    template <class T>
    static std::vector<const T*> LoadAll(std::string_view folder)
    {
        std::vector<const T*> all;
        for (const Asset* asset : LoadFolder(folder, TypeOf<T>()))
            all.push_back(dynamic_cast<const T*>(asset));
        return all;
    }
    static std::vector<const Asset*> LoadFolder(std::string_view folder, const Type& type);

    /// An asset of its own without a file, kept until the next restart.
    template <class T>
    static T* MakeAsset(std::string name)
    {
        return dynamic_cast<T*>(Keep(std::make_unique<T>(), std::move(name)));
    }

    /// None, and a log line, when it is missing or does not fit.
    static const SceneObject* Template(std::string_view path);
    static const SceneObject* SceneTemplate(std::string_view name);

    /// Scenes, templates and settings of another folder, too, until the next restart: for tests and tools. The
    /// content's own come first.
    static void AddFolder(const std::string& path);

    /// Whether there is a file for this path.
    static bool Exists(std::string_view path);

    /// Every path of the store ("Settings/…", "Templates/…", "Scenes/…"), for tests and tools.
    static std::vector<std::string> AllPaths();
    /// Loads everything and gives what did not fit, a line each.
    static std::vector<std::string> CheckAll();

    /// Frees pictures and sounds that nothing shows or plays. Assets stay: plain pointers lead to them.
    static void DropUnused();
    static void Clear();

private:
    static Asset* Keep(std::unique_ptr<Asset> asset, std::string name);
};

}
