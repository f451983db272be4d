#pragma once

#include <deque>
#include <functional>
#include <optional>
#include <stdexcept>
#include <vector>

#include "Engine/Debug/Logger.h"
#include "Packages/Tables/PropertyHelper.h"

namespace Orlamet
{

/// Copies the fields that two described records have in common: the same name and the same type.
void CopyCommonFields(const void* from, const Engine::Type& fromType, void* to, const Engine::Type& toType);

/// Fills one member from a record of another kind: `FromMap().From(&Row::Level).To(&Card::Rank)`.
template <class TFrom, class TTo>
class AutoMappingRule
{
public:
    /// A member or a function of the source. Where it gives an empty optional, the rule does nothing.
    template <class Getter>
    AutoMappingRule& From(Getter getter)
    {
        m_Getter = Reader(getter);
        return *this;
    }

    template <class V>
    AutoMappingRule& To(V TTo::* member)
    {
        m_Setter = PropertyHelper::GetExpressionField(member);
        return *this;
    }

    /// What is stored in place of the getter's value; it is given the whole source.
    template <class Converter>
    AutoMappingRule& As(Converter converter)
    {
        m_Converter = Reader(converter);
        return *this;
    }

    /// Values are stored as they are: one of another type is logged and left out.
    void Apply(const TFrom& from, TTo& to) const
    {
        if (!m_Getter)
            throw std::invalid_argument("Please define from member mappping " + NameOf<TFrom>());
        if (!m_Setter)
            throw std::invalid_argument("Please define to member mappping " + NameOf<TTo>());
        Held value = m_Getter(from);
        if (!value.Address)
            return;
        if (m_Converter)
            value = m_Converter(from);
        if (value.Address && *value.Type->Info == *m_Setter->Value->Info)
            value.Type->Copy(m_Setter->In(&to), value.Address.get());
        else
            Engine::Logger::For("AutoMappingRule").Info("Could not map ", NameOf<TTo>(), ".", m_Setter->Name);
    }

private:
    struct Held
    {
        std::shared_ptr<const void> Address;
        const Engine::ValueType* Type = nullptr;
    };

    template <class V>
    static Held Hold(V value)
    {
        if constexpr (Engine::Detail::IsOptional<V>::value)
            return value ? Hold(std::move(*value)) : Held();
        else
            return {std::make_shared<V>(std::move(value)), &Engine::ValueTypeOf<V>()};
    }

    template <class Function>
    static std::function<Held(const TFrom&)> Reader(Function function)
    {
        return [function](const TFrom& from) { return Hold(std::invoke(function, from)); };
    }

    template <class T>
    static std::string NameOf()
    {
        return std::string(Engine::TypeOf<T>().Name());
    }

    std::function<Held(const TFrom&)> m_Getter;
    const Engine::Field* m_Setter = nullptr;
    std::function<Held(const TFrom&)> m_Converter;
};

/// Between two kinds of record: common fields are copied, and the rules of a derived mapper see to the rest.
template <class TFrom, class TTo>
class BaseAutoMapper
{
public:
    virtual ~BaseAutoMapper() = default;

    TTo Map(const TFrom& from) const { return Filled(CreateToInstance(from), from, m_FromMapperRules); }
    TFrom Map(const TTo& to) const { return Filled(CreateFromInstance(to), to, m_ToMapperRules); }

protected:
    AutoMappingRule<TFrom, TTo>& FromMap() { return m_FromMapperRules.emplace_back(); }
    AutoMappingRule<TTo, TFrom>& ToMap() { return m_ToMapperRules.emplace_back(); }
    virtual TTo CreateToInstance(const TFrom&) const { return {}; }
    virtual TFrom CreateFromInstance(const TTo&) const { return {}; }

private:
    template <class Source, class Target>
    static Target Filled(Target target, const Source& source, const std::deque<AutoMappingRule<Source, Target>>& rules)
    {
        CopyCommonFields(&source, Engine::TypeOf<Source>(), &target, Engine::TypeOf<Target>());
        for (const auto& rule : rules)
            rule.Apply(source, target);
        return target;
    }

    std::deque<AutoMappingRule<TFrom, TTo>> m_FromMapperRules;
    std::deque<AutoMappingRule<TTo, TFrom>> m_ToMapperRules;
};

/// The same for lists.
template <class TFrom, class TTo>
class BaseCollectionAutoMapper : public BaseAutoMapper<TFrom, TTo>
{
public:
    using BaseAutoMapper<TFrom, TTo>::Map;

    template <class Record>
    auto Map(const std::vector<Record>& records) const
    {
        std::vector<decltype(Map(records.front()))> mapped;
        for (const Record& record : records)
            mapped.push_back(Map(record));
        return mapped;
    }
};

}
