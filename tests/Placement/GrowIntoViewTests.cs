using System.Numerics;
using Engine;
using Game;

namespace Tests.Placement;

public sealed class GrowIntoViewTests : TestGame
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)] // hidden half-way, to be reused elsewhere
    public void Object_grows_to_its_own_size(bool hidden)
    {
        GrowIntoView growth = Add<GrowIntoView>();
        SceneObject thing = growth.Object;
        thing.LocalScale = new(40);
        growth.StartGrowing();
        StepSeconds(0.2);
        Assert.InRange(thing.LocalScale.X, 2, 30);

        if (hidden) thing.IsActive = false;
        else StepSeconds(0.4);
        Assert.Equal(new Vector3(40), thing.LocalScale);
    }
}
