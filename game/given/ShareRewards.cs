namespace Game;

// The state to which the given members of GameView and Constants forward.
internal sealed partial class ShareRewards
{
    internal ShareState Facebook => facebook;
    internal ShareState Instagram => instagram;
    internal ShareState this[ShareChannel channel] => GetState(channel);
    internal int GetInterval(ShareChannel channel) => GetIntervalSeconds(channel);
}
