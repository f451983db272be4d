#include <filesystem>
#include <fstream>
#include <ranges>

#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

#include "Engine/Debug/Logger.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Random/Random.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/Preferences.h"
#include "Packages/Persistence/PersistenceManager.h"
#include "Tests/Game/NewPlayer.h"
#include "Tests/Game/Players/Steward.h"
#include "Tests/Game/Players/Veteran.h"
#include "Tests/Game/Playing.h"

using namespace Engine;
using namespace Vardun;
using Value = nlohmann::ordered_json;

namespace
{

std::filesystem::path SavesFolder()
{
    return std::filesystem::path(ContentFolder().Root()).parent_path() / "Tests/Game/Saves";
}

const auto& ManagedRecords()
{
    return dynamic_cast<Orlamet::PersistenceManager&>(Playing::Service<Orlamet::IPersistenceManager>())
        .ManagedObjects();
}

/// What a field of that name is called in the present record; empty when it has none.
std::string PresentName(const std::string& name, const Value& record)
{
    if (record.contains(name))
        return name;
    for (const Type* type : Types::All())
        if (const Field* field = type->FindField(name); field && record.contains(field->Name))
            return std::string(field->Name);
    return {};
}

bool IsEmpty(const Value& value)
{
    return value.empty() || value == false || value == 0 || value == "";
}

Value Inner(const Value& text)
{
    return Value::parse(text.get<std::string>(), nullptr, false);
}

/// What the game would not find any more in a text that it keeps as it is until it needs it. Whose record it is nobody
/// says: it is taken for that of the class that knows most of its names.
std::set<std::string> Forgotten(const Value& saved, const std::string& place)
{
    const Value record = saved.is_string() ? Inner(saved) : saved;
    std::set<std::string> names;
    if (!record.is_structured())
        return names;
    const auto unknownTo = [&](const Type* type) {
        std::set<std::string> unknown;
        for (const auto& [name, part] : record.items())
            if (!type->FindField(name))
                unknown.insert(place + "/" + name);
        return unknown;
    };
    if (record.is_object())
        names = std::ranges::min(Types::All() | std::views::transform(unknownTo), {}, &std::set<std::string>::size);
    for (const auto& [name, part] : record.items())
        names.merge(Forgotten(part, place + "/" + name));
    return names;
}

/// The places of all that was saved and is not there any more. Numbers may differ, and what is new is welcome.
std::set<std::string> Lost(const Value& saved, const Value& now, const std::string& place)
{
    std::set<std::string> lost;
    if (saved.is_object() && now.is_object())
        for (const auto& [name, value] : saved.items())
            if (const std::string present = PresentName(name, now); !present.empty())
                lost.merge(Lost(value, now[present], place + "/" + name));
            else
                lost.insert(place + "/" + name);
    else if (saved.is_array() && now.is_array())
        for (std::size_t i = 0; i < saved.size(); i++)
        {
            const auto isHeld = [&](const Value& entry) {
                return now.size() < saved.size() ? entry == saved[i] : Lost(saved[i], entry, "").empty();
            };
            if (std::ranges::none_of(now, isHeld))
                lost.merge(Lost(saved[i], now.size() >= saved.size() ? now[i] : Value(), place + "[]"));
        }
    else if (saved.is_string() && now.is_string() && Inner(saved).is_object())
        lost = saved == now ? Forgotten(saved, place) : Lost(Inner(saved), Inner(now), place);
    else if (!IsEmpty(saved) && (IsEmpty(now) || (saved.is_string() && now != saved)))
        lost.insert(place + ", which was " + saved.dump().substr(0, 200));
    return lost;
}

/// Records hold enumerations as numbers. Finds the names of all that can be reached from a type, and their numbers.
void FindNumbers(const ValueType& type, std::set<const Type*>& seen, Value& numbers)
{
    if (type.Kind == ValueKind::Enumeration)
        for (const auto& [name, number] : type.Names().Entries)
            numbers[Type(*type.Info).FullName()][std::string(name)] = number;
    if (type.Element)
        FindNumbers(type.Element(), seen, numbers);
    if (type.Kind == ValueKind::Record && seen.insert(type.Class).second)
        for (const Field& field : type.Class->Fields())
            FindNumbers(*field.Value, seen, numbers);
}

Value NumbersInRecords()
{
    Value numbers;
    std::set<const Type*> seen;
    for (const auto& [key, record] : ManagedRecords())
        if (const Type* type = Types::Of(record->GetState().type()))
            for (const Field& field : type->Fields())
                FindNumbers(*field.Value, seen, numbers);
    return numbers;
}

/// In lines that can be read and compared.
std::string Tidy(const Value& value, const std::string& indent = "")
{
    std::string text = value.dump();
    if (std::ranges::none_of(value, &Value::is_structured) || indent.size() + text.size() < 120)
        return text;
    text.clear();
    for (const auto& [name, part] : value.items())
        text += (text.empty() ? "\n" : ",\n") + indent + " " + (value.is_object() ? Value(name).dump() + ": " : "") +
                Tidy(part, indent + " ");
    return (value.is_object() ? "{" : "[") + text + "\n" + indent + (value.is_object() ? "}" : "]");
}

class SavedGamesTest : public testing::Test
{
protected:
    ~SavedGamesTest() override { Logger::Detach(m_Listener); }

private:
    /// Services leave out what the content lacks, and say so, even where they keep its record.
    const int m_Listener = Logger::Attach([](const LogLine& line) {
        if (line.Level >= LogLevel::Warn)
            ADD_FAILURE() << line.Source << ": " << line.Text;
    });
};

}

