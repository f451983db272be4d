#pragma once

#include <span>
#include <string_view>

#include "Engine/Art/Sprite.h"
#include "Game/Core/Currencies/CurrencyChange.h"
#include "Packages/ScriptableAssets/ValueStateScriptableObject.h"
#include "Packages/Utilities/Text/TextReference.h"

namespace Vardun
{

/// What the player could not afford, and what it was for.
struct InsuficcientCurencyArgs
{
    CurrencyChange Transaction;
    std::string Source;
};

/// Gold, gems, experience: whatever the player has a number of, and that number. There is one asset for each, and
/// prices and rewards mean the same currency when they refer to the same asset.
class GameCurrency : public Orlamet::ValueStateScriptableObject<int>
{
public:
    int Id() const { return m_Id; }
    std::string GetCaption() const { return m_Caption.Value(); }

    /// A no is also told to `OnInsuficientCurency`. The source names what the amount is for.
    bool HasEnought(int transactionValue, std::string_view checkSource = {}) const;
    /// For gains, and for losses that are no price, such as trophies. The balance stops at the ends of an int.
    void Add(int amount) const;
    /// The way to pay: takes all of the price or nothing. A negative price is refused.
    bool TryToSpend(int price, std::string_view source = {}) const;

    const Engine::Sprite* Icon = nullptr;
    mutable Engine::Event<const GameCurrency&, const InsuficcientCurencyArgs&> OnInsuficientCurency;

private:
    int m_Id = 0;
    Orlamet::TextReference m_Caption;

    BOOST_DESCRIBE_CLASS(GameCurrency, (Orlamet::ValueStateScriptableObject<int>), (Icon), (), (m_Id, m_Caption))
};

/// A kind of currencies, of which a reward may pick any.
class CurrencyType : public Engine::Asset
{
public:
    const Engine::Sprite* Icon = nullptr;

    int Id() const { return m_Id; }

private:
    int m_Id = 0;

    BOOST_DESCRIBE_CLASS(CurrencyType, (Engine::Asset), (Icon), (), (m_Id))
};

/// A currency that is one of a kind.
class VardunCurrency : public GameCurrency
{
public:
    const CurrencyType* Type = nullptr;

private:
    BOOST_DESCRIBE_CLASS(VardunCurrency, (GameCurrency), (Type), (), ())
};

/// The first currency of a price that the player is short of; none when he can pay.
const GameCurrency* FindShortfall(std::span<const CurrencyChange> price, std::string_view source = {});
/// Takes a price in several currencies, all of it or nothing.
bool TryToPay(std::span<const CurrencyChange> price, std::string_view source = {});

}
