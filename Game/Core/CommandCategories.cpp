/*
 * Turns categories into hashed names, keeping order and duplicates; the text is the enumerator's
 * own name, so renaming one changes its hash.
 */
#include "Game/Core/CommandCategories.h"

#include "Engine/Types/ValueType.h"

namespace Vardun
{

std::vector<Orlamet::HashString> CategoryNames(std::span<const CommandCategories> categories)
{
    std::vector<Orlamet::HashString> names;
    for (const CommandCategories category : categories)
        names.emplace_back(std::string(Engine::EnumName(category)));
    return names;
}

}
