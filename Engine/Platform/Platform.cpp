/*
 * Puts together the set of local services that the game starts with and keeps it in one static
 * object. Callers reach it through `Current`, and may exchange single members there. Sign-ins are
 * not made in advance but when `SignInWith` first asks for a network.
 */
#include "Engine/Platform/Platform.h"

#include "Engine/Platform/Local/DesktopDevice.h"
#include "Engine/Platform/Local/LocalAdvertising.h"
#include "Engine/Platform/Local/LocalAnalytics.h"
#include "Engine/Platform/Local/LocalAppCatalogue.h"
#include "Engine/Platform/Local/LocalCloud.h"
#include "Engine/Platform/Local/LocalNotifications.h"
#include "Engine/Platform/Local/LocalServices.h"
#include "Engine/Platform/Local/LocalStore.h"

namespace Engine
{

namespace
{

Platform Local()
{
    const auto cloud = std::make_shared<LocalCloud>();
    const auto store = std::make_shared<LocalStore>();
    const auto attribution = std::make_shared<LocalAttribution>();
    // The lambda shares ownership of the attribution, so a sale can still be noted after another
    // one was put into the platform.
    store->OnSold = [attribution](const StoreProduct& product) { attribution->NoticeSale(product); };

    Platform platform;
    platform.Device = std::make_shared<DesktopDevice>();
    platform.OnlineServices = std::make_shared<LocalOnlineServices>();
    platform.ConsentForm = std::make_shared<LocalConsentForm>();
    platform.CrashReports = std::make_shared<LocalCrashReports>();
    platform.Notifications = std::make_shared<LocalNotifications>();
    platform.Cloud = cloud;
    // Cloud and remote settings are one object in two roles; replacing one member leaves the other
    // in place.
    platform.RemoteSettings = cloud;
    platform.Store = store;
    platform.ReviewPrompt = std::make_shared<LocalReviewPrompt>();
    platform.InstalledApps = std::make_shared<DesktopApps>();
    platform.Ads = std::make_shared<LocalAdNetwork>();
    platform.Offerwall = std::make_shared<LocalOfferwall>();
    platform.EventAnalytics = std::make_shared<LocalEventAnalytics>();
    platform.Attribution = attribution;
    return platform;
}

}

// Made on first use. The constructors that `Local` runs must not call this, since entering a
// static's initialization again is undefined.
Platform& Platform::Current()
{
    static Platform platform = Local();
    return platform;
}

// Assigns into the same object, so references to the platform stay good. References to its
// services do not, unless somebody shares their ownership; the sign-ins go as well.
void Platform::Reset()
{
    Current() = Local();
}

SocialSignIn& Platform::SignInWith(std::string_view network)
{
    // Looking up an unknown name adds an empty entry, which is filled at once. One that was put in
    // beforehand is kept.
    std::shared_ptr<Engine::SocialSignIn>& known = SocialSignIns[std::string(network)];
    if (!known)
        known = std::make_shared<LocalSignIn>(std::string(network));
    return *known;
}

}
