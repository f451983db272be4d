/*
 * Lets a mapper for one kind of record fill and write a member of another record. MemberOf finds
 * the member first, and each operation does nothing when the record is not of the class that has
 * it. Read and Write then work on the record's own row, where a custom setter or conversion goes
 * before the default handling. ReadGroup and WriteGroup pass a whole table to the inner mapper,
 * which may group those rows again by keys of its own.
 */
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <ranges>
#include <typeinfo>
#include <vector>

#include "Packages/Tables/IndexMappingRule.h"

namespace Orlamet
{

// BaseIndexMapper.h includes this file, so the class is just announced here; the bodies below need
// its definition once they are instantiated.
template <class T>
class BaseIndexMapper;

/// A member that another mapper reads and writes: in the record's own row, or in a group of rows.
template <class TMain>
class ISubMapper : public IColumns<TMain>
{
public:
    virtual const std::type_info& MapperType() const = 0;
    virtual void ReadGroup(const Table& rows, TMain& record) const = 0;
    virtual Table WriteGroup(const TMain& record) const = 0;
};

/// The member is a `TSub`, a vector or an array of them, or anything else that the two conversions are given for. It
/// may belong to a class `TExt` that derives from the record's; records of other classes are then passed over.
template <class TMain, class TSub, class Member, class TExt = TMain>
class SubMapperWrapper : public ISubMapper<TMain>
{
public:
    // The match is exact: a vector or std::array of TSub passes, while a vector of another type
    // does not and is treated as a single value.
    static constexpr bool TargetCollection = requires(Member& all) {
        { all.at(0) } -> std::same_as<TSub&>;
    };

    SubMapperWrapper(Member TExt::* member, std::shared_ptr<const BaseIndexMapper<TSub>> mapper)
        : m_Member(member), m_Mapper(std::move(mapper))
    {
    }

    SubMapperWrapper& FromConversion(std::function<Member(TSub)> convert)
    {
        // This fills the same slot as CustomSet, so the later of the two calls counts.
        return CustomSet([convert](Member& member, TSub read) { member = convert(std::move(read)); });
    }

    SubMapperWrapper& ToConversion(std::function<TSub(const Member&)> convert)
    {
        m_ConvertTo = std::move(convert);
        return *this;
    }

    /// Stores what was read of one row.
    SubMapperWrapper& CustomSet(std::function<void(Member&, TSub)> set)
    {
        m_CustomSetter = std::move(set);
        return *this;
    }

    /// The columns hold this element of the collection. Reading appends to a vector, and so relies on the order.
    SubMapperWrapper& AsIndex(std::size_t index)
    {
        m_Index = index;
        return *this;
    }

    const std::type_info& MapperType() const override
    {
        const BaseIndexMapper<TSub>& mapper = *m_Mapper;
        // Through a reference, typeid gives the run-time class of the mapper, which RemoveMapper
        // compares; the pointer's type would be the same for all mappers of TSub.
        return typeid(mapper);
    }

    void Read(const TableRow& row, TMain& record) const override
    {
        Member* member = MemberOf(record);
        if (!member)
            return;
        // The inner mapper gets the whole row, so its indexes count from the row's first cell and
        // not from where the member's columns begin.
        TSub read = m_Mapper->Map(row);
        // A setter is asked first, even for a collection. Without one, a vector grows by one
        // element for each row read, while an array needs AsIndex, or value() throws.
        if (m_CustomSetter)
            m_CustomSetter(*member, std::move(read));
        else if constexpr (std::is_same_v<Member, std::vector<TSub>>)
            member->push_back(std::move(read));
        else if constexpr (TargetCollection)
            member->at(m_Index.value()) = std::move(read);
        else
            Assign(*member, std::move(read));
    }

    void Write(const TMain& record, TableRow& row) const override
    {
        // The cast lets reading and writing share MemberOf; the member is not changed through it.
        const Member* member = MemberOf(const_cast<TMain&>(record));
        if (!member)
            return;
        if (m_ConvertTo)
            m_Mapper->Map(m_ConvertTo(*member), row);
        else if constexpr (TargetCollection)
        {
            // With 2 elements, a wrapper for index 2 writes nothing and leaves its cells as they
            // are.
            if (m_Index.value() < member->size())
                m_Mapper->Map(member->at(*m_Index), row);
        }
        else
            m_Mapper->Map(AsSub(*member), row);
    }

    void ReadGroup(const Table& rows, TMain& record) const override
    {
        Member* member = MemberOf(record);
        if (!member)
            return;
        std::vector<TSub> read = m_Mapper->Map(rows);
        // A vector is replaced here, where Read appends to it. An array of 3 takes the first 3 of
        // 5 records, and with fewer records its other elements stay as they were. A single member
        // takes the first record, or stays as it is when there is none.
        if constexpr (std::is_same_v<Member, std::vector<TSub>>)
            *member = std::move(read);
        else if constexpr (TargetCollection)
            std::ranges::move(read | std::views::take(member->size()), member->begin());
        else if (!read.empty())
            Assign(*member, std::move(read.front()));
    }

    Table WriteGroup(const TMain& record) const override
    {
        const Member* member = MemberOf(const_cast<TMain&>(record));
        if (!member)
            return {};
        // The inner mapper writes lists of TSub, so the elements of a vector or an array are
        // copied into one first.
        if constexpr (TargetCollection)
            return m_Mapper->Map(std::vector<TSub>(member->begin(), member->end()));
        else
            return m_Mapper->Map(std::vector<TSub>{AsSub(*member)});
    }

private:
    Member* MemberOf(TMain& record) const
    {
        TExt* owner = nullptr;
        // The cast needs a record class with virtual functions, so it is made just for members of
        // another class; it gives null when the record is not a TExt.
        if constexpr (std::is_same_v<TExt, TMain>)
            owner = &record;
        else
            owner = dynamic_cast<TExt*>(&record);
        return owner ? &(owner->*m_Member) : nullptr;
    }

    static void Assign(Member& member, TSub read)
    {
        // Decided when compiling, so that a wrapper for a member without such an assignment can
        // still be built; the error comes when this default is reached.
        if constexpr (std::is_assignable_v<Member&, TSub>)
            member = std::move(read);
        else
            throw std::logic_error("The member needs a FromConversion");
    }

    static TSub AsSub(const Member& member)
    {
        if constexpr (std::is_convertible_v<const Member&, TSub>)
            return member;
        else
            throw std::logic_error("The member needs a ToConversion");
    }

    Member TExt::* m_Member;
    // Shared, so that one mapper can serve several members. It is used without a null check.
    std::shared_ptr<const BaseIndexMapper<TSub>> m_Mapper;
    std::function<TSub(const Member&)> m_ConvertTo;
    std::function<void(Member&, TSub)> m_CustomSetter;
    std::optional<std::size_t> m_Index;
};

}
