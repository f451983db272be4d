#pragma once

#include <map>
#include <optional>

#include "Engine/Content/Asset.h"
#include "Engine/Numbers/Decimal.h"
#include "Engine/Tasks/Task.h"

namespace Vardun
{

/// How much of each currency one unit of another buys, by their codes.
using ExchangeRates = std::map<std::string, double>;

/// The rates of many currencies at one moment.
struct RatesResponse
{
    std::string Base = "USD";
    std::int64_t timestamp = 0;
    ExchangeRates rates;

    std::map<std::string, Engine::Decimal> RatesDictionary() const;

    BOOST_DESCRIBE_CLASS(RatesResponse, (), (Base, timestamp, rates), (), ())
};

/// Where the worth of a currency is found out.
class ExchangeRateSettings : public Engine::Asset
{
public:
    std::string Address; // of a server that is asked each time: "https://…", without a slash at the end
    RatesResponse Table; // serves while there is no address

    /// Of one unit, and above 0. None for what is not three capital letters, and when there is no sound answer.
    Engine::Task<std::optional<Engine::Decimal>> GetEuroRate(std::string currency) const;

private:
    std::optional<Engine::Decimal> FromTable(const std::string& currency) const;

    BOOST_DESCRIBE_CLASS(ExchangeRateSettings, (Engine::Asset), (Address, Table), (), ())
};

}
