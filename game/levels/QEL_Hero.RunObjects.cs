using System.Numerics;
using Engine;

namespace Game;

// Objects that only exist during the current run.
public sealed partial class QEL_Hero
{
    /// <summary>Places the item that the hero has to bring back, and a light that marks its position.</summary>
    private void CreateBringBackItem(BringBackItemType itemType, Vector3 position)
    {
        SceneObject item = GetLostItemModel(itemType).Copy();
        item.Name = "BB_ColItem";
        item.Tag = QEL_Constants.BringBackItemTag;
        item.Layer = GetLayerNumber(QEL_Constants.CollisionLayer);
        item.Position = position + WorldSpace.Up * QEL_Constants.HeroHeight * 0.5f;
        item.Rotation = Quaternion.Identity;
        BoxCollider box = item.GetOrAdd<BoxCollider>();
        box.Size = box.Size with { Y = 0.006f };
        item.Add<PickupGlow>();
        item.IsActive = true;
        BringBackItem = item;
        IsCarryingBringBackItem = false;

        bringBackItemGlow = QEL_ObjPlacing.BringBackLightTemplate.Copy();
        bringBackItemGlow.Position = position;
        bringBackItemGlow.Rotation = Quaternion.Identity;
        bringBackItemGlow.IsActive = true;
    }

    private static SceneObject GetLostItemModel(BringBackItemType item) => item switch
    {
        BringBackItemType.Hat => QEL_ObjPlacing.HatTemplate,
        BringBackItemType.Cooler => QEL_ObjPlacing.SunglassesTemplate,
        BringBackItemType.Ring => QEL_ObjPlacing.RingTemplate,
        BringBackItemType.Pendant => QEL_ObjPlacing.PendantTemplate,
        BringBackItemType.Carcanet => QEL_ObjPlacing.CarcanetTemplate,
        BringBackItemType.Torc => QEL_ObjPlacing.TorcTemplate,
        BringBackItemType.Necklace => QEL_ObjPlacing.NecklaceTemplate,
        _ => QEL_ObjPlacing.BagTemplate,
    };

    /// <summary>
    /// Places the objects of a lesson on the streets, and sets the speeds of hero and robber. The hero must already be in his place.
    /// </summary>
    private void PrepareLesson()
    {
        const int closedStreetIndex = 17;

        QEL_PathInfo heroPath = HeroPath;
        EndGate?.Destroy();
        EndGate = null;
        heroPath.PlaceLessonObjects(Mission.StartStreetIndex, LevelIndex);
        if (LevelIndex < Lesson.CatchRobberIndex) PlaceGateAtStreetEnd(closedStreetIndex);
        switch (LevelIndex)
        {
            case Lesson.ThrowIndex or Lesson.KickIndex:
                heroPath.PlaceLessonObjectsAhead(LevelIndex, Mission.StartStreetIndex, heroPath.IsReversed);
                break;
            case Lesson.CatchRobberIndex:
                heroPath.PlaceObjectsOnStartStreet(heroPath.StartStreetIndex);
                break;
            case Lesson.CoinsIndex:
                heroPath.PlaceCoinsOnStartStreet(heroPath.StartStreetIndex, true);
                break;
        }
        SetLessonSpeeds();
        RunStartTime = Clock.SceneTime;
        QEL_GameView.RequestedGesture = LessonGesture.None;
    }

    // Closes the end of a street with a gate. The lesson is lost if the hero reaches the gate.
    private void PlaceGateAtStreetEnd(int streetIndex)
    {
        float length = HeroPath.StreetLengths[streetIndex];
        Vector3 gatePosition = HeroPath.GetStreetPosition(streetIndex, length, 0.4f);
        Vector3 positionBefore = HeroPath.GetStreetPosition(streetIndex, length - 2, 0.4f);
        EndGate = CreateGate(QEL_ObjPlacing.GateTemplate, gatePosition, positionBefore);
    }

    /// <summary>Creates an open gate on a street.</summary>
    /// <param name="positionBefore">A position before the gate. It defines the direction of the gate.</param>
    private static SceneObject CreateGate(SceneObject template, Vector3 position, Vector3 positionBefore)
    {
        SceneObject gate = template.Copy();
        gate.Name = "EndGate";
        gate.Position = position;
        gate.Rotation = WorldSpace.CreateRotation(WorldSpace.Up, QEL_PathInfo.GetDirectionAngles(position, positionBefore).Z);
        return gate;
    }

    private void SetLessonSpeeds()
    {
        if (!HasRobber)
        {
            SetHeroSpeed(3.25f);
            return;
        }
        QEL_PathInfo? robber = QEL_AIPlayer.RobberPath;
        if (LevelIndex != Lesson.CatchRobberIndex)
        {
            SetHeroSpeed(2.5f);
            if (robber is not null) robber.Speed = 2.5f;
            return;
        }
        SetHeroSpeed(missionSpeedAfterStart = 3.25f);
        HeroPath.EnergyLossPerSecond = CharacterData[CharacterIndex].EnergyLossPerSecond;
        if (robber is null) return;
        robber.BaseSpeed = robber.Speed = 3.31f;
        robber.EnergyLossPerSecond = 0.047f;
        robber.EnergyLevel = 1;
    }

    // ---- Removing objects

    internal void DestroyRunObjects()
    {
        RemoveAttacker();
        DestroyTaggedObjects(QEL_Constants.BottleTag);
        for (int bottle = 700; bottle <= 706; bottle++) Scene.Find($"{bottle}")?.Destroy();
        DestroyTaggedObjects(QEL_Constants.BallTag);
        DestroyTaggedObjects(QEL_Constants.FinishTag);
        QEL_Objects.HeldObjectIndex = -1;
        IsHoldingObject = false;
        for (int i = 0; i < Attackers.Length; i++) Scene.Find(QEL_Constants.AttackerTag + QEL_Constants.BottleTag)?.Destroy();
        SceneObject?[] runObjects = [BringBackItem, bringBackItemGlow, EndGate, AlleyEndGate, Bag];
        foreach (SceneObject? runObject in runObjects) runObject?.Destroy();
        BringBackItem = bringBackItemGlow = EndGate = AlleyEndGate = Bag = null;
    }

    private static void DestroyTaggedObjects(string tagName)
    {
        foreach (SceneObject sceneObject in Scene.FindAllTagged(tagName)) sceneObject.Destroy();
    }
}
