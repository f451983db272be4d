/*
 * Turns values into compact JSON text and text back into values, guided by their ValueType. Writer
 * appends to one string, recursing through Write by kind; commas follow from the last character
 * written, and a depth count stops endless nesting. ReadValue parses the whole text to a JsonValue
 * first and then lets a JsonReader, or the AnyCaseReader here, put it into the value. Indent works
 * on text alone and knows no types.
 */
#include "Engine/Types/Json.h"

#include "Engine/Content/Asset.h"
#include "Engine/Text/Unicode.h"
#include "Engine/Types/JsonReader.h"
#include "Engine/Types/Text.h"

namespace Engine
{

namespace
{

// Serves one text: depth and text start empty, and after Take or an exception the writer is done
// with.
class Writer
{
public:
    void Write(const void* value, const ValueType& type)
    {
        switch (type.Kind)
        {
        case ValueKind::Bool:
            m_Text += *static_cast<const bool*>(value) ? "true" : "false";
            break;
        case ValueKind::Integer:
        case ValueKind::Enumeration: {
            // Unsigned values come back from the signed 64-bit number by the cast below: the
            // largest one travels as -1 and is written as 18446744073709551615.
            const std::int64_t number = WholeNumberIn(value, type);
            if (type.IsSigned)
                WriteNumber(number);
            else
                WriteNumber(static_cast<std::uint64_t>(number));
            break;
        }
        case ValueKind::Real:
            // A float is written as a float to get its own shortest digits: 0.1f becomes 0.1,
            // while as a double it would be 0.10000000149011612.
            if (type.Size == sizeof(float))
                WriteReal(*static_cast<const float*>(value));
            else
                WriteReal(*static_cast<const double*>(value));
            break;
        case ValueKind::Text:
            WriteText(*static_cast<const std::string*>(value));
            break;
        case ValueKind::Record:
            WriteRecord(value, *type.Class);
            break;
        case ValueKind::List:
        case ValueKind::Map:
            // Walk takes a mutable container, but the writer only reads the elements.
            WriteContainer(const_cast<void*>(value), type);
            break;
        case ValueKind::Optional: {
            // A present value adds at least one character, so an unchanged length means that the
            // optional was empty.
            const std::size_t before = m_Text.size();
            WriteElements(const_cast<void*>(value), type);
            if (m_Text.size() == before)
                m_Text += "null";
            break;
        }
        case ValueKind::Asset:
            WriteAsset(type.Whole(value));
            break;
        case ValueKind::Shared:
            WriteShared(type.Whole(value), *type.Class);
            break;
        // Reached where such a pointer is not a field itself, as in a list, where null keeps the
        // places of the other elements. WriteMembers leaves out fields of these kinds.
        case ValueKind::Link:
        case ValueKind::Weak:
            m_Text += "null";
            break;
        }
    }

    void Write(const JsonValue& value)
    {
        if (const auto* known = value.If<bool>())
            m_Text += *known ? "true" : "false";
        else if (const auto* whole = value.If<std::int64_t>())
            WriteNumber(*whole);
        else if (const auto* large = value.If<std::uint64_t>())
            WriteNumber(*large);
        else if (const auto* real = value.If<double>())
            WriteReal(*real);
        else if (const auto* text = value.If<std::string>())
            WriteText(*text);
        else if (const auto* items = value.If<JsonValue::List>())
        {
            Open('[');
            for (const JsonValue& item : *items)
            {
                Next();
                Write(item);
            }
            Close(']');
        }
        else if (const auto* members = value.If<JsonValue::Members>())
        {
            Open('{');
            for (const auto& [name, member] : *members)
            {
                WriteName(name);
                Write(member);
            }
            Close('}');
        }
        else
            m_Text += "null";
    }

    std::string Take() { return std::move(m_Text); }

private:
    template <class Number>
    void WriteNumber(Number number)
    {
        // Enough for any number written here: the shortest form of a double takes up to 24
        // characters and a 64-bit integer up to 20. That is why the error code of to_chars is not
        // looked at.
        char digits[32];
        m_Text.append(digits, std::to_chars(digits, std::end(digits), number).ptr);
    }

    /// JSON has no word for what is no number.
    template <class Number>
    void WriteReal(Number number)
    {
        if (std::isfinite(number))
            WriteNumber(number);
        else
            m_Text += "null";
    }

