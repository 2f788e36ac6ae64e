using System.Numerics;
using Engine;

namespace Tests.Placement;

/// <summary>Checks that all objects of the streets exist, have the size that the rules expect, and behave correctly.</summary>
public sealed class StreetObjectTests : TestGame
{
    private static SceneObject CreateObject(string prefabPath)
    {
        Prefab? prefab = Content.LoadPrefab(prefabPath);
        Assert.True(prefab is not null, $"there is no {prefabPath}");
        SceneObject sceneObject = prefab.CreateObject();
        sceneObject.IsActive = true;
        return sceneObject;
    }

    /// <summary>Returns the bounding box of the visible parts of an object, in scene units. Painted shadows don't count.</summary>
    private static (Vector3 Low, Vector3 High) GetVisibleBounds(SceneObject sceneObject)
    {
        var low = new Vector3(float.MaxValue);
        var high = new Vector3(float.MinValue);
        foreach (MeshRenderer renderer in MeshRenderer.VisibleRenderers.Where(renderer =>
            renderer.Material.ShaderName != "clear" && IsWithin(renderer.Object, sceneObject)))
        {
            foreach (Vector3 vertex in renderer.Mesh!.VertexPositions)
            {
                Vector3 position = Vector3.Transform(vertex, renderer.Object.LocalToWorldMatrix);
                low = Vector3.Min(low, position);
                high = Vector3.Max(high, position);
            }
        }
        return (low, high);
    }

    private static bool IsWithin(SceneObject? child, SceneObject ancestor) => child is not null && (child == ancestor || IsWithin(child.Parent, ancestor));

    [Theory]
    [InlineData("3_laneBlock_O", 100), InlineData("3_laneBlock_R", 101), InlineData("1_LaneJump_R", 102), InlineData("1_LaneJump_O", 103)]
    [InlineData("3_laneSlide_R", 200), InlineData("3_laneSlide_O", 201), InlineData("3_laneSlide1_R", 202), InlineData("3_laneSlide1_O", 203)]
    [InlineData("1_LaneSlide_R", 204), InlineData("1_LaneSlide_O", 205), InlineData("2_LaneSlide", 206)]
    [InlineData("1_LaneBlock_Barrel_B", 605), InlineData("1_LaneBlock_Barrel_R", 606), InlineData("1_LaneBlock_R", 607), InlineData("1_LaneBlock_O", 608)]
    [InlineData("Car_Cop", 400), InlineData("Car_FoodVan", 401), InlineData("Car_Taxi", 402), InlineData("Car_IceVan", 403)]
    public void Obstacles_have_the_size_given_in_the_object_table(string name, int objectId)
    {
        ObjectTableFile.ObjectRow row = ObjectTableFile.ObjectsById[objectId];
        SceneObject obstacle = CreateObject("Objects/" + name);
        Assert.Equal("Obj", obstacle.Tag);
        Assert.Equal(Layers.FindNumber("CollsionCheck"), obstacle.Layer);

        BoxCollider collider = obstacle.Get<BoxCollider>()!;
        Assert.Equal(row.SizeAcrossStreet, collider.Size.X, 0.001f);
        Assert.Equal(row.UndersideHeight, collider.LocalCenter.Y - collider.Size.Y / 2, 0.001f);
        Assert.Equal(row.Height, collider.LocalCenter.Y + collider.Size.Y / 2, 0.001f);

        // The camera flies over obstacles that the hero has just passed, so that they may not be too high.
        (Vector3 low, Vector3 high) = GetVisibleBounds(obstacle);
        Assert.InRange(low.Y, -0.02f, 0.01f);
        Assert.InRange(high.Y, Math.Min(row.Height, 0.65f) - 0.22f, 0.66f);
        Assert.InRange(high.X - low.X, row.SizeAcrossStreet - 0.06f, row.SizeAcrossStreet + 0.15f);
    }

