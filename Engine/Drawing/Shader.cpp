/*
 * Builds OpenGL ES programs from the shader files of the content folder. Named reads a file once,
 * with its includes, and takes the starting values out of its uniform lines, where GLSL ES does
 * not allow them. For joins the result with the built-in sources, compiles it for the wanted kind
 * of picture and switches, and keeps the program. When that fails, the log is translated back to
 * files and lines, and the plain program takes its place. Compiling needs a current OpenGL
 * context.
 */
#include "Engine/Drawing/Shader.h"

#include <GLES3/gl3.h>

#include "Engine/Debug/Logger.h"
#include "Engine/Storage/Files.h"
#include "Engine/Text/Unicode.h"

namespace Engine
{

namespace
{

const Logger& ShaderLog = Logger::For("Shader");

// Colours are premultiplied here, before they are interpolated. For letters, Field holds a slope
// and two offsets that turn a distance from 0 to 1 into coverage. A field 8 units wide at 2 pixels
// per unit spans 16 pixels, so the face offset is 0.5 - 8 = -7.5, and coverage is one half where
// the distance is 0.5. An outline of 0.25 gives 0.5 - 0.25 * 16 = -3.5, so its half lies at 0.25.
constexpr std::string_view VertexSource = R"(
uniform mat4 View;
uniform float PixelsPerUnit;
uniform vec4 PictureFrame; // scale and offset

layout(location = 0) in vec2 inPosition;
layout(location = 1) in vec2 inPicture;
layout(location = 2) in vec2 inLocal;
layout(location = 3) in vec4 inTint;
layout(location = 4) in vec4 inEdge;
layout(location = 5) in vec4 inMore; // page, letter, outline, glow

out vec2 PicturePlace;
out vec2 Local;
out vec4 Tint;
flat out vec4 EdgeTint;
flat out vec4 Field; // letters: pixels across the field, where face and outline begin; 0 for pictures
flat out vec2 More;  // page, what is left of the alpha

void main()
{
    gl_Position = View * vec4(inPosition, 0.0, 1.0);
    PicturePlace = inPicture * PictureFrame.xy + PictureFrame.zw;
    Local = inLocal;
    Tint = vec4(inTint.rgb * inTint.a, inTint.a);
    EdgeTint = inMore.z > 0.0 ? vec4(inEdge.rgb * inEdge.a, inEdge.a) : Tint;
    float pixels = max(inMore.y * PixelsPerUnit, 1.0);
    float edge = min(0.5 - (0.5 - inMore.z) * pixels, 0.0); // an outline ends where the field does
    Field = inMore.y > 0.0 ? vec4(pixels, 0.5 - 0.5 * pixels, edge, 0.0) : vec4(0.0);
    More = vec2(inMore.x, 1.0 - inMore.w);
}
)";

// Picture serves letters and pictures alike: for letters the face colour is mixed over the edge
// colour, and without an outline both offsets agree and both colours are the same. PictureAtLocal
// works out from screen derivatives how far the picture moves per step of Local, then goes from
// the present pixel to the wanted place; 1e-12 keeps it from dividing by 0 where nothing changes.
constexpr std::string_view SurfaceSource = R"(
uniform vec2 TargetSize;

in vec2 PicturePlace;
in vec2 Local;
in vec4 Tint;
flat in vec4 EdgeTint;
flat in vec4 Field;
flat in vec2 More;
out vec4 Result;

#ifdef OWN_PICTURE
uniform sampler2D Pictures;
vec4 PictureAt(vec2 place) { return texture(Pictures, place); }
#else
uniform highp sampler2DArray Pictures;
vec4 PictureAt(vec2 place) { return texture(Pictures, vec3(place, More.x)); }
#endif

/// For shapes that show their picture whole.
vec4 PictureAtLocal(vec2 place)
{
    vec2 across = vec2(dFdx(Local.x), dFdy(Local.x));
    vec2 up = vec2(dFdx(Local.y), dFdy(Local.y));
    vec2 span = vec2(dot(vec2(dFdx(PicturePlace.x), dFdy(PicturePlace.x)), across) / max(dot(across, across), 1e-12),
                     dot(vec2(dFdx(PicturePlace.y), dFdy(PicturePlace.y)), up) / max(dot(up, up), 1e-12));
    return PictureAt(PicturePlace + (clamp(place, 0.0, 1.0) - Local) * span);
}

bool IsLetter() { return Field.x > 0.0; }

vec4 Picture()
{
    vec4 picture = PictureAt(PicturePlace);
    float face = clamp(picture.a * Field.x + Field.y, 0.0, 1.0);
    float whole = clamp(picture.a * Field.x + Field.z, 0.0, 1.0);
    return IsLetter() ? mix(EdgeTint, Tint, face) * whole : picture * Tint;
}

vec2 ScreenPlace() { return gl_FragCoord.xy / TargetSize; }

#ifdef READS_BEHIND
uniform sampler2D Drawn;
vec4 Behind() { return texelFetch(Drawn, ivec2(gl_FragCoord.xy), 0); }
#endif
)";

