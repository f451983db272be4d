#pragma once

#include <algorithm>
#include <cstdint>
#include <string>
#include <vector>

#include <boost/describe/class.hpp>

#include "Engine/Types/Type.h"
#include "Game/Core/Conditions/ConditionType.h"

namespace Vardun
{

/// Several conditions as one. T is one of them: an asset that has `GetDescription`.
template <class T>
class ConditionList
{
public:
    Vardun::ConditionType ConditionType = Vardun::ConditionType::And;
    std::vector<const T*> Conditions;

    /// "and" or "or" in the player's language.
    static std::string GetTranslation(Vardun::ConditionType type);

    /// Their order does not matter.
    friend bool operator==(const ConditionList& a, const ConditionList& b)
    {
        return a.ConditionType == b.ConditionType && std::ranges::is_permutation(a.Conditions, b.Conditions);
    }
    std::size_t GetHashCode() const
    {
        std::size_t hash = static_cast<std::size_t>(ConditionType) * 397;
        for (const T* condition : Conditions)
            hash += std::hash<const T*>()(condition);
        return hash;
    }

protected:
    /// Without any, "and" is true and "or" is false.
    template <class Test>
    bool Combine(Test test) const
    {
        return ConditionType == Vardun::ConditionType::And ? std::ranges::all_of(Conditions, test)
                                                           : std::ranges::any_of(Conditions, test);
    }
    /// "Castle and Large Units", followed by what is counted: "unit" when a single kind is meant.
    std::string Describe(const std::string& one, const std::string& several, bool isSingle) const;

private:
    std::string m_LocalizedJoin; // "Joins/" + this

    BOOST_DESCRIBE_CLASS(ConditionList, (), (ConditionType, Conditions), (), (m_LocalizedJoin))
};

}
