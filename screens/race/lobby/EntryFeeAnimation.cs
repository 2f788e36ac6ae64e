using Engine;

namespace Game;

/// <summary>Counts the displayed coins in the lobby down by the entry fee. The player pays the fee only when the race begins.</summary>
internal sealed class EntryFeeAnimation
{
    private bool isRunning;
    private float elapsedSeconds, displayedCoinCount;
    private float durationSeconds; // a field because programs that use the old names (given/) change it
    private int coinCountBefore, coinCountAfter;

    public void Start(int coinsBefore, int coinsAfter)
    {
        isRunning = true;
        elapsedSeconds = 0;
        durationSeconds = 1;
        coinCountBefore = coinsBefore;
        coinCountAfter = coinsAfter;
    }

    public void Stop() => isRunning = false;

    public void Update(Text coinCounter)
    {
        if (!isRunning) return;
        elapsedSeconds += Clock.DeltaTime;
        float time = Math.Min(elapsedSeconds, durationSeconds);
        displayedCoinCount = EasingFunctions.InterpolateLinearly(time, coinCountBefore, coinCountAfter, durationSeconds);
        coinCounter.Value = $"{(int)displayedCoinCount}";
        isRunning = elapsedSeconds < durationSeconds;
    }
}
