using Engine;

namespace Game;

// Start-up: tasks after each start of the game, such as a greeting dialog.
public sealed partial class HomeScreen
{
    private void OpenDialogsAfterStartUp()
    {
        hasOpenedDialogsAfterStartUp = true;
        // Don't cover a dialog that announces something unlocked.
        if (Screens.CanOpenUnrequestedDialog && GreetingDialogs.TryStartGreetingCooldown(Online.Adverts)) ShowStartUpDialog();
        homeScreenDialogs.AnnounceNewerGameVersion();
        LuckyWheel.ShowPrizeMessage(Profile.UnpaidWheelPrize.PrizePaidAtGameStart);
        Online.Friends.ShowNewFriendCode();
    }

    // Opens no dialog at the first start of the game, then the one for inviting friends, and random dialogs after that.
    private static void ShowStartUpDialog()
    {
        bool isFirstStart = SaveData.Get(ScreenConstants.HasStartedGameBeforeKey, 0) == 0;
        bool wasInvitationShown = SaveData.Get(ScreenConstants.InviteFriendsDialogShownKey, 0) != 0;
        if (isFirstStart)
        {
            if (Web.IsConnected && GamesService.IsActivated) GamesService.SignIn();
            SaveData.Set(ScreenConstants.HasStartedGameBeforeKey, 1);
        }
        else if (!wasInvitationShown && AdvertRules.IsAdvertFreePeriodOver())
        {
            Screens.InviteDialog.Show();
            SaveData.Set(ScreenConstants.InviteFriendsDialogShownKey, 1);
        }
        SaveData.Save();
        if (wasInvitationShown) OpenStartUpDialog(GreetingDialogs.ChooseGreeting(Online));
    }

    private static void OpenStartUpDialog(GreetingDialog dialog)
    {
        if (!Screens.GreetingScreen.TryPrepareDialog(dialog)) return;
        Screens.GreetingScreen.Show();
        Analytics.ReportDialog($"Alert_{dialog}");
    }
}
