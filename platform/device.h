// The device under the game: what it is, what it reaches, and what it does for the player.
#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace orvane {

enum class Reachability { None, Mobile, Lan };

struct DrawCommand;
struct Picture;

class Device {
public:
  static Device& GetInstance();

  // What the game is told. A face, an option or a test may say otherwise.
  int32_t m_platform = 11; // the kind of device that the content is made for
  Reachability m_reachability = Reachability::Lan;
  std::string m_applicationId = "orvane.client";
  std::string m_applicationVersion = "2.0.41";
  std::string m_model = "PC";

  std::string UniqueId() const; // random, made on first use and kept

  // What a face does. Without them the clipboard is the client's own, and links are only logged.
  std::function<void(const std::string& text)> m_writeClipboard;
  std::function<std::string()> m_readClipboard;
  std::function<void(const std::string& url)> m_openUrl;
  std::function<void(bool awake)> m_keepAwake;
  std::function<Picture(const std::vector<DrawCommand>& list, int width, int height)> m_takePicture;

  void SetClipboard(const std::string& text);
  std::string Clipboard() const;
  bool OpenUrl(const std::string& url); // only web pages; false for anything else
  void SetKeepAwake(bool awake);

  void RequestQuit() { m_quitRequested = true; } // the program ends after this frame
  bool QuitRequested() const { return m_quitRequested; }

private:
  std::string m_clipboard;
  bool m_quitRequested = false;
};

} // namespace orvane
