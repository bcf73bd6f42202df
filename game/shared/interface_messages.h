#pragma once
// What the widgets tell the core when the player clicks, and two orders that go to several widgets.

inline constexpr const char* Event_ButtonGuide_Click = "Event_ButtonGuide_Click";
inline constexpr const char* Event_ButtonHint_Click = "Event_ButtonHint_Click";  // hint_state: charged
inline constexpr const char* Event_ButtonInfo_Click = "Event_ButtonInfo_Click";
inline constexpr const char* Event_ButtonReset_Click = "Event_ButtonReset_Click";
inline constexpr const char* Event_ButtonSkip_Click = "Event_ButtonSkip_Click";  // skip_ready
inline constexpr const char* Event_ButtonLock_Click = "Event_ButtonLock_Click";
inline constexpr const char* Event_Inventory_Lock_Change = "Event_Inventory_Lock_Change";  // changeto: auto-hide
inline constexpr const char* Event_ButtonMap_Click = "Event_ButtonMap_Click";
inline constexpr const char* Event_ButtonMenu_Click = "Event_ButtonMenu_Click";
inline constexpr const char* Event_FrameSubroom_Click = "Event_FrameSubroom_Click";
inline constexpr const char* Event_Tutorial_Click = "Event_Tutorial_Click";  // button_id: "yes", "no", "skip"
inline constexpr const char* Event_HoHint_NoObjects = "Event_HoHint_NoObjects";
inline constexpr const char* Event_DialogHo_Show = "Event_DialogHo_Show";
inline constexpr const char* Event_DialogHo_Hide = "Event_DialogHo_Hide";
inline constexpr const char* Event_PanelNotification_Click = "Event_PanelNotification_Click";  // notification_type

// hint: a list of obj_name, pos_x, pos_y, itempanel
inline constexpr const char* Command_Effect_ShowHoHint = "Command_Effect_ShowHoHint";

// From the task header: a layer up, or down
inline constexpr const char* Command_TaskPanel_IncreaseZ = "Command_TaskPanel_IncreaseZ";
inline constexpr const char* Command_TaskPanel_DecreaseZ = "Command_TaskPanel_DecreaseZ";
inline constexpr const char* Command_Inventory_IncreaseZ = "Command_Inventory_IncreaseZ";
inline constexpr const char* Command_Inventory_DecreaseZ = "Command_Inventory_DecreaseZ";
