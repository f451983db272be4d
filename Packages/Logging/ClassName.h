#pragma once

#include <string>
#include <typeinfo>

namespace Orlamet
{

/// "ChestService", for developers to read. Names that reach saved data come from the class's description instead.
std::string ClassName(const std::type_info& type);

}
