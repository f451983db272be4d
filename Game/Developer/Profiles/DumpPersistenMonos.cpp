/*
 * Collects the values of the listed preference keys and writes them in one go; keys without a
 * saved value leave no line, so lines cannot be matched to keys by position.
 */
#include "Game/Developer/Profiles/DumpPersistenMonos.h"

#include "Engine/Storage/Files.h"
#include "Engine/Storage/Preferences.h"

namespace Vardun
{

ENGINE_TYPE(DumpPersistenMonos);

void DumpPersistenMonos::DumpPlayerPrefs() const
{
    std::string text;
    for (const std::string& key : m_Keys)
        if (Engine::Preferences::Has(key))
            text += Engine::Preferences::GetText(key) + '\n';
    if (!Engine::DataFolder().Write(FileName, text))
        throw std::runtime_error(std::string(FileName) + " cannot be written");
}

}
