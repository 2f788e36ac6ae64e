namespace Game;

/// <summary>Event data of an invitation link that the game has received.</summary>
public sealed class InviteLinkEventArgs(string link) : EventArgs
{
    public string Link => link;
}
