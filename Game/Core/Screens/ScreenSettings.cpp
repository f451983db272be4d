/*
 * Finds the template of a screen by its class. The table, keyed by the class name, is asked first,
 * then an OwnTemplate fact on the class itself; a miss in both is logged and gives a default-made
 * link.
 */
#include "Game/Core/Screens/ScreenSettings.h"

#include "Engine/Content/Content.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

const Engine::AssetLink<Orlamet::Screen>& ScreenSettings::GetScreenAsset(const Engine::Type& screenType) const
{
    // Static because the method returns a reference, which must outlive the call.
    static const Engine::AssetLink<Orlamet::Screen> s_None;
    const auto found = m_ScreensData.find(std::string(screenType.Name()));
    if (found != m_ScreensData.end())
        return found->second;
    if (const auto* own = Engine::FactOf<OwnTemplate>(screenType))
        return own->Link;
    Orlamet::LoggingConfiguration::GetLogger<ScreenSettings>().Error("Screen is not registered in Loader!!! ",
                                                                     screenType.FullName());
    return s_None;
}

const Orlamet::Screen* ScreenSettings::GetScreenPrefab(const Engine::Type& screenType) const
{
    const Engine::AssetLink<Orlamet::Screen>& asset = GetScreenAsset(screenType);
    // A link without a path never reaches Content and gives null.
    const Engine::SceneObject* prefab = asset.HasPath() ? Engine::Content::Template(asset.Path()) : nullptr;
    return prefab ? prefab->Get<Orlamet::Screen>() : nullptr;
}

}

ENGINE_TYPE(Vardun::ScreenSettings);
