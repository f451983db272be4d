/*
 * Turns a battle's units, cells and states into text for the log; a null state becomes "Empty",
 * since typeid on it would throw.
 */
#include "Game/Battle/BattleLog.h"

#include "Game/Battle/States/StateMachine.h"
#include "Game/Battle/Units/IUnit.h"

namespace Vardun
{

std::string BattleLog::Text(const IUnit& unit)
{
    return unit.Identification();
}

std::string BattleLog::Text(const Cell& cell)
{
    return cell.ToString();
}

std::string BattleLog::Text(const IState* state)
{
    return state ? Orlamet::ClassName(typeid(*state)) : "Empty";
}

}
