/*
 * Keeps at most one loaded settings root, together with its locator and a version number that
 * outlives both. LoadSetting unloads the former root, loads the asset or makes a new one, and
 * initialises the tree below it. Unload takes all that down and raises the version, which makes
 * each SettingsID look its object up again.
 */
#include "Packages/Settings/SettingsManagerBase.h"

#include "Engine/Content/Content.h"
#include "Engine/Content/ContentStore.h"
#include "Engine/Debug/Logger.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Types/Describe.h"
#include "Packages/Services/DependencyLocator.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Orlamet
{

namespace
{

const Engine::Logger& SettingsManagerBaseLog = Engine::Logger::For("Settings");

SettingsManagerBase* g_Instance = nullptr;
std::unique_ptr<DependencyLocator> g_Locator;
unsigned g_Version = 1;

void Forget()
{
    ++g_Version;
    g_Instance = nullptr;
    g_Locator.reset();
}

const Engine::RestartStep g_Forget(&Forget);

SettingsManagerBase* MakeRoot()
{
    SettingsManagerBaseLog.Error("SettingsManager asset doesn't exist! Creating new!");
    const std::vector<const Engine::Type*> types = Engine::Types::DerivedFrom(Engine::TypeOf<SettingsManagerBase>());
    if (types.size() != 1)
    {
        SettingsManagerBaseLog.Error(
            "SettingsManagerBase has none or more game implementations! This is not supported!");
        return nullptr;
    }
    auto* root = static_cast<SettingsManagerBase*>(
        types.front()->Upcast(types.front()->Make(), Engine::TypeOf<SettingsManagerBase>()));
    root->SetName(std::string(SettingsManagerBase::SettingsPath));
    Engine::ContentStore::The().Keep(std::unique_ptr<Engine::Asset>(root));
    return root;
}

}

void SettingsGroups::CheckDefaultGroup()
{
    AddUnique(SettingGroups, 0);
}

SettingsManagerBase* SettingsManagerBase::LoadSetting(int settingsGroup, bool forceReload)
{
    // A loaded root stays even when settingsGroup differs; a change of group needs forceReload.
    if (g_Instance && !forceReload)
        return g_Instance;
    Unload();
    auto* root = const_cast<SettingsManagerBase*>(Engine::Content::Load<SettingsManagerBase>(SettingsPath));
    if (!root)
        root = MakeRoot();
    if (!root)
        return nullptr;
    root->SettingsGroups.CheckDefaultGroup();
    // Set before Initialize because Unload does nothing without an instance, and the catch below
    // relies on it to clear a half-loaded tree.
    g_Instance = root;
    try
    {
        root->Initialize("Settings", settingsGroup, Locator());
    }
    catch (...)
    {
        Unload();
        throw;
    }
    return root;
}

void SettingsManagerBase::Unload()
{
    if (!g_Instance)
        return;
    // The collections and the locator have to let go of their pointers before DropUnused, or they
    // could be left pointing at dropped assets.
    g_Instance->DeInitialize();
    Forget();
    Engine::Content::DropUnused();
}

unsigned SettingsManagerBase::Version()
{
    return g_Version;
}

SettingsManagerBase* SettingsManagerBase::Instance()
{
    return g_Instance;
}

ILocator& SettingsManagerBase::Locator()
{
    // Made on first use, so a query before loading finds an empty locator, and a reload starts
    // with a fresh one.
    if (!g_Locator)
        g_Locator = std::make_unique<DependencyLocator>(true);
    return *g_Locator;
}

}

ENGINE_TYPE(Orlamet::SettingsGroups);
ENGINE_TYPE(Orlamet::SettingsManagerBase);
