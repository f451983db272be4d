#pragma once

#include <string>

#include "Engine/Types/ValueType.h"

namespace Orlamet
{

/// The state of a saved object as the store keeps it: numbers, enumerations and texts plainly, records as JSON.
std::string StateToText(const void* state, const Engine::ValueType& type);
/// False when the text holds no record. Throws when it does not fit.
bool StateFromText(const std::string& text, void* state, const Engine::ValueType& type);

}
