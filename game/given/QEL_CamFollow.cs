using Engine;
using System.Numerics;

namespace Game;

public sealed partial class QEL_CamFollow
{
    /// <summary>As far on as the way from one point to the next, but drawn a little towards the player.</summary>
    public static Vector3 FindAvgPosFrCamera(Vector3 prev, Vector3 cur, Vector3 player)
    {
        Vector3 way = 0.8f * (cur - prev).Normalized() + 0.2f * (player - prev).Normalized();
        return prev + way.Normalized() * Vector3.Distance(prev, cur);
    }
}
