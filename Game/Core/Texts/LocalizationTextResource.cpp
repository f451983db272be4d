/*
 * Looks texts up by key, with a translation ahead of the asset's own list and a fixed notice when
 * neither has a text. Hints first turn an index into a key, then go the same way.
 */
#include "Game/Core/Texts/LocalizationTextResource.h"

#include "Engine/Text/Translations.h"
#include "Engine/Types/Describe.h"
#include "Packages/Logging/Log.h"

namespace Vardun
{

ENGINE_TYPE(TextKeyResource);
ENGINE_TYPE(LocalizationTextResource);
ENGINE_TYPE(HintsTextResource);
ENGINE_TYPE(HeroStatsDescriptions);

std::string LocalizationTextResource::GetByKey(const std::string& key) const
{
    if (const std::string* translation = Engine::Translations::Text(Name() + "/" + key))
        return *translation;
    const auto text = std::ranges::find(Texts, key, &TextKeyResource::Key);
    // A key whose Value is unset gets the same notice as an unknown key.
    return text != Texts.end() && text->Value ? *text->Value : "No key or Localization present";
}

std::string HintsTextResource::GetByIndex(int index) const
{
    if (index >= 0 && index < static_cast<int>(Texts.size()))
        return GetByKey(Texts[static_cast<std::size_t>(index)].Key);
    Orlamet::Log::Error("Trying to get hint resource of non existing index " + std::to_string(index));
    return {};
}

}
