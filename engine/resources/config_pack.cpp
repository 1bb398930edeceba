// Reads and writes the bytes of config packs.
#include "engine/resources/config_pack.h"

#include "engine/core/aes_helper.h"
#include "engine/core/debug_custom.h"
#include "engine/core/helper.h"
#include "engine/core/stream_wrapper.h"

namespace orvane {

// Translates between the bytes of a config pack and its records. ReadConfigPack hands each record
// over with its body still unopened, Content opens it on request, and ConfigPackWriter does the
// reverse. Reader and writer both ask BodyForm how a body lies in the pack, so they agree on the
// one exempt record: with kIniPack, id 2 is plain and id 3 is packed, while a plainId of 0 exempts
// none.
static ConfigPackForm::Body BodyForm(const ConfigPackForm& form, uint32_t id) {
  return form.plainId && id == form.plainId ? ConfigPackForm::PlainBody : form.body;
}

// body is a view into the pack, so this has to be called while the pack's bytes are alive.
std::optional<std::string> ConfigRecord::Content() const {
  std::optional<std::string> content;
  switch (form) {
  case ConfigPackForm::PlainBody: return std::string(body);
  case ConfigPackForm::EncipheredText: content = AESHelper::AESDecrypt(body); break;
  case ConfigPackForm::PackedBody:
    content = AESHelper::AESDecrypToBytes(body);
    if (content) content = Helper::DecompressData(*content);
    break;
  }
  if (!content) DebugCustom::LogError("config pack: damaged record " + std::to_string(id) + " " + name);
  return content;
}

// A length and so many bytes.
static bool ReadBlock(StreamWrapper& stream, std::string_view& block) {
  const int32_t length = stream.ReadInt();
  block = stream.GetBytes(stream.GetOffset(), length);
  return !stream.Failed() && length >= 0 && block.size() == static_cast<size_t>(length);
}

bool ReadConfigPack(std::string_view bytes, const ConfigPackForm& form,
                    const std::function<void(const ConfigRecord&)>& take) {
  StreamWrapper stream(bytes);
  // Least bytes of a record: 4 for the body's length, 4 more for an id or a name's length. With
  // both it is 12, so 8 still holds as a lower bound.
  const int32_t smallest = form.hasId || form.name != ConfigPackForm::NoName ? 8 : 4;
  const int32_t count = stream.ReadCount(smallest);
  for (int32_t i = 0; i < count; i++) {
    ConfigRecord record;
    std::string_view name;
    if (form.hasId) stream.ReadUInt(record.id);
    if (form.name != ConfigPackForm::NoName && !ReadBlock(stream, name)) return false;
    if (!ReadBlock(stream, record.body)) return false;

    const bool enciphered = form.name == ConfigPackForm::EncipheredName && !name.empty();
    // Both blocks are already consumed here, so a bad name costs one record; a bad length above
    // loses the place and ends the reading.
    const auto clear = enciphered ? AESHelper::AESDecrypt(name) : std::string(name);
    if (!clear) {
      DebugCustom::LogError("config pack: damaged name of record " + std::to_string(i));
      continue;
    }
    record.name = *clear;
    record.form = BodyForm(form, record.id);
    take(record);
  }
  return !stream.Failed();
}

void ConfigPackWriter::Add(uint32_t id, std::string_view name, std::string_view content) {
  StreamWrapper stream(m_records);
  // The stream is new for each record and has to be moved to the end to append.
  stream.Seek(stream.Length());
  if (m_form.hasId) stream.WriteUInt(id);
  if (m_form.name == ConfigPackForm::PlainName) stream.WriteString(name);
  if (m_form.name == ConfigPackForm::EncipheredName) stream.WriteString(AESHelper::AESEncrypt(name));
  switch (BodyForm(m_form, id)) {
  case ConfigPackForm::PlainBody: stream.WriteString(content); break;
  case ConfigPackForm::EncipheredText: stream.WriteString(AESHelper::AESEncrypt(content)); break;
  case ConfigPackForm::PackedBody:
    stream.WriteString(AESHelper::AESEncryptToBytes(Helper::CompressData(content)));
    break;
  }
  m_count++;
}

std::string ConfigPackWriter::Bytes() const {
  std::string bytes;
  StreamWrapper stream(bytes);
  // The count must come first but grows with each Add, so the records are gathered apart from it.
  stream.WriteInt(m_count);
  stream.Write(m_records);
  return bytes;
}

} // namespace orvane
