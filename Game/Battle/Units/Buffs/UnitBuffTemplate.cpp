/*
 * Turns a designer's template into live buffs and writes their coloured texts. The class to make
 * is held as a name, which Kind looks up on each call; CheckFields and CreateBuff both rely on it,
 * the first throwing and the second logging when it fails.
 */
#include "Game/Battle/Units/Buffs/UnitBuffTemplate.h"

#include <stdexcept>

#include "Engine/Art/Sprite.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Units/Buffs/BuffBase.h"
#include "Packages/Logging/LoggingConfiguration.h"

ENGINE_TYPE(Vardun::UnitBuffTemplate);

namespace Vardun
{

const Engine::Type* UnitBuffTemplate::Kind() const
{
    const Engine::Type* kind = Engine::Types::Named(m_BuffTypeReference, Engine::TypeOf<BuffBase>());
    // A class that cannot be made, such as an abstract one, counts as unknown.
    return kind && kind->CanBeMade() ? kind : nullptr;
}

void UnitBuffTemplate::CheckFields()
{
    if (!Kind())
        throw std::runtime_error("There is no buff \"" + m_BuffTypeReference + "\"");
}

std::shared_ptr<IUnitBuff> UnitBuffTemplate::CreateBuff(int duration, int value, const Engine::Sprite* icon) const
{
    const Engine::Type* kind = Kind();
    if (!kind)
    {
        Orlamet::LoggingConfiguration::GetLogger<UnitBuffTemplate>().Error("There is no buff \"", m_BuffTypeReference,
                                                                           "\" for ", Name());
        return nullptr;
    }
    const std::shared_ptr<void> made = kind->MakeShared();
    // Shares ownership with made but points at the BuffBase part, whose address may differ from
    // that of the whole object.
    std::shared_ptr<BuffBase> buff(made, static_cast<BuffBase*>(kind->Upcast(made.get(), Engine::TypeOf<BuffBase>())));
    buff->Duration = duration;
    buff->BuffValue = value;
    buff->IconOverride = icon;
    // A plain pointer, so the template must outlive its buffs.
    buff->m_BuffTemplate = this;
    return buff;
}

std::string UnitBuffTemplate::Colourful(std::string text, float value) const
{
    if (value != 0.0f)
        text = Engine::Format(text, value);
    return "<color=" + Color.ToHex() + ">" + text + "</color>";
}

std::string UnitBuffTemplate::GetCaption(float value) const
{
    return Colourful(m_Caption.Value(), value);
}

std::string UnitBuffTemplate::GetShortCaption(float value) const
{
    return Colourful(m_ShortCaption, value);
}

std::string UnitBuffTemplate::GetDescription(const IUnitBuff& instance) const
{
    // The placeholders shift: with a value, the value comes first and the duration second; with
    // value 0, the duration comes first.
    return instance.BuffValue != 0 ? Engine::Format(m_Description.Value(), instance.BuffValue, instance.Duration)
                                   : Engine::Format(m_Description.Value(), instance.Duration);
}

}