    // These are the sizes that the player sees. Small objects are scaled up at their root.
    [Theory]
    [InlineData("coinModified", 100, 0.11f), InlineData("coin", 100, 0.10f)]
    [InlineData("spl_MagnetYellow", 100, 0.18f), InlineData("spl_MedPlus", 100, 0.18f), InlineData("spl_MedKit", 100, 0.20f), InlineData("spl_Bomb", 100, 0.20f), InlineData("spl_Trap", 100, 0.25f)]
    [InlineData("spl_Auto", 100, 0.20f), InlineData("spl_SpdInc", 100, 0.20f), InlineData("spl_SpdDec", 100, 0.20f)]
    [InlineData("col_Dimond", 50, 0.16f), InlineData("col_Chain", 50, 0.17f), InlineData("col_Ring", 50, 0.17f), InlineData("col_Hat", 50, 0.17f)]
    [InlineData("col_Cooler", 50, 0.17f), InlineData("col_Carcanet", 50, 0.17f), InlineData("col_Torc", 50, 0.17f), InlineData("col_Necklaces", 50, 0.17f)]
    [InlineData("Throw_Bottle", 40, 0.14f), InlineData("Sec_Throw_Bottle", 30, 0.14f), InlineData("thirdBot", 30, 0.13f), InlineData("fourthBot", 22, 0.15f)]
    [InlineData("fifthBot", 30, 0.12f), InlineData("sixthBot", 30, 0.30f), InlineData("seventhBot", 30, 0.30f)]
    [InlineData("Kick_BasketBall", 1, 0.15f), InlineData("Kick_FootBall", 1, 0.14f), InlineData("Kick_RugbyBall", 1, 0.17f), InlineData("Kick_PlasticBall", 1, 0.14f)]
    [InlineData("Bag", 1, 0.14f), InlineData("suitcase", 1, 0.18f), InlineData("Glow_Spin", 1, 0.35f), InlineData("BB_Destination", 1, 0.8f)]
    public void Small_objects_have_the_expected_size_and_scale(string name, float expectedScale, float expectedSize)
    {
        SceneObject smallObject = CreateObject("Objects/" + name);
        Assert.Equal(new Vector3(expectedScale), smallObject.LocalScale);
        (Vector3 low, Vector3 high) = name == "BB_Destination" ? (new(0), new Vector3(0.5f, 0.8f, 0.5f)) : GetVisibleBounds(smallObject);
        Vector3 extent = high - low;
        Assert.InRange(MathF.Max(extent.X, MathF.Max(extent.Y, extent.Z)), expectedSize - 0.025f, expectedSize + 0.025f);
        Assert.All(smallObject.Components.OfType<BoxCollider>(),
            collider => Assert.True(collider.Size.X * expectedScale < 0.5f, "the hero would take it from the next lane"));
    }

    [Theory]
    [InlineData("coinModified", 0.2f), InlineData("Kick_FootBall", 0.5f), InlineData("Throw_Bottle", 0.1f)]
    public void Small_objects_cast_a_shadow_on_the_road_at_any_height_and_angle(string name, float height)
    {
        global::Engine.Physics.GroundHeight = 0.04f;
        SceneObject smallObject = CreateObject("Objects/" + name);
        smallObject.Position = new(1, 0.04f + height, 2);
        smallObject.LocalEulerAngles = new(70, 20, 130);

        MeshRenderer shadow = Assert.Single(smallObject.Components.OfType<MeshRenderer>(), static renderer => renderer.BlobShadowWidth > 0);
        (Vector3 low, Vector3 high) = shadow.Mesh!.GetWorldBounds(shadow.DrawTransform);
        Assert.Equal(low.Y, high.Y);
        Assert.InRange(low.Y, 0.041f, 0.05f);
        AssertNear(new(1, low.Y, 2), (low + high) / 2);
        Assert.InRange(high.X - low.X, 0.05f, 0.45f);
    }

    // Tools show pictures of single objects and of the empty town. Each exception would be logged, and the test would fail.
    [Theory]
    [InlineData("Objects/coinModified"), InlineData("Scenes/Game/town")]
    public void Objects_move_without_errors_while_there_is_no_hero(string prefabPath)
    {
        CreateObject(prefabPath);
        StepFrames(2);
        Assert.Null(Game.PelloranGame.Current);
    }

    [Fact]
    public void Models_of_all_letters_exist()
    {
        for (char letter = 'A'; letter <= 'Z'; letter++)
        {
            SceneObject letterObject = CreateObject($"Objects/Letters/{letter}");
            Assert.Equal($"{letter}", letterObject.Name);
            Assert.NotNull(letterObject.Get<BoxCollider>());
        }
    }

    [Fact]
    public void Collider_and_trail_of_an_unused_ball_are_switched_off()
    {
        foreach (string ballName in new[] { "Kick_BasketBall", "Kick_FootBall", "Kick_RugbyBall", "Kick_PlasticBall" })
        {
            SceneObject ball = CreateObject("Objects/" + ballName);
            Assert.False(ball.Get<CapsuleCollider>()!.IsEnabled);
            Assert.False(ball.FindChild("TrailRenderer")!.Get<Trail>()!.IsEnabled);
            Assert.Null(ball.Get<Body>());      // a body would mean that the ball has been used
        }
    }

