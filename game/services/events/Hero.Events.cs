using Engine;

namespace Game;

// Analytics: sends events, which report what players do, to Services.EngineAnalytics and Services.AppAnalytics.
public sealed partial class Hero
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

    internal void ReportScreen(string screenName) => SendEventToBothReceivers(screenName);
    internal void ReportButtonPress(string screenName, string buttonName) =>
        SendEventToBothReceivers("Buttons", ("ScreenName", screenName), ("But_Name", buttonName));
    internal void ReportTap(string screenName, string buttonName) => SendEventToApp("GameUI_Tap", (screenName, buttonName));
    internal void ReportDialog(string dialogName) => SendEventToBothReceivers("Popup", ("Name", dialogName));
    internal void ReportDialogWithDetails(string name1, string value1, string name2, string value2) =>
        SendEventToApp("Popup", (name1, value1), (name2, value2));
    internal void ReportRatingDialog(string viewName) => SendEventToBothReceivers("RateIt", ("Name", viewName));

    // ---- Runs

    internal void ReportMission(int levelIndex, string missionType, int attemptCount) =>
        SendEventToBothReceivers("Mission", ("Lev_", levelIndex), ("MissionType", missionType), ("Attempts", attemptCount));

    private void ReportChase(int robberIndex) => SendEventToBothReceivers("EndlessRun", ("Robber_", robberIndex + 1));

    internal void ReportDailyChallenge(int day, string difficulty)
    {
        SendEventToBothReceivers("DC_Day", ("Day_", day));
        SendEventToBothReceivers("DC_DIff", ("Diff_", difficulty));
    }

    private void ReportPerformance(int frameRate, int quality) => SendEventToBothReceivers("Performance", ("fps", frameRate), ("Graphics", quality));
    private void ReportFirstFrameRate(int frameRate) => SendEventToBothReceivers("FpsGameOpen", ("fps", frameRate));
    private void ReportAverageFrameRate(float frameRate) => SendEventToBothReceivers("FpsGameAverage", ("fps", (double)frameRate));

    // ---- Purchases

    internal void ReportCharacterPurchase(int characterIndex) => SendEventToBothReceivers("Character", ("Char_", characterIndex + 1));

    // ---- Races

    internal void ReportRoomJoined(string region, string leagueAndLevel, int roomLeague, int pingMilliseconds, string roomRole) =>
        SendEventToApp("Mp_Joining_Details", ("mp_join_region", region), ("mp_ping_speed", pingMilliseconds), ("mp_client_type", roomRole),
            ("mp_player_league", leagueAndLevel), ("mp_joined_league", roomLeague));

    internal void ReportRoomCreated(string leagueAndLevel, string region, int seatCount) =>
        SendEventToApp("Mp_Room_Details", ("mp_room_level", leagueAndLevel), ("mp_room_region", region), ("mp_room_length", seatCount));

    internal void ReportDisconnection(string cause) => SendEventToApp("Mp_disconnect", ("mp_disconnect_cause", cause));

    internal void ReportRaceResult(int entryFee, int points, int rank, int seatCount, int racerCount, int rewardCoins) =>
        SendEventToApp("Mp_Gameover", ("mp_position", rank), ("mp_spentcoin", entryFee), ("mp_coinwon", rewardCoins), ("mp_reward", points),
            ("mp_room_length", seatCount), ("mp_current_room_length", racerCount));
}
