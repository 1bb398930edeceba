#include "platform/navigation/nav_mesh_file.h"

#include "platform/bytes.h"

#include <array>
#include <cmath>
#include <openssl/evp.h>

namespace orvane {

static const uint32_t kNavMeshMark = 0x314E564F; // "OVN1"

using Digest = std::array<uint8_t, 32>;

static Digest DigestOf(std::string_view bytes) {
  Digest digest{};
  EVP_Digest(bytes.data(), bytes.size(), digest.data(), nullptr, EVP_sha256(), nullptr);
  return digest;
}

std::string WriteNavMeshFile(const NavMeshFile& file) {
  ByteWriter body;
  body.Value(file.origin);
  body.Value(file.tileSize);
  body.Value(static_cast<uint32_t>(file.tiles.size()));
  for (const std::string& tile : file.tiles) body.Text(tile);
  const std::string bytes = body.Take();
  ByteWriter whole;
  whole.Value(kNavMeshMark);
  whole.Value(DigestOf(bytes));
  whole.Text(bytes);
  return whole.Take();
}

std::optional<NavMeshFile> ReadNavMeshFile(std::string_view bytes) {
  ByteReader whole(bytes);
  if (whole.Value<uint32_t>() != kNavMeshMark) return std::nullopt;
  const Digest digest = whole.Value<Digest>();
  const std::string body = whole.Text();
  if (whole.Failed() || DigestOf(body) != digest) return std::nullopt;

  ByteReader reader(body);
  NavMeshFile file;
  file.origin = reader.Value<Vector3>();
  file.tileSize = reader.Value<float>();
  file.tiles.resize(reader.Count(sizeof(uint32_t)));
  for (std::string& tile : file.tiles) tile = reader.Text();
  if (reader.Failed() || file.tiles.empty()) return std::nullopt;
  return file;
}

} // namespace orvane
