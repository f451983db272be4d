#pragma once

#include "Engine/Animation/TweenChain.h"
#include "Engine/Events/Event.h"
#include "Engine/Particles/CanvasParticles.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Layout.h"
#include "Game/Economy/Rewards/Views/RewardPrefabService.h"

namespace Vardun
{

class RewardChestType;

/// The show of the reward popup, which gives nothing. The chest shakes and opens, the currencies are counted, and the
/// cards rise one at a time, the rarest last, each in the light of its rarity; those that were seen lean at the sides.
class ChestOpening final : public Engine::Component
{
public:
    /// A motion has begun or ended.
    Engine::Event<> OnProgress;

    /// Lays everything out, closed. Without a type there is no chest.
    void Prepare(const RewardChestType* type, const RewardAmounts& rewards);
    /// Up to the first card.
    void Begin();
    /// Ends the motion under way; without one, brings the next card. Twice in a row it brings all that are left.
    void GoOn();
    void Clear();

    int CardsToCome() const { return static_cast<int>(m_Cards.size()) - m_Drawn; }
    /// Everything has been shown, and nothing moves.
    bool IsOver() const { return m_HasBegun && !m_IsMoving && CardsToCome() == 0; }
    /// The last taps have cut it short.
    bool IsHurried() const { return m_IsHurried || m_ShowsRest; }

    /// The numbers of these rewards count up to twice as much.
    void ShowDoubled(const RewardAmounts& rewards);
    /// Once.
    void LetCurrenciesFly();

private:
    struct Shown
    {
        std::shared_ptr<IRewardAmount> Reward;
        int Amount = 0;
        Engine::Ref<RewardPrefab> View;
        Engine::Ref<Engine::UIPlace> Place; // of a card: with its back
    };

    /// Where a card leans after its moment.
    struct Rest
    {
        glm::vec2 At;
        float Scale;
        float Turn;
    };

    void AddCard(const std::shared_ptr<IRewardAmount>& reward);
    void AddCurrency(const std::shared_ptr<IRewardAmount>& reward, bool isAlone);
    void PlaceCurrencies(bool areAlone);
    Rest RestOf(int card) const;

    void Created() override;

    void StartMotion();
    void AppendShakes();
    void OpenLid();
    /// The chest sinks to its place, and the light rises to what has come out.
    void AppendMakingRoom();
    void CountCurrencies();
    void Count(const Shown& shown, int from, float delay) const;
    void AppendNextCard();
    /// The others go straight to their places, and the last one has its moment.
    void ShowRest();
    static void TurnFaceUp(const Shown& card);
    void LeanAside(int card);
    void TurnOver(const Shown& card);
    void EndMotion();
    /// Nothing is heard of a motion that was cut short.
    void Sound(std::string_view group, float pitch = 1.0f) const;

    const RewardPrefabService* m_RewardPrefabs = nullptr;
    Engine::Ref<Engine::Image> m_Chest;
    Engine::Ref<Engine::UIPlace> m_Stage;      // where a card has its moment, and as large
    Engine::Ref<Engine::UIPlace> m_CardHolder; // is copied for each card; has a child "Back"
    Engine::Ref<Engine::Grid> m_CurrencyList;
    Engine::Ref<Engine::UIPlace> m_CurrencyStage; // for currencies that come without cards
    Engine::Ref<RewardPrefab> m_CurrencyRow;
    Engine::Ref<Engine::FadeGroup> m_Light;
    std::vector<Engine::Ref<Engine::Image>> m_Lamps; // take the colour of the rarity
    Engine::Ref<Engine::Image> m_Flash;
    Engine::Ref<Engine::CanvasParticles> m_CoinBurst;
    Engine::Ref<Engine::CanvasParticles> m_Sparks;
    Engine::Ref<Engine::UIPlace> m_Ribbon;
    Engine::Ref<Engine::Label> m_RibbonText;

    glm::vec2 m_ChestRest{0.0f}; // when it is open
    const RewardChestType* m_Type = nullptr;
    std::vector<Shown> m_Currencies;
    std::vector<Shown> m_Cards;
    int m_Drawn = 0;
    Engine::TweenChain m_Motion;
    bool m_HasBegun = false;
    bool m_IsMoving = false;
    bool m_IsHurried = false;
    bool m_ShowsRest = false; // the last tap was the second in a row
    double m_LastTap = -1.0;
    bool m_HaveFlown = false;

    BOOST_DESCRIBE_CLASS(ChestOpening, (Engine::Component), (), (),
                         (m_RewardPrefabs, m_Chest, m_Stage, m_CardHolder, m_CurrencyList, m_CurrencyStage,
                          m_CurrencyRow, m_Light, m_Lamps, m_Flash, m_CoinBurst, m_Sparks, m_Ribbon, m_RibbonText))
};

}
