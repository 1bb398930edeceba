// What only a phone has: the publisher's library, app stores with their accounts, crash reports. Here each of them does
// nothing and never answers; a build for a phone puts its own in their place.
#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

using SdkAnswer = std::function<void(int32_t code, const std::string& message)>; // 0: it went well

// The phone's Java side. The publisher's payments, attribution and advertising are static methods there.
class JavaLayer {
public:
  // The other side calls a listener by the names of its methods, maybe on another thread.
  using Listener = std::function<void(std::string_view method, const std::vector<std::string>& arguments)>;
  struct Argument {
    enum Kind { Text, Activity, Context, Callback } kind = Text;
    std::string text;
    Listener listener;
  };
  virtual ~JavaLayer() = default;
  virtual std::string CallStatic(std::string_view /*className*/, std::string_view /*method*/,
                                 const std::vector<Argument>& /*arguments*/) {
    return {};
  }
};

// An app store with accounts of its own.
class StorePlatform {
public:
  struct User {
    std::string userId, nick;
  };
  struct UserListener {
    std::function<void(const User&)> loggedIn, switched;
    SdkAnswer failed;
  };
  struct Payment {
    std::string goodsName, orderId, extra;
    int32_t money = 0, server = 0;
  };
  enum Module { LoginModule, AntiAddictionModule, AuxiliaryModule };
  enum Page { DetailPage, BusinessDialog, CommentDialog, GroupPage };

  virtual ~StorePlatform() = default;
  virtual void SetUserListener(UserListener /*listener*/) {}
  virtual void Start(Module /*module*/, const std::string& /*appId*/, SdkAnswer /*answer*/) {}
  virtual void Login() {}
  virtual void Logout() {}
  virtual void Pay(const Payment& /*payment*/, SdkAnswer /*answer*/) {}
  virtual void Open(Page /*page*/, int32_t /*business*/) {}
};

// Accounts that many games share, with a profile and a remembered session.
class AccountPlatform {
public:
  struct User {
    std::string objectId;
    std::optional<std::string> nickname;
  };
  struct Profile {
    std::string openId, json;
  };
  struct Configuration {
    std::string clientId, clientToken, serverUrl;
  };
  enum Way { RememberedSession, OwnScreen, Anonymous };
  // Without a value when there is none, or when it failed.
  template <class T> using Answer = std::function<void(std::optional<T>, int32_t code, const std::string& message)>;

  virtual ~AccountPlatform() = default;
  virtual void Start(const Configuration& /*configuration*/) {}
  virtual void Login(Way /*way*/, Answer<User> /*answer*/) {}
  virtual void Logout() {}
  virtual void FetchProfile(Answer<Profile> /*answer*/) {}
  virtual void AskTestQualification(Answer<bool> /*answer*/) {}
};

class CrashReports {
public:
  virtual ~CrashReports() = default;
  virtual void Start() {}
};

struct PhoneServices {
  static PhoneServices& GetInstance();

  std::unique_ptr<JavaLayer> m_java = std::make_unique<JavaLayer>();
  std::unique_ptr<StorePlatform> m_store = std::make_unique<StorePlatform>();
  std::unique_ptr<AccountPlatform> m_accounts = std::make_unique<AccountPlatform>();
  std::unique_ptr<CrashReports> m_crashReports = std::make_unique<CrashReports>();
};

} // namespace orvane
