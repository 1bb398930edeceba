// What the account asks of the server.
#pragma once
#include <string>

namespace orvane::WZ_Net {

bool Send_C_S_Req_IDCardCheck(const std::string& strRealName, const std::string& strIDCard);

} // namespace orvane::WZ_Net
