#include "Engine/Types/Factory.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace
{

struct Effect
{
    virtual ~Effect() = default;
    virtual int Power() const = 0;
};

struct Doubled : Effect
{
    Doubled(int power, std::string& log) : m_Power(2 * power) { log += "made"; }
    int Power() const override { return m_Power; }
    int m_Power;
};

using Effects = Factory<Effect, int, std::string&>;
const Effects::Entry<Doubled> g_Doubled("DoubledEffect");

}

TEST(Factory, MakesByStoredNameWithArguments)
{
    std::string log;
    EXPECT_EQ(Effects::Make("DoubledEffect", 4, log)->Power(), 8);
    EXPECT_EQ(Effects::Make("Doubled", 4, log), nullptr);
    EXPECT_EQ(log, "made");
}
