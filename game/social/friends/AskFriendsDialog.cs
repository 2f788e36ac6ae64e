using Engine;

namespace Game;

/// <summary>Dialog in which a player without lives selects friends and asks them for coins.</summary>
public sealed class AskFriendsDialog : Component
{
    private readonly List<SceneObject> rows = [];

    public override void OnShown()
    {
        SceneObject list = Object.GetWidget("Card/List/Rows"), rowTemplate = list.GetWidget("Row");
        Dictionary<string, QEL_FriendsList> friends = QEL_GameView.pHero.GetAskLifeList();
        foreach (MailBoxAskSendInfo ask in QEL_GameView.listAskLife)
        {
            SceneObject row = rowTemplate.Copy(list);
            row.GetWidget<Text>("Name").Value = friends.TryGetValue(ask.userID, out QEL_FriendsList? friend) ? friend.name : "";
            row.GetWidget<Toggle>("Mark").IsOn = ask.bCheckbox;
            row.IsActive = true;
            rows.Add(row);
        }
        Object.GetWidget("Card/Nobody").IsActive = rows.Count == 0;
        Object.GetWidget<Text>("Card/AskBtn/AskTxt").Key = rows.Count == 0 ? "AddFriendsTxt" : "AskTxt"; // in both cases the button opens the friends list
    }

    public override void OnHidden()
    {
        foreach (SceneObject row in rows) row.Destroy();
        rows.Clear();
    }

    /// <summary>Stores which friends are selected. Called whenever the selection changes.</summary>
    public void StoreSelection()
    {
        for (int i = 0; i < rows.Count; i++) QEL_GameView.listAskLife[i].bCheckbox = rows[i].GetWidget<Toggle>("Mark").IsOn;
    }

    /// <summary>Asks the selected friends for coins and opens the friends list.</summary>
    public void Ask()
    {
        string[] selectedFriendIds = [.. QEL_GameView.listAskLife.Where(static ask => ask.bCheckbox).Select(static ask => ask.userID)];
        Close(true);
        QEL_GameView.SetVisible(QEL_GameView.FriendListCanvas, true);
        QEL_GameView.FriendListCanvas.Get<FriendListAlert>()!.AskForCoins(selectedFriendIds);
    }

    public void Close(bool playsSound)
    {
        if (playsSound) QEL_GameView.pHero.PlayClickSound();
        Object.IsActive = false;
    }
}
