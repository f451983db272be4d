/*
 * Shortens a full type name to its last part.
 */
#include "Packages/Logging/ClassName.h"

#include "Engine/Types/Type.h"

namespace Orlamet
{

std::string ClassName(const std::type_info& type)
{
    const std::string name = Engine::Type(type).FullName();
    // The search for the last dot begins at the first '<', so dots in template arguments don't
    // count: "A.Box<B.C>" gives "Box<B.C>". Without a dot, rfind's npos plus 1 is 0 and the whole
    // name stays.
    const std::size_t parameters = std::min(name.find('<'), name.size());
    return name.substr(name.rfind('.', parameters) + 1);
}

}
