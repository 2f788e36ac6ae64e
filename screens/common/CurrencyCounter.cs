using Engine;

namespace Game;

/// <summary>
/// Base class of texts that always show how much of a currency the player has. They grow for a moment when the amount changes. A panel uses them
/// like this: `text Coins ... class=CoinCounter`.
/// </summary>
public abstract class CurrencyCounter : PanelComponent
{
    private const float PulseSeconds = 0.3f, PulseScale = 0.25f;

    private readonly CachedText<int> cachedAmount = new();
    private Text amountText = null!;
    private bool isFirstUpdate = true; // since the panel was opened
    private float pulseSecondsLeft;

    protected abstract int Amount { get; }

    public override void OnCreated() => amountText = Object.Get<Text>()!;

    protected override void OnOpened() => isFirstUpdate = true;

    // Updated after all other steps, so that a payment is visible in the same frame.
    public override void LateFrameStep()
    {
        bool hasChanged = cachedAmount.ShowIfChanged(amountText, Amount);
        if (hasChanged && !isFirstUpdate) pulseSecondsLeft = PulseSeconds;
        isFirstUpdate = false;
        if (pulseSecondsLeft <= 0) return;
        pulseSecondsLeft = Math.Max(0, pulseSecondsLeft - Clock.DeltaTime);
        Object.LocalScale = new(1 + PulseScale * MathF.Sin(MathF.PI * pulseSecondsLeft / PulseSeconds));
    }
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
