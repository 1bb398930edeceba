/*
 * Offers no pictures: the map that it answers is empty.
 */
#include "tools/sample_pictures.h"
namespace orvane {
std::map<std::string, std::string> DrawSamplePictures() { return {}; }
}
