using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Places beside the streets that somebody can take. Those on shown streets before the camera count.</summary>
internal sealed class Spots(string path)
{
    private const float Sight = 32, Behind = 1;

    // Nobody appears in the picture nearer than Unseen, unless the camera has jumped by LongestStep. It may turn by MayTurn before he is there.
    private const float Unseen = 23, LongestStep = 6, MayTurn = 12;

    // Nor so near beside it.
    private const float RoundTheCorner = 6;

    private readonly Spot[] all = Read(Content.Text(path) ?? "");
    private Vector3 eye, ahead;
    private float toEdge;
    private bool cut;

    /// <summary>The picture is another one: whoever belongs into it stands there at once.</summary>
    internal bool IsNew(Camera camera) => Vector3.Distance(camera.Object.Position, eye) > LongestStep;

    internal void LookFrom(Camera camera, bool anew)
    {
        cut = anew || IsNew(camera);
        (eye, ahead, toEdge) = (camera.Object.Position, camera.Object.Ahead, camera.ToSide + MayTurn);
    }

    /// <summary>The nearest free place where nobody notices who comes: far away, or round the corner.</summary>
    internal Spot? Free()
    {
        Spot? best = null;
        float smallest = 2 * Sight;
        for (int i = 0; i < all.Length; i++)
        {
            Spot spot = all[i];
            if (spot.Taken || !Seen(spot)) continue;
            float away = Vector3.Distance(spot.At, eye);
            bool pictured = ahead.AngleTo(spot.At - eye) < toEdge;
            if (away < (pictured ? Unseen : RoundTheCorner) && !cut) continue;

            // What he looks at comes first. A new picture is filled here and there: the next ones come only far ahead.
            float cost = (cut ? i * 13 % Sight : away) + (pictured ? 0 : Sight);
            if (cost < smallest) (best, smallest) = (spot, cost);
        }
        return best;
    }

    internal bool Seen(Spot spot)
    {
        Vector3 way = spot.At - eye;
        return way.LengthSquared() < Sight * Sight && Vector3.Dot(way, ahead) > -Behind
            && QEL_GameView.pHero.PlayerObj.pStreets is { Length: > 0 } streets && streets[spot.Street].Visible;
    }

    /// <summary>One line a place: street, point, heading and mood.</summary>
    private static Spot[] Read(string text) =>
        [.. text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(static line =>
        {
            float[] n = Array.ConvertAll(line.Split(' '), static word => float.Parse(word, CultureInfo.InvariantCulture));
            return new Spot((int)n[0], new(n[1], n[2], n[3]), n[4], (int)n[5]);
        })];

    internal sealed record Spot(int Street, Vector3 At, float Heading, int Mood)
    {
        internal bool Taken { get; set; }
    }
}
