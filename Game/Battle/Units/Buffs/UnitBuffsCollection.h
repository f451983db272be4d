#pragma once

#include <vector>

#include "Game/Battle/Units/Buffs/IUnitBuff.h"

namespace Vardun
{

class UnitBuffsCollection;

/// A rule that lets a buff wait because of others that the unit carries.
class BuffConflictCondition
{
public:
    virtual ~BuffConflictCondition() = default;
    virtual bool IsConflicted(const IUnitBuff& buff, const UnitBuffsCollection& collection) const = 0;
};

/// Nobody gets faster while he cannot move.
class MovementBuffConflictCondition final : public BuffConflictCondition
{
public:
    bool IsConflicted(const IUnitBuff& buff, const UnitBuffsCollection& collection) const override;
};

/// The buffs that a unit carries, in the order in which they were taken.
class UnitBuffsCollection
{
public:
    explicit UnitBuffsCollection(IUnit& unit) : m_Unit(&unit) {}
    /// The rules must outlive the collection.
    UnitBuffsCollection& WithConflictingConditions(std::initializer_list<const BuffConflictCondition*> conditions)
    {
        m_ConflictBuffs.insert(m_ConflictBuffs.end(), conditions);
        return *this;
    }

    /// False when a stronger buff of the same kind only lasts longer now. One that is in conflict with another waits.
    bool AddBuff(std::shared_ptr<IUnitBuff> buff);
    void RemoveBuff(const IUnitBuff& buff);
    /// Takes all changes back; the list stays.
    void UndoAll();
    /// Forgets all without taking anything back.
    void Clear();

    /// Those that waited take effect if they can; then, unless the turn is an extra one, all act that have not yet.
    Engine::Task<> UnitStartedPlay(bool extraTurn);
    /// Brings the end of each a turn nearer.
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
    bool IsConflicted(const IUnitBuff& buff) const;
    void ApplyBuff(const std::shared_ptr<IUnitBuff>& buff);

    IUnit* m_Unit;
    std::vector<std::shared_ptr<IUnitBuff>> m_Buffs;
    std::vector<std::shared_ptr<IUnitBuff>> m_DelayedBuffs;
    std::vector<const BuffConflictCondition*> m_ConflictBuffs;
};

}
