namespace Game;

// The state to which the given members of GameView forward.
internal sealed partial class EntryFeeAnimation
{
    internal ref bool IsRunning => ref isRunning;
    internal ref float ElapsedSeconds => ref elapsedSeconds;
    internal ref float DurationSeconds => ref durationSeconds;
    internal ref float DisplayedCoinCount => ref displayedCoinCount;
    internal ref int CoinCountBefore => ref coinCountBefore;
    internal ref int CoinCountAfter => ref coinCountAfter;
}
