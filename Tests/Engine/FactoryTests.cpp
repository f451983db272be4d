/*
 * Checks a factory that makes objects by name and hands on constructor arguments; the static Entry
 * registers Doubled under its own string.
 */
#include "Engine/Types/Factory.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace
{

struct Blessing
{
    virtual ~Blessing() = default;
    virtual int Power() const = 0;
};

struct Doubled : Blessing
{
    Doubled(int power, std::string& log) : m_Power(2 * power) { log += "made"; }
    int Power() const override { return m_Power; }
    int m_Power;
};

using Blessings = Factory<Blessing, int, std::string&>;
const Blessings::Entry<Doubled> g_Doubled("DoubledBlessing");

}

TEST(Factory, MakesByStoredNameWithArguments)
{
    std::string log;
    EXPECT_EQ(Blessings::Make("DoubledBlessing", 4, log)->Power(), 8);
    // The type's C++ name is not registered, so nothing is built and the log stays at one "made".
    EXPECT_EQ(Blessings::Make("Doubled", 4, log), nullptr);
    EXPECT_EQ(log, "made");
}
