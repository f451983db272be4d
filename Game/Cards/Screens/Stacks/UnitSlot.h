#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Cards/Units/IUnitTemplate.h"

namespace Engine
{
class Icon;
class Image;
class Label;
}

namespace Vardun
{

/// A kind of unit: its icon, and where there is room its name and the ground of its faction.
class UnitSlot final : public Engine::Component
{
public:
    Engine::Ref<Engine::Icon> Icon;

    const UnitTemplatePtr& Unit() const { return m_Unit; }
    UnitSlot& SetUnit(UnitTemplatePtr unit);

private:
    Engine::Ref<Engine::Label> UnitName;
    Engine::Ref<Engine::Image> Field;
    UnitTemplatePtr m_Unit;

    BOOST_DESCRIBE_CLASS(UnitSlot, (Engine::Component), (Icon), (), (UnitName, Field))
};

}
