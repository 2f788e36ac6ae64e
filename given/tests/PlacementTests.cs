/*
 * Checks that lists and tables under the old names are connected with the objects the hero's path
 * really uses. Each test opens the home screen first, puts entries straight into pObj as other
 * code would, calls a given member of the path and looks at the result or at what is left in the
 * lists.
 */
using Game;

namespace Tests.Given;

public sealed class PlacementTests : ScreenGame
{
    private static RunnerPath HeroPath => Hero.Path;

    [Fact]
    public void Objects_that_other_code_has_added_are_found_and_removed_with_all_others()
    {
        OpenHomeScreen();
        HeroPath.pObj.movingObj.Add(new() { StreetIndex = 2 });
        HeroPath.pObj.patternBasedTrapItemsDetails.Add(new(20, 2, 10, 1));
        Assert.Single(HeroPath.objDetInGivenPath(2));
        HeroPath.DestroyAllTypesofObjects(false, false);
        Assert.Empty(HeroPath.pObj.movingObj);
        Assert.Empty(HeroPath.pObj.patternBasedTrapItemsDetails);

        HeroPath.pObj.patternBasedTrapItemsDetails.Add(new(20, 2, 10, 1));
        // This technique number places nothing; it clears the old entries.
        HeroPath.objplaceInfo((int)Object_Placement_Techniques.OPT_DynamicObj_RemovingOldObjInfo);
        Assert.Empty(HeroPath.pObj.patternBasedTrapItemsDetails);
    }

    [Fact]
    public void Check_of_a_building_site_lists_the_objects_on_its_street()
    {
        OpenHomeScreen();
        HeroPath.pObj.objFrDraw.Add(new() { StreetIndex = 2, DistanceFromStreetStart = 9 });
        // The result isn't needed: the call prepares the list that the next line searches. Seen
        // from 5, the object at 9 is the next one ahead and has index 0.
        HeroPath.isSelectedStaticObjCollidedWithAlreadyPlacedObjects(new() { StreetIndex = 2 });
        Assert.Equal(0, HeroPath.findNxtObjIdBasedDistinFrwdPath(5));
    }

    [Fact]
    public void Weights_of_obstacles_include_the_extra_weight_of_a_challenge()
    {
        OpenHomeScreen();
        Run.Mission.Type = MissionType.Challenge;
        Run.Mission.ChallengeType = ChallengeType.Jump;
        (Run.Mission.ChallengeExtraWeight, Run.Mission.ChallengeExtraFactor) = (10, 2);
        Game.nGameMode = (int)RunMode.Mission;
        // Calculates the table from the mission and the mode, so both must be set before.
        HeroPath.CumulativeProbCalc();
        int[,] weights = HeroPath.pObj.DynamicObjIndexBasedProbability;
        Assert.Equal((22, 4, 88), (weights[0, 1], weights[0, 2], weights[0, 3]));
    }

    [Fact]
    public void Unused_cells_of_the_pattern_table_are_negative()
    {
        OpenHomeScreen();
        HeroPath.pObj.Patterns.Add(new(2, 3, [], 10, 20, 30));
        int[,] table = HeroPath.nPatternPlacementDetails;
        // The last number of the pattern is in column 4. Column 6 and the whole next row are
        // unused, so they hold -1.
        Assert.Equal((30, 0, -1, -1), (table[0, 4], table[0, 5], table[0, 6], table[1, 0]));
        // Raising the count from 1 to 2 has to add an empty pattern to the list.
        HeroPath.nPatternPlacedCount = 2; // other code fills the new row afterwards
        Assert.Equal(2, HeroPath.pObj.Patterns.Count);
    }
}
