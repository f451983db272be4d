#pragma once

#include <optional>
#include <string>

#include "Game/Economy/Rewards/RewardAmount.h"
#include "Packages/Services/IGameContext.h"
#include "Packages/Services/IService.h"
#include "Packages/Services/Lifecycle.h"

namespace Orlamet
{
class IRandom;
}

namespace Vardun
{

class CurrencyType;
class IDollarConversionService;
class IVardunConfiguration;

/// A reward by its worth. The first of the first four fields that is set says of what: this currency, any of this type,
/// this card, any of this kind (and rarity, if one is named).
struct SerializedReward
{
    const GameCurrency* Currency = nullptr;
    const Vardun::CurrencyType* CurrencyType = nullptr;
    const ScriptableGameCard* Card = nullptr;
    std::optional<CardRewardType> CardType;
    const GameCardRarity* Rarity = nullptr;
    float Value = 0.0f; // dollars, in the first arena

    BOOST_DESCRIBE_CLASS(SerializedReward, (), (Currency, CurrencyType, Card, CardType, Rarity, Value), (), ())
};

class ISerializedRewardFilter
{
public:
    virtual ~ISerializedRewardFilter() = default;
    virtual bool IsValid(const IRewardAmount& reward) const = 0;
};

/// Makes rewards from what designers wrote. Some are made anew from a saved seed, so this must never change: a build
/// draws exactly once from the given source, and depends on nothing that the player owns.
class ISerializedRewardFactory : public virtual Orlamet::IService
{
public:
    /// Builds again while the filter, if there is one, refuses; the 16th build is kept. Throws, naming the source, when
    /// there is nothing to choose from.
    virtual std::shared_ptr<IRewardAmount> Create(const SerializedReward& reward, Orlamet::IRandom& random,
                                                  int arenaRank, const ISerializedRewardFilter* filter,
                                                  const std::string& source) const = 0;
};

class SerializedRewardFactoryService final : public ISerializedRewardFactory,
                                             public Orlamet::IInitializable<Orlamet::IGameContext>
{
public:
    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override {}

    std::shared_ptr<IRewardAmount> Create(const SerializedReward& reward, Orlamet::IRandom& random, int arenaRank,
                                          const ISerializedRewardFilter* filter,
                                          const std::string& source) const override;

private:
    /// All that may come, each with its amount.
    RewardAmounts Candidates(const SerializedReward& reward, int arenaRank) const;
    std::vector<const ScriptableGameCard*> CardsFor(const SerializedReward& reward, int arenaRank) const;

    IDollarConversionService* m_Conversion = nullptr;
    IVardunConfiguration* m_Configuration = nullptr;
};

}
