using System.Numerics;
using Engine;
using Game;

namespace Tests.Rules;

/// <summary>Base class of tests on empty streets. A test adds the objects that the hero meets.</summary>
public abstract class RulesGame : Run.TownGame
{
    /// <summary>Begins a mission with the given data, or with a simple one, and waits until the hero runs at full speed.</summary>
    protected static void BeginMission(Mission? mission = null)
    {
        StartRun(mission ?? new() { Type = MissionType.Collection, CollectionItemType = CollectionItemType.Diamond, ItemPercent = 1, Target = 1000 });
        ClearStreets();
        StepSeconds(2);
    }

    /// <summary>Buys the next level of an upgrade with coins, keys or lives that the player gets for it.</summary>
    private protected static void BuyUpgrade(UpgradeKind upgrade)
    {
        Wallet.Add(Upgrade.All[(int)upgrade].Currency, 10000);
        Assert.True(Profile.OwnedUpgrades.TryBuyNextLevel(upgrade, Hero.Characters.CurrentProfile));
    }

    /// <summary>Creates an object in the hero's lane, ahead of him.</summary>
    protected static SceneObject PlaceObject(string tag, string name, float ahead = 0.6f)
    {
        Vector3 direction = Hero.Model.Forward with { Y = 0 };
        var obstacle = new SceneObject(name) { Tag = tag, Position = Hero.Model.Position + Vector3.Normalize(direction) * ahead + 0.25f * Vector3.UnitY };
        obstacle.Add(new BoxCollider { Size = new(0.1f, 0.5f, 0.1f) });
        return obstacle;
    }
}
