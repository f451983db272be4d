#pragma once

#include <memory>
#include <vector>

#include "Game/Battle/Spells/SpellBook.h"
#include "Packages/Services/IGameContext.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

class IVardunSpellCardService;
class VardunSpellCard;
struct CardChangeArgs;

/// The player's spells. All that he owns are in the book of whichever hero he leads.
class IPlayerSpellBook : public virtual Orlamet::IService
{
public:
    virtual std::vector<std::shared_ptr<VardunSpellCard>> PlayerSpellCards() const = 0;
    /// Each at the level of its card.
    virtual std::vector<DynamicHeroSpell> PlayerSpells() const = 0;
};

class PlayerSpellBookService final : public IPlayerSpellBook, public Orlamet::IInitializable<Orlamet::IGameContext>
{
public:
    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override;

    std::vector<std::shared_ptr<VardunSpellCard>> PlayerSpellCards() const override;
    std::vector<DynamicHeroSpell> PlayerSpells() const override;

private:
    void OnSpellCardChanged(const CardChangeArgs& change);

    const IVardunSpellCardService* m_SpellCards = nullptr;
};

}