    // Plain ASCII is appended in one piece. Other text is repaired first and then copied byte by
    // byte, with the bytes of longer UTF-8 sequences left as they are and only quotes, backslashes
    // and control characters escaped.
    void WriteText(std::string_view text)
    {
        const auto isPlain = [](unsigned char letter) {
            return letter >= ' ' && letter < 0x7F && letter != '"' && letter != '\\';
        };
        m_Text += '"';
        if (std::ranges::all_of(text, isPlain))
            m_Text += text;
        else
            // What is broken would make the whole record unreadable.
            for (const char letter : RepairUtf8(text))
                if (isPlain(static_cast<unsigned char>(letter)) || static_cast<unsigned char>(letter) >= 0x7F)
                    m_Text += letter;
                else
                    WriteEscaped(letter);
        m_Text += '"';
    }

    void WriteEscaped(char letter)
    {
        // The two strings run in parallel: the character found at a place in Known is written as
        // the letter at the same place in Short. A new letter has to go into both.
        constexpr std::string_view Known = "\"\\\b\f\n\r\t";
        constexpr std::string_view Short = "\"\\bfnrt";
        m_Text += '\\';
        if (const std::size_t at = Known.find(letter); at != Known.npos)
            m_Text += Short[at];
        else
        {
            constexpr std::string_view Digits = "0123456789abcdef";
            m_Text += "u00";
            m_Text += Digits[static_cast<std::size_t>(letter) >> 4];
            m_Text += Digits[static_cast<std::size_t>(letter) & 15];
        }
    }

    // The order of the cases matters. A JsonValue is written as the document it holds, a class
    // with a text form becomes a string only if it has no described fields, and a class without a
    // description is an error instead of an empty object.
    void WriteRecord(const void* record, const Type& type)
    {
        if (&type == &TypeOf<JsonValue>())
            Write(*static_cast<const JsonValue*>(record));
        else if (type.HasText() && type.Fields().empty())
            WriteText(type.ToText(record));
        else if (!type.IsDescribed())
            throw JsonError(type.FullName() + " lacks its ENGINE_TYPE");
        else
        {
            Open('{');
            WriteMembers(record, type);
            Close('}');
        }
    }

    void WriteMembers(const void* object, const Type& type)
    {
        for (const Field& field : type.Fields())
            if (field.Value->Kind != ValueKind::Link && field.Value->Kind != ValueKind::Weak)
            {
                WriteName(field.Name);
                Write(field.In(object), *field.Value);
            }
    }

    // A null pointer becomes null. Otherwise the fields are those of the true class, including
    // what a derived class adds to the declared one.
    void WriteShared(const WholeObject& object, const Type& declared)
    {
        if (!object.Address)
        {
            m_Text += "null";
            return;
        }
        if (!object.Class || !object.Class->IsDescribed())
            throw JsonError("The class of a shared " + declared.FullName() + " lacks its ENGINE_TYPE");
        Open('{');
        // The name is written only if the true class differs from the declared one, which is what
        // the reader assumes when the name is missing.
        if (object.Class != &declared)
        {
            WriteName("type");
            WriteText(object.Class->Name());
        }
        WriteMembers(object.Address, *object.Class);
        Close('}');
    }

    void WriteAsset(const WholeObject& object)
    {
        // The address is that of the whole object, so it must be moved to the Asset part before
        // the cast.
        const void* asset = object.Class ? object.Class->Upcast(object.Address, TypeOf<Asset>()) : nullptr;
        if (asset)
            WriteText(static_cast<const Asset*>(asset)->Path());
        else
            m_Text += "null";
    }

    void WriteContainer(void* container, const ValueType& type)
    {
        const bool isMap = type.Kind == ValueKind::Map;
        Open(isMap ? '{' : '[');
        WriteElements(container, type);
        Close(isMap ? '}' : ']');
    }

    void WriteElements(void* container, const ValueType& type)
    {
        // Walk takes a plain function and one data pointer, so the writer and the type travel in
        // this pair. It lives on the stack, which is enough as it is used only during the call.
        std::pair context{this, &type};
        type.Walk(container, &context, [](void* data, const void* key, void* element) {
            const auto& [self, type] = *static_cast<decltype(context)*>(data);
            // A map needs a name before each element and a list a comma between them. An optional
            // has neither, so its value stands alone.
            if (type->Kind == ValueKind::Map)
                self->WriteKey(key, type->Key());
            else if (type->Kind == ValueKind::List)
                self->Next();
            self->Write(element, type->Element());
        });
    }

