#pragma once

#include <memory>
#include <vector>

#include "Game/Core/IVardunGameContext.h"
#include "Game/Progress/Challenges/CurrentChallengeData.h"
#include "Game/Progress/Challenges/Points/ChallengePointsSettings.h"

namespace Vardun
{

class IChallengePointsChangedListener
{
public:
    virtual ~IChallengePointsChangedListener() = default;

    /// 0 or less changes nothing.
    virtual void OnPointsChange(int pointChange) = 0;
};

/// Listens to the game from the start of a run to its end.
class IChallengeModule
{
public:
    virtual ~IChallengeModule() = default;

    virtual void OnStart(const CurrentChallengeData& data) = 0;
    virtual void OnFinish(const CurrentChallengeData& data) = 0;
};

/// Turns one kind of deed into points for its run.
class ChallengeModule : public IChallengeModule
{
public:
    virtual void Initialize(IVardunGameContext& context, IChallengePointsChangedListener& pointListener)
    {
        m_PointListener = &pointListener;
    }
    virtual void DeInitialize() {}

protected:
    void Earn(int points) const { m_PointListener->OnPointsChange(points); }

private:
    IChallengePointsChangedListener* m_PointListener = nullptr;
};

using ChallengeModules = std::vector<std::shared_ptr<ChallengeModule>>;

/// One that asks a calculator what a deed is worth.
template <class TContext>
class CalculatorChallengeModule : public ChallengeModule
{
public:
    using Calculator = PointCalculatorOf<TContext>;

    explicit CalculatorChallengeModule(Calculator calculator) : m_PointCalculator(std::move(calculator)) {}

protected:
    const Calculator m_PointCalculator;
};

}
