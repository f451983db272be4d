/*
 * Keeps a fixed table of regional number and date conventions, finds the entry for a locale name,
 * and puts names in order. Device picks a name from the environment and passes it to Named, which
 * prefers an exact match, then the first entry of the same language, then the invariant culture.
 * All results are references to constants, so they can be kept for the whole run. CompareNames
 * uses no culture: its order is the same on every device.
 */
#include "Engine/Text/Culture.h"

#include <cstdlib>

#include "Engine/Text/Unicode.h"

namespace Engine
{

namespace
{

constexpr std::array<std::string_view, 7> EnglishDays = {"Sunday",   "Monday", "Tuesday", "Wednesday",
                                                         "Thursday", "Friday", "Saturday"};
constexpr std::array<std::string_view, 12> EnglishMonths = {"January",   "February", "March",    "April",
                                                            "May",       "June",     "July",     "August",
                                                            "September", "October",  "November", "December"};
// Neither of these two spaces lets a line break, so a grouped number or a percentage stays in one
// piece.
constexpr std::string_view NoBreakSpace = "\u00A0";
constexpr std::string_view NarrowSpace = "\u202F";
constexpr std::string_view PercentApart = "\u00A0%";

constexpr Culture InvariantCulture = {
    "", ".", ",", " %", "MM/dd/yyyy", "dddd, dd MMMM yyyy", "HH:mm", "HH:mm:ss", EnglishDays, EnglishMonths};

/// Months as they stand within a date. A language's first entry serves its other regions.
constexpr Culture Known[] = {
    {"en-GB", ".", ",", "%", "dd/MM/yyyy", "dddd, d MMMM yyyy", "HH:mm", "HH:mm:ss", EnglishDays, EnglishMonths},
    {"en-US", ".", ",", "%", "M/d/yyyy", "dddd, MMMM d, yyyy", "h:mm tt", "h:mm:ss tt", EnglishDays, EnglishMonths},
    {"de-DE",
     ",",
     ".",
     PercentApart,
     "dd.MM.yyyy",
     "dddd, d. MMMM yyyy",
     "HH:mm",
     "HH:mm:ss",
     {"Sonntag", "Montag", "Dienstag", "Mittwoch", "Donnerstag", "Freitag", "Samstag"},
     {"Januar", "Februar", "März", "April", "Mai", "Juni", "Juli", "August", "September", "Oktober", "November",
      "Dezember"}},
    {"fr-FR",
     ",",
     NarrowSpace,
     "\u202F%",
     "dd/MM/yyyy",
     "dddd d MMMM yyyy",
     "HH:mm",
     "HH:mm:ss",
     {"dimanche", "lundi", "mardi", "mercredi", "jeudi", "vendredi", "samedi"},
     {"janvier", "février", "mars", "avril", "mai", "juin", "juillet", "août", "septembre", "octobre", "novembre",
      "décembre"}},
    {"es-ES",
     ",",
     ".",
     PercentApart,
     "d/M/yyyy",
     "dddd, d 'de' MMMM 'de' yyyy",
     "H:mm",
     "H:mm:ss",
     {"domingo", "lunes", "martes", "miércoles", "jueves", "viernes", "sábado"},
     {"enero", "febrero", "marzo", "abril", "mayo", "junio", "julio", "agosto", "septiembre", "octubre", "noviembre",
      "diciembre"}},
    {"it-IT",
     ",",
     ".",
     "%",
     "dd/MM/yyyy",
     "dddd d MMMM yyyy",
     "HH:mm",
     "HH:mm:ss",
     {"domenica", "lunedì", "martedì", "mercoledì", "giovedì", "venerdì", "sabato"},
     {"gennaio", "febbraio", "marzo", "aprile", "maggio", "giugno", "luglio", "agosto", "settembre", "ottobre",
      "novembre", "dicembre"}},
    {"pt-PT",
     ",",
     NoBreakSpace,
     "%",
     "dd/MM/yyyy",
     "dddd, d 'de' MMMM 'de' yyyy",
     "HH:mm",
     "HH:mm:ss",
     {"domingo", "segunda-feira", "terça-feira", "quarta-feira", "quinta-feira", "sexta-feira", "sábado"},
     {"janeiro", "fevereiro", "março", "abril", "maio", "junho", "julho", "agosto", "setembro", "outubro", "novembro",
      "dezembro"}},
    {"nl-NL",
     ",",
     ".",
     "%",
     "dd-MM-yyyy",
     "dddd d MMMM yyyy",
     "HH:mm",
     "HH:mm:ss",
     {"zondag", "maandag", "dinsdag", "woensdag", "donderdag", "vrijdag", "zaterdag"},
     {"januari", "februari", "maart", "april", "mei", "juni", "juli", "augustus", "september", "oktober", "november",
      "december"}},
    {"pl-PL",
     ",",
     NoBreakSpace,
     "%",
     "dd.MM.yyyy",
     "dddd, d MMMM yyyy",
     "HH:mm",
     "HH:mm:ss",
     {"niedziela", "poniedziałek", "wtorek", "środa", "czwartek", "piątek", "sobota"},
     {"stycznia", "lutego", "marca", "kwietnia", "maja", "czerwca", "lipca", "sierpnia", "września", "października",
      "listopada", "grudnia"}},
};

/// "de_AT.UTF-8@euro" as "de-AT".
std::string Tidy(std::string_view name)
{
    // Without a dot or an at sign the search gives npos, and substr then keeps the whole name.
    std::string tidy(name.substr(0, name.find_first_of(".@")));
    std::replace(tidy.begin(), tidy.end(), '_', '-');
    return tidy;
}

/// The plain letters under the accents from À to ſ, in upper case.
constexpr std::string_view PlainLetters = "AAAAAAACEEEEIIIIDNOOOOO*OUUUUYTSAAAAAAACEEEEIIIIDNOOOOO/OUUUUYTY"
                                          "AAAAAACCCCCCCCDDDDEEEEEEEEEEGGGGGGGGHHHHIIIIIIIIIIIIJJKKKLLLLLLLLLL"
                                          "NNNNNNNNNOOOOOOOORRRRRRSSSSSSSSTTTTTTUUUUUUUUUUUUWWYYYZZZZZZS";

char32_t PlainLetter(char32_t letter)
{
    constexpr char32_t first = 0xC0;
    if (letter >= first && letter < first + PlainLetters.size())
        return static_cast<char32_t>(PlainLetters[letter - first]);
    return ToUpper(letter);
}

}

const Culture& Culture::Invariant()
{
    return InvariantCulture;
}

const Culture& Culture::Device()
{
    // Worked out at the first call and kept, so a later change of the environment has no effect.
    static const Culture& device = []() -> const Culture& {
        // The first variable that is set and not empty decides, even when its name is unknown:
        // LC_ALL=C gives the invariant culture although LANG may name a region.
        for (const char* variable : {"LC_ALL", "LC_TIME", "LANG"})
            if (const char* name = std::getenv(variable); name && *name)
                return Named(name);
        return Invariant();
    }();
    return device;
}

const Culture& Culture::Named(std::string_view name)
{
    const std::string tidy = Tidy(name);
    const std::string_view language = std::string_view(tidy).substr(0, tidy.find('-'));
    const Culture* nearest = &InvariantCulture;
    for (const Culture& culture : Known)
    {
        // An exact match wins even after a nearest one was found: "en-US" first passes "en-GB",
        // which becomes the nearest, and is then found itself.
        if (EqualIgnoringCase(culture.Name, tidy))
            return culture;
        // Only the first entry of the language is taken, since afterwards the nearest is no longer
        // the invariant one. So "de-AT" gives "de-DE", and a bare "en" gives "en-GB".
        if (nearest == &InvariantCulture && EqualIgnoringCase(culture.Name.substr(0, culture.Name.find('-')), language))
            nearest = &culture;
    }
    return *nearest;
}

// Compares up to three times, each time with a finer view of the letters, and goes on only while
// the names are equal. An accent therefore counts only when the plain letters of the whole names
// agree.
int CompareNames(std::string_view left, std::string_view right)
{
    const std::u32string first = ToLetters(left);
    const std::u32string second = ToLetters(right);
    const auto compare = [&](auto&& order) {
        // The first differing letter decides. When one name is the beginning of the other, the
        // shorter comes first.
        const std::size_t shared = std::min(first.size(), second.size());
        for (std::size_t i = 0; i < shared; ++i)
            if (const auto a = order(first[i]), b = order(second[i]); a != b)
                return a < b ? -1 : 1;
        return first.size() == second.size() ? 0 : first.size() < second.size() ? -1 : 1;
    };
    if (const int order = compare(PlainLetter))
        return order;
    // Names that differ in accents alone, then in case alone: small letters first.
    if (const int order = compare([](char32_t letter) { return ToUpper(letter); }))
        return order;
    // Capitals have the lower codes, A being 0x41 and a 0x61, so the result is turned round to put
    // "anna" before "Anna". The rule for lengths is not turned with it: names of different length
    // were already told apart by the first comparison.
    return -compare([](char32_t letter) { return letter; });
}

}
