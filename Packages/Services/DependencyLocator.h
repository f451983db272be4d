#pragma once

#include <deque>

#include "Packages/Services/ILocator.h"

namespace Orlamet
{

class DependencyLocator : public virtual ILocator
{
public:
    /// Whether objects are also found by their very own class, not only by its bases and interfaces. Services are not:
    /// whoever needs one names its interface.
    explicit DependencyLocator(bool registerDependenciesSelf) : m_RegisterDependenciesSelf(registerDependenciesSelf) {}

    using ILocator::Register;
    void Register(AnyObject dependency, std::string name = {}) override;

protected:
    const std::vector<Found>& Find(const Query& query) const override;

private:
    struct Answer
    {
        const Query* Asked = nullptr;
        std::vector<Found> All;
    };

    void Add(Answer& answer, const Registration& registration) const;

    std::deque<Registration> m_Registrations;
    mutable std::vector<Answer> m_Answers; // by the query's index, kept up to date by `Register`
    bool m_RegisterDependenciesSelf;
};

}
