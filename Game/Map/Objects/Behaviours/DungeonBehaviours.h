#pragma once

#include "Engine/Physics2D/Collider.h"
#include "Game/Map/Dungeons/DungeonClass.h"
#include "Game/Map/Objects/Behaviours/ScreenBehaviours.h"

namespace Vardun
{

class DungeonSettings;
class IDungeonService;
class IMapPromotionService;
struct MapPromotionData;

/// How the entrance of a class of dungeons looks.
struct DungeonClassGraphics
{
    DungeonClass Class{};
    std::vector<Engine::Ref<Engine::SceneObject>> Graphics;
    const Engine::Sprite* Cleared = nullptr; // the object's picture once the boss is beaten; may be none

    BOOST_DESCRIBE_CLASS(DungeonClassGraphics, (), (Class, Graphics, Cleared), (), ())
};

/// The door of a dungeon. The dungeon is discovered when the player comes near, into the trigger beside it.
class DungeonEntranceInteractionBehaviour final : public ScreenInteractionBehaviour,
                                                  public IPortalBehaviour,
                                                  public Engine::IHearsTrigger
{
public:
    const DungeonSettings* Dungeon = nullptr;
    std::vector<DungeonClassGraphics> ClassSetup;

    void Initialize(IVardunGameContext& context) override;
    void Setup(IInteractable& interactable) override;
    Interaction OnInteraction(IInteractable& interactable) override;
    void TriggerEntered(Engine::Collider& entered) override;

private:
    void SetupClass(DungeonClass dungeonClass) const;
    void ShowCleared() const;

    IDungeonService* m_DungeonService = nullptr;

    BOOST_DESCRIBE_CLASS(DungeonEntranceInteractionBehaviour, (ScreenInteractionBehaviour), (Dungeon, ClassSetup), (),
                         ())
};

/// Leaves the map for the list of all dungeons.
class ShowDungeonScreenBehaviour final : public ScreenInteractionBehaviour
{
public:
    Interaction OnInteraction(IInteractable& interactable) override;

private:
    BOOST_DESCRIBE_CLASS(ShowDungeonScreenBehaviour, (ScreenInteractionBehaviour), (), (), ())
};

/// The gate before a promotion's fight. It is found like a dungeon, and opens for the promotion's price.
class PromotionGateBehaviour final : public ScreenInteractionBehaviour, public Engine::IHearsTrigger
{
public:
    int MapPromotionId = 0;

    void Initialize(IVardunGameContext& context) override;
    Interaction OnInteraction(IInteractable& interactable) override;
    void TriggerEntered(Engine::Collider& entered) override;

private:
    IMapPromotionService* m_MapPromotionService = nullptr;
    const MapPromotionData* m_MapPromotionData = nullptr;

    BOOST_DESCRIBE_CLASS(PromotionGateBehaviour, (ScreenInteractionBehaviour), (MapPromotionId), (), ())
};

}
