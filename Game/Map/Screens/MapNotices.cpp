#include "Game/Map/Screens/MapNotices.h"

#include "Game/Map/Settings/PickableItemTypes.h"

namespace Vardun
{

ENGINE_TYPE(PickupItemView);
ENGINE_TYPE(PickupView);
ENGINE_TYPE(InfoDialog);

void PickupItemView::SetItem(const IPickupItem& item)
{
    Image->SetPicture(item.Type().Icon);
    Count->SetText(Engine::Format("+{0}", item.Count()));
}

void InfoDialog::Set(const std::string& caption, const std::string& info)
{
    CaptionText->SetText(caption);
    InfoText->SetText(info);
}

}
