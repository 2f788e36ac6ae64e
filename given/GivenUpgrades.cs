using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenUpgrades
{
    extension(OwnedUpgrades upgrades)
    {
        internal ref int[] Levels => ref Private.levelsByKind(upgrades);

        /// <summary>Pays for the next level of an upgrade. The caller then raises the level, and saves it together with the payment.</summary>
        internal bool canUpgrade(int index)
        {
            if (Upgrade.All.ElementAtOrDefault(index) is not { } upgrade || upgrades.Levels[index] >= upgrade.LevelCount) return false;
            int price = upgrade.GetNextLevelPrice(upgrades.Levels[index]);
            if (Wallet.GetMissingAmount(upgrade.Currency, price) > 0) return false;
            Wallet.Remove(upgrade.Currency, price);
            if (upgrade.Currency == Currency.Life && !Wallet.Lives.IsFull) Wallet.Lives.RestartLifeCountdown();
            return true;
        }
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref int[] levelsByKind(OwnedUpgrades owner);
    }
}
