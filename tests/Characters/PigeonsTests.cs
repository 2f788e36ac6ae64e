/*
 * Follows the hero for 15 seconds of a run and checks that a pigeon flies up and that none on the
 * ground is within 1.5 of him.
 */
using System.Numerics;
using Engine;
using Tests.Run;

namespace Tests.Characters;

public sealed class PigeonsTests : TownGame
{
    private static IEnumerable<SceneObject> Birds => Scene.Find("Pigeons")!.Children.Where(static one => one.IsVisible);

    [Fact]
    public void Pigeons_beside_the_hero_fly_up_when_he_comes_close()
    {
        OpenHomeScreen();
        StartRun();
        StepSeconds(1);
        bool flew = false;
        for (int i = 0; i < 150; i++)
        {
            StepSeconds(0.1f);
            foreach (SceneObject bird in Birds)
            {
                if (bird.Position.Y > 0.5f) flew = true;
                // Only birds near the ground are checked; one in the air may be close to him.
                if (bird.Position.Y < 0.1f) Assert.True(Vector3.Distance(bird.Position, Hero.player.Position) > 1.5f, "the pigeon lets the hero come too close");
            }
        }
        Assert.True(flew);
    }
}
