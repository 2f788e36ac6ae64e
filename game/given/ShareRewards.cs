namespace Game;

// The state to which the given members of GameView and Constants forward.
internal sealed partial class ShareRewards
{
    internal ref (bool IsRewardPending, float Time) FacebookShare => ref facebook;
    internal ref (bool IsRewardPending, float Time) InstagramShare => ref instagram;
    internal ShareState this[ShareChannel channel] => GetState(channel);
    internal int GetInterval(ShareChannel channel) => GetIntervalSeconds(channel);
}
