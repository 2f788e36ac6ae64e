using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Places beside the streets for people or pigeons. Only those on visible streets in front of the camera are used.</summary>
internal sealed class SpawnPoints(string path)
{
    private const float SightDistance = 32, MaxDistanceBehind = 1;

    // Nothing appears in the picture nearer than MinDistanceInView, unless the camera has jumped by more than JumpDistance.
    // The picture counts as wider by TurnMarginDegrees, because the camera may turn until the hero gets there.
    private const float MinDistanceInView = 23, JumpDistance = 6, TurnMarginDegrees = 12;

    // Beside the picture, nothing appears nearer than this.
    private const float MinDistanceBesideView = 6;

    private readonly SpawnPoint[] points = Read(Content.LoadText(path) ?? "");
    private Vector3 cameraPosition, cameraDirection;
    private float viewAngle;
    private bool cameraJumped;

    /// <summary>Whether the camera has jumped to another picture, which has to be filled at once.</summary>
    internal bool HasJumped(Camera camera) => Vector3.Distance(camera.Object.Position, cameraPosition) > JumpDistance;

    internal void SetCamera(Camera camera, bool anew)
    {
        cameraJumped = anew || HasJumped(camera);
        (cameraPosition, cameraDirection, viewAngle) = (camera.Object.Position, camera.Object.Forward, camera.AngleToWindowEdge + TurnMarginDegrees);
    }

    /// <summary>Returns the nearest free place where the player doesn't see somebody appear: far away, or outside of the picture.</summary>
    internal SpawnPoint? Free()
    {
        SpawnPoint? best = null;
        float smallest = 2 * SightDistance;
        for (int i = 0; i < points.Length; i++)
        {
            SpawnPoint spot = points[i];
            if (spot.IsTaken || !IsInSight(spot)) continue;
            float away = Vector3.Distance(spot.Position, cameraPosition);
            bool pictured = cameraDirection.AngleTo(spot.Position - cameraPosition) < viewAngle;
            if (away < (pictured ? MinDistanceInView : MinDistanceBesideView) && !cameraJumped) continue;

            // Places in the picture come first. After a jump of the camera they are chosen at all
            // distances, because later ones are only filled far ahead.
            float cost = (cameraJumped ? i * 13 % SightDistance : away) + (pictured ? 0 : SightDistance);
            if (cost < smallest) (best, smallest) = (spot, cost);
        }
        return best;
    }

    internal bool IsInSight(SpawnPoint spot)
    {
        Vector3 way = spot.Position - cameraPosition;
        return way.LengthSquared() < SightDistance * SightDistance && Vector3.Dot(way, cameraDirection) > -MaxDistanceBehind
            && QEL_GameView.pHero.PlayerObj.pStreets is { Length: > 0 } streets && streets[spot.Street].IsVisible;
    }

    /// <summary>Parses a text with one place in each line: street, point, heading and mood.</summary>
    private static SpawnPoint[] Read(string text) =>
        [.. text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(static line =>
        {
            float[] n = Array.ConvertAll(line.Split(' '), static word => float.Parse(word, CultureInfo.InvariantCulture));
            return new SpawnPoint((int)n[0], new(n[1], n[2], n[3]), n[4], (int)n[5]);
        })];

    internal sealed record SpawnPoint(int Street, Vector3 Position, float Heading, int Mood)
    {
        internal bool IsTaken { get; set; }
    }
}
