// Writes an item file: what packs the game's content, and tests, put into it record by record.
#pragma once
#include "game/tables/item_records.h"

#include <vector>

namespace orvane {

class ItemFileWriter {
public:
  template <class Record> void Add(Record record) {
    PlaceTexts place{m_block};
    record.Wire(place);
    m_offsets.push_back(static_cast<int32_t>(m_block.size()));
    m_block.resize(m_block.size() + WireSize<Record>);
    uint8_t* const begin = reinterpret_cast<uint8_t*>(m_block.data()) + m_offsets.back();
    WireWriter(begin, WireSize<Record>).Write(record);
  }
  std::string Bytes() const;

private:
  // Lays the texts of a record into the file and notes where.
  struct PlaceTexts {
    std::string& block;
    template <class... F> void operator()(F&&... fields) { (Place(fields), ...); }
    void Place(ItemText& text);
    void Place(wire::Base<CItemCommon>& base) { base.body.Wire(*this); }
    template <class T> void Place(T&) {}
  };

  std::string m_block;
  std::vector<int32_t> m_offsets;
};

} // namespace orvane
