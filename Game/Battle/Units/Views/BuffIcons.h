#pragma once

#include <memory>

#include "Engine/Events/Event.h"
#include "Packages/Panels/GenericItemPanel.h"
#include "Packages/Utilities/Components/ColoredObject.h"

namespace Engine
{
class Icon;
class Label;
}

namespace Vardun
{

class IUnitBuff;
class UnitBuffsCollection;
class UnitStatGraphic;

/// A buff in its colour, with the turns that it still lasts.
class BuffIcon final : public Engine::Component
{
public:
    static inline Engine::Event<BuffIcon&, const IUnitBuff&> OnBuffIconClick;

    const IUnitBuff& Buff() const { return *m_Buff; }
    void SetBuff(std::shared_ptr<const IUnitBuff> buff);
    void Click() { OnBuffIconClick(*this, *m_Buff); }

private:
    Engine::Ref<Engine::Icon> Icon;
    const UnitStatGraphic* StatGraphics = nullptr; // with them it shows what the buff changes, not who gave it
    Engine::Ref<Engine::Label> Duration;
    Engine::Ref<Engine::Label> Caption; // may be left out
    std::vector<Orlamet::ColoredObject> ColorizedGraphjics;

    std::shared_ptr<const IUnitBuff> m_Buff;

    BOOST_DESCRIBE_CLASS(BuffIcon, (Engine::Component), (Click), (),
                         (Icon, StatGraphics, Duration, Caption, ColorizedGraphjics))
};

/// Those buffs of a unit that will end, in a row.
class BuffIconPanel final : public Orlamet::GenericItemPanel<std::shared_ptr<const IUnitBuff>, BuffIcon>
{
public:
    void Create(const UnitBuffsCollection& collection);

private:
    void SetupPrefab(const std::shared_ptr<const IUnitBuff>& buff, BuffIcon& icon) override { icon.SetBuff(buff); }

    int m_Room = 3; // for so many icons; with more the row shrinks

    BOOST_DESCRIBE_CLASS(BuffIconPanel, (GenericItemPanel), (), (), (m_Room))
};

}
