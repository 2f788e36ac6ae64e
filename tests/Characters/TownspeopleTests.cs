/*
 * Runs through the town for six seconds and, once a second, checks the visible people: how many
 * there are, that they keep off the carriageway, that no two share a skinned mesh, and that those
 * near the hero face him.
 */
using System.Numerics;
using Engine;
using Tests.Run;
using Map = Tests.Town.StreetMap;

namespace Tests.Characters;

public sealed class TownspeopleTests : TownGame
{
    private const float Carriageway = 0.8f;

    private static IEnumerable<SceneObject> People => Scene.Find("Townspeople")!.Children.Where(static one => one.IsVisible);

    [Fact]
    public void People_along_the_street_turn_to_the_hero_when_he_passes()
    {
        OpenHomeScreen();
        StartRun();
        int met = 0;
        for (int second = 0; second < 6; second++)
        {
            StepSeconds(1);
            Assert.InRange(People.Count(), 6, 30);
            Assert.All(People, static one => Assert.True(Map.Streets.All(street => Map.Lines[street].Distance(one.Position) > Carriageway), $"{one.Position}"));
            Assert.Distinct(People.Select(static one => one.FindAllInChildren<MeshRenderer>().First(static view => view.Mesh?.SkinningData is not null).Mesh));
            foreach (SceneObject one in People)
            {
                Vector3 hero = Hero.player.Position - one.Position;
                // Only people within 3 units must face the hero, to 15 degrees. Counting them in
                // met keeps the test from passing when he meets hardly anyone.
                if (hero.Length() > 3) continue;
                met++;
                Assert.InRange((hero with { Y = 0 }).AngleTo(one.Forward), 0, 15);
            }
        }
        Assert.True(met > 3, $"the hero met only {met}");
    }
}
