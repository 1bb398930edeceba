// The bytes of an item file.
#include "game/tables/item_file.h"

#include "engine/core/stream_wrapper.h"

#include <algorithm>

namespace orvane {

// Builds the item file in memory: texts are appended to the block with their place noted in the
// record, and Bytes writes everything in the order that CItemDetail::Load reads.
void ItemFileWriter::PlaceTexts::Place(ItemText& text) {
  // The length field has 16 bits, so longer texts are cut at 65535 bytes.
  const size_t length = std::min<size_t>(text.size(), 0xFFFF);
  text.address = static_cast<uint32_t>(block.size());
  text.length = static_cast<uint16_t>(length);
  block.append(text, 0, length);
}

std::string ItemFileWriter::Bytes() const {
  std::string bytes;
  StreamWrapper stream(bytes);
  stream.WriteInt(static_cast<int32_t>(m_offsets.size()));
  for (int32_t offset : m_offsets) stream.WriteInt(offset);
  stream.WriteInt(static_cast<int32_t>(m_block.size()));
  stream.Write(m_block);
  return bytes;
}

} // namespace orvane
