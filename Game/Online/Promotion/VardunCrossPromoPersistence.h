#pragma once

#include "Game/Online/Promotion/VardunCrossPromoItem.h"
#include "Packages/Persistence/PersistentObjectBase.h"

namespace Vardun
{

/// The saved record.
struct CrossPromoPersistentData
{
    std::vector<VardunCrossPromoPersistentItem> ActiveItems;

    BOOST_DESCRIBE_CLASS(CrossPromoPersistentData, (), (ActiveItems), (), ())
};

/// Keeps how far the player has come with each promoted game, for as long as it is promoted.
class VardunCrossPromoPersistence final : public Orlamet::PersistentObjectBase<CrossPromoPersistentData>
{
public:
    explicit VardunCrossPromoPersistence(Orlamet::IPersistenceManager& manager) { RegisterToManager(manager); }

    /// In the order of their priorities; among equals, those that he knows come first.
    std::vector<VardunCrossPromoItem> Load(const std::vector<RemotePromoItem>& remotePromoItems);
    void Save(const std::vector<VardunCrossPromoItem>& items);

    std::string Key() const override { return "CrossPromo"; }
    void OnLoadSuccessful(CrossPromoPersistentData data) override { m_CrossPromoData = std::move(data); }
    void OnLoadUnSuccessful() override { m_CrossPromoData.emplace(); }
    std::optional<CrossPromoPersistentData> OnSave() override { return m_CrossPromoData; }

private:
    using PersistentObjectBase::Load;
    using PersistentObjectBase::Save;

    std::optional<CrossPromoPersistentData> m_CrossPromoData; // none until it is loaded
};

}
