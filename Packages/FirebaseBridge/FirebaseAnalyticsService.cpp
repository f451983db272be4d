/*
 * Marks the service as ready and sends the events held in the cache to the analytics bridge,
 * oldest first.
 */
#include "Packages/FirebaseBridge/FirebaseAnalyticsService.h"

#include <utility>

#include "Packages/Analytics/Harmlessly.h"
#include "Packages/Logging/ClassName.h"

namespace Orlamet
{

void FirebaseAnalyticsService::OnFirebaseInitialised()
{
    m_Initialised = true;
    IFirebaseAnalyticsBridge& analytics = GetFirebaseBridge();
    // The cache is emptied before the first event goes out, so a second call would not send them
    // again.
    for (const EventRecord& record : std::exchange(EventCashe, {}))
        Harmlessly([&] { analytics.LogEvent(record.EventName, record.Parameters); });
    Engine::Logger::Plain().Info("Initialised ", ClassName(typeid(*this)));
}

}
