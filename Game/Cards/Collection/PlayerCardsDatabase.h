#pragma once

#include "Engine/Numbers/OrderedMap.h"
#include "Engine/Numbers/Saturation.h"
#include "Game/Cards/CardInstance.h"
#include "Game/Cards/CardMessages.h"
#include "Game/Cards/Collection/BelievableCopies.h"
#include "Game/Cards/Collection/GameCardRepository.h"
#include "Game/Cards/Upgrades/CardsUgradeDetails.h"
#include "Game/Cards/Upgrades/VardunCardUpgradeDetails.h"
#include "Game/Core/Saving/MigrationHelper.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Persistence/PersistenceScriptableObjectBase.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

/// The saved collection of one family.
template <class TState>
struct PlayerCards
{
    std::vector<TState> CardStats;

    BOOST_DESCRIBE_CLASS(PlayerCards, (), (CardStats), (), ())
};

struct CardStatsData
{
    int Id = 0;
    int Count = 0;
    int Level = 0;

    BOOST_DESCRIBE_CLASS(CardStatsData, (), (Id, Count, Level), (), ())
};

/// A collection as the first version saved it. Only its counts mean anything.
struct MigrationCardData
{
    std::vector<CardStatsData> CardStats;

    BOOST_DESCRIBE_CLASS(MigrationCardData, (), (CardStats), (), ())
};

