#pragma once

#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

class Cell;
class IState;
class IUnit;

/// What a class of the battle tells its developers. Units and cells become texts only when somebody reads them:
///     static const BattleLog Log = BattleLog::Of<GameOverCombatState>();
///     Log.Debug("Unit Selected ", unit);
class BattleLog
{
public:
    template <class T>
    static BattleLog Of()
    {
        return BattleLog(Orlamet::LogOf<T>());
    }

    template <class... Parts>
    void Debug(const Parts&... parts) const
    {
        if (m_Logger->IsOn(Engine::LogLevel::Debug))
            m_Logger->Debug(Text(parts)...);
    }
    template <class... Parts>
    void Error(const Parts&... parts) const
    {
        m_Logger->Error(Text(parts)...);
    }

private:
    explicit BattleLog(const Engine::Logger& logger) : m_Logger(&logger) {}

    static std::string Text(const IUnit& unit);
    static std::string Text(const Cell& cell);
    static std::string Text(const IState* state);
    template <class Part>
    static const Part& Text(const Part& part)
    {
        return part;
    }

    const Engine::Logger* m_Logger;
};

}
