using Engine;

namespace Game;

/// <summary>Base class for texts that always show how much the player has. A panel uses them like this: `text Coins ... class=CoinCounter`.</summary>
public abstract class Counter : Component
{
    private readonly Readout<int> shown = new();
    private Text text = null!;

    protected abstract int Held { get; }

    public override void Created() => text = Object.Get<Text>()!;

    // Updated after all other steps, so that a payment is visible in the same frame.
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

/// <summary>Shows the number of spins for the lucky wheel.</summary>
public sealed class SpinCounter : Counter
{
    protected override int Held => QEL_GameView.pHero.nLuckyWheel_SpinCount;
}
