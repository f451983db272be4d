#pragma once

#include <memory>

#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"
#include "Packages/Services/IIdentificable.h"

namespace Engine
{
class Label;
}

namespace Vardun
{

class GameCardHeader;
class HeroHeader;
class IGameCard;

/// A card that the player does not own, with a lock until he has reached the arena that brings it.
class LockedCardPrefab : public Engine::Component, public Orlamet::IIdentificable
{
public:
    using CardPtr = std::shared_ptr<const IGameCard>;

    Engine::Event<const CardPtr&> OnClick;

    int Id() const override { return m_CardId; }
    void SetId(int id) override { m_CardId = id; }

    void SetCard(CardPtr card);
    void SetLocked(bool locked, int unlockRank);
    void Click() { OnClick(CardPtr(m_Card)); }

protected:
    virtual void Show(const IGameCard& card);

private:
    Engine::Ref<GameCardHeader> CardHeader;
    Engine::Ref<Engine::SceneObject> LockedOverlay;
    Engine::Ref<Engine::Label> UnlockRank;

    CardPtr m_Card;
    int m_CardId = 0;

    BOOST_DESCRIBE_CLASS(LockedCardPrefab, (Engine::Component), (Click), (), (CardHeader, LockedOverlay, UnlockRank))
};

/// Its card is a CardsPlayerHero.
class LockedHeroCardPrefab final : public LockedCardPrefab
{
    void Show(const IGameCard& card) override;

    Engine::Ref<HeroHeader> Header;

    BOOST_DESCRIBE_CLASS(LockedHeroCardPrefab, (LockedCardPrefab), (), (), (Header))
};

/// Its card is a SpellCard.
class LockedSpellCardPrefab final : public LockedCardPrefab
{
    void Show(const IGameCard& card) override;

    Engine::Ref<Engine::Label> ManaConst;

    BOOST_DESCRIBE_CLASS(LockedSpellCardPrefab, (LockedCardPrefab), (), (), (ManaConst))
};

}
