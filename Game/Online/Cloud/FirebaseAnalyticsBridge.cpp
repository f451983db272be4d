/*
 * Translates the game's analytics events into those of the platform. Both overloads of LogEvent
 * convert through CreateParameter, which yields nothing for a value the platform's analytics does
 * not get. With a list, the event goes out with the parameters that could be converted, and the
 * others are written to the log. With a single parameter that cannot be converted, nothing goes
 * out.
 */
#include "Game/Online/Cloud/FirebaseAnalyticsBridge.h"

#include "Engine/Platform/Analytics.h"
#include "Engine/Platform/Platform.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

namespace
{

std::optional<Engine::AnalyticsParameter> CreateParameter(const Orlamet::LogParameter& param)
{
    // Runs with the type that the variant holds. The last branch hands the value on as it is, so a
    // type newly added to the variant ends there unless it gets a branch of its own. A float is
    // widened first: 0.5f goes out as the double 0.5.
    const auto convert = [&]<class T>(const T& value) -> std::optional<Engine::AnalyticsParameter> {
        if constexpr (std::is_same_v<T, std::monostate> || std::is_same_v<T, bool>)
            return std::nullopt;
        else if constexpr (std::is_same_v<T, Engine::Decimal>)
            return {{param.Name, value.ToDouble()}};
        else if constexpr (std::is_same_v<T, float>)
            return {{param.Name, static_cast<double>(value)}};
        else
            return {{param.Name, value}};
    };
    return std::visit(convert, param.Value);
}

std::string KindOf(const Orlamet::AnalyticsValue& value)
{
    return std::visit([](const auto& held) { return Orlamet::ClassName(typeid(held)); }, value);
}

void TellLeftOut(const Orlamet::LogParameter& param)
{
    const Engine::Logger& log = Engine::Logger::Plain();
    if (param.IsMissing())
        log.Info("#### FirebaseAnalyticsBridge.CreateParameter Null SUPPORTED VALUE  param.Name: ", param.Name);
    else
        log.Info("#### FirebaseAnalyticsBridge.CreateParameter NOT SUPPORTED VALUE  param.Name: ", param.Name,
                 ", value: ", param.Text(), ", type: ", KindOf(param.Value));
}

}

void FirebaseAnalyticsBridge::LogEvent(const std::string& name, const std::vector<Orlamet::LogParameter>& parameters)
{
    Engine::AnalyticsParameters converted;
    // The else belongs to the inner if, so one refused parameter does not stop the loop. The event
    // is sent even when the converted list stays empty.
    for (const Orlamet::LogParameter& param : parameters)
        if (std::optional<Engine::AnalyticsParameter> parameter = CreateParameter(param))
            converted.push_back(std::move(*parameter));
        else
            TellLeftOut(param);
    Engine::Platform::Current().EventAnalytics->LogEvent(name, converted);
}

void FirebaseAnalyticsBridge::LogEvent(const std::string& name, const std::string& parameter,
                                       const Orlamet::AnalyticsValue& value)
{
    if (const std::optional<Engine::AnalyticsParameter> converted = CreateParameter({parameter, value}))
        Engine::Platform::Current().EventAnalytics->LogEvent(name, {*converted});
    else
        Orlamet::LogOf<FirebaseAnalyticsBridge>().Debug("FirebaseAnalyticsBridge.LogEvent: value type not supported ",
                                                        KindOf(value));
}

}
