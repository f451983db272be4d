#pragma once

#include <string>
#include <string_view>

namespace Engine
{

/// Puts a text with Hebrew or Arabic letters into the order in which it is drawn from left to right, line by line.
/// Places for values ("{0}") stay whole; markup divides a line into pieces that are ordered apart.
std::string InVisualOrder(std::string_view text);

}
