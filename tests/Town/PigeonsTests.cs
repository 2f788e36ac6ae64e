using System.Numerics;
using Engine;
using Tests.Run;

namespace Tests.Town;

public sealed class PigeonsTests : TownGame
{
    private static IEnumerable<SceneObject> VisiblePigeons => Scene.Find("Pigeons")!.Children.Where(static pigeon => pigeon.IsVisible);

    [Fact]
    public void Pigeons_beside_the_hero_fly_up_when_he_comes_close()
    {
        OpenHomeScreen();
        StartRun();
        StepSeconds(1);
        bool hasFlown = false;
        for (int i = 0; i < 150; i++)
        {
            StepSeconds(0.1f);
            foreach (SceneObject pigeon in VisiblePigeons)
            {
                if (pigeon.Position.Y > 0.5f) hasFlown = true;
                if (pigeon.Position.Y < 0.1f)
                    Assert.True(Vector3.Distance(pigeon.Position, Hero.Model.Position) > 1.5f, "the pigeon lets the hero come too close");
            }
        }
        Assert.True(hasFlown);
    }
}
