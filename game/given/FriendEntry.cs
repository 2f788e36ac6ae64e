namespace Game;

public sealed partial class FriendEntry
{
    public string missiontype = "", complevels = "";

    /// <summary>The time of his last request for coins, in seconds.</summary>
    public double reqTime { get => field > 0 ? field : GameView.Hero.Friends.Find(Id)?.RequestTime ?? 0; set; }

    // ---- social/friends/FriendEntry.cs

    public ref string fbid => ref Id;
    public ref string score => ref Score;
    public ref string name => ref Name;
    public ref int rank => ref Rank;
    public ref bool isRemoved => ref IsRemoved;
    public int coin_req, coin_recived;
}

/// <summary>Coins that one friend sends to another.</summary>
public sealed class SendingData
{
    public string fbid = "";
    public int coin_req, coin_recived;
}
