#pragma once

#include <vector>

#include "Game/Units/IUnitBuff.h"

namespace Vardun
{

/// The buffs that a unit carries, in the order in which they were taken.
class UnitBuffsCollection
{
public:
    explicit UnitBuffsCollection(IUnit& unit) : m_Unit(&unit) {}

    /// False when a stronger buff of the same kind only lasts longer now. One that is in conflict with another waits.
    bool AddBuff(std::shared_ptr<IUnitBuff> buff);
    void RemoveBuff(const IUnitBuff& buff);
    /// Takes all changes back; the list stays.
    void UndoAll();
    /// Forgets all without taking anything back.
    void Clear();

    Engine::Task<> UnitStartedPlay(bool extraTurn);
    void UnitTurnEnded();

    bool ContainsBuff(const UnitBuffTemplate& buffTemplate, bool onlyActive) const;
    /// The first buff of a class, or none.
    template <class T>
    T* GetBuff() const
    {
        for (const std::shared_ptr<IUnitBuff>& buff : m_Buffs)
            if (T* found = dynamic_cast<T*>(buff.get()))
                return found;
        return nullptr;
    }
    template <class T>
    bool ContainsBuff() const
    {
        return GetBuff<T>() != nullptr;
    }
    bool HasActiveBuff() const;

    bool IsEmpty() const { return m_Buffs.empty(); }
    auto begin() const { return m_Buffs.begin(); }
    auto end() const { return m_Buffs.end(); }

private:
    void ApplyBuff(std::shared_ptr<IUnitBuff> buff);

    IUnit* m_Unit;
    std::vector<std::shared_ptr<IUnitBuff>> m_Buffs;
    std::vector<std::shared_ptr<IUnitBuff>> m_Delayed;
};

}
