#pragma once

#include "Packages/ScriptableAssets/ValueStateScriptableObject.h"
#include "Packages/Services/IGameContext.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

class CurrencySettings;
class IPlayerDetails;
class IPlayerVardun;

/// Announces what the player gains and spends, and gives experience and trophies to those who grow with them.
class CurrenciesProcessingService final : public virtual Orlamet::IService,
                                          public Orlamet::IInitializable<Orlamet::IGameContext>
{
public:
    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override;

private:
    using Currency = Orlamet::ValueStateScriptableObject<int>;
    using Change = Orlamet::ValueChange<int>;

    /// Gives each currency that it follows, with its listener.
    template <class Visitor>
    void VisitCurrencies(Visitor visit) const;

    void CurrencyValueChanged(const Currency& currency, const Change& change);
    void ExperienceValueChanged(const Currency& currency, const Change& change);
    void HeroExperienceValueChanged(const Currency& currency, const Change& change);
    void ScoreValueChanged(const Currency& currency, const Change& change);

    const CurrencySettings* m_Currencies = nullptr;
    IPlayerDetails* m_PlayerAccount = nullptr;
    IPlayerVardun* m_PlayerVardun = nullptr;
};

}
