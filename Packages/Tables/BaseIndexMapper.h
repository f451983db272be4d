/*
 * Turns rows of text cells into records and back by running a list of column rules and then a list
 * of sub mappers over each row. A derived mapper fills these lists through Map and AddSubMapper.
 * Sub mappers added with a key work on runs of rows: reading gathers rows until the first
 * grouping's key changes and then hands the run to the grouped members, while writing builds a
 * block of rows for each grouping. The state of one read lives in a local Reading, so the mapper
 * itself stays unchanged.
 */
#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include "Packages/Tables/RowGroups.h"
#include "Packages/Tables/SubMapperWrapper.h"

namespace Orlamet
{

/// Between records and the rows of a table, by the columns that a derived mapper names in its constructor:
///     Map(&Chest::Id, 0);
///     AddSubMapper(&Chest::Ranks, std::make_shared<RankMapper>(), &FirstCell); // a row for each rank
template <class T>
class BaseIndexMapper
{
public:
    using Record = T;

    virtual ~BaseIndexMapper() = default;

    void Map(const TableRow& from, T& to) const
    {
        for (const auto& rule : m_MapperRules)
            rule->Read(from, to);
        for (const auto& subMapper : m_SubMappers)
            subMapper->Read(from, to);
    }

    void Map(const T& from, TableRow& to) const
    {
        for (const auto& rule : m_MapperRules)
            rule->Write(from, to);
        for (const auto& subMapper : m_SubMappers)
            subMapper->Write(from, to);
    }

    T Map(const TableRow& from) const
    {
        T record = CreateInstance(from);
        Map(from, record);
        return record;
    }

    TableRow Map(const T& from) const
    {
        // Sub mappers count cells from the start of this same row, so its width must cover their
        // columns too; a rule whose index lies beyond it throws.
        TableRow row(m_RowListSize);
        Map(from, row);
        return row;
    }

    /// Logs the first row that fails, and throws what it threw.
    std::vector<T> Map(const Table& from) const
    {
        Reading reading;
        // A mapper without headers takes the first row as data. An empty table is ruled out before
        // front() is called.
        const std::size_t first = !from.empty() && IsHeaderRow(from.front(), m_Headers) ? 1 : 0;
        for (std::size_t position = first; position < from.size(); position++)
        {
            try
            {
                ReadRow(from[position], reading);
                // No later row will close the last group. With the keys A, A, B the third row
                // closes A and opens B, and this call closes B.
                if (position + 1 == from.size())
                    EndGroup(from[position], reading);
            }
            catch (const std::exception& error)
            {
                // A group is read when it closes, so a failure in it is logged with the row that
                // closed it.
                LogFailedRow(position - first, from[position], Engine::TypeOf<T>().Name(), error);
                throw;
            }
        }
        return std::move(reading.Records);
    }

    Table Map(const std::vector<T>& from) const
    {
        Table table;
        if (!m_Headers.empty())
            table.push_back(m_Headers);
        for (const T& record : from)
        {
            const std::size_t before = table.size();
            for (const Grouping& grouping : m_CollectionSubMappers)
                std::ranges::move(BlockOf(record, grouping), std::back_inserter(table));
            // A record whose groupings gave no rows still gets one row with its own columns.
            if (table.size() == before)
                table.push_back(Map(record));
        }
        return table;
    }

protected:
    explicit BaseIndexMapper(std::size_t rowListSize) : m_RowListSize(rowListSize) {}
    explicit BaseIndexMapper(TableRow headers) : m_RowListSize(headers.size()), m_Headers(std::move(headers)) {}

    virtual T CreateInstance(const TableRow&) const { return T{}; }

    template <class V>
    IndexMappingRule<T, V>& Map(V T::* member, std::size_t index)
    {
        return Append<IndexMappingRule<T, V>>(m_MapperRules, member, index);
    }

