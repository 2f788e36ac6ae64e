using Engine;

namespace Game;

public sealed partial class RaceResultScreen
{
    /// <summary>The line that was created last.</summary>
    public static SceneObject? playerScoreEntryPrefab_GOver => RaceManager.ResultScreen.resultList.Children is [.., var last] ? last : null;

    public void DrawCoinCollectionAnim()
    {
        if (CoinAnimation is { IsPlaying: true } flying) flying.MoveIcons();
    }

    public void canvas_HomeButtonEvent() => GameView.ReturnHomeFromRaceLobby();

    // ---- race/screens/RaceResultScreen.cs

    public ref SceneObject MP_ReqSignInBtn => ref signInButton;
    public ref SceneObject MP_LeaderBoardBtn => ref leaderboardButton;
    public ref float scrollMoveTime => ref scrollProgress;
    public RewardAnimation? pCollectionAnim => CoinAnimation;
    public ref Text[] LbName => ref leaderboardNameTexts;
    public ref Text[] LbRank => ref leaderboardRankTexts;
    public ref Text[] LbScore => ref leaderboardScoreTexts;
    public void MP_BtnPlacementPercentage(bool bPlaceIt) => SetSideButtonsVisible(bPlaceIt);
    public void DisableWineerAlert() => HideBanner();
    public void DisableAddReward() => HideRewardBadge();
    public void Canvas_GameOver_CreatePlayer(Racer player, int index)
    {
        CreateRacerRow(player, index);
        ShowIfNotPlaying(player, index);
    }

    /// <summary>
    /// Shows "Left" in place of the score if bIsPlaying is false. For players who have really left the room, the game shows it beside the score.
    /// </summary>
    internal void ShowIfNotPlaying(Racer player, int index)
    {
        if (player.bIsPlaying || resultList.FindChild($"{index}") is not { } row) return;
        row.GetWidget<Text>("Score").Value = Constants.LeftRace;
        row.GetWidget<Text>("Status").Value = "";
    }

    public void LeaderBoardAssigningDatas() => UpdateLeaderboard();
    public void AutoMaticScrollMovement() => ScrollLeaderboard();
    public void MpGameOver_AllShare() => InviteFriends();
    public void canvas_MultiplayerGameoverBackButtonEvent() => ReturnToLobby();
    public void GameOverLeaderBoardBtn() => OpenLeaderboard();
    public void setGameOver_NotEnoughCoinAlert(int nCoin) => ShowMissingCoins(nCoin);
    public void setNotEnough_Later(bool sound) => CloseNotEnoughCoinsDialog(sound);
    public void CloseAlertAfterTime() => HideNotEnoughCoinsDialog();
}
