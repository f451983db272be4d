/*
 * Declares a card face that holds its card and reports a tap by passing itself to the listeners.
 * SetCard comes first, since the id and the unlocking read the card without a check.
 */
#pragma once

#include <memory>

#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"

namespace Vardun
{

class CardUpgradeDetail;
class GameCardHeader;
class IConcreteCard;
class UnitLevelPanel;

/// The face of a card that the player owns.
class ConcreteCardPrefab : public Engine::Component
{
public:
    Engine::Event<ConcreteCardPrefab&> OnUnitClick;

    // Null until SetCard has been called.
    const std::shared_ptr<const IConcreteCard>& Card() const { return m_Card; }
    int CardId() const;
    /// It is grey. It still tells of taps: its owner ignores them.
    bool Disabled() const { return m_IsDisabled; }

    void SetCard(std::shared_ptr<const IConcreteCard> card, bool unlocked = true);
    void SetLocked(bool locked);
    void SetDisabled(bool disabled);
    virtual void Click() { OnUnitClick(*this); }

private:
    Engine::Ref<GameCardHeader> CardDetails;
    Engine::Ref<UnitLevelPanel> LevelPanel;
    // The namespace is spelled out because the member has the same name as its class.
    Engine::Ref<Vardun::CardUpgradeDetail> CardUpgradeDetail;
    Engine::Ref<Engine::SceneObject> LockedOverlay;

    // Shared, so the card lives at least as long as this face shows it.
    std::shared_ptr<const IConcreteCard> m_Card;
    bool m_IsDisabled = false;

    BOOST_DESCRIBE_CLASS(ConcreteCardPrefab, (Engine::Component), (Click), (),
                         (CardDetails, LevelPanel, CardUpgradeDetail, LockedOverlay))
};

}
