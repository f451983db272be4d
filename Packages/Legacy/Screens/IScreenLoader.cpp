/*
 * Finds the view classes by their ViewAttribute and pairs them with the templates at their paths.
 */
#include "Packages/Legacy/Screens/IScreenLoader.h"

#include "Engine/Content/Content.h"
#include "Packages/Legacy/Screens/ScreenView.h"

namespace Orlamet::Legacy
{

std::vector<const Engine::Type*> ProjectAssemblyScreenLoader::GetScreenTypes()
{
    std::vector<const Engine::Type*> types = Engine::Types::WithFact(typeid(ViewAttribute));
    // Stable, so classes with the same LoadOrder keep the order in which they were found.
    std::ranges::stable_sort(types, {},
                             [](const Engine::Type* type) { return Engine::FactOf<ViewAttribute>(*type)->LoadOrder; });
    return types;
}

ScreenPrefabs ProjectAssemblyScreenLoader::GetScreenPrefabs() const
{
    ScreenPrefabs prefabs;
    for (const Engine::Type* type : GetScreenTypes())
    {
        const std::string& path = Engine::FactOf<ViewAttribute>(*type)->PrefabPath;
        // A missing template gets a null entry; ScreenManager then throws when it tries to make
        // that view.
        prefabs[type] = Engine::Content::Exists(path) ? Engine::Content::Template(path) : nullptr;
    }
    return prefabs;
}

}
