#pragma once

// The rows of the tables that tell what earns a challenge's points.

#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Core/Widgets/RecyclablePrefabPanel.h"

namespace Vardun
{

class GameCardHeader;
class SpellCard;
struct AbilityTierLevels;

/// A deed in words, and its points.
struct CaptionPoints
{
    std::string Caption;
    int Points = 0;

    /// "3 » 4"
    static CaptionPoints OfUpgrade(int toLevel, int points);
};

class CaptionPointInfoWidget final : public Engine::Component
{
public:
    void Setup(const CaptionPoints& entry);

private:
    Engine::Ref<Engine::Label> Caption;
    Engine::Ref<Engine::Label> Count;

    BOOST_DESCRIBE_CLASS(CaptionPointInfoWidget, (Engine::Component), (), (), (Caption, Count))
};

/// A thing, and the points for one of it.
struct IconPoints
{
    std::string Caption;
    int Points = 0;
    const Engine::Sprite* Picture = nullptr; // none: the template's
    std::optional<Engine::Colour> Tint;
};

class IconPointInfoWidget final : public Engine::Component
{
public:
    void Setup(const IconPoints& entry);

private:
    Engine::Ref<Engine::Image> Curency;
    Engine::Ref<Engine::Label> Caption;
    Engine::Ref<Engine::Label> Count;

    BOOST_DESCRIBE_CLASS(IconPointInfoWidget, (Engine::Component), (), (), (Curency, Caption, Count))
};

/// A spell, and the points for one copy of it.
struct SpellPoints
{
    const SpellCard* Spell = nullptr;
    int Points = 0;
};

class SpellPointInfoWidget final : public Engine::Component
{
public:
    void Setup(const SpellPoints& entry);

private:
    Engine::Ref<GameCardHeader> SpellHeader;
    Engine::Ref<Engine::Label> Count;

    BOOST_DESCRIBE_CLASS(SpellPointInfoWidget, (Engine::Component), (), (), (SpellHeader, Count))
};

/// A row for each entry.
template <class TRow, class TEntry>
class PointInfoList : public RecyclablePrefabPanel<TRow>
{
public:
    void Create(std::vector<TEntry> entries)
    {
        m_Detail = std::move(entries);
        RecyclablePrefabPanel<TRow>::Create(static_cast<int>(m_Detail.size()));
    }

private:
    void SetupPrefab(TRow& row, int index) override { row.Setup(m_Detail[index]); }

    std::vector<TEntry> m_Detail;

    BOOST_DESCRIBE_CLASS(PointInfoList, (RecyclablePrefabPanel<TRow>), (), (), ())
};

using CaptionPointList = PointInfoList<CaptionPointInfoWidget, CaptionPoints>;
using IconPointList = PointInfoList<IconPointInfoWidget, IconPoints>;

class CaptionPointInfoListWidget final : public CaptionPointList
{
    BOOST_DESCRIBE_CLASS(CaptionPointInfoListWidget, (CaptionPointList), (), (), ())
};

/// A tier of abilities, and the points for each of its levels.
class UpgradeHeroAbilityInfoWidget final : public Engine::Component
{
public:
    void Setup(const AbilityTierLevels& tier);

private:
    Engine::Ref<Engine::Label> TierCaption;
    Engine::Ref<CaptionPointInfoListWidget> PointList;

    BOOST_DESCRIBE_CLASS(UpgradeHeroAbilityInfoWidget, (Engine::Component), (), (), (TierCaption, PointList))
};

}
