// A fate stone as its windows show it.
#pragma once
#include <cstdint>
#include <string>

namespace orvane {

class SceneObject;
class Sprite;
struct CMingGe_wzPair;
struct SMingGeBag;

std::string StoneName(const CMingGe_wzPair& stone);                                // in the colour of its quality
std::string StoneGain(const CMingGe_wzPair& stone, int32_t level);                 // "攻击 +24"
void ShowStoneIcon(Sprite* icon, const CMingGe_wzPair* stone);                     // alone; hidden without a stone
void ShowStone(SceneObject* slot, const CMingGe_wzPair* stone, int64_t count = 0); // with its frame

const SMingGeBag& StoneBag(); // of the player; an empty one without him

} // namespace orvane
