#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Map/Objects/InteractionBehaviours.h"
#include "Game/Progress/Opponents/BattleSetup.h"

namespace Vardun
{

class CampToken;
class IBattleService;
class IMapService;
class IPlayerArmy;
class IPlayerVardun;
struct BattleInteractableSettings;

/// A fight with whoever holds the object. It ends with the battle; closing it and paying are up to after-behaviours.
class StartBattleBehaviour final : public Engine::Component,
                                   public IInteractionBehaviour,
                                   public IInitializableContext,
                                   public ISettingsTarget<BattleInteractableSettings>,
                                   public IBattleBehaviour
{
public:
    Vardun::BattleSetup BattleSetup;
    Vardun::HeroSetup HeroSetup;
    bool SkipPreFight = false; // unless the army has wounded

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    void Setup(IInteractable& interactable) override;
    Interaction OnInteraction(IInteractable& interactable) override;
    /// The environment stays.
    void LoadFrom(const BattleInteractableSettings& settings) override;

    /// The map's, or the override completed from the map's; that one is valid until the next call.
    const BattleEnvironmentSetup& GetBattleArena();

private:
    void ShowArmy(IOverridableGraphic& graphic) const;

    bool m_OverrideGraphic = true;
    bool m_HeroGraphic = false;
    Engine::Ref<CampToken> m_Token; // may be none

    IBattleService* m_BattleService = nullptr;
    IMapService* m_MapService = nullptr;
    IPlayerArmy* m_Army = nullptr;
    IPlayerVardun* m_Heroes = nullptr;
    int m_Id = 0;
    std::shared_ptr<BattleEnvironmentSetup> m_CompletedOverride;

    BOOST_DESCRIBE_CLASS(StartBattleBehaviour, (Engine::Component), (BattleSetup, HeroSetup, SkipPreFight), (),
                         (m_OverrideGraphic, m_HeroGraphic, m_Token))
};

}
