#pragma once

#include "Game/Core/Settings/IdSettingsCollection.h"

namespace Vardun
{

/// An adventure map.
class MapSettings : public Engine::Asset
{
public:
    int Id = -1;

    static constexpr Engine::StoredName StoredNames[] = {{"Id", "m_Id"}};

private:
    BOOST_DESCRIBE_CLASS(MapSettings, (Engine::Asset), (Id), (), ())
};

class MapSettingsCollection : public IdSettingsCollection<MapSettings>
{
public:
    const std::vector<const MapSettings*>& AllMaps() const { return All(); }

private:
    /// The ids of deleted maps live on in saved games.
    int FreeId(const std::set<int>& taken) const override { return taken.empty() ? 1 : *taken.rbegin() + 1; }

    BOOST_DESCRIBE_CLASS(MapSettingsCollection, (IdSettingsCollection<MapSettings>), (), (), ())
};

}
