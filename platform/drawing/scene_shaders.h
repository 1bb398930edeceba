// The shaders behind the ink pictures of the world, as texts for OpenGL.
#pragma once
#include <string>

namespace orvane {

enum class SolidKind { Things, FadingThings, Figures, FadingFigures, Water, Ground, Slope, CaveRock, CaveFloor, Count };
// With more lines behind its first.
std::string WithDefines(const std::string& shader, const std::string& defines);

extern const char kViewShader[]; // the picture's eye and mist, which most of them share

std::string SolidVertexShader(SolidKind kind);
std::string SolidFragmentShader(SolidKind kind);

extern const std::string kCardVertexShader, kCardFragmentShader;
extern const std::string kInkVertexShader;
extern const char kInkFragmentShader[];
extern const char kWholePictureShader[]; // the corners of everything that works on finished pixels
extern const std::string kEdgeFragmentShader;
std::string PaperFragmentShader(bool edges);
extern const char kSmoothFragmentShader[], kCopyFragmentShader[];

} // namespace orvane
