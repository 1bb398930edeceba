// The few things of OpenGL that the drawing uses, each freeing itself. All need a current context.
#pragma once
#include "platform/math.h"

#include <epoxy/gl.h>
#include <initializer_list>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

namespace orvane {

// A name that OpenGL gave out, and how it is given back.
template <void (*Free)(GLuint name)> class GlName {
public:
  GlName() = default;
  explicit GlName(GLuint name) : m_name(name) {}
  GlName(GlName&& other) noexcept : m_name(std::exchange(other.m_name, 0)) {}
  GlName& operator=(GlName&& other) noexcept {
    std::swap(m_name, other.m_name);
    return *this;
  }
  ~GlName() {
    if (m_name) Free(m_name);
  }
  operator GLuint() const { return m_name; }

private:
  GLuint m_name = 0;
};

namespace detail {
inline void FreeTexture(GLuint name) { glDeleteTextures(1, &name); }
inline void FreeBuffer(GLuint name) { glDeleteBuffers(1, &name); }
inline void FreeArray(GLuint name) { glDeleteVertexArrays(1, &name); }
inline void FreeFramebuffer(GLuint name) { glDeleteFramebuffers(1, &name); }
inline void FreeProgram(GLuint name) { glDeleteProgram(name); }
} // namespace detail

using GlTexture = GlName<detail::FreeTexture>;
using GlBuffer = GlName<detail::FreeBuffer>;
using GlArray = GlName<detail::FreeArray>;
using GlFramebuffer = GlName<detail::FreeFramebuffer>;

GlBuffer NewBuffer();
GlArray NewArray();

struct GlTextureForm {
  GLint stored = GL_RGBA8;
  GLenum given = GL_RGBA;
  GLenum type = GL_UNSIGNED_BYTE;
  GLint filter = GL_LINEAR;
  GLint edge = GL_CLAMP_TO_EDGE;
  int smallerCopies = 0; // for pictures that are shown smaller than they are
};
GlTexture NewTexture(int width, int height, const void* pixels, const GlTextureForm& form);

template <class T> void Fill(GLenum kind, GLuint buffer, const std::vector<T>& values, GLenum use) {
  glBindBuffer(kind, buffer);
  glBufferData(kind, static_cast<GLsizeiptr>(values.size() * sizeof(T)), values.data(), use);
}
// To draw into these textures, and bound from now on.
GlFramebuffer NewFramebuffer(std::initializer_list<GLuint> colors, GLuint depth = 0);

// Where the corners in the bound buffer have the input of a slot. `size` is that of a whole corner; a `part` is a byte
// that means 0 to 1.
void SetCorners(GLuint slot, GLint count, GLenum type, size_t size, size_t offset, bool part = false);

class GlProgram {
public:
  // `name` is for the log, where the compiler's complaints go.
  GlProgram(std::string_view name, std::string_view vertex, std::string_view fragment);

  void Use() const { glUseProgram(m_program); }
  void Set(const char* uniform, float value) const { glUniform1f(Find(uniform), value); }
  void Set(const char* uniform, Vector2 value) const { glUniform2f(Find(uniform), value.x, value.y); }
  void Set(const char* uniform, Vector3 value) const { glUniform3f(Find(uniform), value.x, value.y, value.z); }
  void Set(const char* uniform, Color c) const { glUniform4f(Find(uniform), c.r, c.g, c.b, c.a); }
  void SetTexture(const char* uniform, int unit, GLuint texture, GLenum kind = GL_TEXTURE_2D) const;
  GLint Find(const char* uniform) const;

private:
  GlName<detail::FreeProgram> m_program;
  mutable std::unordered_map<std::string_view, GLint> m_places; // by texts that live as long as the program
};

} // namespace orvane
