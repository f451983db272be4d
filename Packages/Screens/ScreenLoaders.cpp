/*
 * Turns the template of a screen class into an inactive screen object below a parent. Both ways of
 * loading end in MakeScreen and differ in whether the template is at hand or has to be awaited;
 * unloading destroys the object, and for bundles releases the template as well.
 */
#include "Packages/Screens/ScreenLoaders.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Text/Format.h"

namespace Orlamet
{

namespace
{

Screen* MakeScreen(const Screen* prefab, const Engine::Type& screenType, Engine::SceneObject& parent)
{
    // Both checks come before the copy, so a missing or wrong template leaves no object behind.
    if (!prefab)
        throw std::runtime_error("There is no template for " + screenType.FullName());
    if (!prefab->GetType().Is(screenType))
        throw std::runtime_error(Engine::Format("Given prefab {0} doesn't have component {1} but has {2}",
                                                prefab->Owner().Name, screenType.Name(), prefab->GetType().Name()));
    Screen& screen = Engine::MakeCopy(*prefab, &parent); // for a moment active, so that its components are created
    screen.Owner().SetActive(false);
    return &screen;
}

}

Engine::Task<Screen*> ScreenLoaderResources::LoadScreen(const Engine::Type& screenType, Engine::SceneObject& parent)
{
    co_return MakeScreen(m_Provider.GetScreenPrefab(screenType), screenType, parent);
}

void ScreenLoaderResources::UnloadScreen(Screen& screen)
{
    Engine::Destroy(&screen.Owner());
}

Engine::Task<Screen*> ScreenLoaderAsset::LoadScreen(const Engine::Type& screenType, Engine::SceneObject& parent)
{
    const Engine::Ref<Engine::SceneObject> place = &parent; // may go while the template is loaded
    const Engine::Ref<Screen> prefab = co_await m_Provider.GetScreenAsset(screenType).Load();
    co_return MakeScreen(prefab.Get(), screenType, *place);
}

void ScreenLoaderAsset::UnloadScreen(Screen& screen)
{
    Engine::Destroy(&screen.Owner());
}

void ScreenLoaderAssetBundles::UnloadScreen(Screen& screen)
{
    ScreenLoaderAsset::UnloadScreen(screen);
    // The link is found by the screen's own type, as the class it was requested with is not passed
    // in.
    m_Provider.GetScreenAsset(screen.GetType()).Release();
}

}
