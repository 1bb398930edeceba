// What drawing costs: a full page of 2,000 commands in memory, and the size of 1,000 labels.
#include "platform/face.h"
#include "platform/font.h"

#include <benchmark/benchmark.h>

using namespace orvane;

// Rows of a window: a box, a sprite and two texts each, some of them outlined.
static DrawList Page() {
  DrawList list;
  for (int i = 0; i < 500; i++) {
    const float x = static_cast<float>(i % 10) * 128, y = static_cast<float>(i / 10) * 14;
    list.push_back({.rect = {x, y, 126, 13}, .color = {0.2f, 0.2f, 0.3f, 1}});
    list.push_back({.kind = DrawCommand::Sprite, .rect = {x, y, 13, 13}, .name = "icon"});
    list.push_back({.kind = DrawCommand::Text, .rect = {x + 14, y, 0, 0}, .name = "武林大会", .size = 12});
    list.push_back({.kind = DrawCommand::Text,
                    .rect = {x + 70, y, 0, 0},
                    .name = std::to_string(i * 7919),
                    .size = 12,
                    .outline = {0, 0, 0, i % 5 ? 0.0f : 1.0f}});
  }
  return list;
}

static void DrawPage(benchmark::State& state) {
  const DrawList list = Page();
  const std::unique_ptr<Face> face = OpenHeadless(1280, 720);
  for (auto _ : state) benchmark::DoNotOptimize(face->Capture(list));
}
BENCHMARK(DrawPage)->Unit(benchmark::kMillisecond);

static void MeasureLabels(benchmark::State& state) {
  std::vector<std::string> labels;
  for (int i = 0; i < 1000; i++) labels.push_back("门派任务第" + std::to_string(i) + "环");
  for (auto _ : state)
    for (const std::string& label : labels) benchmark::DoNotOptimize(TextWidth(label, 18));
}
BENCHMARK(MeasureLabels)->Unit(benchmark::kMicrosecond);
