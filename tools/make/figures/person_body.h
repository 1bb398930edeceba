// The bodies of people, from the rows of content/figures/people.txt.
#pragma once
#include "tools/make/figures/person_look.h"
#include "tools/make/figures/shape.h"

namespace orvane {

void AddHead(Shape& shape, const PersonLook& look);
void AddCloseHead(Shape& shape, const PersonLook& look);
Mesh BuildPerson(const PersonLook& look, Detail detail);

} // namespace orvane