    // JSON allows only text as a name. Enumeration keys are written as their number in quotes, so
    // the key 2 becomes "2", in line with enumerations elsewhere.
    void WriteKey(const void* key, const ValueType& type)
    {
        if (!HasTextForm(type))
            throw JsonError("A map whose keys have no text cannot be written");
        WriteName(type.Kind == ValueKind::Enumeration ? std::to_string(WholeNumberIn(key, type))
                                                      : ValueToText(key, type));
    }

    // Must be paired with Close. A depth of 100 still passes, and the next level throws.
    void Open(char mark)
    {
        if (++m_Depth > Json::Deepest) // a record that holds itself would never end
            throw JsonError("The record is nested too deeply");
        m_Text += mark;
    }
    void Close(char mark)
    {
        m_Depth--;
        m_Text += mark;
    }
    // Needs an open list or object, because back() must not be called on an empty text. A string
    // that ends in a bracket does no harm, as its closing quote is the last character. In [1,2]
    // the 1 follows the bracket and gets no comma, the 2 does.
    void Next()
    {
        if (m_Text.back() != '[' && m_Text.back() != '{')
            m_Text += ',';
    }
    void WriteName(std::string_view name)
    {
        Next();
        WriteText(name);
        m_Text += ':';
    }

    std::string m_Text;
    std::size_t m_Depth = 0;
};

// The exact name goes first, so fields that differ only in case can still be told apart. Failing
// that, the first field that matches in any case is taken.
class AnyCaseReader : public JsonReader
{
    const Field* FindField(const Type& type, std::string_view name) const override
    {
        if (const Field* exact = type.FindField(name))
            return exact;
        const auto fields = type.Fields();
        const auto found =
            std::ranges::find_if(fields, [&](const Field& f) { return EqualIgnoringCase(f.Name, name); });
        return found == fields.end() ? nullptr : &*found;
    }
};

}

std::string Json::WriteValue(const void* value, const ValueType& type)
{
    Writer writer;
    writer.Write(value, type);
    return writer.Take();
}

// Blank text leaves the value alone, and so does broken text, since Parse throws before anything
// is written. A member that does not fit throws later, when earlier ones may already have been
// stored.
bool Json::ReadValue(std::string_view text, void* value, const ValueType& type, JsonNames names)
{
    if (Trim(text).empty())
        return false;
    const JsonValue json = Parse(text);
    if (names == JsonNames::AnyCase)
        AnyCaseReader().Read(json, value, type);
    else
        JsonReader().Read(json, value, type);
    return true;
}

// Does not check the text. Whitespace outside of strings is dropped and laid out anew, while
// strings are copied unchanged.
std::string Json::Indent(std::string_view text)
{
    std::string result;
    std::size_t depth = 0;
    const auto breakLine = [&] { result.append("\n").append(4 * depth, ' '); };
    bool isText = false;
    for (std::size_t i = 0; i < text.size(); i++)
    {
        const char letter = text[i];
        if (isText || letter == '"')
        {
            result += letter;
            // The character after a backslash is copied unseen, so an escaped quote does not end
            // the string.
            if (letter == '\\' && i + 1 < text.size())
                result += text[++i];
            else if (letter == '"')
                isText = !isText;
        }
        else if (letter == '{' || letter == '[')
        {
            result += letter;
            // Empty lists and objects stay on one line: the closing mark is written here and
            // skipped, and the depth does not change.
            const std::size_t next = text.find_first_not_of(" \t\r\n", i + 1);
            if (next != text.npos && (text[next] == '}' || text[next] == ']'))
            {
                result += text[next];
                i = next;
                continue;
            }
            depth++;
            breakLine();
        }
        else if (letter == '}' || letter == ']')
        {
            // The depth is unsigned and must not fall below 0 when the text closes more than it
            // opened.
            depth -= depth > 0;
            breakLine();
            result += letter;
        }
        else if (letter == ',')
        {
            result += letter;
            breakLine();
        }
        else if (letter == ':')
            result += ": ";
        else if (letter > ' ')
            result += letter;
    }
    return result;
}

}
