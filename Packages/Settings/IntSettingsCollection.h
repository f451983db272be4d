/*
 * Maps whole numbers to the names of settings files, and refuses a list with any other name before
 * it loads a child.
 */
#pragma once

#include <charconv>
#include <stdexcept>

#include "Packages/Settings/SettingsCollection.h"

namespace Orlamet
{

/// Children of one class, by number: their files are called "1", "2" …
template <class T>
class IntSettingsCollection : public SettingsCollection
{
public:
    using SettingsCollection::GetChild;
    const T* GetChild(int key) const { return SettingsCollection::GetChild<T>(std::to_string(key)); }

    /// The numbers of all that were loaded, in their order.
    std::vector<int> GetChildrenInt() const
    {
        std::vector<int> keys;
        for (const auto& [name, child] : GetSettings())
            keys.push_back(std::stoi(name));
        return keys;
    }

protected:
    void OnInitialize() override
    {
        for (const std::string& name : GetChildren())
        {
            int key = 0;
            const auto end = std::from_chars(name.data(), name.data() + name.size(), key).ptr;
            // Only the form that std::to_string writes is taken, since GetChild(int) looks
            // children up by it: "07" reads as 7, which is written "7", and is refused. Empty and
            // overflowing names leave the key at 0 and fail the same comparison.
            if (end != name.data() + name.size() || std::to_string(key) != name)
                throw std::invalid_argument(Path() + ": \"" + name + "\" is no whole number");
        }
        CreateSettingsCollection<T>();
    }

private:
    BOOST_DESCRIBE_CLASS(IntSettingsCollection, (SettingsCollection), (), (), ())
};

}
