#pragma once

#include <chrono>
#include <stdexcept>
#include <string_view>

#include "Engine/Content/Asset.h"
#include "Engine/Debug/Logger.h"

namespace Generator
{

/// Where every step of the generator reports.
const Engine::Logger& Log();

/// The settings give no map. The message names the asset and the reason.
class SetupError : public std::runtime_error
{
public:
    SetupError(const Engine::Asset& asset, std::string_view reason);
};

/// What a field of an asset points to; a SetupError when it is empty.
template <class T>
const T& Required(const T* value, const Engine::Asset& owner, std::string_view field)
{
    if (!value)
        throw SetupError(owner, std::string(field) + " is not set");
    return *value;
}

/// Times a step by the wall clock, from its making.
class Stopwatch
{
public:
    /// "1,250ms"
    std::string Text() const;
    /// Logs "what: 1,250ms".
    void Report(std::string_view what) const;

private:
    std::chrono::steady_clock::time_point m_Start = std::chrono::steady_clock::now();
};

}