    /// With a key, the member is spread over as many rows as it needs.
    template <class Member, class TExt, class Mapper>
    auto& AddSubMapper(Member TExt::* member, std::shared_ptr<Mapper> mapper, GroupKey groupBy = nullptr)
    {
        using Wrapper = SubMapperWrapper<T, typename Mapper::Record, Member, TExt>;
        return Append<Wrapper>(groupBy ? GroupingBy(groupBy).Members : m_SubMappers, member, std::move(mapper));
    }

    template <class Mapper>
    void RemoveMapper()
    {
        // The run-time class must match exactly, so mappers derived from Mapper stay. A grouping
        // that loses its last member stays as well, and rows are still grouped by its key.
        const auto isThatOne = [](const auto& subMapper) { return subMapper->MapperType() == typeid(Mapper); };
        std::erase_if(m_SubMappers, isThatOne);
        for (Grouping& grouping : m_CollectionSubMappers)
            std::erase_if(grouping.Members, isThatOne);
    }

private:
    using SubMappers = std::vector<std::unique_ptr<ISubMapper<T>>>;

    struct Grouping
    {
        GroupKey KeyOf;
        SubMappers Members;
    };

    struct Reading
    {
        std::vector<T> Records;
        std::string Key;
        Table Group;
    };

    template <class Made, class List, class... Arguments>
    static Made& Append(List& list, Arguments&&... arguments)
    {
        // The list holds pointers, so the reference handed out for further setup stays good while
        // the list grows.
        return static_cast<Made&>(*list.emplace_back(std::make_unique<Made>(std::forward<Arguments>(arguments)...)));
    }

    Grouping& GroupingBy(GroupKey keyOf)
    {
        const auto found = std::ranges::find(m_CollectionSubMappers, keyOf, &Grouping::KeyOf);
        return found != m_CollectionSubMappers.end() ? *found : m_CollectionSubMappers.emplace_back(Grouping{keyOf});
    }

    void ReadRow(const TableRow& row, Reading& reading) const
    {
        if (m_CollectionSubMappers.empty())
            return reading.Records.push_back(Map(row));

        // Just the previous key is compared, so A, A, B, A gives three records.
        if (std::string key = m_CollectionSubMappers.front().KeyOf(row); key != reading.Key)
        {
            EndGroup(row, reading);
            // The record's own columns and its ungrouped sub mappers are read from the first row
            // of the group; the later rows serve the grouped members.
            reading.Records.push_back(Map(row));
            reading.Key = std::move(key);
        }
        reading.Group.push_back(row);
    }

    void EndGroup(const TableRow& rowAtHand, Reading& reading) const
    {
        // Nothing is gathered yet at the first key, and nothing at all in a mapper without
        // groupings, for which front() below would have no element.
        if (reading.Group.empty())
            return;
        // Reading.Key starts out empty, so leading rows with an empty key match it and are
        // gathered without a record being opened for them.
        if (reading.Records.empty())
            throw std::invalid_argument("The first row has no key");
        const std::string key = m_CollectionSubMappers.front().KeyOf(rowAtHand);
        for (const Grouping& grouping : m_CollectionSubMappers)
            if (grouping.KeyOf(rowAtHand) == key)
                for (const auto& member : grouping.Members)
                    member->ReadGroup(reading.Group, reading.Records.back());
        reading.Group.clear();
    }

    Table BlockOf(const T& record, const Grouping& grouping) const
    {
        Table block;
        for (const auto& member : grouping.Members)
        {
            Table rows = member->WriteGroup(record);
            // The record's own cells must be in each row before MergeRows compares keys, and they
            // let a later read group the rows again.
            for (TableRow& row : rows)
                Map(record, row);
            MergeRows(block, rows, grouping.KeyOf);
        }
        return block;
    }

    // Declared before m_Headers, so that the constructor takes the size of the headers before they
    // are moved away.
    std::size_t m_RowListSize;
    TableRow m_Headers;
    std::vector<std::unique_ptr<IColumns<T>>> m_MapperRules;
    SubMappers m_SubMappers;
    std::vector<Grouping> m_CollectionSubMappers;
};

}
