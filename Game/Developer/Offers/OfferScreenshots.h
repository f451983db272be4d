#pragma once

namespace Vardun
{

/// Plays a game of its own, unseen and with a profile that is thrown away, until the `PurchasesInfoGenerator` is done.
/// Gives the exit code.
int TakeOfferScreenshots();

}
