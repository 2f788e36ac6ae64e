/*
 * Fills streets with obstacles, pits and coins from seeded random numbers and checks the distances
 * and lanes that result. CreateStreets builds a town of two streets, and the tests then put
 * objects on street 1 by hand or let the game place them. The random source and the placing
 * probabilities are static, so a test has to set those it relies on before it places anything.
 */
using Game;

namespace Tests.Placement;

/// <summary>Checks how the streets ahead of the hero are filled.</summary>
public sealed class FillingTests : SmallTown
{
    private static QEL_PathInfo CreateStreets(int seed, bool backwards)
    {
        // The next street goes straight on. Its waypoints run in one direction or the other.
        QEL_PathInfo p = Town("0,0 0,60", backwards ? "0,163 0,120 0,63" : "0,63 0,120 0,163");
        // The seed must be set before PathInit, so that what follows is the same in every run with
        // that seed.
        QEL_GameView.pHero.sysRandom = new(seed);
        p.PathInit(0, 0);
        p.objplaceInfo(0);
        // The tests put their objects on street 1, which makes sense only if it is the one that
        // follows.
        Assert.Equal([1], p.nAdjPIDs);
        return p;
    }

    private static void PlaceObstacles(QEL_PathInfo p)
    {
        // Old objects are removed first, or the new ones would be chosen around them.
        p.objplaceInfo((int)Object_Placement_Techniques.OPT_DynamicObj_RemovingOldObjInfo);
        p.objplaceInfo((int)Object_Placement_Techniques.OPT_DynamicObj_InfoSel);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Hero_has_room_to_land_between_two_rows_of_obstacles(bool backwards)
    {
        for (int seed = 0; seed < 200; seed++)
        {
            QEL_PathInfo p = CreateStreets(seed, backwards);
            // The probability runs from 30 to 99 and the pit's distance from 30 to 69, so the 200
            // seeds cover sparse and dense streets with the pit in various places.
            QEL_Constants.nDynamicObj_PlacingProb = 30 + seed % 70;
            p.pObj.staticObj_PlacedDetails.Add(new(0, 1, 30 + seed % 40, 0) { objType = (int)Collision_Based_Anim_Type.Collision_Type_Pit, fWidth = 0.9f, fLength = 1.4f, fMinDstBwObj = 3.6f });
            PlaceObstacles(p);
            // Objects side by side have the same distance and form one row. Without Distinct they
            // would appear as a gap of zero.
            float[] rows = [.. p.pObj.GetObjectsOnStreet(1).Where(static thing => thing.Kind is < Collision_Based_Anim_Type.Collision_Type_Kick or Collision_Based_Anim_Type.Collision_Type_Blocked).Select(static thing => thing.fDistFrmStrtPnt).Distinct().Order()];
            // With too few rows the loop below would prove little or nothing.
            Assert.True(rows.Length > 3, $"seed {seed}: {rows.Length} rows on 100 units");
            for (int i = 1; i < rows.Length; i++) Assert.True(rows[i] - rows[i - 1] >= ObstaclePlacer.PassableGap, $"seed {seed}: {rows[i - 1]} and {rows[i]}");
        }
    }

    [Theory]
    [InlineData(30)]    // directly below the obstacle
    [InlineData(29)]
    [InlineData(31)]
    public void No_pit_opens_near_an_obstacle(float at)
    {
        QEL_PathInfo p = CreateStreets(3, false);
        ObjectTableRow hurdle = Game.ObjectTable.Current.FindById(100)!;
        p.pObj.objFrDraw.Add(hurdle.CreateStreetObject(1, 30, 0, default, hurdle.MinGap, 0));
        // The street, the distance and the lane follow the first number. True means that the pit
        // is rejected: it needs a gap of 3.6, and the hurdle is at most 1 away.
        Assert.True(p.isSelectedStaticObjCollidedWithAlreadyPlacedObjects(new(0, 1, at, 0) { fWidth = 0.9f, fMinDstBwObj = 3.6f }));
    }

    [Fact]
    public void Table_of_placed_patterns_grows()
    {
        QEL_PathInfo p = Town("0,0 0,60");
        for (int i = 0; i < 25; i++) p.AddPlacedPattern([i, 1, 2, 3, 4, 5, 6, 7]);
        // The last row has index 24. Its first and last cells show that the whole pattern was
        // stored in the enlarged table.
        Assert.Equal((25, 24, 7), (p.nPatternPlacedCount, p.nPatternPlacementDetails[24, 0], p.nPatternPlacementDetails[24, 7]));
    }

    // Either the last possible row of the object table is excluded, or no row is possible.
    [Fact]
    public void Choice_ends_if_no_object_is_possible()
    {
        QEL_PathInfo p = Town("0,0 0,60");
        Assert.Equal(-1, p.getRandomNumber(0));
        // The second argument lists the rows that are excluded, here the whole table. The choice
        // must end with -1 instead of searching on.
        Assert.Equal(-1, p.DynObjSeletion(0, [.. Game.ObjectTable.Current.Rows.Select(row => row.Index)]));
        p.pathLocation[0] = 9; // no object is allowed there
        Assert.Equal(-1, p.DynObjSeletion(0, []));
    }

    [Fact]
    public void Coins_lead_over_low_obstacles_and_around_high_ones()
    {
        QEL_PathInfo p = CreateStreets(3, false);
        QEL_Constants.nCoin_PlacingProb = 1000;
        ObjectTableRow hurdle = Game.ObjectTable.Current.FindById(100)!, wall = Game.ObjectTable.Current.FindById(607)!;
        p.pObj.objFrDraw.AddRange([hurdle.CreateStreetObject(1, 20, 0, default, hurdle.MinGap, 0), wall.CreateStreetObject(1, 60, 0, default, wall.MinGap, 0)]);
        // Coins are placed at random, so many attempts are made to get some near both obstacles.
        for (int tries = 0; tries < 40; tries++) p.Coin_PlacingInfoSel([1], false);

        // The highest coin near the hurdle must be raised to about 0.295. Max throws on an empty
        // sequence, so the test also fails if no coin was placed there.
        Assert.Equal(0.295f, p.pObj.pCoinDatas.Where(static coin => MathF.Abs(coin.fDistFrmStrtPnt - 20) < 0.3f).Max(static coin => coin.ObjPos.Y), 0.01f);
        // Around the wall the coins have to leave the middle lane, at least 0.2 to one side.
        Assert.DoesNotContain(p.pObj.pCoinDatas, static coin => MathF.Abs(coin.fDistFrmStrtPnt - 60) < 0.3f && MathF.Abs(coin.fOffset) < 0.2f);
    }
}
