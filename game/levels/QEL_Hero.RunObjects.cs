using System.Numerics;
using Engine;

namespace Game;

// Objects that only exist during the current run.
public sealed partial class QEL_Hero
{
    /// <summary>Places the item that the hero has to bring back, and a light that marks its position.</summary>
    public void BringBackItem_instantiation(int id, Vector3 position)
    {
        SceneObject item = GetLostItemModel((BringBackItems)id).Copy();
        item.Name = "BB_ColItem";
        item.Tag = QEL_Constants.Tag_BB_Item;
        item.Layer = GetLayerNumber(QEL_Constants.layer_CollisionCheck);
        item.Position = position + WorldSpace.Up * QEL_Constants.HeroHeight * 0.5f;
        item.Rotation = Quaternion.Identity;
        BoxCollider box = item.GetOrAdd<BoxCollider>();
        box.Size = box.Size with { Y = 0.006f };
        item.Add<PickupGlow>();
        item.IsActive = true;
        BB_CollectionItem = item;
        bHasPicked_BBitem = false;

        BB_CollectionItemGlow = QEL_ObjPlacing.BB_DestinationArea.Copy();
        BB_CollectionItemGlow.Position = position;
        BB_CollectionItemGlow.Rotation = Quaternion.Identity;
        BB_CollectionItemGlow.IsActive = true;
    }

    private static SceneObject GetLostItemModel(BringBackItems item) => item switch
    {
        BringBackItems.Hat => QEL_ObjPlacing.coll_Hat,
        BringBackItems.Cooler => QEL_ObjPlacing.coll_Cooler,
        BringBackItems.Ring => QEL_ObjPlacing.coll_Ring,
        BringBackItems.Pendant => QEL_ObjPlacing.coll_Chain,
        BringBackItems.Carcanet => QEL_ObjPlacing.coll_Necklace,
        BringBackItems.Torc => QEL_ObjPlacing.coll_Necklace1,
        BringBackItems.Necklace => QEL_ObjPlacing.coll_Necklace2,
        _ => QEL_ObjPlacing.Bag,
    };

    /// <summary>
    /// Places the objects of a lesson on the streets, and sets the speeds of hero and robber. The hero must already be in his place.
    /// </summary>
    public void tutorial_DataSel()
    {
        const int closedStreetIndex = 17;

        QEL_PathInfo heroPath = PlayerObj;
        missionEndWall?.Destroy();
        missionEndWall = null;
        heroPath.tutorial_ObjPlacing_atStarting(pMissionData.nStartPathID, nMissionID);
        if (nMissionID < Lesson.CatchRobberIndex) PlaceGateAtStreetEnd(closedStreetIndex);
        switch (nMissionID)
        {
            case Lesson.ThrowIndex or Lesson.KickIndex:
                heroPath.tutorial_ObjPlacing_AdjPath(nMissionID, pMissionData.nStartPathID, heroPath.bTraverseReverse);
                break;
            case Lesson.CatchRobberIndex:
                heroPath.placingObjAtStartPah(heroPath.nGameStrtPath);
                break;
            case Lesson.CoinsIndex:
                heroPath.coinPlacing_In_GivenPath(heroPath.nGameStrtPath, true);
                break;
        }
        SetLessonSpeeds();
        dMissionStrtTime = Clock.SceneTime;
        QEL_GameView.RequestedGesture = LessonGesture.None;
    }

    // Closes the end of a street with a gate. The lesson is lost if the hero reaches the gate.
    private void PlaceGateAtStreetEnd(int streetIndex)
    {
        float length = PlayerObj.pathLength[streetIndex];
        Vector3 gatePosition = PlayerObj.findPos(streetIndex, length, 0.4f), positionBefore = PlayerObj.findPos(streetIndex, length - 2, 0.4f);
        missionEndWall = CreateGate(QEL_ObjPlacing.EndWall, gatePosition, positionBefore);
    }

    /// <summary>Creates an open gate on a street.</summary>
    /// <param name="positionBefore">A position before the gate. It defines the direction of the gate.</param>
    private static SceneObject CreateGate(SceneObject template, Vector3 position, Vector3 positionBefore)
    {
        SceneObject gate = template.Copy();
        gate.Name = "EndGate";
        gate.Position = position;
        gate.Rotation = WorldSpace.CreateRotation(WorldSpace.Up, QEL_PathInfo.findRotation(position, positionBefore).Z);
        return gate;
    }

    private void SetLessonSpeeds()
    {
        if (!isAIplayerAvailable)
        {
            SetHeroSpeed(3.25f);
            return;
        }
        QEL_PathInfo? robber = QEL_AIPlayer.AI_PlayerObj;
        if (nMissionID != Lesson.CatchRobberIndex)
        {
            SetHeroSpeed(2.5f);
            if (robber is not null) robber.speed = 2.5f;
            return;
        }
        SetHeroSpeed(fTempMissionSpdStrtUpAdj = 3.25f);
        PlayerObj.EnergyDeAcceleratorFactorPerSecond = pHeroData[nHeroIndex].EnergyDeAccelerationFactorPerSecond;
        if (robber is null) return;
        robber.BaseSpeed = robber.speed = 3.31f;
        robber.EnergyDeAcceleratorFactorPerSecond = 0.047f;
        robber.nEnergyMeter = 1;
    }

    // ---- Removing objects

    public void destroyUnwantedSceneObjects()
    {
        destroy_SurprisePlayer();
        DestroyAllObjectsUsingTAG(QEL_Constants.Tag_ThrowObj);
        for (int bottle = 700; bottle <= 706; bottle++) Scene.Find($"{bottle}")?.Destroy();
        DestroyAllObjectsUsingTAG(QEL_Constants.Tag_KickObj);
        DestroyAllObjectsUsingTAG(QEL_Constants.Tag_Finish);
        QEL_Objects.PickedObj_InstanceID = -1;
        bThrwObjPicked = false;
        for (int i = 0; i < SurpriseCharacters.Length; i++) Scene.Find(QEL_Constants.SurpriseAIplayer + QEL_Constants.Tag_ThrowObj)?.Destroy();
        SceneObject?[] runObjects = [BB_CollectionItem, BB_CollectionItemGlow, missionEndWall, singleLane_missionEndWall, Endless_Bag];
        foreach (SceneObject? runObject in runObjects) runObject?.Destroy();
        BB_CollectionItem = BB_CollectionItemGlow = missionEndWall = singleLane_missionEndWall = Endless_Bag = null;
    }

    public static void DestroyAllObjectsUsingTAG(string tagName)
    {
        foreach (SceneObject sceneObject in Scene.FindAllTagged(tagName)) sceneObject.Destroy();
    }
}
