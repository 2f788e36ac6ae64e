/*
 * Runs the game and watches the townspeople who are visible at the moment, both beside the hero
 * during a run and on the level map. Each test opens the home screen first and then lets time
 * pass, because people are placed and moved while frames run.
 */
using System.Numerics;
using Engine;
using Game;
using Tests.Run;
using Map = Tests.Town.StreetLayout;

namespace Tests.Town;

public sealed class TownspeopleTests : TownGame
{
    private const float HalfCarriagewayWidth = 0.8f;

    /// <summary>
    /// Evaluated anew at each use, so it follows who is visible after each step.
    /// </summary>
    private static IEnumerable<SceneObject> VisiblePeople => Scene.Find("Townspeople")!.Children.Where(static person => person.IsVisible);

    [Fact]
    public void People_along_the_street_turn_to_the_hero_when_he_passes()
    {
        OpenHomeScreen();
        StartRun();
        int peopleMet = 0;
        for (int second = 0; second < 6; second++)
        {
            StepSeconds(1);
            Assert.InRange(VisiblePeople.Count(), 6, 30);
            Assert.All(VisiblePeople, static person =>
                Assert.True(Map.StreetIndexes.All(street => Map.Streets[street].GetDistance(person.Position) > HalfCarriagewayWidth), $"{person.Position}"));
            // No two visible people may share a skinned mesh.
            Assert.Distinct(VisiblePeople.Select(static person => person.FindAllInChildren<MeshRenderer>()
                .First(static renderer => renderer.Mesh?.SkinningData is not null).Mesh));
            foreach (SceneObject person in VisiblePeople)
            {
                // Only people within 3 units have to face the hero. The count makes sure that
                // enough of them were tested.
                Vector3 directionToHero = Hero.Model.Position - person.Position;
                if (directionToHero.Length() > 3) continue;
                peopleMet++;
                Assert.InRange((directionToHero with { Y = 0 }).GetAngleDegreesTo(person.Forward), 0, 15);
            }
        }
        Assert.True(peopleMet > 3, $"the hero met only {peopleMet}");
    }

    [Fact]
    public void People_move_on_the_level_map_too()
    {
        OpenHomeScreen();
        Screens.ChangeScreen(GameScreen.Map);
        StepSeconds(2);
        SceneObject nearestPerson = VisiblePeople.MinBy(static person => Vector3.Distance(person.Position, Camera.Main!.Object.Position))!;
        Quaternion[] poseBefore = GetPose();
        StepSeconds(0.5);
        Assert.NotEqual(poseBefore, GetPose());

        // Reads the bones afresh on each call, so the two arrays can differ.
        Quaternion[] GetPose() => [.. nearestPerson.FindAllInChildren<MeshRenderer>().SelectMany(static renderer => renderer.Bones).Select(static bone => bone.Rotation)];
    }
}
