namespace Game;

// Result screen of a race: what its buttons do. If the player would lose his reward by leaving, a dialog asks him first.
public sealed partial class RaceResultScreen
{
    // ---- Leaving

    /// <summary>Called by the back button and the back key.</summary>
    public void ReturnToLobby()
    {
        if (PayRewardAndCheckCanLeave()) OpenLobby();
    }

    internal static void OpenLobby()
    {
        RaceManager.LeaveRace();
        RaceManager.Lobby.Open();
    }

    // Pays the reward if the player's rank is certain. Returns whether the player can leave the result screen without losing the reward. If not, a
    // dialog asks for confirmation.
    private static bool PayRewardAndCheckCanLeave()
    {
        if (!Screens.IsRaceResultShown) return true;
        RaceManager.PayRewardIfRankIsFinal();
        RaceManager.SetLeaveResultDialogVisible(!RaceManager.RaceEnd.IsRewardPaid);
        return RaceManager.RaceEnd.IsRewardPaid;
    }

    /// <summary>Opens the free offers of the shop.</summary>
    public void OpenFreeRewards()
    {
        if (TryLeaveRace()) Screens.ShopScreen.Open(ShopTab.FreeRewards);
    }

    /// <summary>Opens the menu in which the player chooses a character.</summary>
    public void OpenCharacterMenu()
    {
        if (TryLeaveRace()) CharacterMenuScreen.Open();
    }

    private bool TryLeaveRace()
    {
        if (!PayRewardAndCheckCanLeave()) return false;
        RaceManager.LeaveRace();
        return true;
    }

    // ---- Play again

    /// <summary>Begins the search for another race. If the player has reached a new league, only opens the lobby to show it.</summary>
    public void PlayAgain()
    {
        if (!PayRewardAndCheckCanLeave()) return;
        bool hasNewLeague = PlayerLeague.HasReachedNewLeague;
        if (!hasNewLeague && !Screens.CheckOnlineOrShowDialog()) return;
        if (!hasNewLeague && PlayerLeague.MissingCoinsForEntryFee is { } missingCoins)
        {
            ShowNotEnoughCoinsDialog(missingCoins);
            return;
        }
        RaceManager.LeaveRace();
        RaceManager.Lobby.Open();
        RaceManager.Lobby.SetSearchMode(false);
        if (!hasNewLeague) RaceManager.Lobby.SearchRace();
    }

    private void ShowNotEnoughCoinsDialog(int missingCoins) => InsufficientFundsDialog.ShowMissingCoins(notEnoughCoinsDialog, missingCoins);

    public void CloseNotEnoughCoinsDialog() => CloseWithAnimation(notEnoughCoinsDialog, HideNotEnoughCoinsDialog);
    private void HideNotEnoughCoinsDialog() => notEnoughCoinsDialog.IsActive = false;

    // ---- Other buttons

    public void InviteFriends() => RaceManager.Lobby.InviteFriends();

    public void OpenLeaderboard()
    {
        if (!RaceManager.RaceEnd.IsRewardPaid) RaceManager.SetLeaveResultDialogVisible(true);
        else RaceManager.GlobalLeaderboard.Show();
    }
}
