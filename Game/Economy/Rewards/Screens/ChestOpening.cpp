#include "Game/Economy/Rewards/Screens/ChestOpening.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Animation/Shake.h"
#include "Engine/Art/Look.h"
#include "Engine/Numbers/Saturation.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Game/Core/ChannelId.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/RewardTerms.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Utilities/Collections/Searches.h"
#include "Packages/Utilities/Objects/Rectangles.h"

namespace Vardun
{

ENGINE_TYPE(ChestOpening);

using Engine::Ease;

namespace
{

constexpr float DropTime = 0.3f;
constexpr float ShakeTime = 0.26f;
constexpr float RiseTime = 0.34f;
constexpr float FloodTime = 0.12f;        // the light takes the colour of a common card
constexpr float FloodTimeByRarity = 0.1f; // and so much longer for each grade above
constexpr float HalfTurnTime = 0.12f;
constexpr float CurrencyGap = 0.07f;
constexpr float AtOnce = 1000.0f; // a speed
constexpr double TapsInARow = 0.3;

// While it is closed, the chest has the middle of the screen.
constexpr glm::vec2 ClosedLift(0.0f, 250.0f);
constexpr float ClosedScale = 1.25f;

// The room for the cards that were seen, on each side of the stage.
constexpr glm::vec2 SideCentre(585.0f, 20.0f);
constexpr glm::vec2 SideRoom(640.0f, 530.0f);
constexpr float LargestAtRest = 0.74f;

Engine::UIPlace& PlaceOfView(const Engine::Component& view)
{
    return dynamic_cast<Engine::UIPlace&>(view.Owner().GetPlace());
}

/// None for a currency, and for a reward that names no card.
const ScriptableGameCard* CardOf(const IRewardAmount& reward)
{
    if (const auto* promotion = dynamic_cast<const UpgradeCardRewardAmount*>(&reward))
        return promotion->UpgradeCard;
    const auto* cards = dynamic_cast<const CardRewardAmount*>(&reward);
    return cards && cards->Amount > 0 ? cards->Card : nullptr;
}

bool IsCurrency(const IRewardAmount& reward)
{
    const auto* currency = dynamic_cast<const CurrencyRewardAmount*>(&reward);
    return currency && currency->Currency && currency->Amount > 0;
}

int RarityOf(const IRewardAmount& reward)
{
    return CardOf(reward)->Rarity() ? CardOf(reward)->Rarity()->Value : 1;
}

bool IsPromotion(const IRewardAmount& reward)
{
    return dynamic_cast<const UpgradeCardRewardAmount*>(&reward) != nullptr;
}

bool IsHero(const IRewardAmount& reward)
{
    return dynamic_cast<const HeroCardRewardAmount*>(&reward) != nullptr;
}

}

void ChestOpening::Created()
{
    m_ChestRest = m_Chest->Rect().AnchoredPosition();
}

void ChestOpening::Prepare(const RewardChestType* type, const RewardAmounts& rewards)
{
    Clear();
    m_Type = type;
    m_Chest->Owner().SetActive(type != nullptr);
    if (type)
        m_Chest->SetPicture(type->Icon);

    for (const auto& reward : rewards)
        if (reward && CardOf(*reward))
            AddCard(reward);
    std::ranges::stable_sort(m_Cards, {}, [](const Shown& card) {
        return std::tuple(IsPromotion(*card.Reward), IsHero(*card.Reward), RarityOf(*card.Reward));
    });
    for (const auto& reward : rewards)
        if (reward && IsCurrency(*reward))
            AddCurrency(reward, m_Cards.empty());
    PlaceCurrencies(m_Cards.empty());
}

void ChestOpening::Clear()
{
    m_Motion.Kill();
    Engine::Tween::KillAll(*this);
    for (auto* list : {&m_Cards, &m_Currencies})
        for (const Shown& shown : std::exchange(*list, {}))
            Engine::Destroy(&shown.Place->Owner());
    m_Drawn = 0;
    m_HasBegun = m_IsMoving = m_IsHurried = m_ShowsRest = m_HaveFlown = false;

    m_Ribbon->Owner().SetActive(false);
    m_Flash->SetAlpha(0.0f);
    m_Light->SetAlpha(0.0f);
    for (const auto& lamp : m_Lamps)
        lamp->SetTint(Engine::Look::Named("candle").WithAlpha(lamp->Tint().A));
}

void ChestOpening::AddCard(const std::shared_ptr<IRewardAmount>& reward)
{
    const RewardPrefab* prefab = m_RewardPrefabs->GetRewardPrefab(*reward);
    if (!prefab)
        return;
    Engine::UIPlace& holder = Engine::MakeCopy(*m_CardHolder, &m_Stage->Owner());
    RewardPrefab& view = Engine::MakeCopy(*prefab, &holder.Owner());
    Orlamet::SetFillParent(&PlaceOfView(view));
    view.SetReward(*reward);
    view.HideNewBadge();
    view.Owner().SetActive(false);
    m_Cards.push_back({reward, reward->Amount, &view, &holder});
}

void ChestOpening::AddCurrency(const std::shared_ptr<IRewardAmount>& reward, bool isAlone)
{
    const RewardPrefab* prefab = isAlone ? m_RewardPrefabs->GetRewardPrefab(*reward) : m_CurrencyRow.Get();
    if (!prefab)
        return;
    RewardPrefab& view = Engine::MakeCopy(*prefab, isAlone ? &m_CurrencyStage->Owner() : &m_CurrencyList->Owner());
    view.SetReward(*reward);
    view.Owner().SetActive(true);
    PlaceOfView(view).SetLocalScale(0.0f);
    m_Currencies.push_back({reward, reward->Amount, &view, &PlaceOfView(view)});
}

void ChestOpening::PlaceCurrencies(bool areAlone)
{
    constexpr std::size_t mostInAColumn = 4;
    m_CurrencyList->SetColumns(static_cast<int>((m_Currencies.size() + mostInAColumn - 1) / mostInAColumn));
    if (!areAlone)
        return;
    const glm::vec2 room = m_CurrencyStage->Size();
    const auto count = static_cast<float>(m_Currencies.size());
    const float step = std::min(room.y, room.x / count);
    for (float x = -step * (count - 1.0f) / 2.0f; const Shown& currency : m_Currencies)
    {
        currency.Place->Resize(glm::vec2(step));
        currency.Place->SetAnchoredPosition({std::exchange(x, x + step), 0.0f});
    }
}

ChestOpening::Rest ChestOpening::RestOf(int card) const
{
    const int onEachSide = static_cast<int>(m_Cards.size()) / 2;
    const int rows = onEachSide > 3 ? 2 : 1;
    const int columns = (onEachSide + rows - 1) / rows;
    const glm::vec2 cell = SideRoom / glm::vec2(columns, rows);
    const glm::vec2 fit = 0.94f * cell / m_Stage->Size();
    const float scale = std::min({fit.x, fit.y, LargestAtRest});

    // Left and right in turn, from the stage outward.
    const float side = card % 2 == 0 ? -1.0f : 1.0f;
    const glm::vec2 place(card / 2 / rows, card / 2 % rows);
    const glm::vec2 step(std::min(cell.x, 1.12f * scale * m_Stage->Size().x), -cell.y);
    const glm::vec2 at = SideCentre + step * (place - glm::vec2(columns - 1, rows - 1) / 2.0f);
    return {{side * at.x, at.y}, scale, -side * (rows == 1 ? 6.0f : 2.5f)};
}

void ChestOpening::Begin()
{
    m_HasBegun = true;
    m_Chest->Rect().SetAnchoredPosition(m_ChestRest + ClosedLift);
    PlaceOfView(*m_Light).SetAnchoredPosition(glm::vec2(0.0f));
    StartMotion();
    if (m_Type)
        AppendShakes();
    m_Motion.Call([this] { OpenLid(); }).Gap(m_Type ? 0.2f : 0.0f);
    AppendMakingRoom();
    if (CardsToCome() > 0)
        AppendNextCard();
    m_IsMoving = m_Type || !m_Cards.empty(); // nobody waits for bare currencies
    OnProgress();
}

void ChestOpening::GoOn()
{
    const double now = Engine::Time::Real();
    m_ShowsRest = now - std::exchange(m_LastTap, now) <= TapsInARow;
    if (m_IsMoving)
    {
        m_IsHurried = true;
        m_Motion.SetSpeed(AtOnce);
    }
    else if (m_HasBegun && CardsToCome() > 0)
    {
        StartMotion();
        m_ShowsRest ? ShowRest() : AppendNextCard();
        OnProgress();
    }
}

void ChestOpening::StartMotion()
{
    m_IsMoving = true;
    m_IsHurried = false;
    m_Motion = Engine::TweenChain();
    m_Motion.OwnedBy(*this).InRealTime().OnEnd({this, &ChestOpening::EndMotion});
}

void ChestOpening::EndMotion()
{
    m_IsMoving = false;
    if (m_ShowsRest && CardsToCome() > 0)
    {
        StartMotion();
        ShowRest();
    }
    OnProgress();
}

void ChestOpening::Sound(std::string_view group, float pitch) const
{
    if (!m_IsHurried)
        Engine::Sounds::PlayGroup(group, {.Pitch = pitch});
}

void ChestOpening::AppendShakes()
{
    Engine::UIPlace& chest = m_Chest->Rect();
    m_Motion.Append(Engine::ScaleTo(chest, ClosedScale, DropTime).From(0.7f).SetEase(Ease::OutBack));
    for (const float strength : {1.0f, 1.6f})
        m_Motion.Call([this, strength] { Sound("ChestShake", 0.9f + 0.1f * strength); })
            .Append(Engine::PunchTurn(chest, 5.0f * strength, ShakeTime, {.Swings = 14.0f}))
            .Join(Engine::FadeTo(*m_Light, 0.2f * strength, ShakeTime))
            .Gap(0.06f);
    // It crouches before it bursts.
    m_Motion.Append(Engine::ScaleTo(chest, ClosedScale * glm::vec3(1.1f, 0.86f, 1.0f), 0.1f));
}

void ChestOpening::OpenLid()
{
    // Gold would be lost in the full light of a candle.
    Engine::FadeTo(*m_Light, m_Cards.empty() ? 0.55f : 1.0f, 0.25f).OwnedBy(*this).InRealTime();
    Engine::FadeTo(*m_Flash, 0.0f, 0.5f).From(1.0f).OwnedBy(*this).InRealTime();
    if (!m_Type)
        return;
    m_Chest->SetPicture(m_Type->OpenedGraphic);
    Engine::ScaleTo(m_Chest->Rect(), glm::vec3(1.0f), 0.5f)
        .From(ClosedScale * glm::vec3(0.94f, 1.14f, 1.0f))
        .OwnedBy(*this)
        .InRealTime();
    m_CoinBurst->Play();
    Engine::Sounds::Play("ChestOpen");
}

void ChestOpening::AppendMakingRoom()
{
    const float time = m_Type ? 0.3f : 0.1f;
    const Engine::UIPlace& centre = m_Cards.empty() ? *m_CurrencyStage : *m_Stage;
    m_Motion.Call([this] { CountCurrencies(); })
        .Append(Engine::MoveAnchoredTo(m_Chest->Rect(), m_ChestRest, time).SetEase(Ease::OutCubic))
        .Join(Engine::MoveAnchoredTo(PlaceOfView(*m_Light), centre.AnchoredPosition(), time));
}

void ChestOpening::CountCurrencies()
{
    if (!m_Currencies.empty())
        Engine::Sounds::Play("Coins", {.Delay = 0.15f});
    for (float delay = 0.0f; const Shown& currency : m_Currencies)
    {
        Engine::ScaleTo(*currency.Place, 1.0f, 0.25f).SetEase(Ease::OutBack).After(delay).InRealTime();
        if (m_IsHurried)
            continue;
        Count(currency, 0, delay);
        delay += CurrencyGap;
    }
}

void ChestOpening::Count(const Shown& shown, int from, float delay) const
{
    RewardPrefab& view = *shown.View;
    Engine::Tween::KillAll(view);
    view.SetAmount(from);
    Engine::TweenValue(from, shown.Amount, Engine::Look::Seconds("countUp"),
                       [&view](int amount) { view.SetAmount(amount); })
        .After(delay)
        .OwnedBy(view)
        .InRealTime();
}

void ChestOpening::AppendNextCard()
{
    if (m_Drawn > 0)
        LeanAside(m_Drawn - 1);
    const Shown card = m_Cards[m_Drawn++];
    Engine::UIPlace& place = *card.Place;
    place.Owner().ToFront();
    place.SetLocalScale(0.15f);

    m_Motion
        .Call([this, &place] {
            place.SetPosition(m_CoinBurst->Rect().Position()); // the mouth of the chest
            place.Owner().SetActive(true);
            Sound("CardSlide");
        })
        .Append(Engine::MoveAnchoredTo(place, glm::vec2(0.0f), RiseTime).SetEase(Ease::OutCubic))
        .Join(Engine::ScaleTo(place, 1.0f, RiseTime).SetEase(Ease::OutCubic));

    const GameCardRarity* rarity = CardOf(*card.Reward)->Rarity();
    const Engine::Colour colour = rarity ? rarity->Color : Engine::Look::Named("candle");
    const float flood = FloodTime + FloodTimeByRarity * static_cast<float>(RarityOf(*card.Reward) - 1);
    m_Motion.Append(Engine::PunchTurn(place, static_cast<float>(RarityOf(*card.Reward) - 1), flood, {.Swings = 18.0f}));
    for (const auto& lamp : m_Lamps)
        m_Motion.Join(Engine::ColourTo(*lamp, colour.WithAlpha(lamp->Tint().A), flood));

    m_Motion.Append(Engine::ScaleTo(place, Engine::Axis::X, 0.0f, HalfTurnTime).SetEase(Ease::InQuad))
        .Call([this, card] { TurnOver(card); })
        .Append(Engine::ScaleTo(place, Engine::Axis::X, 1.0f, 2.0f * HalfTurnTime).SetEase(Ease::OutBack));
}

void ChestOpening::ShowRest()
{
    for (; CardsToCome() > 1; m_Drawn++)
    {
        if (m_Drawn > 0)
            LeanAside(m_Drawn - 1);
        Engine::UIPlace& place = *m_Cards[m_Drawn].Place;
        place.SetPosition(m_CoinBurst->Rect().Position());
        place.SetLocalScale(0.15f);
        place.Owner().SetActive(true);
        TurnFaceUp(m_Cards[m_Drawn]);
    }
    AppendNextCard();
}

void ChestOpening::TurnFaceUp(const Shown& card)
{
    card.Place->Owner().Child("Back")->SetActive(false);
    card.View->Owner().SetActive(true);
}

void ChestOpening::LeanAside(int card)
{
    const Rest rest = RestOf(card);
    const Shown& shown = m_Cards[card];
    Engine::MoveAnchoredTo(*shown.Place, rest.At, RiseTime).SetEase(Ease::OutCubic).InRealTime();
    Engine::ScaleTo(*shown.Place, rest.Scale, RiseTime).SetEase(Ease::OutCubic).InRealTime();
    Engine::TurnTo(*shown.Place, rest.Turn, RiseTime).InRealTime();
    shown.View->SetReward(*shown.Reward); // its badge takes over from the ribbon
    m_Ribbon->Owner().SetActive(false);
}

void ChestOpening::TurnOver(const Shown& card)
{
    const IRewardAmount& reward = *card.Reward;
    TurnFaceUp(card);
    m_Sparks->Emit(8 * RarityOf(reward));
    Engine::FadeTo(*m_Flash, 0.0f, 0.4f).From(0.15f * static_cast<float>(RarityOf(reward))).OwnedBy(*this).InRealTime();
    Engine::Sounds::PlayGroup("CardFlip");
    if (reward.IsNew || IsPromotion(reward))
        Engine::Sounds::Play("LevelUp", {.Volume = 0.6f});
    if (!reward.IsNew)
        return;

    namespace Terms = LocalizedTerms::Rewards;
    m_RibbonText->SetText(IsHero(reward) ? Terms::New_hero : Terms::New_card);
    m_Ribbon->Owner().SetActive(true);
    Engine::ScaleTo(*m_Ribbon, 1.0f, 0.3f).From(0.0f).SetEase(Ease::OutBack).OwnedBy(*this).InRealTime();
}

void ChestOpening::ShowDoubled(const RewardAmounts& rewards)
{
    for (auto* list : {&m_Currencies, &m_Cards})
        for (Shown& shown : *list)
            if (Orlamet::Contains(rewards, shown.Reward))
            {
                Count(shown, std::exchange(shown.Amount, Engine::SaturatedAdd(shown.Amount, shown.Amount)), 0.0f);
                Engine::PunchScale(*shown.Place, 0.1f, 0.4f, {.Swings = 4.0f}).InRealTime();
            }
    if (m_Type)
        m_CoinBurst->Play();
    Engine::Sounds::Play("Coins");
}

void ChestOpening::LetCurrenciesFly()
{
    if (std::exchange(m_HaveFlown, true))
        return;
    for (const Shown& shown : m_Currencies)
    {
        const CurrencyChange change{dynamic_cast<const CurrencyRewardAmount&>(*shown.Reward).Currency, shown.Amount};
        Orlamet::Messages::Publish(ChannelId::CURRENCY_CHANGE_UI, change, shown.Place->Position());
    }
}

}
