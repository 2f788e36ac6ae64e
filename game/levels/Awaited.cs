using System.Numerics;
using Engine;

namespace Game;

// Levels that are being built: each of these moves to the file of its subject.

public sealed partial class QEL_Hero
{
    // ---- The free spin

    [Awaited] public void add_LuckyWheel_SpinCount(int count) { }
    [Awaited] public void decrease_LuckyWheel_SpinCount(int count) { }
    [Awaited] public void bCanAdd_Spin() { }
    [Awaited] public string getRemainingTimeFr_Spin_Adding() => "24:00:00";
}
