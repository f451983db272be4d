/*
 * Builds the readable text for a list of conditions and holds the template code that the unit and
 * spell lists share. Describe joins the descriptions with a translated word and ends with the noun
 * the caller supplies.
 */
#include "Game/Battle/Units/Conditions/ConditionList.h"

#include "Engine/Text/Translations.h"
#include "Game/Battle/Units/Conditions/SpellConditions.h"
#include "Game/Battle/Units/Conditions/UnitConditions.h"
#include "Game/Core/Texts/LocalizedTerms.h"

namespace Vardun
{

template <class T>
std::string ConditionList<T>::GetTranslation(Vardun::ConditionType type)
{
    return type == Vardun::ConditionType::Or ? LocalizedTerms::Joins::or_ : LocalizedTerms::Joins::and_;
}

template <class T>
std::string ConditionList<T>::Describe(const std::string& one, const std::string& several, bool isSingle) const
{
    if (Conditions.empty())
        return std::string(LocalizedTerms::Joins::all) + " " + several;
    const std::string* translated = Engine::Translations::Text("Joins/" + m_LocalizedJoin);
    // Without a translation the key itself serves as the joining word.
    const std::string& join = translated ? *translated : m_LocalizedJoin;
    const std::string separator = join.empty() ? " " : " " + join + " ";
    std::string text;
    // Two conditions "A" and "B" joined by "and" become "A and B", then the noun follows.
    for (const T* condition : Conditions)
        text += (text.empty() ? "" : separator) + condition->GetDescription();
    return text + " " + (isSingle ? one : several);
}

// The bodies above are visible only here, so a list of another condition type needs its own line.
template class ConditionList<UnitCondition>;
template class ConditionList<SpellCondition>;

}
