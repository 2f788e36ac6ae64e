using System.Numerics;
using Engine;

namespace Game;

/// <summary>The pits and building sites. Each has a fixed place in the town and is open for some time.</summary>
internal sealed class PitsAndBuildingSites(PlayerSettings settings)
{
    /// <summary>The building sites in Park Avenue. The hero falls on his back when he runs into them.</summary>
    internal const int BricksId = 628, BrokenWallId = 629;

    private const int FirstPitId = 300, LastPitId = 399;
    private const float MinGapAtVehicles = 5;

    private List<StreetObject> pitsAndSites = [];

    /// <summary>The scene object of each site, in the same order. For a pit, this is its lid.</summary>
    private SceneObject[] siteModels = [];

    public IEnumerable<SceneObject> SiteModels => siteModels;

    /// <summary>Reads the sites from the object table, and finds their scene objects.</summary>
    public void Load()
    {
        ObjectTableRow[] rows = Array.FindAll(ObjectTable.Current.Rows, static row => row.HasFixedPlace);
        pitsAndSites = [.. rows.Select(static row => CreateClosedSite(row))];
        siteModels = Array.ConvertAll(rows, static row => row.Id is >= FirstPitId and <= LastPitId
            ? FindPitLid(Constants.StaticObjectScenePathPrefix + row.Name + Constants.PitLidNameSuffix) : FindBuildingSite(row.Name));

        static StreetObject CreateClosedSite(ObjectTableRow row)
        {
            (Vector3, Vector3) pose = (Vector3.Zero, new(270, 90, 0));
            StreetObject site = row.CreateStreetObject(
                row.FixedStreetIndex, row.FixedDistanceFromStreetStart, row.FixedLaneOffset, pose, row.MinGapToNextObject, 0);
            site.IsDisabled = true;
            return site;
        }

        static SceneObject FindSceneObject(string name) => Scene.Find(name) ?? throw new InvalidDataException($"the scene has no {name}");

        static SceneObject FindPitLid(string name)
        {
            SceneObject lid = FindSceneObject(name);
            // Otherwise the lid would become transparent below a protected hero, and show the pit.
            lid.FindInChildren<MeshRenderer>()?.StaysSolid = true;
            return lid;
        }

        static SceneObject FindBuildingSite(string name)
        {
            SceneObject buildingSite = FindSceneObject(name);
            AddConstructionSound(buildingSite);
            return buildingSite;
        }
    }

    /// <summary>Adds a sound that is repeated until the site closes. It can only be heard near the site.</summary>
    private static void AddConstructionSound(SceneObject buildingSite)
    {
        SoundSource source = buildingSite.GetOrAdd<SoundSource>();
        source.Clip = Content.LoadSound(Constants.SoundFolder + "construction");
        source.Volume = 0.2f;
        source.Loops = source.IsPositional = true;
        source.MaxFullVolumeDistance = 1;
        source.MinSilentDistance = 3;
    }

    /// <summary>Closes the sites whose time is over and that are not near the hero.</summary>
    public static void CloseExpiredSites(Run run, double currentTime) =>
        run.PlacedObjects.PitsAndBuildingSites.RemoveAll(site => !site.IsPlacedDuringRun && !run.StreetFiller.IsStreetNearHero(site.StreetIndex)
            && currentTime - site.PlacementTime > site.MinLifetimeSeconds);

    /// <summary>Chooses the sites that open on the given streets.</summary>
    public void OpenSites(PlacementContext context, SpawnChances chances, List<int> streetIndices)
    {
        foreach (int streetIndex in streetIndices)
        {
            if (RandomStreams.NextFavoringSmallNumbers(100) > chances.BuildingSiteStreetPercent) continue;
            foreach (StreetObject site in CopySitesOnStreet(streetIndex, context.Progress.Time))
            {
                if (IsOpen(context.PlacedObjects, site.Id) || IsTooCloseToObject(context.PlacedObjects, site)) continue;
                if (context.StreetObjectsRandom(0, 100) <= chances.BuildingSitePercent)
                    context.PlacedObjects.PitsAndBuildingSites.Add(site);
            }
        }
    }

    /// <summary>Returns copies of all sites on a street, with the current time as their placement time.</summary>
    internal List<StreetObject> CopySitesOnStreet(int streetIndex, double currentTime)
    {
        List<StreetObject> sites = [.. pitsAndSites.Where(site => site.StreetIndex == streetIndex).Select(static site => site.Copy())];
        foreach (StreetObject site in sites)
        {
            site.PlacementTime = (float)currentTime;
            site.IsDisabled = false;
        }
        return sites;
    }

    internal static bool IsOpen(PlacedObjects placedObjects, int siteId) => placedObjects.PitsAndBuildingSites.Exists(site => site.Id == siteId);

    /// <summary>Whether a pit or building site would be too close to another object.</summary>
    internal static bool IsTooCloseToObject(PlacedObjects placedObjects, StreetObject site)
    {
        StreetSearch search = placedObjects.SearchStreet(site.StreetIndex);
        float distance = site.DistanceFromStreetStart;
        return search.FindObjectBeyond(distance) is { } next && AreTooClose(site, next)
            || search.FindObjectBefore(MathF.BitIncrement(distance)) is { } previous && AreTooClose(previous, site);

        // Pits and building sites in different lanes are never too close, because there is room for both.
        bool AreTooClose(StreetObject first, StreetObject second)
        {
            StreetObject other = first == site ? second : first;
            return (other.IsPlacedDuringRun || other.LaneOffset == site.LaneOffset)
                && first.DistanceFromStreetStart + GetReservedHalfLength(first) > second.DistanceFromStreetStart - GetReservedHalfLength(second);
        }

        static float GetReservedHalfLength(StreetObject streetObject) => Math.Max(
            streetObject.SizeAlongStreet / 2 + streetObject.MinGapToNextObject,
            streetObject.Kind == StreetObjectKind.Vehicle ? MinGapAtVehicles : 0);
    }

    /// <summary>Opens the chosen pits and shows the chosen building sites. All other pits are covered, and all other sites hidden.</summary>
    public void ShowOpenSites(PlacedObjects placedObjects)
    {
        for (int i = 0; i < siteModels.Length; i++)
        {
            StreetObject site = pitsAndSites[i];
            bool isOpen = placedObjects.PitsAndBuildingSites.Exists(placedSite => placedSite.Id == site.Id && !placedSite.IsDisabled);
            SceneObject model = siteModels[i];
            bool isPit = site.Id is >= FirstPitId and <= LastPitId;
            if (isPit)
            {
                model.IsActive = !isOpen; // the scene object of a pit is its lid
                continue;
            }
            bool appears = isOpen && !model.IsActive;
            model.IsActive = isOpen;
            if (appears) GrowIntoView.GrowNewObject(model);
            if (model.Get<SoundSource>() is not { } constructionSound) continue;
            if (!isOpen) constructionSound.Stop();
            else if (!constructionSound.IsPlaying && settings.IsSoundOn) constructionSound.Play();
        }
    }
}
