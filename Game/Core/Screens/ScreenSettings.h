#pragma once

#include "Engine/Content/Asset.h"
#include "Engine/Numbers/OrderedMap.h"
#include "Packages/Screens/ScreenLoaders.h"

namespace Vardun
{

/// The templates of all screens, by their classes. Each is loaded when its screen is shown for the first time.
class ScreenSettings : public Engine::Asset,
                       public Orlamet::IScreenSettingsPrefabAssetProvider,
                       public Orlamet::IScreenSettingsAssetProvider
{
public:
    /// For developers; no part of the table.
    Engine::AssetLink<Orlamet::Screen> DebugScreen;

    const Orlamet::Screen* GetScreenPrefab(const Engine::Type& screenType) const override;
    const Engine::AssetLink<Orlamet::Screen>& GetScreenAsset(const Engine::Type& screenType) const override;

private:
    Engine::OrderedMap<std::string, Engine::AssetLink<Orlamet::Screen>> m_ScreensData;

    BOOST_DESCRIBE_CLASS(ScreenSettings, (Engine::Asset), (DebugScreen), (), (m_ScreensData))
};

}
