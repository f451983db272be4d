#pragma once

#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "Game/Developer/Profiles/AccountOverrideData.h"

namespace Vardun
{

/// One table of statistics: a line for each profile, with blanks between the columns. A profile that lacks the records
/// has its key alone.
class ExportSaver
{
public:
    using Records = AccountOverrideData::Records;

    virtual ~ExportSaver() = default;

    virtual std::string_view FileName() const = 0;
    /// Throws when a record does not fit.
    virtual void AppendData(const std::string& key, const Records& records);
    virtual std::string Text() const;

protected:
    virtual std::string_view Header() const = 0;
    /// What follows the key, each column after a blank.
    virtual std::string Columns(const Records& records) const = 0;

    std::vector<std::string> m_Rows;
};

/// One that ends in a column for each card that any profile has: its level, or -1.
class CardLevelsSaver : public ExportSaver
{
public:
    void AppendData(const std::string& key, const Records& records) override;
    std::string Text() const override;

protected:
    /// The text of the collection; none when the profile does not count.
    virtual const std::string* Cards(const Records& records) const = 0;

private:
    std::vector<std::map<int, int>> m_Levels; // for each row, by card
    std::set<int> m_CardIds;
};

class ResourcesExportSaver final : public ExportSaver
{
    std::string_view FileName() const override { return "user_resources.csv"; }
    std::string_view Header() const override;
    std::string Columns(const Records& records) const override;
};

class ArmyDetailsSaver final : public CardLevelsSaver
{
    std::string_view FileName() const override { return "army_details.csv"; }
    std::string_view Header() const override;
    std::string Columns(const Records& records) const override;
    const std::string* Cards(const Records& records) const override;
};

class MapDetailSaver final : public ExportSaver
{
    std::string_view FileName() const override { return "map_detail.csv"; }
    std::string_view Header() const override { return "user_index current_map_id maps_opened total_progress"; }
    std::string Columns(const Records& records) const override;
};

class ArenaDetailSaver final : public ExportSaver
{
    std::string_view FileName() const override { return "arena_detail.csv"; }
    std::string_view Header() const override { return "user_index arena_rank total_winrate"; }
    std::string Columns(const Records& records) const override;
};

class SpellDetailSaver final : public CardLevelsSaver
{
    std::string_view FileName() const override { return "spell_detail.csv"; }
    std::string_view Header() const override { return "user_index"; }
    std::string Columns(const Records&) const override { return {}; }
    const std::string* Cards(const Records& records) const override;
};

class DungeonDetailSaver final : public ExportSaver
{
    std::string_view FileName() const override { return "dungeon_detail.csv"; }
    std::string_view Header() const override;
    std::string Columns(const Records& records) const override;
};

}