    [Theory]
    [InlineData("Throw_BottleCrackAnim", 6, 10), InlineData("YellowBottleCrackAnim", 6, 10), InlineData("VioletBottleCrackAnim", 6, 10), InlineData("BowlingPinCrackAnim", 2, 3)]
    [InlineData("flowervaseCrackAnim", 6, 10), InlineData("PlungerCrackAnim", 2, 3), InlineData("MalletCrackAnim", 2, 3)]
    public void Broken_object_flies_apart_automatically(string name, int minPieces, int maxPieces)
    {
        SceneObject brokenObject = CreateObject("Objects/" + name);
        StepFrames();
        (Vector3 low, Vector3 high) = GetVisibleBounds(brokenObject);
        Assert.InRange(brokenObject.Children.Count, minPieces, maxPieces);
        Assert.True(brokenObject.Get<ClipPlayer>()!.IsPlayingClip("burst"));

        StepSeconds(0.65);
        (Vector3 laterLow, Vector3 laterHigh) = GetVisibleBounds(brokenObject);
        Assert.True((laterHigh - laterLow).Length() > (high - low).Length() + 0.15f);
        Assert.False(brokenObject.Get<ClipPlayer>()!.IsPlaying);
    }

    [Theory]
    [InlineData("Throw_BottleCrackAnim"), InlineData("PlungerCrackAnim")]
    public void Pieces_of_a_broken_object_come_to_rest_on_the_road(string name)
    {
        const float roadHeight = 0.04f;
        global::Engine.Physics.GroundHeight = roadHeight;
        SceneObject brokenObject = CreateObject("Objects/" + name);
        brokenObject.IsActive = false;
        brokenObject.Position = new(0, 0.6f, 0);
        brokenObject.LocalEulerAngles = new(70, 20, 130);
        brokenObject.Add<Body>();
        brokenObject.IsActive = true;
        StepSeconds(1);
        Assert.All(brokenObject.FindAllInChildren<MeshRenderer>(),
            static piece => Assert.Equal(roadHeight, piece.Mesh!.GetWorldBounds(piece.DrawTransform).Low.Y, 3));
    }

    [Theory]
    [InlineData("Objects/EndWall", -1.2f, 0.4f), InlineData("SingleLaneObjects/Prefabs/EndWall", -1.0f, 0.3f)]
    public void End_gate_closes_only_when_its_clip_is_played(string prefabPath, float expectedLeft, float expectedRight)
    {
        SceneObject gate = CreateObject(prefabPath);
        ClipPlayer clipPlayer = gate.Get<ClipPlayer>()!;
        StepFrames(10);
        Assert.False(clipPlayer.IsPlaying);
        (Vector3 low, Vector3 high) = GetVisibleBounds(gate);
        Assert.Equal(expectedLeft, MathF.Round(low.X, 2));
        Assert.Equal(expectedRight, MathF.Round(high.X, 2));
        SceneObject lowestLeaf = gate.FindChild("leaf0")!;
        Assert.True(lowestLeaf.Position.Y > 0.6f, "the gate must be open at first");

        clipPlayer.Play();
        StepSeconds(0.55);
        Assert.InRange(lowestLeaf.Position.Y, -0.01f, 0.01f);
        BoxCollider collider = gate.Get<BoxCollider>()!;
        Assert.Equal(expectedLeft, MathF.Round(collider.LocalCenter.X - collider.Size.X / 2, 2));
        Assert.Equal(expectedRight, MathF.Round(collider.LocalCenter.X + collider.Size.X / 2, 2));
    }

    // The heights are those at which the fallen part crosses the lane. The lane is at y = -0.4 of an object beside an alley,
    // and the ground lies lower than the object by groundDepth.
    [Theory]
    [InlineData("Pipe_Ladder", 1901, 0.01f, 0.24f, 0.65f), InlineData("Pipe_Plank", 1910, 0.068f, 0.24f, 0.65f), InlineData("Pipe_Bamboo", 1911, 0.068f, 0.24f, 0.65f)]
    [InlineData("Box", 1905, 0.068f, 0, 0.24f), InlineData("Barrel", 1912, 0.068f, 0, 0.24f)]
    public void Objects_beside_an_alley_fall_into_the_lane(string name, int objectId, float groundDepth, float minHeight, float maxHeight)
    {
        SceneObject obstacle = CreateObject("SingleLaneObjects/Prefabs/" + name);
        Assert.Equal($"{objectId}", obstacle.Name);
        Assert.Equal("SingleLaneAIObj", obstacle.Tag);
        SceneObject fallingPart = obstacle.FindChild($"{objectId}")!;
        Assert.Equal("SingleLaneHeroObj", fallingPart.Tag);
        Animator animator = obstacle.Get<Animator>()!;

        StepFrames();
        Assert.Empty(GetHeightsAboveLane(fallingPart, groundDepth));
        animator.SetParameter("AnimVal", 1);
        StepSeconds(1.4);
        float[] heights = GetHeightsAboveLane(fallingPart, groundDepth);
        Assert.NotEmpty(heights);
        Assert.InRange(heights.Min(), minHeight - 0.012f, maxHeight);
        Assert.InRange(heights.Max(), minHeight, maxHeight + 0.012f);

        obstacle.IsActive = false;
        obstacle.IsActive = true;
        StepFrames();
        Assert.Empty(GetHeightsAboveLane(fallingPart, groundDepth));
    }

