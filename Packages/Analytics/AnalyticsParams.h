#pragma once

#include <cstdint>
#include <string>
#include <variant>
#include <vector>

#include "Engine/Numbers/Decimal.h"

namespace Orlamet
{

/// Backends tell the kinds apart. The first stands for a value that is missing.
using AnalyticsValue =
    std::variant<std::monostate, std::string, bool, std::int32_t, std::int64_t, float, double, Engine::Decimal>;

struct AnalyticsParam
{
    std::string Name;
    AnalyticsValue Value;

    bool IsMissing() const { return std::holds_alternative<std::monostate>(Value); }
    /// The same in every culture: "True", "0.25". Empty when the value is missing.
    std::string Text() const;
};

/// In the order in which they are sent.
using AnalyticsParams = std::vector<AnalyticsParam>;

}
