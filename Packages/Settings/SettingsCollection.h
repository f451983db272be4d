#pragma once

#include <stdexcept>
#include <vector>

#include "Engine/Numbers/OrderedMap.h"
#include "Engine/Types/Type.h"
#include "Packages/Settings/ISettingsCollection.h"

namespace Orlamet
{

/// A child that looks different for some players: "Gold" has a variant "Gold-2" for the settings group 2.
struct SettingDataId
{
    std::string NameId;
    std::vector<int> SettingGroups;

    BOOST_DESCRIBE_CLASS(SettingDataId, (), (NameId, SettingGroups), (), ())
};

/// A settings asset that holds others, by name. They lie in the folder that is called like the collection:
/// "Settings/Maps" has its children in "Settings/Maps/…", its variant "Settings/Maps-2" in "Settings/Maps-2/…".
///
/// Settings are const to all who read them; only their collection sets them up.
class SettingsCollection : public Engine::Asset, public virtual ISettingsCollection
{
public:
    void Initialize(std::string parentName, int groupId, ILocator& locator) final;
    void DeInitialize() final;
    const Engine::Asset* GetChild(std::string_view wantedName) const override;
    void ValidateData() final;

    /// None when the child is of another class, too.
    template <class T>
    const T* GetChild(std::string_view name) const
    {
        return dynamic_cast<const T*>(SettingsCollection::GetChild(name));
    }

    /// The names of all children, also of those that could not be loaded, in their order.
    const std::vector<std::string>& GetChildren() const { return m_SettingsNames; }
    int GetChildCount() const { return static_cast<int>(m_SettingsNames.size()); }
    const Engine::Asset* operator[](int index) const { return GetChild(m_SettingsNames.at(index)); }

    /// For tools that make new settings.
    void AddSetting(const std::string& name, Engine::Asset& asset);
    /// Those whose names are taken are left out.
    void SetSettings(const Engine::OrderedMap<std::string, Engine::Asset*>& settings);

protected:
    /// Loads the children, with the two functions below.
    virtual void OnInitialize() = 0;
    /// Its children are all that lie in its folder, listed or not, without variants. None of them may be a collection.
    virtual bool AsSingleAsset() const { return false; }
    virtual void OnValidateData() {}
    virtual void OnAddSetting(const std::string& name, Engine::Asset& asset) {}

    /// One child of a class of its own. None only when it is missing and shall not be created.
    template <class T>
    const T* ConstructSettings(const std::string& settingName, bool createNewIfNotExists = true)
    {
        return dynamic_cast<const T*>(Construct(settingName, Engine::TypeOf<T>(), createNewIfNotExists));
    }
    /// All that are listed, where they are alike.
    template <class T>
    void CreateSettingsCollection()
    {
        ConstructAll(Engine::TypeOf<T>());
    }

    /// What was loaded, by name.
    const Engine::OrderedMap<std::string, Engine::Asset*>& GetSettings() const { return m_Settings; }

private:
    const Engine::Asset* Construct(const std::string& name, const Engine::Type& type, bool createNew);
    void ConstructAll(const Engine::Type& type);
    void InitSettingsChild(const std::string& name, Engine::Asset& child);
    Engine::Asset* SettingLoader(const std::string& name, const Engine::Type& type, bool createNew) const;

    std::vector<std::string> m_SettingsNames;
    std::vector<SettingDataId> m_SettingsDataIds; // of children with variants

    Engine::OrderedMap<std::string, Engine::Asset*> m_Settings;
    std::string m_Path;
    int m_SettingsGroup = 0;
    ILocator* m_Locator = nullptr;

    BOOST_DESCRIBE_CLASS(SettingsCollection, (Engine::Asset), (), (), (m_SettingsNames, m_SettingsDataIds))
};

/// Children of one class, by name.
template <class T>
class StringSettingsCollection : public SettingsCollection
{
public:
    const T* GetChild(std::string_view id) const override { return SettingsCollection::GetChild<T>(id); }

protected:
    void OnInitialize() override { CreateSettingsCollection<T>(); }

private:
    BOOST_DESCRIBE_CLASS(StringSettingsCollection, (SettingsCollection), (), (), ())
};

}
