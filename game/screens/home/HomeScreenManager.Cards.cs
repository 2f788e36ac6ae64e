using Engine;

namespace Game;

// Questions on the home screen: whether to leave, and whether to use progress from elsewhere.
public sealed partial class HomeScreenManager
{
    /// <summary>Lets a card leave. It is gone a second later; until then it takes no second answer.</summary>
    private void closeCard(SceneObject body, string clip, Action gone, bool sound)
    {
        if (!body.Visible || Waiting(gone.Method.Name)) return;
        if (sound) click();
        body.Get<ClipPlayer>()!.Play(clip);
        After(1, gone);
    }

    // ---- The back key, when nothing else is left to close

    private static int BackMethod => QEL_GameView.FireBaseGetIntValue("back_method");

    public void HS_ExitAlert()
    {
        if (BackMethod == 0) App.PutAway();
        else if (BackMethod > 0) LeaderBoardTint.Active = ExitAlert.Active = true;
    }

    public void HS_ExitAlert_OK()
    {
        if (BackMethod is 1 or 2) App.Quit();
        else if (BackMethod == 0)
        {
            App.PutAway();
            CloseExitAlert();
        }
    }

    public void HS_ExitAlert_Cancel(bool sound) => closeCard(ExitAlert, "AlertDisappearToBottom", CloseExitAlert, sound);

    public void CloseExitAlert() => LeaderBoardTint.Active = ExitAlert.Active = false;

    // ---- Progress from another installation, if somebody has handed it to CloudData

    public void HS_CloudData_Retrive()
    {
        LeaderBoardTint.Active = DataLoad_Alert.Active = false;
        CloudData.UpdatePreferenceswithLoadedData();
        Hero.getSavedDatas();
        Hero.pQEl_LifeCalc.CloudUpdateLifeCount();
        Hero.PurchaseItemsDataSelectionFromFile();
        QEL_GameView.CloudCharacter_Update();
        QEL_GameView.pMultiplayerManager.pMP_LeaderboardScript.standWhereStored();
    }

    public void DataLoad_CancelAlert(bool sound) => closeCard(DataLoad_Alert.Widget("UpdateBg"), "AlertDisappearToRight", DataLoadCancel, sound);

    public void DataLoadCancel()
    {
        DataLoad_Alert.Active = false;
        LeaderBoardTint.Active = LoadCancel_Alert.Active = true;
    }

    public void LoadCancelAlert_OK(bool sound) => closeCard(LoadCancel_Alert, "AlertDisappearToBottom", CloseLoadOK_Alert, sound);

    public void CloseLoadOK_Alert()
    {
        LeaderBoardTint.Active = LoadCancel_Alert.Active = CloudData.CloudUpdating = false;
        keep(QEL_Constants.PlayerPref_CloudDataFirstLoad, 1);
        Store._SaveAll();
    }

    public void LoadCancelAlert_Cancel(bool sound) => closeCard(LoadCancel_Alert, "AlertDisappearToBottom", CloseLoadCancel_Alert, sound);

    public void CloseLoadCancel_Alert()
    {
        LoadCancel_Alert.Active = false;
        LeaderBoardTint.Active = DataLoad_Alert.Active = true;
    }
}
