using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenShownPickups
{
    /// <summary>Links the coins, items and power-ups that programs have added to the lists of visible objects to their records.</summary>
    internal static void LinkAddedPickups()
    {
        ShownPickups pickups = PelloranGame.Current.Town.ShownPickups;
        Private.visibleCoins(pickups).ForEach(LinkToRecord);
        Private.missionItems(pickups).ForEach(LinkToRecord);
        Private.powerUps(pickups).ForEach(LinkToRecord);
    }

    /// <summary>Links a scene object of a program to the record at the same place. The game links its own objects when it shows them.</summary>
    internal static void LinkToRecord(SceneObject sceneObject)
    {
        if (sceneObject.Get<ShownStreetObject>() is not null) return;
        PlacedObjects placed = PelloranGame.Current.Run.PlacedObjects;
        StreetObject? record = placed.Coins.Concat(placed.MissionItems).Concat(placed.PowerUps).FirstOrDefault(
            record => !record.IsPassed && (record.Position with { Y = sceneObject.Position.Y }).NearlyEquals(sceneObject.Position));
        if (record is not null) ShownStreetObject.Link(sceneObject, record);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref List<SceneObject> missionItems(ShownPickups owner);
        [UnsafeAccessor(Field)] public static extern ref List<SceneObject> powerUps(ShownPickups owner);
        [UnsafeAccessor(Field)] public static extern ref List<SceneObject> visibleCoins(ShownPickups owner);
    }
}
