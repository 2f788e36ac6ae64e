using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Places beside the streets for people or pigeons. Only those on visible streets in front of the camera are used.</summary>
internal sealed class SpawnPoints(string path)
{
    private const float Sight = 32, Behind = 1;

    // Nothing appears in the picture nearer than Unseen, unless the camera has jumped by more than LongestStep.
    // The picture counts as wider by MayTurn, because the camera may turn until the hero gets there.
    private const float Unseen = 23, LongestStep = 6, MayTurn = 12;

    // Beside the picture, nothing appears nearer than this.
    private const float RoundTheCorner = 6;

    private readonly SpawnPoint[] all = Read(Content.Text(path) ?? "");
    private Vector3 cameraPlace, ahead;
    private float toEdge;
    private bool jumped;

    /// <summary>Whether the camera has jumped to another picture, which has to be filled at once.</summary>
    internal bool HasJumped(Camera camera) => Vector3.Distance(camera.Object.Position, cameraPlace) > LongestStep;

    internal void LookFrom(Camera camera, bool anew)
    {
        jumped = anew || HasJumped(camera);
        (cameraPlace, ahead, toEdge) = (camera.Object.Position, camera.Object.Forward, camera.AngleToWindowEdge + MayTurn);
    }

    /// <summary>Returns the nearest free place where the player doesn't see somebody appear: far away, or outside of the picture.</summary>
    internal SpawnPoint? Free()
    {
        SpawnPoint? best = null;
        float smallest = 2 * Sight;
        for (int i = 0; i < all.Length; i++)
        {
            SpawnPoint spot = all[i];
            if (spot.Taken || !Seen(spot)) continue;
            float away = Vector3.Distance(spot.At, cameraPlace);
            bool pictured = ahead.AngleTo(spot.At - cameraPlace) < toEdge;
            if (away < (pictured ? Unseen : RoundTheCorner) && !jumped) continue;

            // Places in the picture come first. After a jump of the camera they are chosen at all
            // distances, because later ones are only filled far ahead.
            float cost = (jumped ? i * 13 % Sight : away) + (pictured ? 0 : Sight);
            if (cost < smallest) (best, smallest) = (spot, cost);
        }
        return best;
    }

    internal bool Seen(SpawnPoint spot)
    {
        Vector3 way = spot.At - cameraPlace;
        return way.LengthSquared() < Sight * Sight && Vector3.Dot(way, ahead) > -Behind
            && QEL_GameView.pHero.PlayerObj.pStreets is { Length: > 0 } streets && streets[spot.Street].IsVisible;
    }

    /// <summary>Parses a text with one place in each line: street, point, heading and mood.</summary>
    private static SpawnPoint[] Read(string text) =>
        [.. text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(static line =>
        {
            float[] n = Array.ConvertAll(line.Split(' '), static word => float.Parse(word, CultureInfo.InvariantCulture));
            return new SpawnPoint((int)n[0], new(n[1], n[2], n[3]), n[4], (int)n[5]);
        })];

    internal sealed record SpawnPoint(int Street, Vector3 At, float Heading, int Mood)
    {
        internal bool Taken { get; set; }
    }
}
