#pragma once

#include "Engine/Types/ValueType.h"
#include "Packages/Settings/SettingsCollection.h"

namespace Orlamet
{

/// Children of one class, called like the values of an enumeration.
template <class E, class T>
class EnumSettingsCollection : public StringSettingsCollection<T>
{
public:
    /// None, and a line in the log, for a value without settings.
    const T* operator[](E value) const { return this->GetChild(Engine::EnumName(value)); }

    /// Of all values, with or without settings, in declared order.
    static std::vector<std::string> GetNames()
    {
        std::vector<std::string> names;
        for (const E value : Engine::EnumValues<E>())
            names.emplace_back(Engine::EnumName(value));
        return names;
    }

private:
    using Base = StringSettingsCollection<T>;
    BOOST_DESCRIBE_CLASS(EnumSettingsCollection, (Base), (), (), ())
};

}
