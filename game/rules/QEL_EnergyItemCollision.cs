using Engine;

namespace Game;

/// <summary>Reports contacts of the hero's body with other objects to <see cref="QEL_Hero"/>.</summary>
public sealed class QEL_EnergyItemCollision : Component
{
    public QEL_Hero? pHero;
    public SceneObject? CubeObj;

    public override void OnStarted()
    {
        pHero = Scene.FindTagged(QEL_Constants.Tag_Player)?.Get<QEL_Hero>();
        CubeObj = Scene.Find("Cube");
        if (CubeObj?.Get<Collider>() is { } cube) pHero?._OnTriggerEnter(cube);
    }

    public override void OnOverlapBegan(Collider other) => pHero?._OnTriggerEnter(other);

    public override void OnOverlapEnded(Collider other) => pHero?._OnTriggerExit(other);
}
