/*
 * Answers what a buff shows from its template, with plain fallbacks for buffs made without one.
 */
#include "Game/Battle/Units/Buffs/BuffBase.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Units/Buffs/UnitBuffTemplate.h"

ENGINE_TYPE(Vardun::BuffBase);

namespace Vardun
{

const Engine::Sprite* BuffBase::Icon() const
{
    // With neither an override nor a template this returns the override itself, which is then
    // null.
    return IconOverride || !m_BuffTemplate ? IconOverride : m_BuffTemplate->Icon;
}

std::string BuffBase::Description() const
{
    return m_BuffTemplate ? m_BuffTemplate->GetDescription(*this) : std::string();
}

std::string BuffBase::Caption() const
{
    return m_BuffTemplate ? m_BuffTemplate->GetCaption(static_cast<float>(BuffValue)) : std::string();
}

UnitStatType BuffBase::ModifyStatType() const
{
    return m_BuffTemplate ? m_BuffTemplate->ModifyStatType : UnitStatType::Health;
}

}