constexpr std::string_view PlainSource = "vec4 Surface() { return Picture(); }\n";
// Glow takes away alpha but no colour: at a glow of 1 the alpha is 0 and the colour is whole.
constexpr std::string_view EndSource = "void main() { Result = Surface() * vec4(1.0, 1.0, 1.0, More.y); }\n";

/// Errors name a line of the joined source: each file's lines are counted from a number of its own.
constexpr int LinesAFile = 100000;

/// Cuts off the first word.
std::string_view TakeWord(std::string_view& text)
{
    text = Trim(text);
    const std::size_t end = std::min(text.find_first_of(" \t"), text.size());
    const std::string_view word = text.substr(0, end);
    text = Trim(text.substr(end));
    return word;
}

/// "1.0" or "vec4(1.0, 0.5, 0.0, 1.0)"; a single number in brackets stands for all four.
glm::vec4 ReadNumbers(std::string_view text)
{
    glm::vec4 numbers(0.0f);
    const std::size_t bracket = text.find('(');
    const bool isVector = bracket != std::string_view::npos;
    if (isVector)
        text.remove_prefix(bracket + 1);
    int count = 0;
    while (count < 4)
    {
        text = Trim(text);
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), numbers[count]);
        if (error != std::errc())
            break;
        count++;
        text.remove_prefix(end - text.data());
        const std::size_t comma = text.find(',');
        if (comma == std::string_view::npos)
            break;
        text.remove_prefix(comma + 1);
    }
    // So "vec4(0.5)" gives 0.5 four times, a bare "0.5" gives 0.5, 0, 0, 0, and "vec2(1.0, 2.0)"
    // gives 1, 2, 0, 0.
    return isVector && count == 1 ? glm::vec4(numbers.x) : numbers;
}

// The error is written only on failure, so one text can serve both shaders; the handle is returned
// either way and is the caller's to delete.
unsigned Compile(GLenum kind, const std::string& source, std::string& error)
{
    const unsigned shader = glCreateShader(kind);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    GLint isCompiled = GL_FALSE;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isCompiled);
    if (isCompiled == GL_FALSE)
    {
        error.resize(4096);
        GLsizei length = 0;
        glGetShaderInfoLog(shader, static_cast<GLsizei>(error.size()), &length, error.data());
        error.resize(length);
    }
    return shader;
}

int NumbersOf(GLenum type)
{
    switch (type)
    {
    case GL_FLOAT:
        return 1;
    case GL_FLOAT_VEC2:
        return 2;
    case GL_FLOAT_VEC3:
        return 3;
    case GL_FLOAT_VEC4:
        return 4;
    // Samplers end here, and FindUniforms gives whatever has 0 numbers a texture unit.
    default:
        return 0;
    }
}