TEST_F(SavedGamesTest, KeepAllThatTheyHold)
{
    for (const auto& file : std::filesystem::directory_iterator(SavesFolder()))
    {
        if (file.path().extension() != ".json")
            continue;
        SCOPED_TRACE(file.path().filename());
        const Value save = Value::parse(std::ifstream(file.path()));
        const Value& records = save["Records"];
        Driver game;
        game.SetClock(DateTime(records["Last_Save_Time"]["_ticks"].get<std::int64_t>()));
        for (const auto& [key, record] : records.items())
            Preferences::SetText(key, record.dump());
        Preferences::Close();
        game.Start();
        game.WaitUntilRunning();

        // The start has used up what was owed. So each record is read once more, and written before time goes on.
        for (const auto& [key, record] : records.items())
            if (const auto managed = ManagedRecords().find(key); managed != ManagedRecords().end())
            {
                Preferences::SetText(key, record.dump());
                managed->second->Load();
                managed->second->Save();
                for (const std::string& lost : Lost(record, Value::parse(Preferences::GetText(key)), key))
                    ADD_FAILURE() << "The player loses " << lost;
            }
            else
                EXPECT_EQ(Preferences::GetText(key), "") << "The player loses " << key; // else it was moved
        game.Step();

        const Value present = NumbersInRecords();
        for (const auto& [type, numbers] : save["Numbers"].items())
            for (const auto& [name, number] : numbers.items())
                if (present.contains(type) && present[type].contains(name))
                    EXPECT_EQ(present[type][name], number)
                        << "Records still have the old number of " << type << "." << name;
    }
}

/// See Tests/README.md.
TEST_F(SavedGamesTest, DISABLED_AreMade)
{
    Driver game;
    Hands player(game);
    game.SetClock(DateTime(2027, 12, 26, 9)); // the midwinter feast, when events of most modes run
    const auto begin = [&] {
        game.Start();
        Random::Shared() = RandomSource(26);
        game.WaitUntilRunning();
        player.GoHome();
    };
    StartAsNewPlayer(game); // and is disturbed in his first lesson
    game.Quit();
    Beginning::IsSkipped = true;
    begin();
    Veteran::MakeMiddling(player);
    game.Quit();
    begin(); // another game is promoted
    Veteran::MakeFinished(player);
    Steward(player).KeepHouse();
    player.GoHome();
    Veteran::LeaveThingsOpen();
    Value save{{"Numbers", NumbersInRecords()}};
    for (const auto& [key, record] : ManagedRecords())
    {
        record->Save();
        save["Records"][key] = Value::parse(Preferences::GetText(key));
    }
    std::ofstream(SavesFolder() / (Platform::Current().Device->Version + ".json")) << Tidy(save) << "\n";
}
