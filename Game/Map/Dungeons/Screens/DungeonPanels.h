/*
 * Declares the two scrolling lists, which follow the same scheme with different rows and services.
 * The list of dungeons is narrowed to one class and has an expected size; that of promotions takes
 * whatever its service holds.
 */
#pragma once

#include "Game/Map/Dungeons/Screens/DungeonWidget.h"
#include "Game/Map/Dungeons/Screens/MapPromotionWidget.h"

namespace Vardun
{

// The lists of the dungeons' screen. They are filled anew at every show, and their rows only grow in number.

/// The dungeons of one class.
class DungeonsPanelWidget final : public Orlamet::ScreenWidget, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    // Initialize subscribes to nothing, so there is nothing to undo.
    void DeInitialize() override {}

private:
    Engine::Task<> OnSetupBeforeShow() override;
    void VerifyWidgetCount() const;
    void AllocateMoreWidgets(int count);

    // Tells the panels of the main screen apart: they share this code and differ in the class they
    // ask for.
    DungeonClass m_DungeonClass{};
    Engine::Ref<Engine::SceneObject> m_DungeonsScrollerContent;
    Engine::Ref<DungeonWidget> m_DungeonWidget;
    // Both the stock of rows made ahead and the size expected of Bronze, Silver and Gold alike. It
    // is no upper limit, as setup adds rows beyond it.
    int m_WidgetCount = 11;

    // Row i shows dungeon i of the class, in the order in which the service gives them.
    std::vector<Engine::Ref<DungeonWidget>> m_DungeonWidgets;
    IDungeonService* m_DungeonService = nullptr;

    BOOST_DESCRIBE_CLASS(DungeonsPanelWidget, (Orlamet::ScreenWidget), (), (),
                         (m_DungeonClass, m_DungeonsScrollerContent, m_DungeonWidget, m_WidgetCount))
};

/// All promotions of the maps.
class MapPromotionsPanelWidget final : public Orlamet::ScreenWidget, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

private:
    Engine::Task<> OnSetupBeforeShow() override;
    // Takes the number of rows to add, not the total wanted.
    void AllocateMoreWidgets(int count);

    Engine::Ref<Engine::SceneObject> m_DungeonsScrollerContent;
    Engine::Ref<MapPromotionWidget> m_MapPromotionWidget;

    std::vector<Engine::Ref<MapPromotionWidget>> m_MapPromotionWidgets;
    IMapPromotionService* m_MapPromotionService = nullptr;

    BOOST_DESCRIBE_CLASS(MapPromotionsPanelWidget, (Orlamet::ScreenWidget), (), (),
                         (m_DungeonsScrollerContent, m_MapPromotionWidget))
};

}
