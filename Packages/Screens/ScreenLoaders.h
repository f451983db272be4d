#pragma once

#include "Engine/Content/AssetLink.h"
#include "Packages/Screens/Screen.h"

namespace Engine
{
class SceneObject;
}

namespace Orlamet
{

/// Makes the screen objects. Every call makes a new one, inactive, below the parent.
class IScreenLoader
{
public:
    virtual ~IScreenLoader() = default;

    /// Fails when there is no template, or one of another class.
    virtual Engine::Task<Screen*> LoadScreen(const Engine::Type& screenType, Engine::SceneObject& parent) = 0;
    virtual void UnloadScreen(Screen& screen) = 0;
};

/// Knows the templates of screen classes.
class IScreenSettingsPrefabAssetProvider
{
public:
    virtual ~IScreenSettingsPrefabAssetProvider() = default;
    /// None when it is missing.
    virtual const Screen* GetScreenPrefab(const Engine::Type& screenType) const = 0;
};

/// The same for templates that are loaded when they are wanted.
class IScreenSettingsAssetProvider
{
public:
    virtual ~IScreenSettingsAssetProvider() = default;
    virtual const Engine::AssetLink<Screen>& GetScreenAsset(const Engine::Type& screenType) const = 0;
};

/// The same for templates that go with their screens.
class IScreenSettingsAssetBundleProvider : public IScreenSettingsAssetProvider
{
};

/// Copies templates that are there; the screen is ready inside the call.
class ScreenLoaderResources final : public IScreenLoader
{
public:
    explicit ScreenLoaderResources(const IScreenSettingsPrefabAssetProvider& provider) : m_Provider(provider) {}

    Engine::Task<Screen*> LoadScreen(const Engine::Type& screenType, Engine::SceneObject& parent) override;
    void UnloadScreen(Screen& screen) override;

private:
    const IScreenSettingsPrefabAssetProvider& m_Provider;
};

/// Loads templates, which stay loaded.
class ScreenLoaderAsset : public IScreenLoader
{
public:
    explicit ScreenLoaderAsset(const IScreenSettingsAssetProvider& provider) : m_Provider(provider) {}

    Engine::Task<Screen*> LoadScreen(const Engine::Type& screenType, Engine::SceneObject& parent) override;
    void UnloadScreen(Screen& screen) override;

protected:
    const IScreenSettingsAssetProvider& m_Provider;
};

/// Lets the template go with the screen.
class ScreenLoaderAssetBundles final : public ScreenLoaderAsset
{
public:
    using ScreenLoaderAsset::ScreenLoaderAsset;

    void UnloadScreen(Screen& screen) override;
};

}
