#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "Engine/Fonts/LetterField.h"

namespace Engine
{

/// Keeps letter fields in a file, so that they are made once on a device and not at every start. New ones are added at
/// its end; what a crash left unfinished there is dropped by the next start.
class FieldStore
{
public:
    /// A full path; its folder exists. Without a path fields are only kept while the program runs.
    explicit FieldStore(std::string path);

    /// `font` names the font file and its state: another state has other letters.
    const LetterField* Find(std::string_view font, unsigned glyph) const;
    const LetterField& Add(std::string_view font, unsigned glyph, LetterField field);

    int Count() const { return static_cast<int>(m_Fields.size()); }

private:
    void Read();

    std::string m_Path;
    std::unordered_map<std::uint64_t, LetterField> m_Fields;
};

}
