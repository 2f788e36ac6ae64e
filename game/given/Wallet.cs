namespace Game;

// Lets given members, tests and tools set the balances.
internal static partial class Wallet
{
    internal static ref int CoinBalance => ref coinBalance;
    internal static ref int KeyBalance => ref keyBalance;
}
