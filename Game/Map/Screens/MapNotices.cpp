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

void InfoDialog::Show()
{
    if (Owner().IsActive())
        return;
    Owner().SetActive(true);
    Engine::RunOn(*this, Appear());
}

/// Not before its sheet is there: what is said often comes with new land, which takes the painters a while.
Engine::Task<> InfoDialog::Appear()
{
    m_Sheet->SetAlpha(0.0f);
    co_await Engine::Canvas::GatherPictures();
    m_Sheet->SetAlpha(1.0f);
}

}
