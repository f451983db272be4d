#pragma once

#include "Packages/Commands/Condition.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

/// A condition that asks one service. It fails when it is tested before `SetContexts`, or in a game without that
/// service.
template <class TService>
class ServiceCondition : public Orlamet::Condition
{
public:
    void SetContexts(Orlamet::ILocator& locator) override { locator.Get(m_Service); }

protected:
    TService& Service() const
    {
        Orlamet::Guard::ThrowIfNull(m_Service);
        return *m_Service;
    }

private:
    TService* m_Service = nullptr;
};

/// `Compares(5, GREAT, 3)` holds.
constexpr bool Compares(int actual, Orlamet::ConditionCompare compare, int wanted)
{
    switch (compare)
    {
    case Orlamet::ConditionCompare::GREAT:
        return actual > wanted;
    case Orlamet::ConditionCompare::LESS:
        return actual < wanted;
    case Orlamet::ConditionCompare::EQUALS:
        return actual == wanted;
    case Orlamet::ConditionCompare::GREAT_EQUALS:
        return actual >= wanted;
    case Orlamet::ConditionCompare::LESS_EQUALS:
        return actual <= wanted;
    }
    return false;
}

}
