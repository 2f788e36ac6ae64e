using Engine;

namespace Game;

/// <summary>The coins, items and letters that the hero picks up by running into them.</summary>
internal sealed class PickUps(Run run)
{
    /// <summary>The index of the next coin sound. Higher indices have a higher pitch, which rises along a street.</summary>
    private int nextCoinSoundIndex;

    public void ResetCoinSoundPitch() => nextCoinSoundIndex = 0;

    /// <summary>Shows sparks at a collected item. The sparks move nearly as fast as the hero, so that the player can see them.</summary>
    public void ShowSparks(SceneObject pickup, float strength = 1) =>
        run.Town.StreetEffects.ShowSparks(pickup.Position, run.Hero.Model.Forward * (0.85f * run.Hero.Path.Speed), strength);

    // ---- Coins

    public void TakeCoin(SceneObject coin)
    {
        ShowSparks(coin);
        coin.IsActive = false;
        if (run.IsCoinMission) CollectMissionCoin(coin);
        else
        {
            run.Score.AddPickedUpCoin(run.ActivePowerUps.CoinValue);
            ShownStreetObject.GetRecord(coin).IsPassed = true;
            run.Report(new CollectedObject(CollectedKind.Coin, coin.Position));
        }
        PlayCoinSound();
    }

    private void CollectMissionCoin(SceneObject coin)
    {
        if (!run.IsOver)
        {
            run.MissionProgress.AddProgressTowardsTarget(run.ActivePowerUps.CoinValue);
            run.Report(new CollectedObject(CollectedKind.MissionCoin, coin.Position));
        }
        run.PlacedObjects.RemoveTakenObject(ShownStreetObject.GetRecord(coin), run.IsRace);
    }

    /// <summary>Plays the sound of a coin, which becomes higher after every third coin. The last clip isn't used.</summary>
    public void PlayCoinSound()
    {
        run.Sounds.PlayCoinSound(nextCoinSoundIndex);
        if (run.Score.CoinCount % 3 == 0) nextCoinSoundIndex = (nextCoinSoundIndex + 1) % Math.Max(1, run.Sounds.CoinSoundCount - 1);
    }

    // ---- Items that a mission asks for

    public void CollectMissionItem(SceneObject item)
    {
        ShowSparks(item);
        if (run.IsMissionOfType(MissionType.Collection))
        {
            run.MissionProgress.AddProgressTowardsTarget();
            run.Report(new CollectedObject(CollectedKind.Item, item.Position));
        }
        else if (run.IsMissionOfType(MissionType.MultipleCollection)) CollectMultipleCollectionItem(item);
        run.PlacedObjects.RemoveTakenObject(ShownStreetObject.GetRecord(item), run.IsRace);
        item.Destroy();
        run.Sounds.Play(SoundEffect.PowerUp);
    }

    private void CollectMultipleCollectionItem(SceneObject item)
    {
        int kindIndex = run.Mission.FindIndexOfItemKind(ShownStreetObject.GetRecord(item).Id);
        if (kindIndex < 0) return;

        run.MissionProgress.CountCollectedItem(kindIndex);
        run.Report(new CollectedObject(CollectedKind.Item, item.Position, kindIndex));
    }

    // ---- Letters

    public void CollectLetter(SceneObject letterObject)
    {
        run.Sounds.Play(SoundEffect.PowerUp);
        ShowSparks(letterObject);
        if (run.IsMissionOfType(MissionType.Word))
        {
            StreetObject record = ShownStreetObject.GetRecord(letterObject);
            int index = run.WordMission.MarkLetterAsFound(record.Letter);
            run.Report(new CollectedObject(CollectedKind.Letter, letterObject.Position, index, record.Letter));
            run.PlacedObjects.RemoveTakenObject(record, run.IsRace);
        }
        letterObject.Destroy();
    }
}
