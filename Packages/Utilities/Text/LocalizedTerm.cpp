/*
 * Looks the term up anew at each conversion.
 */
#include "Packages/Utilities/Text/LocalizedTerm.h"

#include "Engine/Text/Translations.h"

namespace Orlamet
{

LocalizedTerm::operator const std::string&() const
{
    // Static, since a reference to it is returned.
    static const std::string None;
    const std::string* text = Engine::Translations::Text(m_Term);
    return text ? *text : None;
}

}
