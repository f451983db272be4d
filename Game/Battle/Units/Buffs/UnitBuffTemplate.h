#pragma once

#include "Engine/Content/Asset.h"
#include "Engine/Numbers/Colour.h"
#include "Game/Cards/Units/UnitStats.h"

namespace Vardun
{

class IUnitBuff;

/// A kind of buff as designers made it. Whoever gives it to a unit chooses how long it lasts and how strong it is.
class UnitBuffTemplate : public Engine::Asset
{
public:
    /// Shown for kinds that change no statistic of their own.
    UnitStatType ModifyStatType = UnitStatType::Health;
    /// Of its words, and of the unit that carries it. `Clear` leaves the unit as it is.
    Engine::Colour Color = Engine::Colour::Clear;
    const Engine::Sprite* Icon = nullptr;
    const Engine::Sprite* TextReplacementIcon = nullptr;
    bool IsValueBased = true;

    /// With the icon of whoever gives it, or the template's. None, and a log line, when there is no such kind.
    std::shared_ptr<IUnitBuff> CreateBuff(int duration, int value, const Engine::Sprite* icon = nullptr) const;
    /// It makes buffs of this class.
    template <class T>
    bool Is() const
    {
        return Kind() == &Engine::TypeOf<T>();
    }

    /// Coloured. The value takes the place of "{0}", unless it is 0.
    std::string GetCaption(float value) const;
    std::string GetShortCaption(float value) const;
    std::string GetDescription(const IUnitBuff& instance) const;

    void CheckFields() override;

private:
    /// None when there is no such kind.
    const Engine::Type* Kind() const;
    std::string Colourful(std::string text, float value) const;

    Orlamet::TextReference m_Caption;
    std::string m_ShortCaption;
    std::string m_BuffTypeReference; // the class's name
    Orlamet::TextReference m_Description;

    BOOST_DESCRIBE_CLASS(UnitBuffTemplate, (Engine::Asset),
                         (ModifyStatType, Color, Icon, TextReplacementIcon, IsValueBased), (),
                         (m_Caption, m_ShortCaption, m_BuffTypeReference, m_Description))
};

}
