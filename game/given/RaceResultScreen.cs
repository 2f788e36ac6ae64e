/*
 * Gives the result screen, its scrolling leaderboard and its coin animation a second set of names,
 * and adds racer rows that can be marked as left. Static callers use Current, which falls back to
 * a cached spare screen before the game has one. A row is created first and then found again by
 * its index, so the two steps of Canvas_GameOver_CreatePlayer belong together.
 */
using System.Numerics;
using Engine;

namespace Game;

public sealed partial class RaceResultScreen
{
    /// <summary>The line that was created last.</summary>
    public static SceneObject? playerScoreEntryPrefab_GOver => RaceManager.ResultScreen.resultList.Children is [.., var last] ? last : null;

    public void DrawCoinCollectionAnim()
    {
        // Does nothing if the animation is missing or has stopped, so it can be called at any
        // time.
        if (pCollectionAnim is { IsPlaying: true } flying) flying.MoveIcons();
    }

    /// <summary>
    /// Uses RaceManager.Lobby itself and not the spare lobby, so a lobby has to exist.
    /// </summary>
    public void canvas_HomeButtonEvent() => RaceManager.Lobby.GoHome();

    // ---- race/screens/RaceResultScreen.cs

    // The result screen, or an unused one before the game has started.
    internal static RaceResultScreen Current => RaceManager.ResultScreen ?? (unusedScreen ??= new());
    /// <summary>
    /// Kept in a field so that references taken from Current before the start lead to the same
    /// object.
    /// </summary>
    private static RaceResultScreen? unusedScreen;

    internal ref float RowHeightReference => ref rowHeight;
    internal ref float RowSpacingReference => ref rowSpacing;
    internal ref List<Vector3> CoinStartPositions => ref coinStartPositions;
    internal static void ShowRaceAdvert() => ShowAdvert();
    internal void SearchRace() => SearchAnotherRace();
    internal void FlyRewardCoins() => ShowRewardCoins();
    internal void FlyNextRewardCoin() => ShowNextRewardCoin();

    public ref SceneObject MP_ReqSignInBtn => ref signInButton;
    public ref SceneObject MP_LeaderBoardBtn => ref leaderboardButton;
    /// <summary>
    /// Holds the progress of the scrolling, although the name speaks of time.
    /// </summary>
    public ref float scrollMoveTime => ref scrollingLeaderboard.ScrollProgress;
    public RewardAnimation? pCollectionAnim => Object.Get<RewardAnimation>();
    public ref Text[] LbName => ref scrollingLeaderboard.NameTexts;
    public ref Text[] LbRank => ref scrollingLeaderboard.RankTexts;
    public ref Text[] LbScore => ref scrollingLeaderboard.ScoreTexts;
    public void MP_BtnPlacementPercentage(bool bPlaceIt) => SetSideButtonsVisible(bPlaceIt);
    public void DisableWineerAlert() => HideBanner();
    public void DisableAddReward() => HideRewardBadge();
    public void Canvas_GameOver_CreatePlayer(Racer player, int index)
    {
        // Has to come first, because the next call looks for the finished row in the list.
        CreateRacerRow(player, index);
        ShowIfNotPlaying(player, index);
    }

    /// <summary>
    /// Shows "Left" in place of the score if bIsPlaying is false. For players who have really left the room, the game shows it beside the score.
    /// </summary>
    internal void ShowIfNotPlaying(Racer player, int index)
    {
        // The row's name is its index as text, so index 3 looks for the child "3". Racers who are
        // still playing and indexes without a row are left alone.
        if (player.bIsPlaying || resultList.FindChild($"{index}") is not { } row) return;
        row.GetWidget<Text>("Score").Value = Constants.LeftRace;
        // Emptied because the word now stands in the score's place and would otherwise have a
        // second status beside it.
        row.GetWidget<Text>("Status").Value = "";
    }

    public void LeaderBoardAssigningDatas() => UpdateLeaderboard();
    public void AutoMaticScrollMovement() => scrollingLeaderboard.Update();
    public void MpGameOver_AllShare() => InviteFriends();
    public void canvas_MultiplayerGameoverBackButtonEvent() => ReturnToLobby();
    public void GameOverLeaderBoardBtn() => OpenLeaderboard();
    public void setGameOver_NotEnoughCoinAlert(int nCoin) => ShowMissingCoins(nCoin);
    public void setNotEnough_Later(bool sound) => CloseNotEnoughCoinsDialog(sound);
    public void CloseAlertAfterTime() => HideNotEnoughCoinsDialog();
}
