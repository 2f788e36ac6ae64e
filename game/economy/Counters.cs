using Engine;

namespace Game;

/// <summary>Keeps a text of a panel at what the player holds: `text Coins ... class=CoinCounter`.</summary>
public abstract class Counter : Component
{
    private readonly Readout<int> shown = new();
    private Text text = null!;

    protected abstract int Held { get; }

    public override void Created() => text = Object.Get<Text>()!;

    // After all steps, so a price that was paid in this frame is seen in this frame.
    public override void AfterStep() => shown.Write(text, Held);
}

public sealed class CoinCounter : Counter
{
    protected override int Held => Purse.Held(Currency.Coin);
}

public sealed class KeyCounter : Counter
{
    protected override int Held => Purse.Held(Currency.Key);
}

public sealed class LifeCounter : Counter
{
    protected override int Held => Purse.Held(Currency.Life);
}

/// <summary>Spins of the lucky wheel.</summary>
public sealed class SpinCounter : Counter
{
    protected override int Held => QEL_GameView.pHero.nLuckyWheel_SpinCount;
}
