#pragma once

#include "Game/Core/Currencies/Screens/GameCurrencyDisplay.h"

namespace Vardun
{

/// The game's counter ("UI/CurrencyCounter"); its plus button leads to the shop. It follows the balance by itself, but
/// in a CurrencyPanel it waits for the coins that fly to it.
class CurrencyDisplay : public GameCurrencyDisplay
{
public:
    /// Shows the balance at once; also after `Stat` was replaced.
    void Refresh();
    void ChangeCurrency(const CurrencyChange& change) override;
    void PlusClick() override;

    /// Counts what the balance has changed by since it was shown.
    void CatchUp();
    /// Somebody else says when to catch up.
    void Lead() { m_IsLed = true; }

protected:
    void SwitchedOn() override { Refresh(); }
    void EachFrame() override;

private:
    bool m_AnimateChange = true;

    int m_Shown = 0;
    bool m_IsLed = false;

    BOOST_DESCRIBE_CLASS(CurrencyDisplay, (GameCurrencyDisplay), (), (), (m_AnimateChange))
};

}
