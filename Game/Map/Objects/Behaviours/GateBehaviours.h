/*
 * Declares the map objects that give keys, take keys or take currency. Each gets its service in
 * Initialize and must not be used for an interaction before that, since the service pointers start
 * as null. The private settings are listed in the class descriptions, while the service pointers
 * are left out because they are found anew at run time.
 */
#pragma once

#include "Engine/Events/BoundEvent.h"
#include "Game/Core/Currencies/CurrencyChange.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Map/Objects/Behaviours/GuardableBaseInteractionBehaviour.h"
#include "Game/Map/Objects/InteractionBehaviours.h"
#include "Game/Map/State/IMapGateService.h"
#include "Packages/Utilities/Text/LocalizedTermId.h"
#include "Packages/Utilities/Text/TextReference.h"

namespace Engine
{
class WorldLabel;
}

namespace Vardun
{

class IScreenHolderLocator;

/// One key for the gates of this map.
class MapKeyPickupBehaviour final : public GuardableBaseInteractionBehaviour,
                                    public IInteractionBehaviour,
                                    public IInitializableContext
{
public:
    GateKeyType KeyType() const { return m_KeyType; }

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}
    Interaction OnInteraction(IInteractable& interactable) override;

private:
    // The kind of key that is added; one pickup is always worth one key.
    GateKeyType m_KeyType = GateKeyType::Progress;

    // Borrowed from the service locator; nothing here deletes it.
    IMapGateService* m_MapGateService = nullptr;

    BOOST_DESCRIBE_CLASS(MapKeyPickupBehaviour, (GuardableBaseInteractionBehaviour), (), (), (m_KeyType))
};

/// Takes keys, and shows how many the player has of those it wants.
class MapGateBehaviour final : public Engine::Component, public IInteractionBehaviour, public IInitializableContext
{
public:
    /// The player came with too few.
    Engine::BoundEvent<> OnRefused;

    GateKeyType GateType() const { return m_GateType; }
    int Price() const { return m_Price; }

    void Initialize(IVardunGameContext& context) override;
    // Ends the subscription to key counts. It does nothing if Initialize never ran.
    void DeInitialize() override;
    Interaction OnInteraction(IInteractable& interactable) override;

private:
    // Hears changes for all key types and passes on only those of m_GateType.
    void OnKeyCountChange(int count, GateKeyType type);
    // Redraws everything that depends on the count: both object lists and the label.
    void UpdateKeyCount(int count) const;

    GateKeyType m_GateType = GateKeyType::Progress;
    // Keys needed and taken at once. At 0 the gate shows as affordable whatever the count.
    int m_Price = 0;
    Engine::Ref<Engine::WorldLabel> m_KeyCountText; // may be none
    // Active while the keys held reach m_Price; empty entries are skipped.
    std::vector<Engine::Ref<Engine::SceneObject>> m_OnHaveKeysActiveObject;
    // The opposite list: active while keys are lacking, so an object should not be in both.
    std::vector<Engine::Ref<Engine::SceneObject>> m_OnNotHaveKeysActiveObject;

    // Null until Initialize; DeInitialize uses that to tell whether there is a subscription to
    // end.
    IMapGateService* m_MapGateService = nullptr;

    BOOST_DESCRIBE_CLASS(MapGateBehaviour, (Engine::Component), (OnRefused), (),
                         (m_GateType, m_Price, m_KeyCountText, m_OnHaveKeysActiveObject, m_OnNotHaveKeysActiveObject))
};

/// Names a price, and takes it when the player agrees.
class CurrencyBarrierBehaviour final : public Engine::Component,
                                       public IInteractionBehaviour,
                                       public IInitializableContext
{
public:
    /// Who cannot pay is not led to the shop.
    bool PreventShopRedirect = false;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}
    Interaction OnInteraction(IInteractable& interactable) override;

private:
    // Caption and description are used only while m_UseTermsOverride is false.
    Orlamet::TextReference m_Caption;
    Orlamet::TextReference m_Description;
    // The two terms are translated when the question is put, so they follow the language of that
    // moment.
    Orlamet::LocalizedTermId m_DescriptionTerm;
    Orlamet::LocalizedTermId m_CaptionTerm;
    bool m_UseTermsOverride = false; // the terms in place of the texts
    bool m_DisplayCurrentCurrency = false;
    // Shown in the popup and then paid from this same list, so the price asked is the price taken.
    std::vector<CurrencyChange> m_Cost;

    IScreenHolderLocator* m_ScreenHolderLocator = nullptr;

    BOOST_DESCRIBE_CLASS(CurrencyBarrierBehaviour, (Engine::Component), (PreventShopRedirect), (),
                         (m_Caption, m_Description, m_DescriptionTerm, m_CaptionTerm, m_UseTermsOverride,
                          m_DisplayCurrentCurrency, m_Cost))
};

}
