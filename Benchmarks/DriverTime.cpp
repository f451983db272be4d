/*
 * Measures the time spent inside a chosen set of OpenGL ES calls. Each TIMED line defines a
 * function with the library's own name, so the program's calls land here first; CallTimed then
 * runs the real function and adds the elapsed time to one shared total. Nothing resets that total,
 * so the cost of a stretch of work is the difference of two readings of DriverSeconds().
 */
#include "Benchmarks/DriverTime.h"

#include <chrono>

#include <GLES3/gl3.h>
#include <dlfcn.h>

namespace
{

// Neither atomic nor locked, so the timed calls have to come from one thread at a time.
std::chrono::steady_clock::duration g_InDriver{};

// The pointer is cast to a function that takes exactly the deduced argument types and returns
// nothing, so the parameters in a TIMED line must match the real signature, and a function with a
// result does not fit.
template <class... Argument>
void CallTimed(void* function, Argument... arguments)
{
    const auto before = std::chrono::steady_clock::now();
    reinterpret_cast<void (*)(Argument...)>(function)(arguments...);
    g_InDriver += std::chrono::steady_clock::now() - before;
}

}

double DriverSeconds()
{
    return std::chrono::duration<double>(g_InDriver).count();
}

// These stand in front of the library's own, and hand the call on.
#define TIMED(name, parameters, ...)                                                                                   \
    void name parameters                                                                                               \
    {                                                                                                                  \
        static void* const s_Real = dlsym(RTLD_NEXT, #name);                                                           \
        CallTimed(s_Real __VA_OPT__(, ) __VA_ARGS__);                                                                  \
    }

// The lookup runs once, at the first call, and stays outside the timed part. Here there are no
// arguments, and __VA_OPT__ drops the comma after s_Real.
TIMED(glFinish, ())
TIMED(glClear, (GLbitfield a), a)
TIMED(glCompileShader, (GLuint a), a)
TIMED(glLinkProgram, (GLuint a), a)
TIMED(glUseProgram, (GLuint a), a)
TIMED(glGetShaderiv, (GLuint a, GLenum b, GLint* c), a, b, c)
TIMED(glGetProgramiv, (GLuint a, GLenum b, GLint* c), a, b, c)
TIMED(glBindFramebuffer, (GLenum a, GLuint b), a, b)
TIMED(glDeleteFramebuffers, (GLsizei a, const GLuint* b), a, b)
TIMED(glDeleteTextures, (GLsizei a, const GLuint* b), a, b)
TIMED(glBufferData, (GLenum a, GLsizeiptr b, const void* c, GLenum d), a, b, c, d)
TIMED(glDrawElements, (GLenum a, GLsizei b, GLenum c, const void* d), a, b, c, d)
TIMED(glBlitFramebuffer,
      (GLint a, GLint b, GLint c, GLint d, GLint e, GLint f, GLint g, GLint h, GLbitfield i, GLenum j), a, b, c, d, e,
      f, g, h, i, j)
TIMED(glTexStorage3D, (GLenum a, GLsizei b, GLenum c, GLsizei d, GLsizei e, GLsizei f), a, b, c, d, e, f)
TIMED(glTexImage2D, (GLenum a, GLint b, GLint c, GLsizei d, GLsizei e, GLint f, GLenum g, GLenum h, const void* i), a,
      b, c, d, e, f, g, h, i)
TIMED(glTexSubImage3D,
      (GLenum a, GLint b, GLint c, GLint d, GLint e, GLsizei f, GLsizei g, GLsizei h, GLenum i, GLenum j,
       const void* k),
      a, b, c, d, e, f, g, h, i, j, k)
