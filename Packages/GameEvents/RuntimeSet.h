#pragma once

#include <algorithm>
#include <optional>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Orlamet
{

class RuntimeSetBase : public Engine::Asset
{
    BOOST_DESCRIBE_CLASS(RuntimeSetBase, (Engine::Asset), (), (), ())
};

/// An asset in which things enter themselves while the game runs, each once. It begins with those that it lists.
template <class T>
class RuntimeSet : public RuntimeSetBase
{
public:
    std::vector<T> Objects; // as designers wrote them

    void Add(const T& item) const { AddUnique(Get(), item); }
    void Remove(const T& item) const { std::erase(Get(), item); }
    void Clear() const { Get().clear(); }
    std::vector<T>& Get() const
    {
        if (!m_Set)
            m_Set = Objects;
        return *m_Set;
    }

private:
    mutable std::optional<std::vector<T>> m_Set;

    BOOST_DESCRIBE_CLASS(RuntimeSet, (RuntimeSetBase), (Objects), (), ())
};

}
