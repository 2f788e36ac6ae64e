/*
 * Opens non-public parts of Wallet and Upgrades to other code in the assembly. The balances and
 * the level array come back as references to the fields themselves, so a write takes effect
 * directly and runs no logic of the owning class. The one method, canUpgrade, checks its index and
 * then hands over to Upgrades.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenWallet
{
    extension(Wallet)
    {
        internal static ref int CoinBalance => ref Private.coinBalance();
        internal static ref int KeyBalance => ref Private.keyBalance();
    }

    private static class Private
    {
        /// <summary>
        /// The unused parameter only tells the runtime which type owns the static field, so null is
        /// enough. The type is named by a string with its assembly, so renaming Wallet, its
        /// namespace or the assembly breaks this at run time, not at compile time.
        /// </summary>
        [UnsafeAccessor(StaticField)] public static extern ref int coinBalance([UnsafeAccessorType("Game.Wallet, Game")] object? type = null);
        [UnsafeAccessor(StaticField)] public static extern ref int keyBalance([UnsafeAccessorType("Game.Wallet, Game")] object? type = null);
    }
}

internal static class GivenUpgrades
{
    extension(Upgrades upgrades)
    {
        // Refers to the field that holds the array, so a caller can replace the whole array as
        // well as change single levels.
        internal ref int[] Levels => ref Private.levelsByKind(upgrades);
        // Despite its name, this calls TryPayForNextLevel, so use it to carry out an upgrade, not
        // merely to ask about one. An index outside Upgrade.All gives false before that call is
        // made, and a valid index becomes the UpgradeKind with the same number.
        internal bool canUpgrade(int index) => index >= 0 && index < Upgrade.All.Length && Private.TryPayForNextLevel(upgrades, (UpgradeKind)index);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref int[] levelsByKind(Upgrades owner);
        [UnsafeAccessor(Method)] public static extern bool TryPayForNextLevel(Upgrades owner, UpgradeKind kind);
    }
}
