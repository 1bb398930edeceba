// What the escorts ask of the server.
#pragma once
namespace orvane {
struct TESK_YaBiao;
}

namespace orvane::WZ_Net {

void Send_Msg_C_S_Req_Tesk_YunBiao(bool bYaYun); // starts a run, or claims a finished one
void Send_Msg_C_S_Req_Tesk_ChongZhiBiaoChe();
void Send_Msg_C_S_Req_Tesk_QiangJie(const TESK_YaBiao& info);
void Send_Msg_C_S_Req_Tesk_ChongZhiQiangJieBiaoChe();

} // namespace orvane::WZ_Net
