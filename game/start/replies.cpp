// The one list of all features that take messages of the server. Each defines its function beside its handlers.
#include "game/start/replies.h"

#include "game/ui/answer_wait.h"
#include "game/ui/ui_update.h"
#include "net/on_message.h"
#include "net/send_request.h"

namespace orvane {

#define ORVANE_REPLIES(FEATURE)                                                                                        \
  FEATURE(Account)                                                                                                     \
  FEATURE(Ad)                                                                                                          \
  FEATURE(Arena)                                                                                                       \
  FEATURE(Bag)                                                                                                         \
  FEATURE(Battle)                                                                                                      \
  FEATURE(Bind)                                                                                                        \
  FEATURE(Buff)                                                                                                        \
  FEATURE(Combat)                                                                                                      \
  FEATURE(Create)                                                                                                      \
  FEATURE(Element)                                                                                                     \
  FEATURE(Elixir)                                                                                                      \
  FEATURE(Encounter)                                                                                                   \
  FEATURE(Escort)                                                                                                      \
  FEATURE(Exploration)                                                                                                 \
  FEATURE(Gather)                                                                                                      \
  FEATURE(GiftCode)                                                                                                    \
  FEATURE(Hero)                                                                                                        \
  FEATURE(IdleReward)                                                                                                  \
  FEATURE(ItemUse)                                                                                                     \
  FEATURE(Job)                                                                                                         \
  FEATURE(Login)                                                                                                       \
  FEATURE(Mail)                                                                                                        \
  FEATURE(Manual)                                                                                                      \
  FEATURE(Map)                                                                                                         \
  FEATURE(Movement)                                                                                                    \
  FEATURE(OtherPlayer)                                                                                                 \
  FEATURE(Pet)                                                                                                         \
  FEATURE(Ping)                                                                                                        \
  FEATURE(Player)                                                                                                      \
  FEATURE(Purchase)                                                                                                    \
  FEATURE(Realm)                                                                                                       \
  FEATURE(Recruit)                                                                                                     \
  FEATURE(Roster)                                                                                                      \
  FEATURE(Select)                                                                                                      \
  FEATURE(Shop)                                                                                                        \
  FEATURE(Sight)                                                                                                       \
  FEATURE(Skill)                                                                                                       \
  FEATURE(Squad)                                                                                                       \
  FEATURE(Stone)                                                                                                       \
  FEATURE(Talent)                                                                                                      \
  FEATURE(Talk)                                                                                                        \
  FEATURE(Task)                                                                                                        \
  FEATURE(TaskCount)                                                                                                   \
  FEATURE(Title)                                                                                                       \
  FEATURE(Tower)                                                                                                       \
  FEATURE(Travel)                                                                                                      \
  FEATURE(Weapon)                                                                                                      \
  FEATURE(Welfare)

#define DECLARE(feature) void Install##feature##Replies();
ORVANE_REPLIES(DECLARE)
#undef DECLARE

void InstallReplies() {
#define INSTALL(feature) Install##feature##Replies();
  ORVANE_REPLIES(INSTALL)
#undef INSTALL
  OnRequested([](int type) { AnswerWait::GetInstance().Asked(type); });
  OnAnswered([](int type) {
    UIUpdate::Instance().ShowWait(false);
    AnswerWait::GetInstance().Answered(type);
  });
}

} // namespace orvane