Shader::Program Link(const std::string& surface, std::string& error)
{
    Shader::Program program;
    const std::string head = "#version 300 es\nprecision highp float;\nprecision highp int;\n";
    const unsigned corners = Compile(GL_VERTEX_SHADER, head + std::string(VertexSource), error);
    const unsigned pixels = Compile(GL_FRAGMENT_SHADER, head + surface, error);
    if (error.empty())
    {
        program.Handle = glCreateProgram();
        glAttachShader(program.Handle, corners);
        glAttachShader(program.Handle, pixels);
        glLinkProgram(program.Handle);
        GLint isLinked = GL_FALSE;
        glGetProgramiv(program.Handle, GL_LINK_STATUS, &isLinked);
        if (isLinked == GL_FALSE)
            error = "The program cannot be linked.";
    }
    // Shaders that are attached to a program live on until it goes; these calls only give up our
    // hold.
    glDeleteShader(corners);
    glDeleteShader(pixels);
    return program;
}

/// Notes where the properties go. The picture is texture 0, what lies behind 1, others follow in order.
void FindUniforms(Shader::Program& program)
{
    program.View = glGetUniformLocation(program.Handle, "View");
    program.PixelsPerUnit = glGetUniformLocation(program.Handle, "PixelsPerUnit");
    program.PictureFrame = glGetUniformLocation(program.Handle, "PictureFrame");
    program.TargetSize = glGetUniformLocation(program.Handle, "TargetSize");
    // glUniform1i writes to the program in use, so this must come first.
    glUseProgram(program.Handle);
    glUniform1i(glGetUniformLocation(program.Handle, "Pictures"), 0);
    glUniform1i(glGetUniformLocation(program.Handle, "Drawn"), 1);
    GLint count = 0;
    glGetProgramiv(program.Handle, GL_ACTIVE_UNIFORMS, &count);
    int unit = 2;
    for (GLint i = 0; i < count; i++)
    {
        char name[256];
        GLint size = 0;
        GLenum type = 0;
        glGetActiveUniform(program.Handle, i, sizeof(name), nullptr, &size, &type, name);
        const std::string_view known[] = {"View", "PixelsPerUnit", "PictureFrame", "TargetSize", "Pictures", "Drawn"};
        // A texture's frame is looked up together with the texture below and is no property of its
        // own.
        if (std::ranges::find(known, name) != std::end(known) || std::string_view(name).ends_with("_Frame"))
            continue;
        Shader::Uniform uniform{name, glGetUniformLocation(program.Handle, name), NumbersOf(type)};
        if (uniform.Numbers == 0)
        {
            uniform.Frame = glGetUniformLocation(program.Handle, (std::string(name) + "_Frame").c_str());
            glUniform1i(uniform.Location, unit++);
        }
        program.Uniforms.push_back(uniform);
    }
}

}

const Shader& Shader::Named(std::string_view name)
{
    static std::map<std::string, std::unique_ptr<Shader>, std::less<>> s_Shaders;
    const auto known = s_Shaders.find(name);
    if (known != s_Shaders.end())
        return *known->second;
    // Even a shader whose file is missing is kept, so the error is not logged again. The map holds
    // pointers, and references given out stay good as it grows.
    return *s_Shaders.emplace(name, Read(std::string(name))).first->second;
}

std::unique_ptr<Shader> Shader::Read(const std::string& name)
{
    auto shader = std::make_unique<Shader>();
    if (name != "plain")
        shader->Take(name + ".glsl");
    return shader;
}

void Shader::Take(const std::string& file)
{
    const std::optional<std::string> text = ContentFolder().ReadText("Shaders/" + file);
    if (!text)
    {
        ShaderLog.Error("There is no shader Content/Shaders/", file, ".");
        return;
    }
    m_Files.push_back(file);
    // Fixed before any include adds to m_Files: the first file counts from 100001, the second from
    // 200001.
    const int number = static_cast<int>(m_Files.size()) * LinesAFile;
    m_Source += "#line " + std::to_string(number + 1) + "\n";
    std::string_view rest = *text;
    for (int line = 1; !rest.empty(); line++)
    {
        const std::size_t end = std::min(rest.find('\n'), rest.size());
        const std::string_view now = rest.substr(0, end);
        rest.remove_prefix(std::min(end + 1, rest.size()));
        const std::size_t quote = now.find('"');
        // The limit of sixteen files ends includes that go round in a circle.
        if (Trim(now).starts_with("#include") && quote != std::string_view::npos && m_Files.size() < 16)
        {
            Take(std::string(now.substr(quote + 1, now.rfind('"') - quote - 1)));
            m_Source += "#line " + std::to_string(number + line + 1) + "\n";
        }
        else
            m_Source += TakeProperty(now) + "\n";
        m_IsPlain = m_IsPlain && now.find("Surface()") == std::string_view::npos;
        m_ReadsBehind = m_ReadsBehind || now.find("Behind()") != std::string_view::npos;
    }
}

