/*
 * Declares a stats panel that reports the player's wish to add a point but does not change the
 * hero itself. The owner listens to OnStatAdd, applies the point and calls SetStats again with the
 * new values.
 */
#pragma once

#include "Engine/Events/Event.h"
#include "Game/Cards/Screens/Heroes/HeroStatsPanel.h"
#include "Game/Core/IVardunGameContext.h"

namespace Orlamet
{
class TextResource;
}

namespace Vardun
{

class ITooltipService;
class StatModificationPanel;

/// A hero's stats where the player raises them, and asks what they do.
class HeroLevelUpStatsPanel final : public HeroStatsPanel, public IInitializableContext
{
public:
    // The member has the same name as its type, hence the namespace in front.
    Engine::Ref<Vardun::StatModificationPanel> StatModificationPanel;
    Engine::Event<int> OnStatAdd;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    void SetStats(const IPlayerHero& hero, bool additionAvailable);
    /// Explains a stat, by its number.
    void InfoClick(int stat);

private:
    Engine::Ref<Engine::Label> MaxLevel;
    const Orlamet::TextResource* InfoStatDescriptions = nullptr;
    ITooltipService* m_TooltipService = nullptr;

    BOOST_DESCRIBE_CLASS(HeroLevelUpStatsPanel, (HeroStatsPanel), (StatModificationPanel, InfoClick), (),
                         (MaxLevel, InfoStatDescriptions))
};

}
