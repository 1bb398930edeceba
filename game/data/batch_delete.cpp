// The options of the batch-delete window.
#include "game/data/batch_delete.h"

#include "game/data/number_text.h"

#include <algorithm>

namespace orvane {

static const char s_link = GlobleConfig::SplitSymbol_VarLink;

template <class Element> static std::string ElementText(Element element) {
  std::string text = FormatText("{0}*{1}*{2}", {element.ID, element.String_csv_id, element.DefSel ? "True" : "False"});
  const auto append = [&](int32_t number) { text += s_link + std::to_string(number); };
  std::apply([&](auto... numbers) { (append(numbers), ...); }, element.Numbers());
  return text;
}

template <class Element>
static std::string FilterText(const BatchDelBase& filter, const OrderedMap<uint16_t, Element>& elements) {
  std::string text = FormatText("{0}*{1}#", {filter.Title_String_csv_id, filter.Child_Title_String_csv_id});
  for (const auto& [id, element] : elements) text += ElementText(element) + GlobleConfig::SplitSymbol_Part;
  return text;
}

template <class Element> static bool ReadElement(std::string_view text, Element& element) {
  constexpr size_t own = std::tuple_size_v<decltype(element.Numbers())>;
  const auto parts = Split(text, s_link);
  if (parts.size() != 3 + own || !ReadNumber(parts[0], element.ID) || !ReadNumber(parts[1], element.String_csv_id))
    return false;
  const std::string selected = ToLower(Trim(parts[2]));
  element.DefSel = selected == "true";
  size_t next = 3;
  return (element.DefSel || selected == "false") &&
         std::apply([&](auto&... numbers) { return (ReadNumber(parts[next++], numbers) && ...); }, element.Numbers());
}

template <class Filter, class Element>
static std::optional<Filter> ReadFilter(std::string_view text, OrderedMap<uint16_t, Element> Filter::*elements) {
  Filter filter;
  const auto halves = Split(text, GlobleConfig::SplitSymbol_Var);
  if (halves.size() != 2) return std::nullopt;
  const auto titles = Split(halves[0], s_link);
  if (titles.size() != 2 || !ReadNumber(titles[0], filter.Title_String_csv_id) ||
      !ReadNumber(titles[1], filter.Child_Title_String_csv_id))
    return std::nullopt;
  for (std::string_view piece : Split(halves[1], GlobleConfig::SplitSymbol_Part)) {
    Element element;
    if (piece.empty()) continue;
    if (!ReadElement(piece, element) || !(filter.*elements).Add(element.ID, element)) return std::nullopt;
  }
  return filter;
}

template <class Element, class Test>
static int32_t CountSelected(const OrderedMap<uint16_t, Element>& elements, Test&& test) {
  return static_cast<int32_t>(std::count_if(
      elements.begin(), elements.end(), [&](const auto& entry) { return entry.second.DefSel && test(entry.second); }));
}

static bool Any(const BatchDelElement_Base&) { return true; }

std::string BatchDelElement_ZhuZao::ToString() const { return ElementText(*this); }
std::string BatchDelElement_DanYao::ToString() const { return ElementText(*this); }
std::string BatchDelElement_CommonQuality::ToString() const { return ElementText(*this); }

std::string BatchDel_ZhuZao::ToString() const { return FilterText(*this, m_dcZhuZao); }
std::string BatchDel_DanYao::ToString() const { return FilterText(*this, m_dcDanYao); }
std::string BatchDel_CommonQuality::ToString() const { return FilterText(*this, m_dcCommonQuality); }

std::optional<BatchDel_ZhuZao> BatchDel_ZhuZao::ToObject(std::string_view text) {
  return ReadFilter(text, &BatchDel_ZhuZao::m_dcZhuZao);
}
std::optional<BatchDel_DanYao> BatchDel_DanYao::ToObject(std::string_view text) {
  return ReadFilter(text, &BatchDel_DanYao::m_dcDanYao);
}
std::optional<BatchDel_CommonQuality> BatchDel_CommonQuality::ToObject(std::string_view text) {
  return ReadFilter(text, &BatchDel_CommonQuality::m_dcCommonQuality);
}

int32_t BatchDel_ZhuZao::NowSelCount() const { return CountSelected(m_dcZhuZao, Any); }
int32_t BatchDel_DanYao::NowSelCount() const { return CountSelected(m_dcDanYao, Any); }
int32_t BatchDel_CommonQuality::NowSelCount() const { return CountSelected(m_dcCommonQuality, Any); }

bool BatchDel_ZhuZao::IsSelLev(uint16_t level) const {
  return CountSelected(m_dcZhuZao, [&](const auto& range) { return range.MinLev <= level && level <= range.MaxLev; });
}
bool BatchDel_DanYao::IsSelType(int32_t type) const {
  return CountSelected(m_dcDanYao, [&](const auto& option) { return option.RestoreType == type; });
}
bool BatchDel_CommonQuality::IsSelQuality(uint16_t quality) const {
  return CountSelected(m_dcCommonQuality, [&](const auto& option) { return option.Quality == quality; });
}

} // namespace orvane
