/*
 * Keeps counts in plain vectors of small records and adds them up. The concepts ask for an id or a
 * name together with a counter, each with getter and setter, so one set of helper templates serves
 * records whose fields are named differently. Add searches the list from the front and raises the
 * entry it finds or appends a new one; the sums read the same lists.
 */
#pragma once

#include <algorithm>
#include <concepts>
#include <functional>
#include <string>
#include <vector>

#include <boost/describe.hpp>

#include "Engine/Numbers/Rounding.h"

namespace Vardun
{

/// How often something with an id has happened.
struct CountStatistic
{
    int _id = 0;
    int _count = 0;

    int Id() const { return _id; }
    void SetId(int id) { _id = id; }
    int Counter() const { return _count; }
    void SetCounter(int count) { _count = count; }

    BOOST_DESCRIBE_CLASS(CountStatistic, (), (_id, _count), (), ())
};

struct NamedCountStatistic
{
    std::string _name;
    int _count = 0;

    const std::string& Name() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    int Counter() const { return _count; }
    void SetCounter(int count) { _count = count; }

    BOOST_DESCRIBE_CLASS(NamedCountStatistic, (), (_name, _count), (), ())
};

struct CardUsedCountStatistic
{
    int CardId = 0;
    std::string CardName; // only where its maker gives one
    int Count = 0;

    int Id() const { return CardId; }
    void SetId(int id) { CardId = id; }
    int Counter() const { return Count; }
    void SetCounter(int count) { Count = count; }

    BOOST_DESCRIBE_CLASS(CardUsedCountStatistic, (), (CardId, CardName, Count), (), ())
};

// Has no accessors and so meets neither concept below; CountStatisticsHelper cannot add to a list
// of these. The same holds for CurrencyUsedStatistic.
struct HeroUsedStatistic
{
    std::string Hero; // the name of his asset
    int Count = 0;

    BOOST_DESCRIBE_CLASS(HeroUsedStatistic, (), (Hero, Count), (), ())
};

struct CurrencyUsedStatistic
{
    std::string Currency; // the name of its asset, which is the same in every language
    int ValueSpent = 0;
    int ValueRecieved = 0;

    BOOST_DESCRIBE_CLASS(CurrencyUsedStatistic, (), (Currency, ValueSpent, ValueRecieved), (), ())
};

// Met here by CountStatistic and CardUsedCountStatistic. The setters have to accept what the
// getters return.
template <class T>
concept ICountStatistic = requires(T entry) {
    entry.SetId(entry.Id());
    entry.SetCounter(entry.Counter());
};

template <class T>
concept INamedCountStatistic = requires(T entry) {
    entry.SetName(entry.Name());
    entry.SetCounter(entry.Counter());
};

/// Lists of counters with one entry for each id or name, in the order of their coming.
struct CountStatisticsHelper
{
    /// `onInstaniated` sees a new entry before it joins the list.
    template <ICountStatistic T>
    static void Add(std::vector<T>& list, int id, int count,
                    const std::type_identity_t<std::function<void(T&)>>& onInstaniated = {})
    {
        // With {7: 3} in the list, Add(list, 7, 2) makes it {7: 5}, and Add(list, 9, 1) appends
        // {9: 1}.
        if (const auto found = std::ranges::find(list, id, &T::Id); found != list.end())
            return found->SetCounter(Engine::WrapAdd(found->Counter(), count));
        T entry;
        entry.SetId(id);
        entry.SetCounter(count);
        // Runs for a new id only, once id and count are set, so it can fill in the rest, such as
        // CardName; an empty function is skipped.
        if (onInstaniated)
            onInstaniated(entry);
        list.push_back(std::move(entry));
    }

    // Tests each entry against the ids, so an id listed twice does not count twice: entries {1:
    // 3}, {2: 5}, {4: 2} with ids 1, 4, 4 give 5.
    template <ICountStatistic T>
    static int Sum(const std::vector<T>& list, const std::vector<int>& ids)
    {
        return SumOf(list, [&](const T& entry) { return std::ranges::count(ids, entry.Id()) > 0; });
    }

    /// Of the first entry with this id.
    template <ICountStatistic T>
    static int Sum(const std::vector<T>& list, int id)
    {
        // An id that is not in the list counts as 0.
        const auto found = std::ranges::find(list, id, &T::Id);
        return found == list.end() ? 0 : found->Counter();
    }

    template <INamedCountStatistic T>
    static void Add(std::vector<T>& list, const std::string& name, int count)
    {
        if (const auto found = std::ranges::find(list, name, &T::Name); found != list.end())
            return found->SetCounter(Engine::WrapAdd(found->Counter(), count));
        list.emplace_back().SetName(name);
        list.back().SetCounter(count);
    }

    template <INamedCountStatistic T>
    static int Sum(const std::vector<T>& list, const std::vector<std::string>& names)
    {
        return SumOf(list, [&](const T& entry) { return std::ranges::count(names, entry.Name()) > 0; });
    }

    // Takes the first match, or 0 without one, while the version for several names adds up all
    // matches.
    template <INamedCountStatistic T>
    static int Sum(const std::vector<T>& list, const std::string& name)
    {
        const auto found = std::ranges::find(list, name, &T::Name);
        return found == list.end() ? 0 : found->Counter();
    }

    /// Of all entries.
    template <class T>
    static int Sum(const std::vector<T>& list)
    {
        return SumOf(list, [](const T&) { return true; });
    }

    // Needs just a Counter() of T. An empty list, or a test that no entry passes, gives 0. The sum
    // goes through WrapAdd because overflow of a plain int addition is undefined behaviour.
    template <class T, std::predicate<const T&> Test>
    static int SumOf(const std::vector<T>& list, Test counts)
    {
        int sum = 0;
        for (const T& entry : list)
            if (counts(entry))
                sum = Engine::WrapAdd(sum, entry.Counter());
        return sum;
    }
};

}
