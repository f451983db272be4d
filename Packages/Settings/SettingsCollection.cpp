/*
 * Loads a tree of settings. Each collection loads its children from the folder at its path, enters
 * them by name, and sets up a child that is itself a collection before it goes on to the next.
 * Once its own children are in, it registers those marked for the locator. The map holds plain
 * pointers: the collection never deletes an asset, and DeInitialize only forgets them.
 */
#include "Packages/Settings/SettingsCollection.h"

#include "Engine/Content/Content.h"
#include "Engine/Content/ContentStore.h"
#include "Engine/Debug/Logger.h"
#include "Engine/Types/Clone.h"
#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Orlamet
{

namespace
{

const Engine::Logger& SettingsCollectionLog = Engine::Logger::For("Settings");

std::unique_ptr<Engine::Asset> MakeDefault(const Engine::Type& type)
{
    // Make gives an untyped pointer to the object as its own class; Upcast has to find the Asset
    // part before the cast.
    void* made = type.Make();
    if (!made)
        throw std::logic_error(type.FullName() + " cannot be made without a file");
    return std::unique_ptr<Engine::Asset>(
        static_cast<Engine::Asset*>(type.Upcast(made, Engine::TypeOf<Engine::Asset>())));
}

}

void SettingsCollection::Initialize(std::string parentName, int groupId, ILocator& locator)
{
    // OnInitialize needs the path, the group and the locator while it loads children, so they are
    // set first.
    m_Path = std::move(parentName);
    m_SettingsGroup = groupId;
    m_Locator = &locator;
    OnInitialize();
    // Nested collections have registered their children during OnInitialize, so these precede
    // their parent in the locator.
    for (const auto& [name, child] : m_Settings)
        if (dynamic_cast<ILocatorSettings*>(child))
            locator.Register(child);
}

void SettingsCollection::DeInitialize()
{
    m_Locator = nullptr;
    for (const auto& [name, child] : m_Settings)
        if (auto* collection = dynamic_cast<ISettingsCollection*>(child))
            collection->DeInitialize();
    m_Settings.clear();
}

const Engine::Asset* SettingsCollection::GetChild(std::string_view wantedName) const
{
    const auto found = m_Settings.find(std::string(wantedName));
    if (found != m_Settings.end())
        return found->second;
    SettingsCollectionLog.Error("Missing settings child: ", wantedName, " in ", Engine::TypeOfObject(*this)->Name());
    return nullptr;
}

void SettingsCollection::ValidateData()
{
    OnValidateData();
    for (const auto& [name, child] : m_Settings)
        if (auto* collection = dynamic_cast<ISettingsCollection*>(child))
            collection->ValidateData();
}

void SettingsCollection::AddSetting(const std::string& name, Engine::Asset& asset)
{
    m_SettingsNames.push_back(name);
    m_Settings[name] = &asset;
    OnAddSetting(name, asset);
}

const Engine::Asset* SettingsCollection::Construct(const std::string& name, const Engine::Type& type, bool createNew)
{
    Engine::Asset* child = SettingLoader(name, type, createNew);
    if (!child)
    {
        SettingsCollectionLog.Error("There is no ", m_Path, "/", name, ", which ", Name(), " lists");
        return nullptr;
    }
    InitSettingsChild(name, *child);
    return child;
}

void SettingsCollection::ConstructAll(const Engine::Type& type)
{
    if (!AsSingleAsset())
    {
        // InitSettingsChild passes each name to AddUnique; the loop relies on that leaving the
        // list alone, since a name added here could invalidate the iterators.
        for (const std::string& name : m_SettingsNames)
            Construct(name, type, false);
        return;
    }
    for (const std::string& name : m_SettingsNames)
        m_Settings[name]; // listed ones keep their order, and are none without a file
    for (const Engine::Asset* child : Engine::Content::LoadFolder(m_Path, type))
        InitSettingsChild(child->Name(), const_cast<Engine::Asset&>(*child));
}

void SettingsCollection::InitSettingsChild(const std::string& name, Engine::Asset& child)
{
    AddUnique(m_SettingsNames, name);
    m_Settings[name] = &child;
    if (auto* collection = dynamic_cast<ISettingsCollection*>(&child))
    {
        if (AsSingleAsset())
            throw std::logic_error("SingleAssetCollection can't have sub collections!!! Set AsSingleAsset on " +
                                   Name() + " collection to false!!!");
        // The folder follows the asset's own name, not the listed one: under "Settings", the
        // variant "Maps-2" of "Maps" loads from "Settings/Maps-2".
        collection->Initialize(m_Path + "/" + child.Name(), m_SettingsGroup, *m_Locator);
    }
    // Comes last, so that a child which is also a collection has its own children when this call
    // reaches it.
    if (auto* object = dynamic_cast<ISettingsObject*>(&child))
        object->Initialize();
}

void SettingsCollection::SetSettings(const Engine::OrderedMap<std::string, Engine::Asset*>& settings)
{
    for (const auto& [name, asset] : settings)
        if (!m_Settings.contains(name))
            m_Settings[name] = asset;
}

Engine::Asset* SettingsCollection::SettingLoader(const std::string& name, const Engine::Type& type,
                                                 bool createNew) const
{
    const auto id = std::ranges::find(m_SettingsDataIds, name, &SettingDataId::NameId);
    const bool isVariant = m_SettingsGroup > 0 && id != m_SettingsDataIds.end() &&
                           std::ranges::find(id->SettingGroups, m_SettingsGroup) != id->SettingGroups.end();
    // With group 2 listed for "Gold", players of group 2 get "Gold-2"; those of an unlisted group,
    // and of group 0, get "Gold".
    const std::string fileName = isVariant ? name + "-" + std::to_string(m_SettingsGroup) : name;
    const Engine::Asset* found = Engine::Content::LoadAsset(m_Path + "/" + fileName, type);
    if (found)
        return const_cast<Engine::Asset*>(found);

    // Only a variant has something to fall back on; otherwise the plain file is the one that was
    // just missed.
    const Engine::Asset* base = isVariant ? Engine::Content::LoadAsset(m_Path + "/" + name, type) : nullptr;
    if (!createNew)
    {
        if (base)
            SettingsCollectionLog.Error("There is no ", m_Path, "/", fileName, ": its players get ", name);
        return const_cast<Engine::Asset*>(base);
    }
    // A new variant starts as a copy of the plain child, or from the defaults when that is missing
    // too.
    std::unique_ptr<Engine::Asset> made = base ? Engine::CloneWholeAsset(*base) : MakeDefault(type);
    made->SetName(fileName);
    return Engine::ContentStore::The().Keep(std::move(made));
}

}

ENGINE_TYPE(Orlamet::SettingDataId);
ENGINE_TYPE(Orlamet::SettingsCollection);
