#pragma once

#include <functional>

#include "Engine/Objects/Ref.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Economy/Offers/ISpecialOffer.h"

namespace Vardun
{

class IPurchaser;
class IVardunSpecialOffersAggregator;
class VardunSpecialOfferPanel;
struct GameProductEventArgs;

/// Fills the panel of a shop with the running offers, sells what the player taps, and tells the scheduler of it all.
/// While the store has not answered, `Show` and `Hide` do nothing. Its owner must call `DeInitialize`.
class SpecialOffersPresenter final : public IInitializableContext
{
public:
    explicit SpecialOffersPresenter(VardunSpecialOfferPanel& panel);

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    /// `showSource` is the placement; when it is empty, the last one holds.
    void Show(const std::string& showSource, const std::function<bool(const ISpecialOffer&)>& predicate = {});
    /// The panel keeps its posters.
    void Hide();

private:
    /// A tap that waits for the store's answer.
    struct Click
    {
        ISpecialOffer* Offer;
        const IGameProduct* Product;
    };

    void SpecialOfferClick(ISpecialOffer& offer);
    void HandleBought(const GameProductEventArgs& bought);
    void HandleFailed(const GameProductEventArgs& failure);
    void HandleTimeUp(ISpecialOffer& offer);
    void TakeAway(ISpecialOffer& offer);
    bool IsWaitingFor(const IGameProduct& product) const;
    /// Ends the oldest click on it, and gives its offer; none when there is none.
    ISpecialOffer* EndClick(const IGameProduct& product);
    std::string Placement() const { return m_ShowSource.empty() ? "Unknown" : m_ShowSource; }

    IVardunSpecialOffersAggregator* m_OffersManager = nullptr;
    Engine::Ref<VardunSpecialOfferPanel> m_OffersPanel;
    IPurchaser* m_Purchaser = nullptr;
    std::string m_ShowSource;
    std::vector<Click> m_Clicks;
};

}
