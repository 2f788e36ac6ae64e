namespace Game;

/// <summary>A friend whom the player can ask for coins, or who has sent mail.</summary>
public sealed class SelectableFriend
{
    public string FriendId = "";
    public bool IsSelected;
}
