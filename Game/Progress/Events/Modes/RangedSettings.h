#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include <glm/vec2.hpp>

#include "Engine/Content/Asset.h"
#include "Engine/Types/Clone.h"

namespace Vardun
{

/// The settings for armies whose score lies in a range, both ends included.
template <class TSettings>
struct RangeBasedSettings
{
    glm::vec2 Range{0.0f};
    const TSettings* Settings = nullptr;

    BOOST_DESCRIBE_CLASS(RangeBasedSettings, (), (Range, Settings), (), ())
};

/// Settings chosen by the score of the player's army. Their powers are written for the lower end of their range.
template <class TSettings, class TRange>
class RangedBaseSettingsCollection : public Engine::Asset
{
public:
    std::vector<TRange> Settings; // a score that none covers takes the last

    /// A copy, with its powers raised by what the score lies above the range's lower end.
    std::shared_ptr<TSettings> GetSettings(float setupScore) const
    {
        const auto covering = std::ranges::find_if(
            Settings, [&](const TRange& entry) { return entry.Range.x <= setupScore && setupScore <= entry.Range.y; });
        const TRange& entry = covering == Settings.end() ? Settings.back() : *covering;

        std::shared_ptr<TSettings> settings = Engine::CloneAsset(*entry.Settings);
        for (float* power : PowersOf(*settings))
            *power = (setupScore - entry.Range.x + *power) * PowerModifier();
        return settings;
    }

    void CheckFields() override
    {
        if (Settings.empty() || std::ranges::count(Settings, nullptr, &TRange::Settings) > 0)
            throw std::invalid_argument("Every range needs its settings, and one range there must be");
    }

protected:
    virtual std::vector<float*> PowersOf(TSettings& settings) const = 0;
    virtual float PowerModifier() const { return 1.0f; }

private:
    BOOST_DESCRIBE_CLASS(RangedBaseSettingsCollection, (Engine::Asset), (Settings), (), ())
};

}
