#pragma once

#include <set>
#include <stdexcept>
#include <unordered_map>

#include "Packages/Settings/SettingsCollection.h"

namespace Vardun
{

/// Settings that are found by their id, too. Two with the same id are a mistake that ends the loading.
template <class T>
class IdSettingsCollection : public Orlamet::StringSettingsCollection<T>
{
public:
    /// None when there is none with this id.
    const T* TryGet(int id) const
    {
        const auto found = m_LookUpTable.find(id);
        return found == m_LookUpTable.end() ? nullptr : found->second;
    }

protected:
    /// In the order in which the collection lists them.
    const std::vector<const T*>& All() const { return m_All; }

    void OnInitialize() override
    {
        Orlamet::StringSettingsCollection<T>::OnInitialize();
        ConstructLookUpTable();
    }
    /// New settings get an id that is free.
    void OnAddSetting(const std::string& name, Engine::Asset& asset) override
    {
        std::set<int> taken;
        for (const T* other : m_All)
            taken.insert(other->Id);
        dynamic_cast<T&>(asset).Id = FreeId(taken);
        ConstructLookUpTable();
    }
    virtual int FreeId(const std::set<int>& taken) const
    {
        int id = 0;
        while (taken.contains(id))
            ++id;
        return id;
    }

private:
    void ConstructLookUpTable()
    {
        m_All.clear();
        m_LookUpTable.clear();
        for (const auto& [name, child] : this->GetSettings())
        {
            m_All.push_back(dynamic_cast<const T*>(child));
            if (!m_LookUpTable.emplace(m_All.back()->Id, m_All.back()).second)
                throw std::invalid_argument(this->Name() + ": " + name + " has the id of another");
        }
    }

    std::vector<const T*> m_All;
    std::unordered_map<int, const T*> m_LookUpTable;

    BOOST_DESCRIBE_CLASS(IdSettingsCollection, (Orlamet::StringSettingsCollection<T>), (), (), ())
};

}
