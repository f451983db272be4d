/*
 * Remembers which purchases and credits were handed over, in two places: the ids in the game's
 * saved record, and whole deliveries in a file on the device that is apart from that record.
 * `Keep` adds to the file and `Remember` to the record. `Missing` compares the two, so a game
 * whose record was replaced by an older one finds what it has lost. The file is read anew for each
 * question and is not cached.
 */
#include "Game/Online/Cloud/DeliveryService.h"

#include "Engine/Storage/Files.h"
#include "Engine/Types/Describe.h"
#include "Engine/Types/Json.h"
#include "Game/Online/Cloud/DeviceProfile.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Vardun
{

ENGINE_TYPE(Delivery);
ENGINE_TYPE(GrantedPurchases);

namespace
{

constexpr std::string_view DeliveriesFile = "Deliveries.json";
constexpr std::size_t MostKept = 200;
/// A game must not forget what one of its devices still keeps, or it would be given twice.
constexpr std::size_t MostRemembered = 10 * MostKept;

struct KeptDeliveries
{
    std::vector<Delivery> Deliveries; // the latest last

    BOOST_DESCRIBE_CLASS(KeptDeliveries, (), (Deliveries), (), ())
};
ENGINE_TYPE(KeptDeliveries);

std::vector<Delivery> ReadDeliveries()
{
    try
    {
        const std::string text = Engine::DataFolder().ReadText(DeliveriesFile).value_or("");
        // No file, or one without a list, counts as an empty list. So does a damaged one, after
        // the error is logged.
        return Engine::Json::Read<KeptDeliveries>(text).value_or(KeptDeliveries()).Deliveries;
    }
    catch (const Engine::JsonError& error)
    {
        Orlamet::LogOf<DeliveryService>().Error("The list of deliveries cannot be read: ", error.what());
        return {};
    }
}

bool WriteDeliveries(std::vector<Delivery> deliveries)
{
    return Engine::DataFolder().Write(DeliveriesFile, Engine::Json::Write(KeptDeliveries{std::move(deliveries)}));
}

template <class T>
void Append(std::vector<T>& list, T item, std::size_t most)
{
    list.push_back(std::move(item));
    // Drops from the front, where the oldest are: at a limit of 200, the 201st item pushes out the
    // first.
    if (list.size() > most)
        list.erase(list.begin(), list.end() - static_cast<std::ptrdiff_t>(most));
}

}

void DeliveryService::Initialize(Orlamet::IGameContext& context)
{
    RegisterToManagerOf(context);
    Load();
}

bool DeliveryService::WasHandedOver(const std::string& id) const
{
    // The device's file is searched whatever game an entry belongs to, so an id given to another
    // game here counts too.
    return Orlamet::Contains(m_Granted.Transactions, id) || std::ranges::count(ReadDeliveries(), id, &Delivery::Id) > 0;
}

void DeliveryService::Remember(const std::string& id)
{
    Append(m_Granted.Transactions, id, MostRemembered);
    Save();
}

bool DeliveryService::Keep(Delivery delivery)
{
    std::vector<Delivery> kept = ReadDeliveries();
    // Already listed means already on the disk. The entry keeps the game it was first given to.
    if (std::ranges::count(kept, delivery.Id, &Delivery::Id) > 0)
        return true;
    // Overwrites whatever the caller has put there. `Missing` goes by this name.
    delivery.Game = DeviceProfile::DataId();
    Append(kept, std::move(delivery), MostKept);
    return WriteDeliveries(std::move(kept));
}

std::vector<Delivery> DeliveryService::Missing() const
{
    std::vector<Delivery> missing = ReadDeliveries();
    std::erase_if(missing, [&, game = DeviceProfile::DataId()](const Delivery& delivery) {
        return delivery.Game != game || Orlamet::Contains(m_Granted.Transactions, delivery.Id);
    });
    return missing;
}

void DeliveryService::MoveToAccount(const std::string& dataId)
{
    std::vector<Delivery> kept = ReadDeliveries();
    // Entries of other accounts stay as they are; only those under the device's own id change
    // their game.
    for (Delivery& delivery : kept)
        if (delivery.Game == DeviceProfile::DeviceId())
            delivery.Game = dataId;
    if (!kept.empty())
        WriteDeliveries(std::move(kept));
}

}
