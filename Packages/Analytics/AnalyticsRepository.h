#pragma once

#include <boost/describe/class.hpp>

#include "Packages/Persistence/PersistentObjectBase.h"

namespace Orlamet
{

struct AnalyticsEventData
{
    std::string EventName;
    std::string JsonData; // only its owner reads it; empty: nothing is stored

    BOOST_DESCRIBE_CLASS(AnalyticsEventData, (), (EventName, JsonData), (), ())
};

/// The saved record.
struct AnalyticsData
{
    static constexpr auto PreferredDestination = PersistentDataDestination::Local;

    std::vector<AnalyticsEventData> Data;

    BOOST_DESCRIBE_CLASS(AnalyticsData, (), (Data), (), ())
};

/// What events remember from run to run: a text for each name.
class IAnalyticsRepository
{
public:
    virtual ~IAnalyticsRepository() = default;

    /// Saves at once.
    virtual void Update(AnalyticsEventData data) = 0;
    /// Empty when there is none.
    virtual std::string Load(std::string_view eventName) const = 0;
    virtual void Clear() = 0;
};

/// Before `Init` it has nothing and takes nothing.
class AnalyticsRepository final : public IAnalyticsRepository, public PersistentObjectBase<AnalyticsData>
{
public:
    void Init(IGameContext& context);

    void Update(AnalyticsEventData data) override;
    std::string Load(std::string_view eventName) const override;
    void Clear() override;

    using PersistentObjectBase::Load;
    std::string Key() const override { return "AnalyticsCollectionData"; }
    void OnLoadSuccessful(AnalyticsData loadedData) override { m_Data = std::move(loadedData); }
    void OnLoadUnSuccessful() override { m_Data = {}; }
    std::optional<AnalyticsData> OnSave() override { return m_Data; }

private:
    AnalyticsData m_Data;
    bool m_IsInitialized = false;
};

}
