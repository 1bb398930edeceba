// Turning the page of the character-creation screen.
#include "game/data/move.h"

namespace orvane {

void Move::OnDrag(Vector2 delta) {
  if (isTouch) return;
  isTouch = true;
  isRight = delta.x > 3;
  isLeft = delta.x < -3;
  isUp = delta.y > 3;
  isDown = delta.y < -3;
}

void Move::OnPress(bool) {
  if ((isRight || isLeft || isUp || isDown) && s_changePage) s_changePage(isLeft);
  isTouch = isRight = isLeft = isUp = isDown = false;
}

} // namespace orvane
