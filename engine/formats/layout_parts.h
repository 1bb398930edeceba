// Layouts are written with parts: buttons, panels, item slots, each described once in a file of parts and used by its
// name with what differs. The packer replaces them by the objects that they stand for, so the client knows none.
//
//   <part name="button" width="220" height="76" text="" color="4a413b">        in the file of parts
//     <object>
//       <BoxCollider size="{width} {max(height, 80)} 1"/> <Button/>
//       <object name="Label_Title"> <Label text="{text}"/> </object>
//     </object>
//   </part>
//   <button name="Button_Buy" position="182 -168" text="购买"/>                 in a layout
//
// The attributes of a part are its values, with their defaults. A use sets some of them, and the fields of the part's
// outermost object. What stands inside a use goes to where the part says <inside/>, else to the end of that object.
// "{…}" holds a value or a sum of numbers and values, with + - * / ( ) min max. An element with if="value" is left out
// while that value is empty, "false" or 0.
//
// A layout may begin with parts of its own, for what only repeats there.
//
// Two conveniences go with it. Every object of a layout bears the window's tag, by which the window finds it:
// "UI/Login" in "ui_Login"; those within a part do so where it says tag="{tag}", and hand it on to parts in the same
// way. And <template> is a hidden object that rows are copied from; what stands in it belongs to the row.
#pragma once
#include <string>
#include <string_view>
#include <vector>

#include <pugixml.hpp>

namespace orvane {

class LayoutParts {
public:
  struct Error {
    int line = 0;
    std::string why;
  };
  using Errors = std::vector<Error>;

  Errors Read(std::string_view text); // a file of parts, in addition to others
  // The layout in plain objects and components.
  std::string Expand(std::string_view layout, Errors& errors) const;

private:
  std::vector<pugi::xml_document> m_files;
};

} // namespace orvane