/// What the player owns of one family of cards. A card once entered stays owned, whatever its count. Every change is
/// saved, then announced. Nothing is asked for and nothing is paid here: that is for the family's service.
template <class TInstance>
class PlayerCardsDatabseScriptableService
    : public Orlamet::PersistenceScriptableObjectBase<PlayerCards<typename TInstance::State>>,
      public Orlamet::IMigrationPersistentDataObject<PlayerCards<typename TInstance::State>, MigrationCardData>,
      public virtual Orlamet::IService,
      public IInitializableContext,
      public Orlamet::IPrioritizedStarteable
{
public:
    using Definition = typename TInstance::Definition;
    using State = typename TInstance::State;

    const GameCardRepositoryScriptableService<Definition>* Repository = nullptr;
    const VardunCardUpgradeDetails* UpgradeCalculations = nullptr;
    const CardsUgradeDetails* MigrationLevels = nullptr; // turns the counts of the first version into levels

    void Initialize(IVardunGameContext& context) override
    {
        m_Context = &context;
        Orlamet::Guard::ThrowIfNull(Repository);
        Orlamet::Guard::ThrowIfNull(UpgradeCalculations);
        Orlamet::Guard::ThrowIfNull(MigrationLevels);
        if (this->HasManager())
            this->RegisterToManager(*this->PersistenceManager());
    }
    void DeInitialize() override {}
    int Priority() const override { return 2; }
    void OnStart() override { this->Load(); }

    bool IsInDatabase(int cardId) const { return m_PlayerCards.contains(cardId); }
    /// One copy at level 1 stands in for a card that is not owned.
    std::shared_ptr<const State> GetCardCurrentStats(int cardId) const
    {
        const auto owned = m_PlayerCards.find(cardId);
        return owned == m_PlayerCards.end() ? ConstructDefault(cardId, 1) : owned->second;
    }
    std::shared_ptr<TInstance> GetConcreteCard(const Definition& card) const
    {
        const auto instance = std::make_shared<TInstance>();
        Refresh(*instance, card.Id());
        return instance;
    }
    /// Makes it the card of that id, as the player has it now.
    void Refresh(TInstance& instance, int cardId) const
    {
        const Definition& card = Repository->GetCard(cardId);
        const std::shared_ptr<const State> state = GetCardCurrentStats(cardId);
        instance.Setup(FormOf(card, *state), state,
                       UpgradeCalculations->GetNextLevelUpgradeDetails(card, state->Level));
    }

    /// Any count will do, also 0 and less.
    void AddCard(int cardId, int count)
    {
        std::shared_ptr<State>& state = m_PlayerCards[cardId];
        if (!state)
            state = ConstructDefault(cardId, 0);
        const int from = std::exchange(state->Count, Engine::SaturatedAdd(state->Count, count));
        SaveAndAnnounce(
            {.CardId = cardId, .CountChange = Engine::SaturatedSubtract(state->Count, from), .IsNew = from == 0});
    }
    void RemoveCard(int cardId, int count) { AddCard(cardId, -count); }

    /// Whether the level rose. A card that is not owned is added instead.
    bool UpgradeCard(int cardId)
    {
        State* state = FindState(cardId);
        if (!state)
            AddCard(cardId, 1);
        if (!state || state->Level >= UpgradeCalculations->GetCardMaxLevel(Repository->GetCard(cardId)))
            return false;
        state->Level++;
        SaveAndAnnounce({.CardId = cardId, .LevelChange = 1});
        return true;
    }

    /// Cards that the content does not know stay in the record, out of sight.
    void OnLoadSuccessful(PlayerCards<State> loaded) override
    {
        m_PlayerCards.clear();
        for (State& state : loaded.CardStats)
        {
            state.Count = BelievableCopies(state.Count);
            if (const Definition* card = Repository->FindCard(state.Id))
                state.Level = std::clamp(state.Level, 1, UpgradeCalculations->GetCardMaxLevel(*card));
            std::shared_ptr<State>& kept = m_PlayerCards[state.Id];
            if (kept)
                Log().Warn(this->Key(), " has card ", state.Id, " twice");
            if (!kept || Replaces(state, *kept))
                kept = std::make_shared<State>(state);
        }
    }
    void OnLoadUnSuccessful() override { m_PlayerCards.clear(); }
    std::optional<PlayerCards<State>> OnSave() override
    {
        PlayerCards<State> record;
        for (const auto& [id, state] : m_PlayerCards)
            record.CardStats.push_back(*state);
        return record;
    }
    void OnMigratedLoaded(MigrationCardData old) override { OnLoadSuccessful(MigrateData(old)); }

protected:
    /// The card as the player's copies look.
    virtual const Definition& FormOf(const Definition& card, const State& state) const { return card; }
    /// Which of two saved entries for one card counts.
    virtual bool Replaces(const State& later, const State& earlier) const { return false; }
    virtual void Announce(const CardChangeArgs& change) const = 0;

    State* FindState(int cardId)
    {
        const auto owned = m_PlayerCards.find(cardId);
        return owned == m_PlayerCards.end() ? nullptr : owned->second.get();
    }
    void SaveAndAnnounce(const CardChangeArgs& change)
    {
        this->Save();
        Announce(change);
    }

private:
    static const Engine::Logger& Log() { return Orlamet::LogOf<PlayerCardsDatabseScriptableService>(); }

    static std::shared_ptr<State> ConstructDefault(int cardId, int count)
    {
        const auto state = std::make_shared<State>();
        state->Id = cardId;
        state->Count = count;
        return state;
    }

    PlayerCards<State> MigrateData(const MigrationCardData& old) const
    {
        PlayerCards<State> record;
        for (const CardStatsData& entry : old.CardStats)
            if (const Definition* card = Repository->FindCard(entry.Id))
            {
                State& state = record.CardStats.emplace_back(*ConstructDefault(entry.Id, entry.Count));
                state.Level = MigrationHelper::GetCardLevelFromCount(*card, entry.Count, *MigrationLevels);
            }
            else
                Log().Warn(this->MigrationKey(), " has the unknown card ", entry.Id, ", which is left out");
        return record;
    }

    Orlamet::IGameContext& GameContext() override { return *m_Context; }

    Engine::OrderedMap<int, std::shared_ptr<State>> m_PlayerCards; // shared with the instances
    IVardunGameContext* m_Context = nullptr;

    BOOST_DESCRIBE_CLASS(PlayerCardsDatabseScriptableService, (Engine::Asset),
                         (Repository, UpgradeCalculations, MigrationLevels), (), ())
};

}
