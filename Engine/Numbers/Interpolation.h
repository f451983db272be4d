#pragma once

namespace Engine
{

/// Between 0 and 1; 0 for not-a-number.
float Clamp01(float value);

/// Between the two ends; t is held between 0 and 1.
float Lerp(float from, float to, float t);
/// Where the value lies between the two ends, 0 to 1; 0 when they are equal.
float InverseLerp(float from, float to, float value);

/// Runs from 0 up to the length and begins again, for negative values too.
float Repeat(float value, float length);
/// Runs from 0 up to the length and back.
float PingPong(float value, float length);

/// Degrees to turn from one angle to another the short way, above -180 up to 180.
float TurnBetween(float from, float to);
/// Between two angles the short way; t is held between 0 and 1.
float LerpAngle(float from, float to, float t);

}
