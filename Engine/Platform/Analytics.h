#pragma once

#include <cstdint>
#include <string>
#include <variant>
#include <vector>

namespace Engine
{

struct AnalyticsParameter
{
    std::string Name;
    std::variant<std::string, std::int64_t, double> Value;

    bool operator==(const AnalyticsParameter&) const = default;
};

using AnalyticsParameters = std::vector<AnalyticsParameter>;

/// Counts what players do, in the cloud.
class EventAnalytics
{
public:
    virtual ~EventAnalytics() = default;

    virtual void LogEvent(const std::string& name, const AnalyticsParameters& parameters) = 0;
};

struct AdRevenue
{
    std::string MonetisationNetwork;
    std::string MediationNetwork;
    std::string Currency;
    double Revenue = 0.0;
    AnalyticsParameters Parameters;
};

/// Finds out where players come from, and what they bring.
class Attribution
{
public:
    virtual ~Attribution() = default;

    virtual void LogAdRevenue(const AdRevenue& revenue) = 0;
};

/// Stands for both on this machine: it sends nothing, and keeps what it is told until the process ends.
class LocalAnalytics : public EventAnalytics, public Attribution
{
public:
    std::vector<std::pair<std::string, AnalyticsParameters>> Events;
    std::vector<AdRevenue> Revenues;

    void LogEvent(const std::string& name, const AnalyticsParameters& parameters) override
    {
        Events.emplace_back(name, parameters);
    }
    void LogAdRevenue(const AdRevenue& revenue) override { Revenues.push_back(revenue); }
};

}
