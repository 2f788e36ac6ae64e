using Engine;

namespace Game;

/// <summary>
/// Base class of texts that always show how much of a currency the player has. A panel uses them like this: `text Coins ... class=CoinCounter`.
/// </summary>
public abstract class CurrencyCounter : PanelComponent
{
    private readonly CachedText<int> cachedAmount = new();
    private Text amountText = null!;

    protected abstract int Amount { get; }

    public override void OnCreated() => amountText = Object.Get<Text>()!;

    // Updated after all other steps, so that a payment is visible in the same frame.
    public override void LateFrameStep() => cachedAmount.ShowIfChanged(amountText, Amount);
}

public sealed class CoinCounter : CurrencyCounter
{
    protected override int Amount => Wallet.GetAmount(Currency.Coin);
}

public sealed class KeyCounter : CurrencyCounter
{
    protected override int Amount => Wallet.GetAmount(Currency.Key);
}

public sealed class LifeCounter : CurrencyCounter
{
    protected override int Amount => Wallet.GetAmount(Currency.Life);
}

/// <summary>Shows the number of spins for the lucky wheel.</summary>
public sealed class SpinCounter : CurrencyCounter
{
    protected override int Amount => Profile.WheelSpins.Count;
}
