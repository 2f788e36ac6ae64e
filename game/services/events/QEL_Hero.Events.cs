using Engine;

namespace Game;

// Analytics: sends events, which report what players do, to Services.EngineAnalytics and Services.AppAnalytics.
public sealed partial class QEL_Hero
{
    private static void SendEventToBothReceivers(string eventName, params (string, object)[] values)
    {
        if (!IsAnalyticsOff) Services.EngineAnalytics.SendEvent(eventName, values);
        SendEventToApp(eventName, values);
    }

    private static void SendEventToApp(string eventName, params (string, object)[] values)
    {
        if (!IsAnalyticsOff) Services.AppAnalytics.SendEvent(eventName, values);
    }

    // ---- Screens

    /// <summary>Reports that the player has pressed a button on a screen. If bHasParameters is false, only reports the name of the screen.</summary>
    internal void ReportButtonPress(string screenName, string buttonName, bool bHasParameters)
    {
        if (bHasParameters) SendEventToBothReceivers("Buttons", ("ScreenName", screenName), ("But_Name", buttonName));
        else SendEventToBothReceivers(screenName);
    }

    internal void ReportTap(string screenName, string buttonName) => SendEventToApp("GameUI_Tap", (screenName, buttonName));
    internal void ReportDialog(string popupName) => SendEventToBothReceivers("Popup", ("Name", popupName));
    internal void ReportDialogWithDetails(string paraName1, string val1, string paraName2, string val2) =>
        SendEventToApp("Popup", (paraName1, val1), (paraName2, val2));
    internal void ReportRatingDialog(string windowName) => SendEventToBothReceivers("RateIt", ("Name", windowName));

    // ---- Runs

    private void ReportMission(int levelID, string missionName, int attempts) =>
        SendEventToBothReceivers("Mission", ("Lev_", levelID), ("MissionType", missionName), ("Attempts", attempts));

    private void ReportChase(int RobberIdx) => SendEventToBothReceivers("EndlessRun", ("Robber_", RobberIdx + 1));

    private void ReportDailyChallenge(int day, string difficulty)
    {
        SendEventToBothReceivers("DC_Day", ("Day_", day));
        SendEventToBothReceivers("DC_DIff", ("Diff_", difficulty));
    }

    private void ReportPerformance(int fps, int Gmode) => SendEventToBothReceivers("Performance", ("fps", fps), ("Graphics", Gmode));
    private void ReportFirstFrameRate(int fps) => SendEventToBothReceivers("FpsGameOpen", ("fps", fps));
    private void ReportAverageFrameRate(float fps) => SendEventToBothReceivers("FpsGameAverage", ("fps", (double)fps));

    // ---- Purchases

    internal void ReportCharacterPurchase(int CharIdx) => SendEventToBothReceivers("Character", ("Char_", CharIdx + 1));

    // ---- Races

    internal void ReportRoomJoined(string Region, string PlayerLeague, int JoiningLeague, int PingSpeed, string ClientType) =>
        SendEventToApp("Mp_Joining_Details", ("mp_join_region", Region), ("mp_ping_speed", PingSpeed), ("mp_client_type", ClientType),
            ("mp_player_league", PlayerLeague), ("mp_joined_league", JoiningLeague));

    internal void ReportRoomCreated(string RoomLevel, string region, int RoomLength) =>
        SendEventToApp("Mp_Room_Details", ("mp_room_level", RoomLevel), ("mp_room_region", region), ("mp_room_length", RoomLength));

    internal void ReportDisconnection(string DisconnectCause) => SendEventToApp("Mp_disconnect", ("mp_disconnect_cause", DisconnectCause));

    internal void ReportRaceResult(int Spent, int Reward, int Pos, int nPlayers, int playerInRoom, int CoinsWon) =>
        SendEventToApp("Mp_Gameover", ("mp_position", Pos), ("mp_spentcoin", Spent), ("mp_coinwon", CoinsWon), ("mp_reward", Reward),
            ("mp_room_length", nPlayers), ("mp_current_room_length", playerInRoom));
}
