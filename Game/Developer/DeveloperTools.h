#pragma once

#include <stdexcept>
#include <string>

#include <boost/core/demangle.hpp>

#include "Engine/Content/Asset.h"
#include "Game/Core/ServiceInstaller.h"
#include "Packages/Services/ILocator.h"

namespace Orlamet
{
class IScreenHolder;
}

namespace Vardun
{

class VardunGameContext;

/// While this lives, every game that starts has the console, the debug menu and the overlays.
class DeveloperTools
{
public:
    DeveloperTools();
    ~DeveloperTools();
    DeveloperTools(const DeveloperTools&) = delete;

    /// The tools' templates and settings lie apart from the game's, and every restart forgets them.
    static void AddContent();

    // Of the running game. What it lacks throws std::runtime_error.

    static VardunGameContext& Context();
    static Orlamet::ILocator& Services();
    static Orlamet::IScreenHolder& Screens();

    template <class T>
    static T& Service()
    {
        T* service = Services().Get<T>();
        if (!service)
            throw std::runtime_error("The game has no " + boost::core::demangle(typeid(T).name()));
        return *service;
    }
};

/// Relative paths begin at the folder that the program was started in.
class DeveloperSettings : public Engine::Asset
{
public:
    static const DeveloperSettings& Get();

    std::string JournalRecipient; // of the command log; none: it is only logged
    std::string ExportFolder;     // for the statistics
    std::string OfferScreenshotsFolder;
    std::string OfferDataFolder; // what the screenshots' run reads and writes beside them
    std::string StorePackageId;  // in the name of the store's table of products

private:
    BOOST_DESCRIBE_CLASS(DeveloperSettings, (Engine::Asset),
                         (JournalRecipient, ExportFolder, OfferScreenshotsFolder, OfferDataFolder, StorePackageId), (),
                         ())
};

class DebugServiceInstaller final : public ServiceInstaller
{
public:
    void RegisterServices(IVardunGameContext& context) override;

private:
    BOOST_DESCRIBE_CLASS(DebugServiceInstaller, (ServiceInstaller), (), (), ())
};

}
