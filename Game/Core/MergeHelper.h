#pragma once

#include <algorithm>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Vardun
{

/// Two of a kind that can become one.
class IMergeable
{
public:
    virtual ~IMergeable() = default;

    virtual bool CanMerge(const IMergeable& other) const = 0;
    /// Gives the one that now stands for both: itself or the other.
    virtual IMergeable& Merge(IMergeable& other) = 0;
};

class MergeHelper
{
public:
    /// First what cannot merge at all, then one for each group of those that can, in the order in which the groups
    /// begin.
    template <class T>
    static std::vector<std::shared_ptr<T>> Merge(std::vector<std::shared_ptr<T>> objects)
    {
        const auto mergeable = [](const std::shared_ptr<T>& object) { return dynamic_cast<IMergeable*>(object.get()); };
        std::vector<std::shared_ptr<T>> result;
        std::vector<std::shared_ptr<T>> groups;
        for (std::shared_ptr<T>& object : objects)
        {
            IMergeable* own = mergeable(object);
            const auto joins = [&](const std::shared_ptr<T>& group) { return own->CanMerge(*mergeable(group)); };
            if (!own)
                result.push_back(std::move(object));
            else if (const auto group = std::ranges::find_if(groups, joins); group == groups.end())
                groups.push_back(std::move(object));
            else if (&mergeable(*group)->Merge(*own) == own)
                *group = std::move(object);
        }
        result.insert(result.end(), groups.begin(), groups.end());
        return result;
    }

    /// The texts with the separator between each two; empty without any.
    static std::string ConcatList(const std::vector<std::string>& list, std::string_view separator)
    {
        std::string joined;
        for (std::size_t i = 0; i < list.size(); i++)
            joined.append(i == 0 ? "" : separator).append(list[i]);
        return joined;
    }
};

}
