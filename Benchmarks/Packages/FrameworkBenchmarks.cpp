/*
 * Times two basic services of the framework: finding one by its interface among 151, and
 * publishing a message to three subscribers.
 */
#include <benchmark/benchmark.h>

#include "Packages/Messages/Messages.h"
#include "Packages/Services/DependencyLocator.h"

using namespace Orlamet;

namespace
{

// Has no tie to IService, under which services are registered. Of those here, Wanted alone
// implements it.
class IWanted
{
public:
    virtual ~IWanted() = default;
};
class Plain : public IService
{
};
class Wanted : public IService, public IWanted
{
};

void FindService(benchmark::State& state)
{
    std::vector<Plain> others(150);
    Wanted wanted;
    DependencyLocator locator(false);
    for (Plain& other : others)
        locator.Register(&other);
    locator.Register(&wanted);
    for (auto _ : state)
        benchmark::DoNotOptimize(locator.Get<IWanted>());
}
BENCHMARK(FindService);

struct Hearer
{
    void Hear(int value) { Sum += value; }
    std::int64_t Sum = 0;
};

void PublishToThree(benchmark::State& state)
{
    static const MessageChannel<int> Channel("BENCHMARK");
    Hearer hearers[3];
    for (Hearer& hearer : hearers)
        Messages::Subscribe(Channel, &hearer, &Hearer::Hear);
    for (auto _ : state)
        Messages::Publish(Channel, 1);
    // The subscribers are locals, while the channel is static, so their subscriptions must go
    // before they do.
    Messages::ClearAll();
}
BENCHMARK(PublishToThree);

}
