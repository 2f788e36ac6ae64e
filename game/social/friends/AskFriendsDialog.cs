using Engine;

namespace Game;

/// <summary>Dialog in which a player without lives selects friends and asks them for coins.</summary>
public sealed class AskFriendsDialog : Component
{
    private readonly List<SceneObject> rows = [];

    public override void OnShown()
    {
        SceneObject list = Object.GetWidget("Card/List/Rows"), rowTemplate = list.GetWidget("Row");
        Dictionary<string, QEL_FriendsList> friends = QEL_GameView.Hero.GetFriendsById();
        foreach (MailBoxAskSendInfo ask in QEL_GameView.FriendsToAsk)
        {
            SceneObject row = rowTemplate.Copy(list);
            row.GetWidget<Text>("Name").Value = friends.TryGetValue(ask.FriendId, out QEL_FriendsList? friend) ? friend.Name : "";
            row.GetWidget<Toggle>("Mark").IsOn = ask.IsSelected;
            row.IsActive = true;
            rows.Add(row);
        }
        Object.GetWidget("Card/Nobody").IsActive = rows.Count == 0;
        // In both cases the button opens the friends list.
        Object.GetWidget<Text>("Card/AskBtn/AskTxt").Key = rows.Count == 0 ? "AddFriendsTxt" : "AskTxt";
    }

    public override void OnHidden()
    {
        foreach (SceneObject row in rows) row.Destroy();
        rows.Clear();
    }

    /// <summary>Stores which friends are selected. Called whenever the selection changes.</summary>
    public void StoreSelection()
    {
        for (int i = 0; i < rows.Count; i++) QEL_GameView.FriendsToAsk[i].IsSelected = rows[i].GetWidget<Toggle>("Mark").IsOn;
    }

    /// <summary>Asks the selected friends for coins and opens the friends list.</summary>
    public void Ask()
    {
        string[] selectedFriendIds = [.. QEL_GameView.FriendsToAsk.Where(static ask => ask.IsSelected).Select(static ask => ask.FriendId)];
        Close(true);
        QEL_GameView.SetVisible(QEL_GameView.FriendListDialog, true);
        QEL_GameView.FriendListDialog.Get<FriendListAlert>()!.AskForCoins(selectedFriendIds);
    }

    public void Close(bool playsSound)
    {
        if (playsSound) QEL_GameView.Hero.PlayClickSound();
        Object.IsActive = false;
    }
}
