/*
 * Finds the text for a term at each call.
 */
#include "Packages/Utilities/Text/LocalizedTermId.h"

#include "Engine/Text/Translations.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

std::string LocalizedTermId::GetTranslation() const
{
    const std::string* text = Engine::Translations::Text(m_TermId);
    // A text that is found wins even when it is empty.
    return text ? *text : "[Not Localized] " + m_DefaultValue;
}

}

ENGINE_TYPE(Orlamet::LocalizedTermId);