std::string Shader::TakeProperty(std::string_view line)
{
    const std::size_t end = line.find(';');
    std::string_view rest = Trim(line.substr(0, end));
    if (end == std::string_view::npos || TakeWord(rest) != "uniform")
        return std::string(line);
    const std::string_view type = TakeWord(rest);
    const std::string_view name = TakeWord(rest);
    const std::string_view start = rest.starts_with('=') ? Trim(rest.substr(1)) : "";
    // From "uniform float Speed = 2.0;" come the property Speed with 2, 0, 0, 0 and the line
    // "uniform float Speed;". For a sampler2D the text after the = is the name of a picture. Words
    // end at blanks, so one must stand before the =.
    Property property{name, ReadNumbers(start), type == "sampler2D" ? std::string(start) : ""};
    // The line becomes empty but is not dropped, so the numbers of later lines hold.
    if (Find(property.Id) != nullptr)
        return ""; // what a file says before it includes another holds
    m_Properties.push_back(std::move(property));
    return "uniform " + std::string(type) + " " + std::string(name) + ";";
}

const Shader::Property* Shader::Find(PropertyId property) const
{
    for (const Property& known : m_Properties)
        if (known.Id == property)
            return &known;
    return nullptr;
}

const Shader::Program& Shader::For(bool isOwn, const std::vector<std::string>& switches) const
{
    // A file without a Surface of its own shares the plain programs. The second test stops the
    // plain shader from calling itself without end.
    if (m_IsPlain && this != &Named("plain"))
        return Named("plain").For(isOwn, {});
    // Switches are compared in order: the same names in another order make another variant.
    for (const std::unique_ptr<Variant>& variant : m_Variants)
        if (variant->IsOwn == isOwn && variant->Switches == switches)
            return variant->Made;

    std::string source = isOwn ? "#define OWN_PICTURE\n" : "";
    if (m_ReadsBehind)
        source += "#define READS_BEHIND\n";
    for (const std::string& name : switches)
        source += "#define " + name + "\n";
    source += SurfaceSource;
    source += m_IsPlain ? PlainSource : m_Source;
    source += EndSource;
    std::string error;
    Program program = Link(source, error);
    if (!error.empty())
    {
        ShaderLog.Error(Explain(error));
        if (m_IsPlain)
            throw std::runtime_error("The graphics driver cannot compile the plain shader: " + error);
        // The copy uses the plain program's handle and locations. It is kept below as this
        // variant, so the broken source is not compiled again.
        program = Named("plain").For(isOwn, {});
    }
    else
        FindUniforms(program);
    // Each variant has memory of its own, so programs given out stay in place when the list grows.
    m_Variants.push_back(std::make_unique<Variant>(Variant{isOwn, switches, std::move(program)}));
    return m_Variants.back()->Made;
}

/// Drivers write "0:100015(3): error …" or "ERROR: 0:100015: …"; readers want file and line.
std::string Shader::Explain(std::string_view log) const
{
    std::string text = "A shader does not compile.";
    while (!log.empty())
    {
        const std::size_t end = std::min(log.find('\n'), log.size());
        std::string_view line = log.substr(0, end);
        log.remove_prefix(std::min(end + 1, log.size()));
        text += "\n    ";
        const std::size_t colon = line.find("0:");
        std::size_t number = 0;
        if (colon != std::string_view::npos)
        {
            const char* rest = std::from_chars(line.data() + colon + 2, line.data() + line.size(), number).ptr;
            const std::size_t file = number / LinesAFile;
            if (file >= 1 && file <= m_Files.size())
            {
                text += "Content/Shaders/" + m_Files[file - 1] + ":" + std::to_string(number % LinesAFile);
                line.remove_prefix(rest - line.data());
            }
        }
        text += line;
    }
    return text;
}

}
