using Engine;

namespace Game;

/// <summary>Dialog in which a player without lives selects friends and asks them for coins.</summary>
public sealed class AskFriendsDialog : PanelComponent
{
    private readonly List<SceneObject> rows = [];
    private List<SelectableFriend> selectableFriends = [];

    /// <summary>Opens the dialog with all friends. None of them is selected yet.</summary>
    internal void OpenWithAllFriends()
    {
        IEnumerable<string> friendIds = Online.Friends.GetFriendsById().Keys.Where(static id => id != Online.Identity.PlayerId);
        selectableFriends = [.. friendIds.Select(static id => new SelectableFriend { FriendId = id })];
        Object.IsActive = true;
    }

    protected override void OnOpened()
    {
        SceneObject list = Object.GetWidget("Card/List/Rows"), rowTemplate = list.GetWidget("Row");
        Dictionary<string, FriendEntry> friendsById = Online.Friends.GetFriendsById();
        foreach (SelectableFriend ask in selectableFriends)
        {
            SceneObject row = rowTemplate.Copy(list);
            row.GetWidget<Text>("Name").Value = friendsById.TryGetValue(ask.FriendId, out FriendEntry? friend) ? friend.Name : "";
            Toggle mark = row.GetWidget<Toggle>("Mark");
            mark.IsOn = ask.IsSelected;
            mark.OnTap = () => ask.IsSelected = mark.IsOn;
            row.IsActive = true;
            rows.Add(row);
        }
        Object.GetWidget("Card/Nobody").IsActive = rows.Count == 0;
        // In both cases the button opens the friends list.
        Object.GetWidget<Text>("Card/AskBtn/AskTxt").TranslationKey = rows.Count == 0 ? "AddFriendsTxt" : "AskTxt";
    }

    protected override void OnClosed()
    {
        foreach (SceneObject row in rows) row.Destroy();
        rows.Clear();
    }

    /// <summary>Asks the selected friends for coins and opens the friends list.</summary>
    public void AskSelectedFriends()
    {
        string[] selectedFriendIds = [.. selectableFriends.Where(static ask => ask.IsSelected).Select(static ask => ask.FriendId)];
        Close();
        Screens.FriendListDialog.Show();
        Screens.FriendListDialog.AskForCoins(selectedFriendIds);
    }

    public void Close() => Hide();
}
