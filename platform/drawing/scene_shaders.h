// The shaders behind the ink pictures of the world, as texts for OpenGL.
#pragma once
#include <string>

namespace orvane {

// In the order in which they are drawn; the ground is the dearest, and mostly hidden.
enum class SolidKind { Things, Figures, Water, Ground, Count };
std::string SolidVertexShader(SolidKind kind);
std::string SolidFragmentShader(SolidKind kind);

extern const std::string kCardVertexShader, kCardFragmentShader;
extern const std::string kInkVertexShader;
extern const char kInkFragmentShader[];
extern const char kWholePictureShader[]; // the corners of everything that works on finished pixels
extern const char kPaperFragmentShader[], kSmoothFragmentShader[];

} // namespace orvane
