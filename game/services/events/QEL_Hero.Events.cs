using Engine;

namespace Game;

// Analytics events about what players do. Most of them are sent to both receivers, to the engine's first.
public sealed partial class QEL_Hero
{
    private static void tellBoth(string name, params (string, object)[] values)
    {
        if (!Silent) Services.EngineEvents.Post(name, values);
        tellApp(name, values);
    }

    private static void tellApp(string name, params (string, object)[] values)
    {
        if (!Silent) Services.AppEvents.Post(name, values);
    }

    // ---- Screens

    /// <summary>Reports the use of a button, or without parameters only the name of the screen.</summary>
    public void post_Analytics_Screen_Button_Datas(string screenName, string buttonName, bool bHasParameters)
    {
        if (bHasParameters) tellBoth("Buttons", ("ScreenName", screenName), ("But_Name", buttonName));
        else tellBoth(screenName);
    }

    public void post_Analytics_GameUI_Tap(string screenName, string buttonName) => tellApp("GameUI_Tap", (screenName, buttonName));
    public void post_Analytics_Popup(string popupName) => tellBoth("Popup", ("Name", popupName));
    public void post_Analytics_PopupWithDetails(string paraName1, string val1, string paraName2, string val2) => tellApp("Popup", (paraName1, val1), (paraName2, val2));
    public void post_Analytics_RateIt(string windowName) => tellBoth("RateIt", ("Name", windowName));

    // ---- Runs

    public void post_Analytics_Missions(int levelID, string missionName, int attempts) =>
        tellBoth("Mission", ("Lev_", levelID), ("MissionType", missionName), ("Attempts", attempts));

    public void post_Analytics_EndlessRun(int RobberIdx) => tellBoth("EndlessRun", ("Robber_", RobberIdx + 1));

    public void post_Analytics_DailyChallenge(int day, string difficulty)
    {
        tellBoth("DC_Day", ("Day_", day));
        tellBoth("DC_DIff", ("Diff_", difficulty));
    }

    public void post_Analytics_Performance(int fps, int Gmode) => tellBoth("Performance", ("fps", fps), ("Graphics", Gmode));
    public void post_Analytics_FpsGameOpen(int fps) => tellBoth("FpsGameOpen", ("fps", fps));
    public void post_Analytics_FpsGameAvg(float fps) => tellBoth("FpsGameAverage", ("fps", (double)fps));

    // ---- Purchases

    public void post_Analytics_CharacterPurchase(int CharIdx) => tellBoth("Character", ("Char_", CharIdx + 1));

    // ---- Races

    public void post_Analytics_MP_RoomJoining(string Region, string PlayerLeague, int JoiningLeague, int PingSpeed, string ClientType) =>
        tellApp("Mp_Joining_Details", ("mp_join_region", Region), ("mp_ping_speed", PingSpeed), ("mp_client_type", ClientType),
            ("mp_player_league", PlayerLeague), ("mp_joined_league", JoiningLeague));

    public void post_Analytics_MP_Room_Creation(string RoomLevel, string region, int RoomLength) =>
        tellApp("Mp_Room_Details", ("mp_room_level", RoomLevel), ("mp_room_region", region), ("mp_room_length", RoomLength));

    public void post_Analytics_MP_DisconnectingCause(string DisconnectCause) => tellApp("Mp_disconnect", ("mp_disconnect_cause", DisconnectCause));

    public void post_Analytics_MP_GameOver(int Spent, int Reward, int Pos, int nPlayers, int playerInRoom, int CoinsWon) =>
        tellApp("Mp_Gameover", ("mp_position", Pos), ("mp_spentcoin", Spent), ("mp_coinwon", CoinsWon), ("mp_reward", Reward),
            ("mp_room_length", nPlayers), ("mp_current_room_length", playerInRoom));
}
