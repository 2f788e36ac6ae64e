namespace Game;

public sealed partial class QEL_FriendsList
{
    public string missiontype = "", complevels = "";

    /// <summary>The time of his last request for coins, in seconds.</summary>
    public double reqTime { get => field > 0 ? field : QEL_GameView.pHero.FindFriend(fbid)?.Req_Time ?? 0; set; }

    /// <summary>Coins that one friend sends to another.</summary>
    public sealed class SendingData
    {
        public string fbid = "";
        public int coin_req, coin_recived;
    }
}
