#pragma once

#include "Packages/Persistence/IPersistentObject.h"
#include "Packages/Persistence/PersistentPrefs.h"

namespace Vardun
{

/// Brings records of the first versions into their present form.
class MigrationHelper
{
public:
    /// The first version stored only how many copies of a card the player had. They reach the level before the first
    /// one that asks for more, whatever the levels between ask for. A rarity that the table lacks gives level 1.
    template <class TGameCard, class TUpgradeDetails>
    static int GetCardLevelFromCount(const TGameCard& card, int count, const TUpgradeDetails& upgradeDetails)
    {
        for (const auto& row : upgradeDetails.RarityUpgrades)
            if (row.Rarity == card.Rarity())
            {
                int level = 1;
                for (const auto& next : row.LevelDetails)
                {
                    if (next.Count > count)
                        break;
                    level++;
                }
                return level;
            }
        return 1;
    }

    /// Moves a record, plain or scrambled, from an old key to the object. False when there is none that can be read; it
    /// is deleted only once the store holds the new one.
    template <class T>
    static bool TryToLoadOldDataKey(Orlamet::IPersistentDataObject<T>& dataObject, const std::string& oldMigrationKey,
                                    Orlamet::IPersistentService& persistenceService)
    {
        const auto take = [&](T record) {
            dataObject.OnLoadSuccessful(std::move(record));
            dataObject.Save();
            if (persistenceService.HasKey(dataObject.Key()))
                persistenceService.Delete(oldMigrationKey);
        };
        return Orlamet::PersistentPrefs::Load<T>(oldMigrationKey, take, persistenceService);
    }
};

}
