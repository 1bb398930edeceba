// The shaders behind the ink pictures of the world, as texts for OpenGL.
#pragma once
#include <string>

namespace orvane {

std::string SolidVertexShader(bool bends); // with bones, or without
extern const std::string kSolidFragmentShader;
extern const std::string kCardVertexShader, kCardFragmentShader;
extern const std::string kInkVertexShader;
extern const char kInkFragmentShader[];
extern const char kWholePictureShader[]; // the corners of everything that works on finished pixels
extern const char kPaperFragmentShader[], kSmoothFragmentShader[];

} // namespace orvane
