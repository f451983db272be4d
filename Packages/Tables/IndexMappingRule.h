/*
 * Ties one member of a record to one cell of a row, in both directions. Read and Write first check
 * the index, then use the conversion that was set for their direction, or else the general
 * conversion by way of text. The setters return the rule itself, so that they can be chained when
 * a mapper is built.
 */
#pragma once

#include <functional>
#include <stdexcept>
#include <string>

#include "Engine/Types/Text.h"
#include "Packages/Tables/PropertyHelper.h"
#include "Packages/Tables/Table.h"

namespace Orlamet
{

/// Reads some of a row's cells into a record, and writes them from it.
template <class T>
class IColumns
{
public:
    virtual ~IColumns() = default;
    virtual void Read(const TableRow& row, T& record) const = 0;
    virtual void Write(const T& record, TableRow& row) const = 0;
};

/// Binds a described member to a column. A member that is an empty optional leaves its cell as it is.
template <class T, class V>
class IndexMappingRule : public IColumns<T>
{
public:
    IndexMappingRule(V T::* member, std::size_t index)
        : m_Member(member), m_Field(PropertyHelper::GetExpressionField(member)), m_Index(index)
    {
        // Write and CheckIndex take the member's name from the field for their messages, so a rule
        // cannot exist without one.
        if (!m_Field)
            throw std::invalid_argument("Please define from member mappping " + RecordName());
    }

    IndexMappingRule& FromConversion(std::function<V(const std::string&)> convert)
    {
        m_ConvertFrom = std::move(convert);
        return *this;
    }

    IndexMappingRule& ToConversion(std::function<std::string(const V&)> convert)
    {
        m_ConvertTo = std::move(convert);
        return *this;
    }

    void Read(const TableRow& row, T& record) const override
    {
        CheckIndex(row);
        // A conversion gets the cell as it is, even an empty one, and what it throws passes
        // through unchanged. Without one, an empty cell sets a member that is not text to its
        // default.
        if (m_ConvertFrom)
            record.*m_Member = m_ConvertFrom(row[m_Index]);
        else
            PropertyHelper::SetPropertyValue(record, row[m_Index], m_Member);
    }

    void Write(const T& record, TableRow& row) const override
    {
        CheckIndex(row);
        const V& value = record.*m_Member;
        // An empty optional returns before the conversion, so a function given to ToConversion
        // does not see one.
        if constexpr (Engine::Detail::IsOptional<V>::value)
            if (!value)
                return;
        try
        {
            row[m_Index] = m_ConvertTo ? m_ConvertTo(value) : Engine::ToText(value);
        }
        catch (const std::exception& error)
        {
            // The failure is thrown anew with the record, the member and the value, which the
            // conversion's own error need not name.
            throw PropertyMappingException(Engine::TypeOf<T>(), m_Field->Name, Engine::ToText(value), error.what());
        }
    }

private:
    static std::string RecordName() { return std::string(Engine::TypeOf<T>().Name()); }

    void CheckIndex(const TableRow& row) const
    {
        // Indexes count from zero: a row of 3 cells takes 0 to 2, and 3 throws. The callers index
        // the row without a further check.
        if (m_Index >= row.size())
            throw std::invalid_argument("Please define correct index for member mappping " + RecordName() + "." +
                                        std::string(m_Field->Name));
    }

    V T::* m_Member;
    const Engine::Field* m_Field;
    std::size_t m_Index;
    std::function<V(const std::string&)> m_ConvertFrom;
    std::function<std::string(const V&)> m_ConvertTo;
};

}
