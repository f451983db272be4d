/*
 * Adds the developer options to the program's command line. An option's callback does no work
 * itself: it hands Program a job, either with BeginWith, to open a scene at the start, or with
 * DoInstead, to run in place of the game and give the exit code. The jobs for files are the small
 * functions above the constructor.
 */
#include "Game/Developer/DeveloperProgram.h"

#include <iostream>

#include "Game/Developer/Offers/OfferScreenshots.h"
#include "Game/Developer/Profiles/AccountOverrideData.h"
#include "Game/Developer/Profiles/DebugInitScene.h"
#include "Game/Developer/Profiles/UserProfilesStatisticExport.h"
#include "Game/Developer/Tables/TableFiles.h"

namespace Vardun
{

namespace
{

int ExportStatistics(const std::string& file)
{
    AccountOverrideData profiles;
    profiles.Load(file);
    const std::filesystem::path folder = std::filesystem::absolute(DeveloperSettings::Get().ExportFolder);
    const int count = UserProfilesStatisticExport::SaveProfilesToCSV(profiles, folder);
    std::cout << count << " of " << profiles.GetCount() << " profiles are in " << folder.string() << '\n';
    // One saved profile is enough for success: 3 of 5 succeeds, while 0 of 5, or an empty list,
    // fails.
    return count > 0 ? EXIT_SUCCESS : EXIT_FAILURE;
}

int WriteUnitCards(const std::string& file)
{
    TableFiles::WriteUnitCards(file);
    return EXIT_SUCCESS;
}

int PrintTable(const std::string& model, const std::string& file)
{
    for (const std::string& row : TableFiles::ReadAsJson(model, file))
        std::cout << row << '\n';
    return EXIT_SUCCESS;
}

}

// The callbacks hold this. That stays valid because DeveloperTools can be neither copied nor
// moved, and so neither can this object.
DeveloperProgram::DeveloperProgram()
{
    using Values = Program::Values;
    m_Program.AddHelp("F1 opens the console, F2 the debug menu.");
    // ProfilesFile is static and is set before the scene's opening is queued, so the scene finds
    // it there.
    m_Program.Add(
        {"--profiles", {"FILE"}, "begins with a viewer for cloud profiles, one a line", [this](Values values) {
             DebugInitScene::ProfilesFile = values[0];
             m_Program.BeginWith([] { DebugInitScene::Open().Forget(); });
         }});
    m_Program.Add({"--export-statistics", {"FILE"}, "makes six tables of such profiles", [this](Values values) {
                       // Captures values by value, because the parameter is gone once the option's
                       // callback returns.
                       m_Program.DoInstead([values] { return ExportStatistics(values[0]); });
                   }});
    m_Program.Add({"--offer-screenshots",
                   {},
                   "pictures of the offers that Build/Offers/Data/requestedProducts.txt asks for",
                   [this](Values) { m_Program.DoInstead(&TakeOfferScreenshots); }});
    m_Program.Add({"--write-unit-cards", {"FILE.csv"}, "a row for each level of each card", [this](Values values) {
                       m_Program.DoInstead([values] { return WriteUnitCards(values[0]); });
                   }});
    m_Program.Add(
        {"--read-table",
         {"ROW", "FILE.csv"},
         "prints its rows as records of a class: CsvUnitCardRepresentation",
         [this](Values values) { m_Program.DoInstead([values] { return PrintTable(values[0], values[1]); }); }});
}

}
