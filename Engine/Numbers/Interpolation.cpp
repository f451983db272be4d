#include "Engine/Numbers/Interpolation.h"

namespace Engine
{

float Clamp01(float value)
{
    return value > 0.0f ? std::min(value, 1.0f) : 0.0f;
}

float Lerp(float from, float to, float t)
{
    return from + (to - from) * Clamp01(t);
}

float InverseLerp(float from, float to, float value)
{
    return from == to ? 0.0f : Clamp01((value - from) / (to - from));
}

float Repeat(float value, float length)
{
    return std::clamp(value - std::floor(value / length) * length, 0.0f, length);
}

float PingPong(float value, float length)
{
    return length - std::abs(Repeat(value, length * 2.0f) - length);
}

float TurnBetween(float from, float to)
{
    const float turn = Repeat(to - from, 360.0f);
    return turn > 180.0f ? turn - 360.0f : turn;
}

float LerpAngle(float from, float to, float t)
{
    return from + TurnBetween(from, to) * Clamp01(t);
}

}
