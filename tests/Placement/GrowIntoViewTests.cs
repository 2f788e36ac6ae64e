/*
 * Lets an object grow for 0.2 seconds and checks that its scale is still far below its own 40.
 */
using System.Numerics;
using Engine;
using Game;

namespace Tests.Placement;

public sealed class GrowIntoViewTests : TestGame
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)] // hidden half-way, to be reused elsewhere
    public void Object_grows_to_its_own_size(bool isHiddenEarly)
    {
        GrowIntoView growth = CreateComponent<GrowIntoView>();
        SceneObject growingObject = growth.Object;
        growingObject.LocalScale = new(40);
        growth.StartGrowing();
        StepSeconds(0.2);
        Assert.InRange(growingObject.LocalScale.X, 2, 30);

        // Hiding must restore the full scale at once, without another step.
        if (isHiddenEarly) growingObject.IsActive = false;
        else StepSeconds(0.4);
        Assert.Equal(new Vector3(40), growingObject.LocalScale);
    }
}
