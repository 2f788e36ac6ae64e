using System.Numerics;
using Engine;

namespace Game;

// Objects that only exist during the current run.
public sealed partial class Hero
{
    public bool IsCarryingBringBackItem;
    public SceneObject? BringBackItem;

    /// <summary>Places the item that the hero has to bring back, and a light that marks its position.</summary>
    private void CreateBringBackItem(BringBackItemType itemType, Vector3 position)
    {
        SceneObject item = GetLostItemModel(itemType).Copy();
        item.Name = "BB_ColItem";
        item.Tag = Constants.BringBackItemTag;
        item.Layer = GetLayerNumber(Constants.CollisionLayer);
        item.Position = position + WorldSpace.Up * Constants.HeroHeight * 0.5f;
        item.Rotation = Quaternion.Identity;
        BoxCollider box = item.GetOrAdd<BoxCollider>();
        box.Size = box.Size with { Y = 0.006f };
        item.Add<PickupGlow>();
        item.IsActive = true;
        BringBackItem = item;
        IsCarryingBringBackItem = false;

        bringBackItemGlow = ObjectTemplates.BringBackLight.Copy();
        bringBackItemGlow.Position = position;
        bringBackItemGlow.Rotation = Quaternion.Identity;
        bringBackItemGlow.IsActive = true;
    }

    private static SceneObject GetLostItemModel(BringBackItemType item) => item switch
    {
        BringBackItemType.Hat => ObjectTemplates.Hat,
        BringBackItemType.Cooler => ObjectTemplates.Sunglasses,
        BringBackItemType.Ring => ObjectTemplates.Ring,
        BringBackItemType.Pendant => ObjectTemplates.Pendant,
        BringBackItemType.Carcanet => ObjectTemplates.Carcanet,
        BringBackItemType.Torc => ObjectTemplates.Torc,
        BringBackItemType.Necklace => ObjectTemplates.Necklace,
        _ => ObjectTemplates.Purse,
    };

    /// <summary>
    /// Places the objects of a lesson on the streets, and sets the speeds of hero and robber. The hero must already be in his place.
    /// </summary>
    private void PrepareLesson()
    {
        const int closedStreetIndex = 17;

        RunnerPath heroPath = HeroPath;
        EndGate?.Destroy();
        EndGate = null;
        StreetFiller.PlaceLessonObjects(Mission.StartStreetIndex, LevelIndex);
        if (LevelIndex < Lesson.CatchRobberIndex) PlaceGateAtStreetEnd(closedStreetIndex);
        switch (LevelIndex)
        {
            case Lesson.ThrowIndex or Lesson.KickIndex:
                StreetFiller.PlaceLessonObjectsAhead(LevelIndex, Mission.StartStreetIndex, heroPath.IsReversed);
                break;
            case Lesson.CatchRobberIndex:
                StreetFiller.PlaceObjectsOnStartStreet(heroPath.StartStreetIndex);
                break;
            case Lesson.CoinsIndex:
                StreetFiller.PlaceCoinsOnStartStreet(heroPath.StartStreetIndex, true);
                break;
        }
        SetLessonSpeeds();
        RunStartTime = Clock.SceneTime;
        GameView.GestureHint.CancelRequest();
    }

    // Closes the end of a street with a gate. The lesson is lost if the hero reaches the gate.
    private void PlaceGateAtStreetEnd(int streetIndex)
    {
        float length = HeroPath.StreetLengths[streetIndex];
        Vector3 gatePosition = HeroPath.GetStreetPosition(streetIndex, length, 0.4f);
        Vector3 positionBefore = HeroPath.GetStreetPosition(streetIndex, length - 2, 0.4f);
        EndGate = CreateGate(ObjectTemplates.Gate, gatePosition, positionBefore);
    }

    /// <summary>Creates an open gate on a street.</summary>
    /// <param name="positionBefore">A position before the gate. It defines the direction of the gate.</param>
    private static SceneObject CreateGate(SceneObject template, Vector3 position, Vector3 positionBefore)
    {
        SceneObject gate = template.Copy();
        gate.Name = "EndGate";
        gate.Position = position;
        gate.Rotation = WorldSpace.CreateRotation(WorldSpace.Up, RunnerPath.GetDirectionAngles(position, positionBefore).Z);
        return gate;
    }

    private void SetLessonSpeeds()
    {
        if (!HasRobber)
        {
            SetHeroSpeed(3.25f);
            return;
        }
        RunnerPath? robber = Robber.RobberPath;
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
        Attackers.RemoveAttacker();
        DestroyTaggedObjects(Constants.BottleTag);
        for (int bottle = 700; bottle <= 706; bottle++) Scene.Find($"{bottle}")?.Destroy();
        DestroyTaggedObjects(Constants.BallTag);
        DestroyTaggedObjects(Constants.FinishTag);
        Throws.ForgetHeldObject();
        SceneObject?[] runObjects = [BringBackItem, bringBackItemGlow, EndGate, AlleyEndGate];
        foreach (SceneObject? runObject in runObjects) runObject?.Destroy();
        BringBackItem = bringBackItemGlow = EndGate = AlleyEndGate = null;
        StolenBag.Remove();
    }

    private static void DestroyTaggedObjects(string tagName)
    {
        foreach (SceneObject sceneObject in Scene.FindAllTagged(tagName)) sceneObject.Destroy();
    }
}
