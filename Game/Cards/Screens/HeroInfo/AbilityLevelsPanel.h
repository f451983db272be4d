#pragma once

#include "Game/Cards/Screens/HeroInfo/AbilityLevelRow.h"
#include "Game/Core/IVardunGameContext.h"

namespace Vardun
{

class IPlayerVardun;
struct HeroAbility;
struct HeroAbilityLevelSetup;

/// All levels of a hero's ability, one below the other.
class AbilityLevelsPanel final : public RecyclablePrefabPanel<AbilityLevelRow>, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    /// Hero and ability must live until the next list.
    void Create(const HeroAbility& ability, const IPlayerHero& hero,
                IPrefabClickHandler<AbilityLevelRow>* clickHandler);
    AbilityLevelState GetLevelState(const HeroAbilityLevelSetup& levelSetup) const;
    /// Brings a row to the top of the scroll area that lies below the panel or above it, as far as that goes.
    void ScrollToIndex(int index);

private:
    void SetupPrefab(AbilityLevelRow& row, int index) override;

    const HeroAbility* m_Ability = nullptr;
    const IPlayerHero* m_Hero = nullptr;
    IPlayerVardun* m_VardunService = nullptr;

    BOOST_DESCRIBE_CLASS(AbilityLevelsPanel, (RecyclablePrefabPanel), (), (), ())
};

}