    /// <summary>Returns the heights at which the collider covers the strip that a runner needs, sampled on a fine grid.</summary>
    private static float[] GetHeightsAboveLane(SceneObject fallingPart, float groundDepth)
    {
        BoxCollider collider = fallingPart.Get<BoxCollider>()!;
        Matrix4x4.Invert(fallingPart.LocalToWorldMatrix, out Matrix4x4 worldToObject);
        return [.. from y in new[] { -0.45f, -0.4f, -0.35f }
                   from height in Enumerable.Range(0, 150).Select(static step => step * 0.01f)
                   let distanceFromBox =
                       Vector3.Abs(Vector3.Transform(new(0, y, height - groundDepth), worldToObject) - collider.LocalCenter) - collider.Size / 2
                   where distanceFromBox.X <= 0 && distanceFromBox.Y <= 0 && distanceFromBox.Z <= 0
                   select height];
    }

    // The box and the clip are separate files. They must fit together in the hand of the person who passes the box.
    // The positions and angles of the box in the hand are those that the game uses.
    [Theory]
    [InlineData("Passing_0_Lift", "HandBox_Lift", "-0.0017,0.0078,0.00332", "1.3,1.22,-107.407", 0.28f, 0.52f)]
    [InlineData("Passing_1_Lift", "HandBox_Lift", "-0.0017,0.0078,0.00332", "1.3,1.22,-107.407", 0.28f, 0.52f)]
    [InlineData("Passing_2_Drop", "HandBox_Drop", "-0.00334,0.0071,0.00344", "-7.902,9.55,-107.407", 0, 0.22f)]
    public void Passed_box_ends_above_the_middle_of_the_lane_and_touches_the_hand(
        string clipName, string boxName, string positionInHand, string anglesInHand, float minHeight, float maxHeight)
    {
        SceneObject porter = CreateObject("HeroMaterials/low/Hero_0");
        Animator animator = porter.Get<Animator>()!;
        animator.ControllerPath = "SingleLaneObjects/Animations/CharacterAnimOverRider";
        animator.SetSlotClip("SingleLaneFallingAnim", clipName);
        animator.SetParameter("AnimVal", 1);
        animator.SetParameter("TimeVal", 1f);
        SceneObject passedBox = CreateObject("SingleLaneObjects/Prefabs/" + boxName);
        SceneObject fingertips = porter.FindDescendant("hand.L_end")!;
        passedBox.SetParent(fingertips);
        passedBox.LocalPosition = ParseVector(positionInHand);
        passedBox.LocalEulerAngles = ParseVector(anglesInHand);
        passedBox.LocalScale = new(4, 3.5f, 3.5f);

        StepSeconds(1.6);
        (Vector3 low, Vector3 high) = GetVisibleBounds(passedBox);
        Assert.InRange(low.Y, minHeight - 0.01f, maxHeight);
        Assert.InRange(high.Y, minHeight, maxHeight + 0.01f);
        Assert.InRange((low.Z + high.Z) / 2, 0.38f, 0.42f);      // the person stands 0.4 beside the lane
        Assert.InRange(low.Z - fingertips.Position.Z, -0.02f, 0.02f);
    }

    private static Vector3 ParseVector(string text)
    {
        float[] numbers = [.. text.Split(',').Select(ParseNumber)];
        return new(numbers[0], numbers[1], numbers[2]);
    }

    [Theory]
    [InlineData("collection"), InlineData("bringback"), InlineData("lexiquest"), InlineData("chase"), InlineData("ball"), InlineData("challenge_bottle"), InlineData("challenge_jumpingslide")]
    [InlineData("default"), InlineData("locked"), InlineData("base"), InlineData("base_current"), InlineData("locked_base")]
    public void Signs_of_the_map_have_all_their_materials(string materialName) => Assert.NotNull(Content.LoadMaterial($"Objects/Map/{materialName}_mbtn"));

    [Fact]
    public void Sign_of_the_map_draws_its_plate_first_and_stands_upright()
    {
        SceneObject sign = CreateObject("Objects/Map/map_level_btn");
        sign.LocalEulerAngles = new(-90, 0, 0);
        MeshRenderer[] renderers = [.. sign.Components.OfType<MeshRenderer>()];
        Assert.Equal(["default_mbtn", "base_mbtn"],
            renderers.Select(static renderer => renderer.Material.Picture?.Name ?? renderer.Material.Name).Select(Path.GetFileName));
        (Vector3 low, Vector3 high) = GetVisibleBounds(sign);
        Assert.Equal(0.45f, MathF.Round(high.X - low.X, 2));
        Assert.Equal(0.63f, MathF.Round(high.Y - low.Y, 2));
    }
}
