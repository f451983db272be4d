#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "Packages/Persistence/PersistentObjectBase.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

class IBattleProgressService;
class ICouponServer;
class IVardunConfiguration;
class IVardunRewardService;
class UserGiftsSettings;

enum class EGiftResult
{
    InvalidKey = 0,
    AlreadyClaimed = 2,
    Success = 4
};

/// Gives what codes promise, each once.
class IUserGiftsService : public virtual Orlamet::IService
{
public:
    /// Blanks around the code and its letter case do not matter. On success the gift has been announced before the
    /// call back. Nobody is called for an empty code, or when the server does not answer.
    virtual void ActivateCoupon(const std::string& code, std::function<void(EGiftResult)> onComplete) = 0;
};

/// The saved record.
struct GiftsStatistics
{
    std::vector<std::string> ClaimedCodes; // their digests

    BOOST_DESCRIBE_CLASS(GiftsStatistics, (), (ClaimedCodes), (), ())
};

class UserGiftsService final : public IUserGiftsService,
                               public Orlamet::PersistentObjectBase<GiftsStatistics>,
                               public Orlamet::IInitializable<Orlamet::IGameContext>,
                               public Orlamet::IStarteable
{
public:
    explicit UserGiftsService(const UserGiftsSettings& settings);
    ~UserGiftsService() override;

    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override {}
    void OnStart() override { Load(); }

    void ActivateCoupon(const std::string& code, std::function<void(EGiftResult)> onComplete) override;
    ICouponServer& Server() const { return *m_Server; }

    std::string Key() const override { return "Coupons_Stats"; }
    void OnLoadSuccessful(GiftsStatistics statistics) override { m_Statistics = std::move(statistics); }
    void OnLoadUnSuccessful() override { m_Statistics = {}; }
    std::optional<GiftsStatistics> OnSave() override { return m_Statistics; }

private:
    EGiftResult Give(const std::string& digest, std::optional<int> chestId);

    std::unique_ptr<ICouponServer> m_Server;
    GiftsStatistics m_Statistics;

    IVardunConfiguration* m_Configuration = nullptr;
    IVardunRewardService* m_Rewards = nullptr;
    IBattleProgressService* m_Progress = nullptr;
};

}
