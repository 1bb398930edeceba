#include "platform/drawing/gl.h"

#include "platform/log.h"

#include <algorithm>

namespace orvane {

GlBuffer NewBuffer() {
  GLuint name = 0;
  glGenBuffers(1, &name);
  return GlBuffer(name);
}

GlArray NewArray() {
  GLuint name = 0;
  glGenVertexArrays(1, &name);
  return GlArray(name);
}

GlTexture NewTexture(int width, int height, const void* pixels, const GlTextureForm& form) {
  GLuint name = 0;
  glGenTextures(1, &name);
  glActiveTexture(GL_TEXTURE15); // what is being drawn keeps its own
  glBindTexture(GL_TEXTURE_2D, name);
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  glTexImage2D(GL_TEXTURE_2D, 0, form.stored, width, height, 0, form.given, form.type, pixels);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, form.smallerCopies);
  if (form.smallerCopies > 0) glGenerateMipmap(GL_TEXTURE_2D);
  const GLint smaller = form.smallerCopies > 0 ? GL_LINEAR_MIPMAP_NEAREST : form.filter;
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, smaller);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, form.filter);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, form.edge);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, form.edge);
  return GlTexture(name);
}

GlFramebuffer NewFramebuffer(std::initializer_list<GLuint> colors, GLuint depth) {
  GLuint name = 0;
  glGenFramebuffers(1, &name);
  glBindFramebuffer(GL_FRAMEBUFFER, name);
  std::vector<GLenum> attached;
  for (const GLuint color : colors) {
    attached.push_back(GL_COLOR_ATTACHMENT0 + static_cast<GLenum>(attached.size()));
    glFramebufferTexture2D(GL_FRAMEBUFFER, attached.back(), GL_TEXTURE_2D, color, 0);
  }
  if (depth) glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_TEXTURE_2D, depth, 0);
  glDrawBuffers(static_cast<GLsizei>(attached.size()), attached.data());
  return GlFramebuffer(name);
}

void SetCorners(GLuint slot, GLint count, GLenum type, size_t size, size_t offset, bool part) {
  glEnableVertexAttribArray(slot);
  const auto* place = reinterpret_cast<const void*>(offset);
  const auto stride = static_cast<GLsizei>(size);
  if (type == GL_UNSIGNED_BYTE && !part)
    glVertexAttribIPointer(slot, count, type, stride, place);
  else
    glVertexAttribPointer(slot, count, type, part, stride, place);
}

static GLuint Compile(GLenum kind, std::string_view name, std::string_view source) {
  const GLuint shader = glCreateShader(kind);
  const char* text = source.data();
  const auto length = static_cast<GLint>(source.size());
  glShaderSource(shader, 1, &text, &length);
  glCompileShader(shader);
  GLint fine = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &fine);
  if (!fine) {
    char complaint[2000] = {};
    glGetShaderInfoLog(shader, sizeof complaint, nullptr, complaint);
    WriteLog(LogLevel::Error, "Shader " + std::string(name) + ": " + complaint);
  }
  return shader;
}

GlProgram::GlProgram(std::string_view name, std::string_view vertex, std::string_view fragment)
    : m_program(glCreateProgram()) {
  for (const GLuint shader : {Compile(GL_VERTEX_SHADER, name, vertex), Compile(GL_FRAGMENT_SHADER, name, fragment)}) {
    glAttachShader(m_program, shader);
    glDeleteShader(shader); // when the program goes
  }
  glLinkProgram(m_program);
  GLint fine = 0;
  glGetProgramiv(m_program, GL_LINK_STATUS, &fine);
  if (fine) return;
  char complaint[2000] = {};
  glGetProgramInfoLog(m_program, sizeof complaint, nullptr, complaint);
  WriteLog(LogLevel::Error, "Shaders of " + std::string(name) + ": " + complaint);
}

GLint GlProgram::Find(const char* uniform) const {
  const auto known = m_places.find(uniform);
  if (known != m_places.end()) return known->second;
  return m_places.emplace(uniform, glGetUniformLocation(m_program, uniform)).first->second;
}

void GlProgram::SetTexture(const char* uniform, int unit, GLuint texture, GLenum kind) const {
  glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(unit));
  glBindTexture(kind, texture);
  glUniform1i(Find(uniform), unit);
}

} // namespace orvane
