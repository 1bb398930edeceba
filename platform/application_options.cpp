// The options of the command line: one table for reading them and for the help text.
#include "platform/application_options.h"

#include <charconv>
#include <string_view>

namespace orvane {

template <class T> static bool ReadNumber(std::string_view text, T least, T most, T& value) {
  const char* end = text.data() + text.size();
  const auto [rest, error] = std::from_chars(text.data(), end, value);
  return error == std::errc() && rest == end && value >= least && value <= most;
}

static bool ReadSize(std::string_view text, ApplicationOptions& options) {
  const size_t cross = text.find('x');
  return cross != text.npos && ReadNumber(text.substr(0, cross), 64, 8192, options.width) &&
         ReadNumber(text.substr(cross + 1), 64, 8192, options.height);
}

namespace {
struct Option {
  std::string_view name, value, help;
  bool (*read)(std::string_view value, ApplicationOptions& options);
};
using Text = std::string_view;
using Options = ApplicationOptions;
} // namespace

static const Option kOptions[] = {
    {"--headless", "", "run without a window, as on a machine without a display",
     [](Text, Options& options) { return options.headless = true; }},
    {"--seconds", "N", "end after N seconds",
     [](Text value, Options& options) { return ReadNumber(value, 0.001, 1e9, options.seconds); }},
    {"--frames", "N", "end after N frames",
     [](Text value, Options& options) { return ReadNumber<int64_t>(value, 1, INT64_MAX, options.frames); }},
    {"--screenshot", "FILE", "write the last frame as a PNG picture",
     [](Text value, Options& options) { return !(options.screenshot = value).empty(); }},
    {"--size", "WxH", "size of the window in pixels, 540x960 unless said otherwise", ReadSize},
    {"--content", "DIR", "take the packed content from there instead of from beside the program",
     [](Text value, Options& options) { return !(options.content = value).empty(); }},
    {"--port", "N", "play on the game server at this port of this machine",
     [](Text value, Options& options) { return ReadNumber(value, 1, 65535, options.port); }},
    {"--data", "DIR", "keep saves and settings there; two clients at a time need a folder each",
     [](Text value, Options& options) { return !(options.data = value).empty(); }},
    {"--auto", "[new]",
     "play the way into the game by itself, that of a new account if you say so; the exit code tells "
     "whether it went well",
     [](Text value, Options& options) {
       options.automatic = true;
       options.newAccount = value == "new";
       return value.empty() || options.newAccount;
     }},
    {"--command", "TEXT",
     "carry out a developer's command in the world, like \"/addplayer 100 20\"; further ones "
     "are typed in the terminal",
     [](Text value, Options& options) { return !(options.command = value).empty(); }},
    {"--editor", "", "be a developer's machine, on which battles can be skipped",
     [](Text, Options& options) { return options.isEditor = true; }},
    {"--local", "",
     "play without any server: a hero alone with a monster, as content/first_scene.object describes them",
     [](Text, Options& options) { return options.isLocal = true; }},
    {"--anew", "", "begin a new game; the players of the one before are set aside",
     [](Text, Options&) { return true; }},
    {"--no-server", "", "start no sample server beside the client", [](Text, Options&) { return true; }},
    {"--help", "", "show this text", [](Text, Options& options) { return options.help = true; }},
};

std::string ReadOptions(int count, const char* const* words, ApplicationOptions& options) {
  for (int i = 1; i < count; i++) {
    const std::string word = words[i];
    const Option* option = nullptr;
    for (const Option& candidate : kOptions)
      if (candidate.name == word) option = &candidate;
    if (!option) return "Unknown option: " + word;
    const bool isOptional = option->value.starts_with('[');
    const bool hasValue = i + 1 < count && !(isOptional && Text(words[i + 1]).starts_with("--"));
    if (!option->value.empty() && !isOptional && !hasValue) return word + " needs a value";
    const char* value = option->value.empty() || !hasValue ? "" : words[++i];
    if (!option->read(value, options)) return word + " cannot be " + value;
  }
  return {};
}

std::string OptionsHelp() {
  std::string text = "Usage: ./run [OPTION...]\n";
  for (const Option& option : kOptions) {
    std::string line = "  " + std::string(option.name) + " " + std::string(option.value);
    line.resize(22, ' ');
    text += line + std::string(option.help) + "\n";
  }
  return text;
}

} // namespace orvane
