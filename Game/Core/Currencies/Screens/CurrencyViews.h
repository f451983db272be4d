#pragma once

#include <vector>

#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Core/Currencies/CurrencyChange.h"
#include "Packages/Panels/GenericItemPanel.h"

namespace Vardun
{

/// What a reward may come to: "1 100", "3 - 7".
std::string AmountText(const glm::ivec2& range);

/// A price ("UI/Cost"), red when the player cannot pay it.
class CurrencyChangeView : public Engine::Component
{
public:
    Engine::Ref<Engine::Image> Icon;
    Engine::Ref<Engine::Label> Value;

    const CurrencyChange& Currency() const { return m_Currency; }
    void SetCurrencyChange(const CurrencyChange& change);
    /// With the balance before it: "700/1 500".
    void SetShowCurrentValue(bool show);
    /// In place of the amount: "Bought".
    void ShowWords(const std::string& words);

private:
    void WriteCost();

    bool m_ShowCurrent = false;
    CurrencyChange m_Currency;

    BOOST_DESCRIBE_CLASS(CurrencyChangeView, (Engine::Component), (Icon, Value), (), (m_ShowCurrent))
};

/// Several prices ("UI/Costs").
class CostsPanel final : public Orlamet::GenericItemPanel<CurrencyChange, CurrencyChangeView>
{
    using Panel = Orlamet::GenericItemPanel<CurrencyChange, CurrencyChangeView>;
    using Panel::SetupPrefab;

    void SetupPrefab(const CurrencyChange& cost, CurrencyChangeView& view) override { view.SetCurrencyChange(cost); }

    BOOST_DESCRIBE_CLASS(CostsPanel, (Panel), (), (), ())
};

/// The picture and the amount on a button.
class CurrencyButton : public Engine::Component
{
public:
    void SetCurrency(const GameCurrency& currency, int amount);

private:
    Engine::Ref<Engine::Image> m_Image;
    Engine::Ref<Engine::Label> m_Text;

    BOOST_DESCRIBE_CLASS(CurrencyButton, (Engine::Component), (), (), (m_Image, m_Text))
};

/// An amount with its picture, whatever the player has.
class CurrencyView : public Engine::Component
{
public:
    Engine::Ref<Engine::Image> Icon;
    Engine::Ref<Engine::Label> CurrencyText;

    void SetCurrency(const CurrencyChange& change);

private:
    BOOST_DESCRIBE_CLASS(CurrencyView, (Engine::Component), (Icon, CurrencyText), (), ())
};

/// Where a template writes the amount of one currency, and what goes with that label.
struct GameCurrencyText
{
    const GameCurrency* Currency = nullptr;
    Engine::Ref<Engine::Label> CurrencyText;
    std::vector<Engine::Ref<Engine::SceneObject>> AdditionalObjects;

    BOOST_DESCRIBE_CLASS(GameCurrencyText, (), (Currency, CurrencyText, AdditionalObjects), (), ())
};

}
