/*
 * Forwards the hero's debug switches and level listings, and collects test friends as sendable
 * records. `AIMode_CollisonCheck` uses only the distance, offset, direction and path of its
 * arguments.
 */
using System.Numerics;

namespace Game;

public partial class Hero
{
    // ---- debug/Hero.AutoPlay.cs

    public int AIMode_CollisonCheck(float distance, Vector3 position, float offset, bool reversed, float length, float speed, int path) =>
        (int)FindObstacleKindAhead(distance, offset, reversed, path);

    // ---- debug/Hero.LevelListing.cs

    public void select_LevelGenerationDatas() => WriteRandomLevelCodes();
    public void write_GeneratedDatasInfo() => WriteLevelList();

    // ---- debug/Hero.Switches.cs

    public ref bool bAIMode => ref IsAutoPlaying;
    public ref bool bAutoMaticModefrTesting => ref IsAutoSteering;
    public ref bool bTestingTeamPurpose => ref GrantsDeveloperCoins;
    public ref bool bAnalyticsDisabled => ref IsAnalyticsDisabled;
    /// <summary>
    /// A field of its own, unlike the switches above, which refer to other fields.
    /// </summary>
    public bool bFpsTest;

    // ---- debug/SelfTests.cs

    public List<SendingData> s_Data = [];

    public void addingTestFriends()
    {
        AddTestFriends();
        // Runs after the test friends are added, and takes the last 21 entries in this order, or
        // all if there are fewer.
        foreach (FriendEntry friend in Friends.ByMissionScore.TakeLast(21))
        {
            (friend.coin_req, friend.coin_recived) = (Mail.DataCoinRequest.Contains(friend) ? 1 : 0, Mail.DataClaimList.Contains(friend) ? 1 : 0);
            // The list isn't emptied first, so a second call appends further records.
            s_Data.Add(new() { fbid = friend.Id, coin_req = friend.coin_req, coin_recived = friend.coin_recived });
        }
    }
}
