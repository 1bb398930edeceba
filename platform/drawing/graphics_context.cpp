#include "platform/drawing/graphics_context.h"

#include "platform/log.h"

#include <dlfcn.h>
#include <epoxy/egl.h>
#include <epoxy/gl.h>
#include <string_view>

namespace orvane {

namespace {

class SurfacelessContext : public GraphicsContext {
public:
  SurfacelessContext(EGLDisplay display, EGLContext context) : m_display(display), m_context(context) {}
  ~SurfacelessContext() override {
    if (eglGetCurrentContext() == m_context) eglMakeCurrent(m_display, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT);
    eglDestroyContext(m_display, m_context); // the display stays: others may draw on it, too
  }
  void MakeCurrent() override { eglMakeCurrent(m_display, EGL_NO_SURFACE, EGL_NO_SURFACE, m_context); }

private:
  EGLDisplay m_display;
  EGLContext m_context;
};

} // namespace

static EGLContext CreateContext(EGLDisplay display) {
  if (!eglInitialize(display, nullptr, nullptr) || !eglBindAPI(EGL_OPENGL_API)) return EGL_NO_CONTEXT;
  const EGLint wanted[] = {EGL_SURFACE_TYPE, EGL_PBUFFER_BIT, EGL_RENDERABLE_TYPE, EGL_OPENGL_BIT, EGL_NONE};
  EGLConfig config = EGL_NO_CONFIG_KHR;
  EGLint count = 0;
  eglChooseConfig(display, wanted, &config, 1, &count);
  const EGLint version[] = {
      EGL_CONTEXT_MAJOR_VERSION,           3,       EGL_CONTEXT_MINOR_VERSION, 3, EGL_CONTEXT_OPENGL_PROFILE_MASK,
      EGL_CONTEXT_OPENGL_CORE_PROFILE_BIT, EGL_NONE};
  return eglCreateContext(display, count > 0 ? config : EGL_NO_CONFIG_KHR, EGL_NO_CONTEXT, version);
}

// The library that finds functions for us ends the program when there is no EGL at all.
static bool EglInstalled() {
  void* library = dlopen("libEGL.so.1", RTLD_LAZY);
  return library != nullptr; // it stays open, as it will be used
}

std::unique_ptr<GraphicsContext> OpenGraphicsWithoutDisplay() {
  const EGLDisplay display = EglInstalled() && epoxy_has_egl_extension(EGL_NO_DISPLAY, "EGL_MESA_platform_surfaceless")
                                 ? eglGetPlatformDisplayEXT(EGL_PLATFORM_SURFACELESS_MESA, EGL_DEFAULT_DISPLAY, nullptr)
                                 : EGL_NO_DISPLAY;
  const EGLContext context = display == EGL_NO_DISPLAY ? EGL_NO_CONTEXT : CreateContext(display);
  if (context == EGL_NO_CONTEXT) {
    WriteLog(LogLevel::Warning, "No graphics to be had: there will be no pictures (libegl1 and libgl1-mesa-dri draw)");
    return nullptr;
  }
  auto made = std::make_unique<SurfacelessContext>(display, context);
  made->MakeCurrent();
  return made;
}

bool DrawsInSoftware() {
  const auto* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
  const std::string_view renderer = name ? name : "";
  return renderer.find("llvmpipe") != renderer.npos || renderer.find("softpipe") != renderer.npos;
}

} // namespace orvane
