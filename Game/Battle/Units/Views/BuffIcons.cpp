/*
 * Shows a unit's running buffs as icons: the panel picks them from the collection, its base class
 * makes the row, and SetBuff fills each icon.
 */
#include "Game/Battle/Units/Views/BuffIcons.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Game/Battle/Units/Buffs/UnitBuffTemplate.h"
#include "Game/Battle/Units/Buffs/UnitBuffsCollection.h"
#include "Game/Cards/Screens/Details/UnitStatGraphic.h"
#include "Game/Cards/Screens/OptionalViews.h"

ENGINE_TYPE(Vardun::BuffIcon);
ENGINE_TYPE(Vardun::BuffIconPanel);

namespace Vardun
{

void BuffIcon::SetBuff(std::shared_ptr<const IUnitBuff> buff)
{
    m_Buff = std::move(buff);
    Icon->SetPicture(StatGraphics ? StatGraphics->GetObject(m_Buff->ModifyStatType()) : m_Buff->Icon());
    WriteOn(Duration, m_Buff->Duration);
    WriteOn(Caption, m_Buff->Caption());
    // A buff may have no template; the graphics then keep the colour they have.
    if (const UnitBuffTemplate* kind = m_Buff->Template())
        for (Orlamet::ColoredObject& graphic : ColorizedGraphjics)
            graphic.SetColor(kind->Color);
}

void BuffIconPanel::Create(const UnitBuffsCollection& collection)
{
    std::vector<std::shared_ptr<const IUnitBuff>> active;
    for (const std::shared_ptr<IUnitBuff>& buff : collection)
        if (buff->Duration > 0)
            active.push_back(buff);
    GenericItemPanel::Create(active);
    const auto room = static_cast<float>(m_Room);
    // With room for 3, two buffs give 3 / 3 = 1 and six give 3 / 6 = 0.5, so the row shrinks but
    // never grows.
    Owner().GetPlace().SetLocalScale(room / std::max(room, static_cast<float>(active.size())));
}

}
