#pragma once

#include "Game/Online/Promotion/RateUsSettings.h"
#include "Packages/Persistence/PersistentObjectBase.h"

namespace Vardun
{

/// The saved record.
struct RateUsData
{
    static constexpr auto PreferredDestination = Orlamet::PersistentDataDestination::Local;

    bool Rated = false;
    std::int32_t RateUsShown = 0;

    BOOST_DESCRIBE_CLASS(RateUsData, (), (Rated, RateUsShown), (), ())
};

/// When to ask the player what he thinks of the game.
class IVardunRateUsService : public virtual Orlamet::IService
{
public:
    /// He has not said it yet, and was not asked too often.
    virtual bool ShouldShow() const = 0;
    virtual bool CooldownExpired() const = 0;

    /// He is being asked.
    virtual void Show() = 0;
    /// He wants to: opens the game's page in the store.
    virtual void Rate() = 0;
    /// He does not, for now. The cooldown runs since he was asked.
    virtual void Later() {}

    /// Without one there is nowhere to rate.
    virtual bool HasStorePage() const = 0;
};

class VardunRateUsService final : public Orlamet::PersistentObjectBase<RateUsData>,
                                  public IVardunRateUsService,
                                  public Orlamet::IInitializable<Orlamet::IGameContext>,
                                  public Orlamet::IStarteable,
                                  public Orlamet::IUpdateable
{
public:
    explicit VardunRateUsService(const RateUsSettings& settings) : m_Settings(settings) {}

    void Initialize(Orlamet::IGameContext& context) override { RegisterToManagerOf(context); }
    void DeInitialize() override {}
    void OnStart() override;
    void OnUpdate() override;

    bool ShouldShow() const override;
    bool CooldownExpired() const override { return m_TimeToShow <= 0.0; }
    void Show() override;
    void Rate() override;
    bool HasStorePage() const override { return !StorePage().empty(); }

    std::string Key() const override { return "Rate_Us_Data"; }
    void OnLoadSuccessful(RateUsData loadedData) override { m_Data = loadedData; }
    void OnLoadUnSuccessful() override { m_Data = {}; }
    std::optional<RateUsData> OnSave() override { return m_Data; }

private:
    void RateTrigger() const;
    std::string StorePage() const;
    void ResetCooldown() { m_TimeToShow = m_Settings.CooldownPeriod.Value().TotalSeconds(); }

    const RateUsSettings& m_Settings;
    RateUsData m_Data;
    int m_CurrentSessionShowCount = 0;
    double m_TimeToShow = 0.0; // seconds of game time
};

}
