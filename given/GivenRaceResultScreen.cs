/*
 * Adds further member names to RaceResultScreen and forwards them to the screen, its racer list
 * and its scrolling leaderboard, using the accessors in Private for what isn't public. Unlike a
 * plain forward, adding a racer also marks the row of someone who is no longer playing.
 * CurrentList gives other code in the game the racer list without needing a result screen.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenRaceResultScreen
{
    private static RaceManager RaceManager => PelloranGame.CurrentOrUnused.RaceManager;

    extension(RaceResultScreen screen)
    {
        /// <summary>The line that was created last.</summary>
        public static SceneObject? playerScoreEntryPrefab_GOver =>
            Private.rowContainer(RaceManager.ResultScreen.RacerList).Children is [.., var last] ? last : null;

        public void DrawCoinCollectionAnim()
        {
            // The pattern checks for null and for a running animation at once, so without a
            // RewardAnimation, or with one that has ended, the call does nothing.
            if (screen.pCollectionAnim is { IsPlaying: true } flying) flying.MoveFlyingIcons();
        }

        // Goes home by way of the lobby and ignores this screen, so a lobby has to exist.
        public void canvas_HomeButtonEvent() => RaceManager.Lobby.GoHome();

        // ---- screens/race/result/RaceResultScreen.cs

        public ref SceneObject MP_ReqSignInBtn => ref Private.signInButton(screen);
        public ref SceneObject MP_LeaderBoardBtn => ref Private.leaderboardButton(screen);
        // Lies in the leaderboard object, so scrollingLeaderboard has to be set on the screen
        // first. AutoMaticScrollMovement calls Update on that same object.
        public ref float scrollMoveTime => ref Private.scrollProgress(Private.scrollingLeaderboard(screen));
        public RewardAnimation? pCollectionAnim => screen.Object.Get<RewardAnimation>();
        // Refers to the field holding the array. Assigning to it swaps the whole array, while
        // assigning to an element changes one text. Names, ranks and scores are three separate
        // arrays.
        public ref Text[] LbName => ref Private.nameTexts(Private.scrollingLeaderboard(screen));
        public ref Text[] LbRank => ref Private.rankTexts(Private.scrollingLeaderboard(screen));
        public ref Text[] LbScore => ref Private.scoreTexts(Private.scrollingLeaderboard(screen));
        public void MP_BtnPlacementPercentage(bool bPlaceIt) => Private.SetSideButtonsVisible(screen, bPlaceIt);
        public void DisableWineerAlert() => Private.HideRankBanner(screen);
        public void DisableAddReward() => Private.HideRewardBadge(screen);
        public void Canvas_GameOver_CreatePlayer(Racer player, int index)
        {
            // The row must be added first, because ShowIfNotPlaying looks it up in the container
            // and would otherwise find nothing and return.
            screen.RacerList.AddRow(player, index);
            screen.ShowIfNotPlaying(player, index);
        }

        /// <summary>
        /// Shows "Left" in place of the score if bIsPlaying is false. For players who have really left the room, the game shows it beside the score.
        /// </summary>
        internal void ShowIfNotPlaying(Racer player, int index)
        {
            // Rows are found by name, which is the index as text: index 3 looks for a child called
            // 3. A racer who is still playing, or an index without a row, leaves the list
            // unchanged.
            if (player.bIsPlaying || Private.rowContainer(screen.RacerList).FindChild($"{index}") is not { } row) return;
            row.GetWidget<Text>("Score").Value = ScreenTexts.LeftRace;
            // Emptied so that the notice, now in the score's place, doesn't appear a second time
            // beside it.
            row.GetWidget<Text>("Status").Value = "";
        }

        public void LeaderBoardAssigningDatas() => screen.UpdateLeaderboard();
        public void AutoMaticScrollMovement() => Private.scrollingLeaderboard(screen).Update();
        public void MpGameOver_AllShare() => ButtonHandler.Call(screen.InviteFriends);
        public void canvas_MultiplayerGameoverBackButtonEvent() => screen.ReturnToLobby();
        public void GameOverLeaderBoardBtn() => ButtonHandler.Call(screen.OpenLeaderboard);
        public void setGameOver_NotEnoughCoinAlert(int nCoin) => Private.ShowNotEnoughCoinsDialog(screen, nCoin);
        public void setNotEnough_Later(bool sound) => ButtonHandler.CallToClose(screen.CloseNotEnoughCoinsDialog, sound);
        public void CloseAlertAfterTime() => Private.HideNotEnoughCoinsDialog(screen);
    }

    // The list of racers, or an unused one before the game has started.
    internal static RaceResultList CurrentList => UnusedComponents.OrUnused<RaceResultList>(RaceManager.ResultScreen?.RacerList.Object);

    /// <summary>
    /// Each accessor is tied to its target by name and type at run time, so renaming a member in an
    /// owner means renaming it here too.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Method)] public static extern void HideRankBanner(RaceResultScreen owner);
        [UnsafeAccessor(Method)] public static extern void HideNotEnoughCoinsDialog(RaceResultScreen owner);
        [UnsafeAccessor(Method)] public static extern void HideRewardBadge(RaceResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject leaderboardButton(RaceResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Text[] nameTexts(ScrollingLeaderboard owner);
        [UnsafeAccessor(Field)] public static extern ref Text[] rankTexts(ScrollingLeaderboard owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject rowContainer(RaceResultList owner);
        [UnsafeAccessor(Field)] public static extern ref Text[] scoreTexts(ScrollingLeaderboard owner);
        [UnsafeAccessor(Field)] public static extern ref ScrollingLeaderboard scrollingLeaderboard(RaceResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref float scrollProgress(ScrollingLeaderboard owner);
        [UnsafeAccessor(Method)] public static extern void SetSideButtonsVisible(RaceResultScreen owner, bool areVisible);
        [UnsafeAccessor(Method)] public static extern void ShowNotEnoughCoinsDialog(RaceResultScreen owner, int missingCoins);
        [UnsafeAccessor(Field)] public static extern ref SceneObject signInButton(RaceResultScreen owner);
    }
}
