#pragma once

#include <string>

#include <boost/describe/class.hpp>

namespace Engine
{

/// Settings that designers write: one file, one object, shared by all who read its path and compared by address. Nobody
/// writes to its described fields. A class may keep play state beside them, in mutable members: it is neither loaded
/// nor cloned, and a restart ends it.
class Asset
{
public:
    virtual ~Asset() = default;

    /// The file's name without its folder, or the one it was made with.
    const std::string& Name() const { return m_AssetName; }
    /// "Settings/Maps/Meadow"; empty for one made at run time.
    const std::string& Path() const { return m_AssetPath; }
    void SetName(std::string name) { m_AssetName = std::move(name); }

    /// Runs once, when all fields are filled (those of assets it refers to perhaps not yet).
    virtual void FieldsReady() {}
    /// May correct fields; throws when something does not fit.
    virtual void CheckFields() {}

private:
    friend class ContentStore;

    std::string m_AssetName;
    std::string m_AssetPath;

    BOOST_DESCRIBE_CLASS(Asset, (), (), (), ())
};

}
