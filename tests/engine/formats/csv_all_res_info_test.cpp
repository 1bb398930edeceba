// Resource descriptors as a table.
#include "engine/formats/csv_all_res_info.h"

#include <gtest/gtest.h>

using namespace orvane;

TEST(CsvAllResInfo, DescriptorsSurviveSavingTwice) {
  CsvAllResInfo table;
  // The text has to come back byte for byte, with its mark, three header rows and no line break at
  // the end. 4294967295 would be lost in a signed id, and the empty last cell must keep its comma.
  const std::string text = "\xEF\xBB\xBF"
                           "1,2,3,4,5,6,7,8,9\nID,Name,Size,Ver,Url,Type,Flags,Ext,Fake\n"
                           "uint,string,int,int,string,string,uint,uint,string\n"
                           "4294967295,mdl_a,10,2,model/mdl_a.x,模型,2,0,\n7,ui_b,20,1,ui/ui_b.x,UI,0,5,fake/b.x";
  ASSERT_TRUE(table.Load(text));
  ASSERT_EQ(table.m_lstResinfo.size(), 2u);
  // The type is a word in the file and a number in memory, so saving has to turn it back into the
  // same word.
  EXPECT_EQ(table.m_mapIDResInfo[4294967295u]->iType, eRT_Model);
  EXPECT_EQ(table.m_mapNameResInfo["ui_b"]->strFakeUrl, "fake/b.x");

  // The second round shows that a save doesn't add its rows to those of the save before.
  for (int i = 0; i < 2; i++) {
    std::string bytes;
    table.Save(bytes);
    EXPECT_EQ(bytes, text);
  }
}
