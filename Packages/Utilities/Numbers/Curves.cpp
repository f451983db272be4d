/*
 * Builds curves from text with one number a line, spread evenly over the times 0 to 1, and from
 * other curves by exchanging time and value.
 */
#include "Packages/Utilities/Numbers/Curves.h"

#include "Engine/Numbers/Curve.h"
#include "Engine/Numbers/Interpolation.h"
#include "Engine/Text/Scanner.h"
#include "Engine/Text/Unicode.h"

namespace Orlamet
{

namespace
{

std::vector<float> NumbersIn(std::string_view lines)
{
    std::vector<float> numbers;
    while (!lines.empty())
    {
        const std::size_t end = std::min(lines.find('\n'), lines.size());
        const std::string_view line = Engine::Trim(lines.substr(0, end));
        Engine::Scanner scanner(line);
        const std::optional<float> number = scanner.Number();
        // The whole line must be one number, so anything left behind it throws too. A line break
        // at the very end starts no further line.
        if (!number || !scanner.IsAtEnd())
            throw std::invalid_argument("\"" + std::string(line) + "\" is no number");
        numbers.push_back(*number);
        // The last line may have no break; the bound keeps the step within the text.
        lines.remove_prefix(std::min(end + 1, lines.size()));
    }
    return numbers;
}

}

void LoadCurve(Engine::Curve& curve, std::string_view input, bool hardEdges, bool realValues)
{
    // Read before the curve is cleared, so that a bad line throws and leaves the old keys in
    // place.
    const std::vector<float> numbers = NumbersIn(input);
    curve.Clear();
    if (numbers.empty())
        return;
    const auto [least, most] = std::ranges::minmax(numbers);
    const std::optional<float> slope = hardEdges ? std::optional(std::numeric_limits<float>::infinity()) : std::nullopt;
    // At least 1, so that a single number lands at time 0 instead of dividing 0 by 0. The numbers
    // 10, 15 and 30 land at 0, 0.5 and 1, with the values 0, 0.25 and 1 unless `realValues` keeps
    // them.
    const float last = static_cast<float>(std::max<std::size_t>(numbers.size() - 1, 1));
    for (std::size_t i = 0; i < numbers.size(); i++)
        curve.Add({.Time = static_cast<float>(i) / last,
                   .Value = realValues ? numbers[i] : Engine::InverseLerp(least, most, numbers[i]),
                   .In = slope,
                   .Out = slope});
}

Engine::Curve Inverse(const Engine::Curve& curve)
{
    Engine::Curve inverse;
    // A key at time 0.5 with value 0.2 becomes one at 0.2 with value 0.5. The slopes are not
    // carried over but set flat.
    for (const Engine::Curve::Key& key : curve.Keys())
        inverse.Add({.Time = key.Value, .Value = key.Time, .In = 0.0f, .Out = 0.0f});
    return inverse;
}

}
