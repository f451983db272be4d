#pragma once

#include <stdexcept>

#include <boost/describe/class.hpp>

#include "Engine/Content/Content.h"

namespace Orlamet
{

/// One member of an enumeration that designers can add to: an asset below `Enums/`, found by its name.
template <class T>
class ScriptableEnum : public Engine::Asset
{
public:
    static constexpr Engine::StoredName StoredNames[] = {{"Id", "_Id"}};

protected:
    static std::vector<const T*> GetAll(const std::string& path)
    {
        return Engine::Content::LoadAll<T>("Enums/" + path);
    }
    static const T& GetByName(std::string_view category, const std::string& path)
    {
        for (const T* member : GetAll(path))
            if (member->Name() == category)
                return *member;
        throw std::out_of_range("Enums/" + path + " has no " + std::string(category));
    }

    int Id = -1;

private:
    BOOST_DESCRIBE_CLASS(ScriptableEnum, (Engine::Asset), (), (Id), ())
};

}
