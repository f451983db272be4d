/*
 * Carries the chests of an event from its popup to the screen: the popup builds a list of prizes,
 * and the panel hands each of them to a view of its own.
 */
#pragma once

#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Packages/Panels/GenericItemPanel.h"

namespace Vardun
{

class VardunRewardChest;

/// A chest that an event holds out.
struct EventPrize
{
    // Not owned, and must be set: the view reads its icon without a test.
    const VardunRewardChest* Chest = nullptr;
    // Empty where the popup gives no goal, as for the chests of a map.
    std::string Goal; // what it takes: a floor, so many days
    bool IsWon = false;
};

class EventPrizeView final : public Engine::Component
{
public:
    void SetPrize(const EventPrize& prize);

private:
    Engine::Ref<Engine::Image> m_Chest;
    Engine::Ref<Engine::Label> m_Goal;
    Engine::Ref<Engine::SceneObject> m_Won;

    BOOST_DESCRIBE_CLASS(EventPrizeView, (Engine::Component), (), (), (m_Chest, m_Goal, m_Won))
};

class EventPrizesPanel final : public Orlamet::GenericItemPanel<EventPrize, EventPrizeView>
{
    using GenericItemPanel::SetupPrefab;
    void SetupPrefab(const EventPrize& prize, EventPrizeView& view) override { view.SetPrize(prize); }

    BOOST_DESCRIBE_CLASS(EventPrizesPanel, (GenericItemPanel), (), (), ())
};

}
