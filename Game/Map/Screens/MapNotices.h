/*
 * Declares the map screen's short notices: a panel of picked-up items and a dialog with a caption
 * and a text. Each item goes from the panel to a view, which reads its icon and count. The dialog
 * gets its words through Set and is opened by Show.
 */
#pragma once

#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Packages/Panels/GenericItemPanel.h"

namespace Vardun
{

class IPickupItem;

// What the map screen shows for a moment.

class PickupItemView final : public Engine::Component
{
public:
    void SetItem(const IPickupItem& item);

private:
    Engine::Ref<Engine::Image> Image;
    Engine::Ref<Engine::Label> Count;

    BOOST_DESCRIBE_CLASS(PickupItemView, (Engine::Component), (), (), (Image, Count))
};

/// What was just picked up.
class PickupView final : public Orlamet::GenericItemPanel<const IPickupItem*, PickupItemView>
{
    using Panel = GenericItemPanel;

    // The panel's items are pointers, and none may be null.
    void SetupPrefab(const IPickupItem* const& item, PickupItemView& instance) override { instance.SetItem(*item); }

    BOOST_DESCRIBE_CLASS(PickupView, (Panel), (), (), ())
};

/// What something on the map has to say.
class InfoDialog final : public Engine::Component
{
public:
    void Set(const std::string& caption, const std::string& info);
    // Does nothing while the dialog is open; a Set then changes the words in place.
    void Show();
    void Hide() { Owner().SetActive(false); }

private:
    Engine::Task<> Appear();

    Engine::Ref<Engine::Label> CaptionText;
    Engine::Ref<Engine::Label> InfoText;
    Engine::Ref<Engine::FadeGroup> m_Sheet;

    BOOST_DESCRIBE_CLASS(InfoDialog, (Engine::Component), (Hide), (), (CaptionText, InfoText, m_Sheet))
};

}
