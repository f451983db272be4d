#pragma once

#include "Packages/Settings/SettingsManagerBase.h"

namespace Orlamet
{

/// Names one settings object, in a record or in other settings. It is looked up once and again after a reload. Each
/// kind of reference derives from this and tells the collection in which it is found.
template <class T>
class SettingsID
{
public:
    SettingsID() = default;
    explicit SettingsID(std::string id) : m_SettingsID(std::move(id)) {}
    virtual ~SettingsID() = default;

    /// None when there is no such settings object, or one of another class.
    const T* GetSettings() const
    {
        if (!m_CachedSetting || m_CachedVersion != SettingsManagerBase::Version())
        {
            m_CachedSetting = m_SettingsID.empty() ? nullptr : dynamic_cast<const T*>(Find());
            m_CachedVersion = SettingsManagerBase::Version();
        }
        return m_CachedSetting;
    }
    template <class U>
    const U* GetSettings() const
    {
        return dynamic_cast<const U*>(GetSettings());
    }
    bool IsValid() const { return GetSettings() != nullptr; }

    const std::string& ToString() const { return m_SettingsID; }
    friend bool operator==(const SettingsID& a, const SettingsID& b) { return a.m_SettingsID == b.m_SettingsID; }

protected:
    virtual const ISettingsCollection* GetCollection() const = 0;
    /// Whether the text leads through collections: "Castle/Knight" or "Castle.Knight".
    virtual bool UseNestedCollections() const { return false; }

private:
    const Engine::Asset* Find() const
    {
        const ISettingsCollection* collection = GetCollection();
        if (!collection || !UseNestedCollections())
            return collection ? collection->GetChild(m_SettingsID) : nullptr;
        const char separator = m_SettingsID.find('/') == std::string::npos ? '.' : '/';
        const Engine::Asset* found = nullptr;
        for (std::size_t begin = 0; collection && begin <= m_SettingsID.size();)
        {
            const std::size_t end = std::min(m_SettingsID.find(separator, begin), m_SettingsID.size());
            found = collection->GetChild(std::string_view(m_SettingsID).substr(begin, end - begin));
            collection = dynamic_cast<const ISettingsCollection*>(found);
            begin = end + 1;
        }
        return found;
    }

    std::string m_SettingsID;
    mutable const T* m_CachedSetting = nullptr;
    mutable unsigned m_CachedVersion = 0;

    BOOST_DESCRIBE_CLASS(SettingsID, (), (), (), (m_SettingsID))
};

}

template <class T>
struct std::hash<Orlamet::SettingsID<T>>
{
    std::size_t operator()(const Orlamet::SettingsID<T>& id) const { return std::hash<std::string>()(id.ToString()); }
};
