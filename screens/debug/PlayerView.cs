using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Finds what a player recognises on the screen: objects and people that are large enough, and not hidden by the hero or a large obstacle.
/// </summary>
internal sealed class PlayerView(PelloranGame game)
{
    /// <summary>The width or height from which a player recognises something, as a fraction of the screen's height.</summary>
    private const float MinSizeOnScreen = 0.015f;

    private const float PersonWidth = 0.2f, AlleyObstacleSize = 0.25f, MinStreetObjectHeight = 0.1f;

    /// <summary>Something in front of the camera.</summary>
    /// <param name="Area">The area on the screen, in pixels from the lower left.</param>
    /// <param name="HidingPart">
    /// The upper part of the area that hides what is behind it, as a fraction of its height: 1 for a crate, and less for a hanging bar.
    /// </param>
    private readonly record struct Candidate(object Thing, Rect Area, float DistanceFromCamera, float HidingPart);

    /// <summary>Returns what is visible: the hero, the <see cref="StreetObject"/>s, the <see cref="Attacker"/> and obstacles in an alley.</summary>
    /// <param name="alleyObstacles">The scene objects of the obstacles in the hero's alley.</param>
    public List<object> FindVisibleThings(IEnumerable<SceneObject> alleyObstacles)
    {
        List<object> visibleThings = [];
        List<Rect> hidingAreas = [];
        foreach (Candidate candidate in FindCandidates(alleyObstacles).OrderBy(static candidate => candidate.DistanceFromCamera))
        {
            Rect area = candidate.Area;
            bool isLargeEnough = Math.Max(area.Width, area.Height) >= MinSizeOnScreen * Screen.Height;
            if (isLargeEnough && (IsPointVisible(area.Corner + area.Size) || IsPointVisible(area.Corner + area.Size with { X = 0 })))
                visibleThings.Add(candidate.Thing);
            if (candidate.HidingPart > 0)
                hidingAreas.Add(new(area.Corner.X, area.Corner.Y + area.Height * (1 - candidate.HidingPart), area.Width, area.Height * candidate.HidingPart));
        }
        return visibleThings;

        bool IsPointVisible(Vector2 point) =>
            new Rect(0, 0, Screen.Width, Screen.Height).Contains(point) && !hidingAreas.Exists(area => area.Contains(point));
    }

    private List<Candidate> FindCandidates(IEnumerable<SceneObject> alleyObstacles)
    {
        List<Candidate> candidates = [];
        if (Camera.Main is not { } camera) return candidates;
        RunnerPath path = game.Hero.Path;
        AddCandidate(game.Hero, game.Hero.Model.Position, PersonWidth, Constants.HeroHeight, hidingPart: 1);
        foreach (int streetIndex in (int[])[path.CurrentStreetIndex, path.GetNextStreet(Side.Straight).StreetIndex])
            foreach (StreetObject streetObject in game.Run.PlacedObjects.GetObjectsExceptCoins(streetIndex)
                .Concat(game.Run.PlacedObjects.Coins.Where(coin => coin.StreetIndex == streetIndex)))
            {
                Vector3 position = path.GetStreetPosition(streetIndex, streetObject.DistanceFromStreetStart, streetObject.LaneOffset);
                AddCandidate(streetObject, position, streetObject.SizeAcrossStreet, Math.Max(MinStreetObjectHeight, streetObject.Height),
                    GetHidingPart(streetObject));
            }
        foreach (SceneObject obstacle in alleyObstacles) AddCandidate(obstacle, obstacle.Position, AlleyObstacleSize, AlleyObstacleSize);
        if (game.Town.Attackers.Current is { Model: { IsDestroyed: false, IsVisible: true } model } attacker)
            AddCandidate(attacker, model.Position, PersonWidth, Constants.HeroHeight);
        return candidates;

        void AddCandidate(object thing, Vector3 position, float width, float height, float hidingPart = 0)
        {
            Vector3 bottom = camera.WorldToScreen(position), top = camera.WorldToScreen(position + height * WorldSpace.Up);
            if (bottom.Z < camera.NearPlaneDistance) return;
            float pixelHeight = top.Y - bottom.Y, pixelWidth = pixelHeight * width / height;
            candidates.Add(new(thing, new(bottom.X - pixelWidth / 2, bottom.Y, pixelWidth, pixelHeight), bottom.Z, hidingPart));
        }
    }

    private static float GetHidingPart(StreetObject streetObject) => streetObject.Kind switch
    {
        StreetObjectKind.Blocker or StreetObjectKind.Vehicle => 1,
        StreetObjectKind.SlideObstacle => 1 - streetObject.UndersideHeight / streetObject.Height,
        _ => 0,
    };
}
