#pragma once

#include "Packages/Utilities/Text/TextReference.h"

namespace Vardun
{

struct TextKeyResource
{
    std::string Key;
    std::optional<std::string> Value;

    BOOST_DESCRIBE_CLASS(TextKeyResource, (), (Key, Value), (), ())
};

/// Texts by key. A translation counts first: for the key "Tip1" of the asset "Hints" that is the term "Hints/Tip1".
class LocalizationTextResource : public Orlamet::TextResource
{
public:
    std::vector<TextKeyResource> Texts;

    std::string GetByKey(const std::string& key) const override;

private:
    BOOST_DESCRIBE_CLASS(LocalizationTextResource, (Orlamet::TextResource), (Texts), (), ())
};

/// What the loading screen tells while the player waits.
class HintsTextResource final : public LocalizationTextResource
{
public:
    std::string GetByIndex(int index) const;

private:
    BOOST_DESCRIBE_CLASS(HintsTextResource, (LocalizationTextResource), (), (), ())
};

/// What the statistics of heroes do.
class HeroStatsDescriptions final : public LocalizationTextResource
{
    BOOST_DESCRIBE_CLASS(HeroStatsDescriptions, (LocalizationTextResource), (), (), ())
};

}
