/*
 * Turns things that happen in the game into named events with key and value pairs for the
 * analytics services. A report method fixes the event name, then calls one of two send methods:
 * SendEventToBothReceivers serves the secondary service and hands on to SendEventToApp, which
 * serves the main one. Both read the switch AreEventsOff at the time of the call, so an event
 * reported while it is set is dropped, not kept for later.
 */
using Engine;

namespace Game;

/// <summary>
/// Reports what players do. Most events go to two receivers: <see cref="Services.SecondaryAnalytics"/> and <see cref="Services.MainAnalytics"/>.
/// </summary>
internal static class Analytics
{
    /// <summary>Whether no events are sent. Only the developers' tools switch them off.</summary>
    public static bool AreEventsOff;

    public static void SendEventToBothReceivers(string eventName, params (string, object)[] values)
    {
        // SendEventToApp checks the switch only for its own service, so this line needs its own
        // check; without it the secondary service would still get events while they are off.
        if (!AreEventsOff) Services.SecondaryAnalytics.SendEvent(eventName, values);
        SendEventToApp(eventName, values);
    }

    public static void SendEventToApp(string eventName, params (string, object)[] values)
    {
        if (!AreEventsOff) Services.MainAnalytics.SendEvent(eventName, values);
    }

    // ---- Screens

    public static void ReportScreen(string screenName) => SendEventToBothReceivers(screenName);
    public static void ReportButtonPress(string screenName, string buttonName) =>
        SendEventToBothReceivers("Buttons", ("ScreenName", screenName), ("But_Name", buttonName));
    /// <summary>
    /// The screen name is the key here and the button name the value: a tap on "Play" in "Home" is
    /// sent as Home = Play. ReportButtonPress sends both names as values under fixed keys.
    /// </summary>
    public static void ReportTap(string screenName, string tappedButtonName) => SendEventToApp("GameUI_Tap", (screenName, tappedButtonName));
    public static void ReportDialog(string dialogName) => SendEventToBothReceivers("Popup", ("Name", dialogName));
    /// <summary>
    /// Shares the event name "Popup" with ReportDialog, but takes its keys from the caller and
    /// reaches the main service only.
    /// </summary>
    public static void ReportDialogWithDetails(string detailName1, string detailValue1, string detailName2, string detailValue2) =>
        SendEventToApp("Popup", (detailName1, detailValue1), (detailName2, detailValue2));
    public static void ReportRatingDialog(string stepName) => SendEventToBothReceivers("RateIt", ("Name", stepName));

    // ---- Runs

    public static void ReportMission(int levelIndex, string missionType, int attemptCount) =>
        SendEventToBothReceivers("Mission", ("Lev_", levelIndex), ("MissionType", missionType), ("Attempts", attemptCount));

    /// <summary>
    /// The event counts robbers from 1, so index 0 is sent as 1.
    /// </summary>
    public static void ReportChase(int robberIndex) => SendEventToBothReceivers("EndlessRun", ("Robber_", robberIndex + 1));

    public static void ReportDailyChallenge(int challengeDay, string difficulty)
    {
        SendEventToBothReceivers("DC_Day", ("Day_", challengeDay));
        SendEventToBothReceivers("DC_DIff", ("Diff_", difficulty));
    }

    public static void ReportPerformance(int frameRate, int graphicsQuality) =>
        SendEventToBothReceivers("Performance", ("fps", frameRate), ("Graphics", graphicsQuality));
    public static void ReportFirstFrameRate(int frameRate) => SendEventToBothReceivers("FpsGameOpen", ("fps", frameRate));
    /// <summary>
    /// The cast decides the type inside the object: the receiver finds a double, not a float.
    /// </summary>
    public static void ReportAverageFrameRate(float frameRate) => SendEventToBothReceivers("FpsGameAverage", ("fps", (double)frameRate));

    // ---- Purchases

    public static void ReportCharacterPurchase(int characterIndex) => SendEventToBothReceivers("Character", ("Char_", characterIndex + 1));

    // ---- Races

    public static void ReportRoomJoined(string serverRegion, string playerLeagueAndLevel, int roomLeague, int pingMilliseconds, string roomRole) =>
        SendEventToApp("Mp_Joining_Details", ("mp_join_region", serverRegion), ("mp_ping_speed", pingMilliseconds), ("mp_client_type", roomRole),
            ("mp_player_league", playerLeagueAndLevel), ("mp_joined_league", roomLeague));

    public static void ReportRoomCreated(string playerLeagueAndLevel, string serverRegion, int seatCount) =>
        SendEventToApp("Mp_Room_Details", ("mp_room_level", playerLeagueAndLevel), ("mp_room_region", serverRegion), ("mp_room_length", seatCount));

    public static void ReportDisconnection(string cause) => SendEventToApp("Mp_disconnect", ("mp_disconnect_cause", cause));

    /// <summary>
    /// The keys mp_reward and mp_coinwon are easy to mix up: the first carries points, the second
    /// coins. With 3 racers in a room of 5 seats, mp_room_length is 5 and mp_current_room_length is
    /// 3.
    /// </summary>
    public static void ReportRaceResult(int entryFeeCoins, int points, int rank, int seatCount, int racerCount, int rewardCoins) =>
        SendEventToApp("Mp_Gameover", ("mp_position", rank), ("mp_spentcoin", entryFeeCoins), ("mp_coinwon", rewardCoins), ("mp_reward", points),
            ("mp_room_length", seatCount), ("mp_current_room_length", racerCount));
}
