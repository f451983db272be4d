/*
 * Gives out assets and templates by path from the one ContentStore. Each load first finds and then
 * calls Finish before it returns; a folder or a full check finds everything first and finishes
 * once. The first folder of a path decides its kind: "Settings/" holds assets, the others
 * templates.
 */
#include "Engine/Content/Content.h"

#include "Engine/Art/Atlas.h"
#include "Engine/Content/ContentStore.h"
#include "Engine/Content/TemplateLoader.h"
#include "Engine/Debug/Logger.h"
#include "Engine/Sound/Sounds.h"

namespace Engine
{

namespace
{

constexpr std::string_view Folders[] = {"Scenes/", "Settings/", "Templates/"};

const SceneObject* LoadTemplate(const std::string& path)
{
    ContentStore& store = ContentStore::The();
    const SceneObject* root = store.FindTemplate(path);
    store.Finish();
    if (!root)
        Logger::For("Content").Error("There is no ", path);
    return root;
}

bool IsAsset(std::string_view path)
{
    return path.starts_with("Settings/");
}

}

const Asset* Content::LoadAsset(std::string_view path, const Type& type)
{
    ContentStore& store = ContentStore::The();
    const ContentStore::File* file = store.FindAsset(path);
    store.Finish();
    // A missing file and a wrong type both give null, but only the wrong type is logged here.
    if (!file)
        return nullptr;
    if (!file->Class->Is(type))
    {
        Logger::For("Content").Error(path, " is a ", file->Class->FullName(), ", not a ", type.FullName());
        return nullptr;
    }
    return file->Asset.get();
}

std::vector<const Asset*> Content::LoadFolder(std::string_view folder, const Type& type)
{
    ContentStore& store = ContentStore::The();
    // The slash keeps "Settings/Map" from taking in "Settings/Maps/Meadow". An empty folder stays
    // empty and fits every path.
    const std::string begin = std::string(folder) + (folder.empty() || folder.ends_with('/') ? "" : "/");
    std::vector<const Asset*> all;
    auto& files = store.Files();
    // The paths are sorted, so those of one folder lie side by side: the loop starts at the first
    // and ends at the first that begins differently.
    for (auto file = files.lower_bound(begin); file != files.end() && file->first.starts_with(begin); ++file)
        if (const auto* asset = store.FindAsset(file->first); asset && asset->Class->Is(type))
            all.push_back(asset->Asset.get());
    store.Finish();
    return all;
}

const SceneObject* Content::Template(std::string_view path)
{
    return LoadTemplate(TemplateLoader::FullPath(path));
}

const SceneObject* Content::SceneTemplate(std::string_view name)
{
    return LoadTemplate("Scenes/" + std::string(name));
}

void Content::AddFolder(const std::string& path)
{
    ContentStore::The().AddFolder(path);
}

bool Content::Exists(std::string_view path)
{
    return ContentStore::The().FindFile(path) != nullptr;
}

std::vector<std::string> Content::AllPaths()
{
    std::vector<std::string> paths;
    for (const auto& [path, file] : ContentStore::The().Files())
        if (std::ranges::any_of(Folders, [&](std::string_view folder) { return path.starts_with(folder); }))
            paths.push_back(path);
    return paths;
}

std::vector<std::string> Content::CheckAll()
{
    ContentStore& store = ContentStore::The();
    // Stays set until Finish is through, so that its work belongs to the check as well.
    store.IsChecking = true;
    for (const std::string& path : AllPaths())
        if (IsAsset(path))
            store.FindAsset(path);
        else
            store.FindTemplate(path);
    store.Finish();
    store.IsChecking = false;
    return store.Faults();
}

Asset* Content::Keep(std::unique_ptr<Asset> asset, std::string name)
{
    asset->SetName(std::move(name));
    // The store takes ownership; the caller gets a bare pointer and must not delete it.
    return ContentStore::The().Keep(std::move(asset));
}

void Content::DropUnused()
{
    // Only pictures and sounds are dropped. The store is not touched, so pointers to assets and
    // templates stay valid.
    Atlas::DropUnseen();
    Sounds::DropUnused();
}

void Content::Clear()
{
    ContentStore::The().Clear();
}

}
