#pragma once

#include "Engine/Content/Asset.h"
#include "Engine/Numbers/OrderedMap.h"
#include "Packages/Screens/ScreenLoaders.h"

namespace Vardun
{

/// A fact of a screen that is no part of the player's game, and so is not in the table.
struct OwnTemplate
{
    explicit OwnTemplate(std::string path) : Link(std::move(path)) {}

    Engine::AssetLink<Orlamet::Screen> Link;
};

/// The templates of all screens, by their classes. Each is loaded when its screen is shown for the first time.
class ScreenSettings : public Engine::Asset,
                       public Orlamet::IScreenSettingsPrefabAssetProvider,
                       public Orlamet::IScreenSettingsAssetProvider
{
public:
    const Orlamet::Screen* GetScreenPrefab(const Engine::Type& screenType) const override;
    const Engine::AssetLink<Orlamet::Screen>& GetScreenAsset(const Engine::Type& screenType) const override;
    const auto& ScreensData() const { return m_ScreensData; }

private:
    Engine::OrderedMap<std::string, Engine::AssetLink<Orlamet::Screen>> m_ScreensData;

    BOOST_DESCRIBE_CLASS(ScreenSettings, (Engine::Asset), (), (), (m_ScreensData))
};

}
