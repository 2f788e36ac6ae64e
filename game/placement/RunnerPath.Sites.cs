using System.Numerics;
using Engine;

namespace Game;

// Pits and building sites. Each has a fixed place in the town and is open for some time.
public sealed partial class RunnerPath
{
    private const int FirstPitId = 300, LastPitId = 399;
    private const float MinGapAtVehicles = 5;

    /// <summary>Reads the pits and building sites from the object table, and finds their scene objects.</summary>
    internal void LoadSites()
    {
        ObjectTableRow[] rows = Array.FindAll(ObjectTable.Current.Rows, static row => row.HasFixedPlace);
        PlacedObjects.Sites = [.. rows.Select(static row => CreateClosedSite(row))];
        PlacedObjects.SiteModels = Array.ConvertAll(rows, static row => row.Id is >= FirstPitId and <= LastPitId
            ? FindSceneObject(Constants.FixedObjectsPath + row.Name + Constants.PitLidSuffix) : FindBuildingSite(row.Name));
        SiteStreetPercent = 20;
        SitePercents = [10, 25, 40];
        ShowPlacedSites();

        static StreetObject CreateClosedSite(ObjectTableRow row)
        {
            (Vector3, Vector3) pose = (Vector3.Zero, new(270, 90, 0));
            StreetObject site = row.CreateStreetObject(row.StreetIndex, row.DistanceFromStart, row.LaneOffset, pose, row.MinGap, 0);
            site.IsDisabled = true;
            return site;
        }

        static SceneObject FindSceneObject(string name) => Scene.Find(name) ?? throw new InvalidDataException($"the scene has no {name}");

        static SceneObject FindBuildingSite(string name)
        {
            SceneObject buildingSite = FindSceneObject(name);
            StreetObjectPool.AddLoopingSound(buildingSite, "construction", volume: 0.2f, fullVolumeDistance: 1, silentDistance: 3);
            return buildingSite;
        }
    }

    /// <summary>Removes the records of pits and building sites whose time is over and that are not near the hero.</summary>
    private void RemoveExpiredSites()
    {
        double currentTime = RunProgress.GameTime;
        PlacedObjects.PlacedSites.RemoveAll(site => !site.IsDynamic && !IsStreetNearHero(site.StreetIndex)
            && currentTime - site.PlacementTime > site.MinLifetimeSeconds);
    }

    /// <summary>Chooses pits and building sites on the given streets.</summary>
    private void PlaceSites(List<int> streetIndices)
    {
        foreach (int streetIndex in streetIndices)
        {
            if (GetRandomNumber(100) > SiteStreetPercent) continue;
            foreach (StreetObject site in CopySitesOnStreet(streetIndex))
            {
                if (IsSitePlaced(site.Id) || IsTooCloseToObject(site)) continue;
                if (RandomStreams.StreetObjects(0, 100) <= SitePercents[0] && site.Id is not (600 or 601))
                    PlacedObjects.PlacedSites.Add(site);
            }
        }
    }

    /// <summary>Returns copies of all pits and building sites on a street, with the current time as their placement time.</summary>
    private List<StreetObject> CopySitesOnStreet(int streetIndex)
    {
        float currentTime = (float)RunProgress.RealTime;
        List<StreetObject> sites = [.. PlacedObjects.Sites.Where(site => site.StreetIndex == streetIndex).Select(static site => site.Copy())];
        foreach (StreetObject site in sites)
        {
            site.PlacementTime = currentTime;
            site.IsDisabled = false;
        }
        return sites;
    }

    private bool IsSitePlaced(int siteId) => PlacedObjects.PlacedSites.Exists(site => site.Id == siteId);

    /// <summary>Whether a pit or building site would be too close to another object.</summary>
    internal bool IsTooCloseToObject(StreetObject site)
    {
        StreetSearch search = PlacedObjects.SearchStreet(site.StreetIndex);
        float distance = site.DistanceFromStart;
        return search.FindObjectBeyond(distance) is { } next && AreTooClose(site, next)
            || search.FindObjectBefore(MathF.BitIncrement(distance)) is { } previous && AreTooClose(previous, site);

        // Pits and building sites in different lanes are never too close, because there is room for both.
        bool AreTooClose(StreetObject first, StreetObject second)
        {
            StreetObject other = first == site ? second : first;
            return (other.IsDynamic || other.LaneOffset == site.LaneOffset)
                && first.DistanceFromStart + GetReservedHalfLength(first) > second.DistanceFromStart - GetReservedHalfLength(second);
        }

        static float GetReservedHalfLength(StreetObject streetObject) => Math.Max(
            streetObject.SizeAlongStreet / 2 + streetObject.MinGap,
            streetObject.Kind == StreetObjectKind.Vehicle ? MinGapAtVehicles : 0);
    }

    /// <summary>Opens the chosen pits and shows the chosen building sites. All other pits are covered, and all other sites hidden.</summary>
    private void ShowPlacedSites()
    {
        for (int i = 0; i < PlacedObjects.SiteModels.Length; i++)
        {
            StreetObject site = PlacedObjects.Sites[i];
            bool isOpen = PlacedObjects.PlacedSites.Exists(placedSite => placedSite.Id == site.Id && !placedSite.IsDisabled);
            SceneObject sceneObject = PlacedObjects.SiteModels[i];
            bool isPit = site.Id is >= FirstPitId and <= LastPitId;
            if (isPit)
            {
                sceneObject.IsActive = !isOpen; // the scene object of a pit is its lid
                continue;
            }
            bool appears = isOpen && !sceneObject.IsActive;
            sceneObject.IsActive = isOpen;
            if (appears) StreetObjectPool.StartGrowingIntoView(sceneObject);
            if (sceneObject.Get<SoundSource>() is not { } constructionSound) continue;
            if (!isOpen) constructionSound.Stop();
            else if (!constructionSound.IsPlaying && GameView.Hero.IsSoundOn) constructionSound.Play();
        }
    }
}
