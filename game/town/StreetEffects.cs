using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Effects on the streets, and the magnet that the hero holds. All runs use the same scene objects, because creating them takes too long
/// during a run.
/// </summary>
internal sealed class StreetEffects
{
    private EffectPool sparks = null!;
    private EffectPool? bottleBursts;
    private SceneObject? bombSmoke;

    /// <summary>The magnet for the hero's hand. It is hidden while he has none.</summary>
    public SceneObject? Magnet { get; private set; }

    public void Load()
    {
        CreateMagnet();
        CreateBombSmoke();
        sparks = new("Objects/Sparks", 6);
    }

    internal void CreateMagnet()
    {
        Magnet = ObjectTemplates.CreateUnusedObject("Objects/spl_MagnetYellow");
        Magnet.Name = "MagnetPower";
        Magnet.LocalScale = new(50);
        Magnet.IsActive = false;
        Magnet.Get<BoxCollider>()?.Remove(); // otherwise the hero would take it out of his own hand
        Magnet.FindInChildren<MeshRenderer>(includeHidden: true)?.StaysSolid = true;
        Magnet.Add<PickupGlow>();
    }

    internal void CreateBombSmoke()
    {
        bombSmoke = ObjectTemplates.CreateUnusedObject("Objects/WhiteSmoke");
        bombSmoke.Name = "Smoke";
        bombSmoke.Rotation = WorldSpace.CreateRotation(WorldSpace.Right, -90);
        bombSmoke.IsActive = false;
    }

    /// <summary>Shows sparks that move with a runner.</summary>
    public void ShowSparks(Vector3 position, Vector3 velocity, float sizeFactor = 1) => sparks.PlayEffect(position, velocity, sizeFactor);

    /// <summary>Shows how a bottle breaks that has hit the hero. The splinters move with him.</summary>
    public void ShowBottleBurst(Vector3 position, Vector3 velocity) =>
        (bottleBursts ??= new("People/Burst", 1)).PlayEffect(position, velocity, sizeFactor: 0.45f);

    public void ShowBombSmoke(Vector3 position)
    {
        if (bombSmoke is not { } smoke) return;
        smoke.Position = position;
        smoke.IsActive = true;
        smoke.FindInChildren<ParticleEffect>()?.Play();
    }

    public void HideBombSmoke() => bombSmoke?.IsActive = false;
}
