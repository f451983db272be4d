#pragma once

#include "Packages/Settings/SettingsCollection.h"

namespace Orlamet
{

/// The settings groups that designers use. Players of group 0 get everything as it is.
struct SettingsGroups
{
    int NewGroupId = 0; // for the next one
    std::vector<int> SettingGroups = {0};

    /// Group 0 is always among them.
    void CheckDefaultGroup();

    static constexpr Engine::StoredName StoredNames[] = {{"NewGroupId", "m_NewGroupId"},
                                                         {"SettingGroups", "m_SettingGroups"}};
    BOOST_DESCRIBE_CLASS(SettingsGroups, (), (NewGroupId, SettingGroups), (), ())
};

/// The root of all settings. The game derives its own from it and loads them all at its start.
class SettingsManagerBase : public SettingsCollection
{
public:
    static constexpr std::string_view SettingsPath = "SettingsManager";

    /// Keeps what is loaded unless it shall be loaded anew. None when the game has no root class, or several. Throws
    /// when settings do not fit together; then nothing is loaded.
    static SettingsManagerBase* LoadSetting(int settingsGroup, bool forceReload);
    static void Unload();

    /// The first settings of a class that were loaded; none when there are none.
    template <class T>
    static const T* Get()
    {
        return Locator().template Get<T>();
    }
    template <class T>
    static bool Has()
    {
        return Get<T>() != nullptr;
    }

    /// Grows whenever loaded settings go: what was found before has to be found again.
    static unsigned Version();

protected:
    /// The loaded root, also while it still loads.
    static SettingsManagerBase* Instance();

private:
    static ILocator& Locator();

    Orlamet::SettingsGroups SettingsGroups;

    BOOST_DESCRIBE_CLASS(SettingsManagerBase, (SettingsCollection), (), (), (SettingsGroups))
};

}
