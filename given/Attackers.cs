using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenAttackers
{
    extension(Attackers attackers)
    {
        internal Attacker Latest => Private.latestAttacker(attackers);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref Attacker latestAttacker(Attackers owner);
    }
}
