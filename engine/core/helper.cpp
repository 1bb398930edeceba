// Gzip data and the game's log line.
#include "engine/core/helper.h"

#include "engine/core/debug_custom.h"

#include <zlib.h>

#include <algorithm>
#include <limits>

namespace orvane {

static constexpr int kGzip = 15 + 16; // the largest window, with gzip's header and trailer

static void SetInput(z_stream& stream, std::string_view bytes) {
  stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data()));
  stream.avail_in = static_cast<uInt>(bytes.size());
}

// Unpacks into `result` until the data or the room ends; answers the last state. Members that follow each other are
// one content.
static int Inflate(z_stream& stream, std::string& result, size_t maxSize) {
  size_t used = 0;
  int state = Z_OK;
  while (state == Z_OK) {
    if (used == result.size()) {
      if (used == maxSize) return Z_BUF_ERROR;
      result.resize(std::min(maxSize, std::max({used * 2, size_t{stream.avail_in} * 4, size_t{4096}})));
    }
    const size_t room = std::min(result.size() - used, size_t{std::numeric_limits<uInt>::max()});
    stream.next_out = reinterpret_cast<Bytef*>(result.data() + used);
    stream.avail_out = static_cast<uInt>(room);
    state = inflate(&stream, Z_NO_FLUSH);
    used += room - stream.avail_out;
    const bool nextMember = stream.avail_in >= 2 && stream.next_in[0] == 0x1F && stream.next_in[1] == 0x8B;
    if (state == Z_STREAM_END && nextMember) state = inflateReset(&stream);
  }
  result.resize(used);
  return state;
}

std::optional<std::string> Helper::DecompressData(std::string_view bytes, size_t maxSize) {
  z_stream stream{};
  if (bytes.size() > std::numeric_limits<uInt>::max() || inflateInit2(&stream, kGzip) != Z_OK) return std::nullopt;
  SetInput(stream, bytes);
  std::string result;
  const int state = Inflate(stream, result, maxSize);
  inflateEnd(&stream);
  if (state != Z_STREAM_END) return std::nullopt;
  return result;
}

std::string Helper::CompressData(std::string_view bytes) {
  z_stream stream{};
  if (bytes.size() > size_t{std::numeric_limits<int>::max()} ||
      deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, kGzip, 8, Z_DEFAULT_STRATEGY) != Z_OK)
    return "";
  std::string result(deflateBound(&stream, static_cast<uLong>(bytes.size())), '\0');
  SetInput(stream, bytes);
  stream.next_out = reinterpret_cast<Bytef*>(result.data());
  stream.avail_out = static_cast<uInt>(result.size());
  deflate(&stream, Z_FINISH);
  result.resize(stream.total_out);
  deflateEnd(&stream);
  return result;
}

void Helper::PrintGameLog(std::string_view text) { DebugCustom::Log("GameLog " + std::string(text)); }

} // namespace orvane
