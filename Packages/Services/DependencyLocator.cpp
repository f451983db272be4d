/*
 * Finds registered objects by the type a query asks for. The first Find for a query goes through
 * all registrations and keeps the result; Register then adds to the answers already asked for, so
 * results stay in the order of registration.
 */
#include "Packages/Services/DependencyLocator.h"

namespace Orlamet
{

int ILocator::NextIndex()
{
    static int count = 0;
    return count++;
}

void DependencyLocator::Register(AnyObject dependency, std::string name)
{
    // A deque does not move its elements when it grows at the end, so the registration pointers
    // held in answers stay valid.
    const Registration& registration = m_Registrations.emplace_back(dependency, std::move(name));
    for (Answer& answer : m_Answers)
        if (answer.Asked)
            Add(answer, registration);
}

const std::vector<ILocator::Found>& DependencyLocator::Find(const Query& query) const
{
    const auto index = static_cast<std::size_t>(query.Index);
    if (index >= m_Answers.size())
        m_Answers.resize(index + 1);
    Answer& answer = m_Answers[index];
    if (!answer.Asked)
    {
        // Only the address is kept, so the query must live as long as the locator uses it.
        answer.Asked = &query;
        for (const Registration& registration : m_Registrations)
            Add(answer, registration);
    }
    return answer.All;
}

void DependencyLocator::Add(Answer& answer, const Registration& registration) const
{
    const AnyObject& object = registration.Object;
    if (object.IsGone() || (!m_RegisterDependenciesSelf && object.Class() == answer.Asked->Class))
        return;
    if (void* cast = answer.Asked->Cast(object))
        answer.All.push_back({cast, &registration});
}

}
