#pragma once

#include "Engine/Art/Sprite.h"
#include "Packages/ScriptableAssets/ValueStateScriptableObject.h"
#include "Packages/Utilities/Text/TextReference.h"

namespace Vardun
{

/// Gold, gems, experience: whatever the player has a number of, and that number. There is one asset for each, and
/// prices and rewards mean the same currency when they refer to the same asset.
class GameCurrency : public Orlamet::ValueStateScriptableObject<int>
{
public:
    int Id() const { return m_Id; }
    std::string GetCaption() const { return m_Caption.Value(); }
    bool HasEnought(int transactionValue) const { return Value() >= transactionValue; }

    const Engine::Sprite* Icon = nullptr;

private:
    int m_Id = 0;
    Orlamet::TextReference m_Caption;

    BOOST_DESCRIBE_CLASS(GameCurrency, (Orlamet::ValueStateScriptableObject<int>), (Icon), (), (m_Id, m_Caption))
};

}
