/*
 * Plays the shipped clips on the shipped character models and measures where bones, colliders and
 * effects end up in the world. CreateFigure loads a character, starts a state and lets half a
 * second pass, and the tests then change parameters and compare positions with limits or with a
 * second figure. Figures stand at the place their prefab gives them, so two heroes overlap and
 * their bones can be compared directly. Time passes only when a test steps it, and it passes for
 * each figure in the scene, which matters wherever two must move in step.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;

namespace Tests.Animation;

/// <summary>Checks the shipped characters with the shipped animation clips.</summary>
public sealed class FigureTests : TestGame
{
    /// <summary>
    /// The half second lets the pose settle, so measurements don't catch the blend into the state.
    /// It also moves on figures that were created earlier.
    /// </summary>
    private static Animator CreateFigure(string prefabPath, string state)
    {
        Animator animator = Content.LoadPrefab(prefabPath)!.CreateObject().Get<Animator>()!;
        animator.Play(state);
        StepSeconds(0.5);
        return animator;
    }

    private static Animator CreateRunningHero() => CreateFigure("HeroMaterials/low/Hero_0", "Running");

    /// <summary>
    /// Searches at any depth, so callers need only the name of a bone and not its path.
    /// </summary>
    private static SceneObject FindBone(Animator figure, string boneName) => figure.Object.FindDescendant(boneName)!;

    // The colliders of the hero's body, in the units of their bones.
    private static readonly (string Bone, Vector3 Center, Vector3 Size)[] bodyColliders =
    [
        ("thigh.L", new(-0.00013f, 0.00241f, 0), new(0.00186f, 0.00482f, 0.002f)),
        ("thigh.R", new(-0.00013f, 0.00241f, 0), new(0.00186f, 0.00482f, 0.002f)),
        ("chest", Vector3.Zero, new(0.004f, 0.008f, 0.002f)),
    ];

    /// <summary>Returns the lowest and the highest point of the colliders of some bones.</summary>
    private static (float Low, float High) GetColliderHeightRange(Animator figure, string boneNamePrefix)
    {
        var heights = new List<float>();
        // The prefix picks the boxes: "thigh" takes both legs and "" takes all three. A prefix
        // that fits none would make Min throw on the empty list.
        foreach ((string bone, Vector3 center, Vector3 size) in bodyColliders)
        {
            if (!bone.StartsWith(boneNamePrefix, StringComparison.Ordinal)) continue;
            for (int corner = 0; corner < 8; corner++)
            {
                // The three bits of the number choose one side per axis. Corner 5 is 101 in binary
                // and gives (1, 0, 1) - 0.5 = (0.5, -0.5, 0.5).
                var side = new Vector3(corner & 1, corner >> 1 & 1, corner >> 2) - new Vector3(0.5f);
                // The sizes are tiny because the bones are scaled. The matrix of the bone brings
                // the corner to world units, and it also turns the box with the bone.
                heights.Add(Vector3.Transform(center + size * side, FindBone(figure, bone).LocalToWorldMatrix).Y);
            }
        }
        return (heights.Min(), heights.Max());
    }

    [Fact]
    public void Hero_jumps_over_obstacles_that_are_0_22_high()
    {
        Animator hero = CreateRunningHero();
        hero.SetParameter("AnimState", 2);
        int measuredFrames = 0;
        for (int i = 0; i < 45; i++)
        {
            StepFrames();
            // Only the middle of the jump has to clear an obstacle. At take-off and landing the
            // legs may be lower.
            if (!hero.IsInState("Jump") || hero.StateProgress is < 0.10f or > 0.41f) continue;
            measuredFrames++;
            // The limit leaves 0.02 above the obstacle.
            Assert.True(GetColliderHeightRange(hero, "thigh").Low >= 0.24f,
                $"thighs at {GetColliderHeightRange(hero, "thigh").Low} after {hero.StateProgress:P0}");
        }
        // Without this the test would pass if the hero never jumped, because no height would have
        // been checked.
        Assert.True(measuredFrames > 15);
    }

    [Fact]
    public void Hero_slides_under_obstacles_that_are_0_28_above_the_road()
    {
        Animator hero = CreateRunningHero();
        hero.SetParameter("AnimState", 3);
        int measuredFrames = 0;
        for (int i = 0; i < 45; i++)
        {
            StepFrames();
            if (!hero.IsInState("Sliding") || hero.StateProgress is < 0.12f or > 0.48f) continue;
            measuredFrames++;
            // The colliders stay 0.08 below the obstacle. None of them covers the head, so the
            // next check measures its bone to keep it from showing through.
            Assert.True(GetColliderHeightRange(hero, "").High <= 0.20f, $"up to {GetColliderHeightRange(hero, "").High} after {hero.StateProgress:P0}");
            Assert.True(FindBone(hero, "head_end").Position.Y <= 0.28f);
        }
        Assert.True(measuredFrames > 15);
    }

    [Theory]
    [InlineData("GameOver")]
    [InlineData("FallBack")]
    [InlineData("360SpinDeath")]
    [InlineData("RunToStop")]
    [InlineData("MissionSuccess")]
    [InlineData("looser")]
    public void Camera_shows_the_whole_hero_in_the_last_animation_of_a_run(string state)
    {
        Animator hero = CreateRunningHero();
        // Value 7 doesn't lead out of "Running" by itself, so the state played by name in the next
        // line is the one that stays.
        hero.SetParameter("AnimState", 7);
        hero.Play(state);
        // Long enough for the clip to reach its final pose, which is the one that must fit into
        // the picture.
        StepSeconds(4);

        var camera = new SceneObject("eye") { Position = new(0, 0.765f, -1), LocalEulerAngles = new(2.6f, 0, 0) }.Add<Camera>();
        camera.FieldOfView = 80;
        foreach (string bone in (string[])["head_end", "hand.L_end", "hand.R_end", "foot.L", "foot.R"])
            Assert.True(camera.IsOnScreen(FindBone(hero, bone).Position), $"{bone} at {FindBone(hero, bone).Position}");
    }

    [Fact]
    public void Bones_are_positioned_correctly_without_a_window()
    {
        Animator hero = CreateFigure("HeroMaterials/low/Hero_0", "Idle");
        hero.Object.Position = new(3, 0, 5);
        hero.Object.LocalEulerAngles = new(0, 90, 0); // the hero looks east, so that his left side is in the north
        Vector3 leftHandOffset = FindBone(hero, "hand.L").Position - hero.Object.Position;
        // North is positive Z, so a positive offset proves that left and right aren't swapped.
        Assert.InRange(leftHandOffset.Z, 0.04, 0.12);
        Assert.InRange(leftHandOffset.Y, 0.18, 0.28);
        Assert.InRange(FindBone(hero, "head").Position.Y, 0.38, 0.43);
        Assert.InRange(GetColliderHeightRange(hero, "").Low, 0.10, 0.16);
        Assert.InRange(GetColliderHeightRange(hero, "").High, 0.40, 0.43);
        Assert.Same(FindBone(hero, "hand.L"), Scene.Find($"{hero.Object.Name}Body/hip/spine/chest/shoulder.L/upper_arm.L/forearm.L/hand.L"));
    }

    [Fact]
    public void Mirrored_state_moves_the_other_side_of_the_body()
    {
        Animator rightKick = CreateRunningHero(), leftKick = CreateRunningHero();
        // Both kicks start at the same point of the clip. The values set below are those that
        // belong to each state, so that neither is left early.
        rightKick.Play("Kick", 0, 0.4f);
        leftKick.Play("Leftkick", 0, 0.4f);
        foreach (Animator hero in (Animator[])[rightKick, leftKick]) hero.SetParameter("AnimState", hero == rightKick ? 9 : 12);
        StepSeconds(0.35);
        foreach (string boneNamePrefix in (string[])["foot.", "hand."])
        {
            // The right side of one hero is compared with the left side of the other.
            Vector3 rightPosition = FindBone(rightKick, boneNamePrefix + "R").Position, leftPosition = FindBone(leftKick, boneNamePrefix + "L").Position;
            // Negating X mirrors the position at the plane X = 0, which works because both heroes
            // stand on it.
            Assert.True(Vector3.Distance(rightPosition with { X = -rightPosition.X }, leftPosition) < 0.002f,
                $"{boneNamePrefix}: {rightPosition} and {leftPosition}");
        }
        // The foot must really be in front. Otherwise two heroes who don't kick at all would pass
        // the comparison.
        Assert.True(FindBone(rightKick, "foot.R").Position.Z > FindBone(rightKick, "foot.L").Position.Z + 0.05f);
    }

    [Fact]
    public void Upper_body_slaps_while_the_legs_keep_running()
    {
        Animator slapping = CreateRunningHero(), running = CreateRunningHero();
        // The first hero is half a second ahead, because creating the second one let time pass.
        // Playing the state again for both, without a frame in between, puts their legs in step.
        slapping.Play("Running");
        running.Play("Running");
        slapping.Play("GameOverHit", layerIndex: 1);
        foreach (Animator hero in (Animator[])[slapping, running]) hero.SetParameter("AnimState", 1);
        StepSeconds(0.5);
        AssertNear(FindBone(slapping, "foot.L").Position, FindBone(running, "foot.L").Position);
        // The arm must differ while the slap lasts, and 0.6 seconds later it must be back in the
        // same pose as the other hero's.
        Assert.True(Vector3.Distance(FindBone(slapping, "hand.R").Position, FindBone(running, "hand.R").Position) > 0.05f);
        StepSeconds(0.6);
        AssertNear(FindBone(slapping, "hand.R").Position, FindBone(running, "hand.R").Position);
    }

    /// <summary>
    /// The two times start the change at different points of the running loop of 0.6 seconds, so
    /// the rhythm isn't kept by chance at one of them.
    /// </summary>
    [Theory]
    [InlineData(10, 0.07f)]
    [InlineData(11, 0.23f)]
    public void Change_of_lane_keeps_the_rhythm_of_the_legs(int laneChangeState, float secondsBefore)
    {
        Animator swerving = CreateRunningHero(), running = CreateRunningHero();
        foreach (Animator hero in (Animator[])[swerving, running])
        {
            // Restarted together for the same reason as above: creation leaves the two heroes out
            // of step.
            hero.Play("Running");
            hero.SetParameter("AnimState", 1);
        }
        StepSeconds(secondsBefore);
        swerving.SetParameter("AnimState", laneChangeState);
        StepSeconds(0.12f);
        // Negative X is to the left. State 10 leans that way and state 11 the other.
        float headOffset = FindBone(swerving, "head").Position.X - FindBone(running, "head").Position.X;
        Assert.True(laneChangeState == 10 ? headOffset < -0.03f : headOffset > 0.03f, $"the hero's head leans {headOffset} to the right");
        // Only the forward distance is compared here, since the lean moves the feet sideways as
        // well.
        Assert.True(MathF.Abs(FindBone(swerving, "foot.L").Position.Z - FindBone(running, "foot.L").Position.Z) < 0.03f);

        StepSeconds(0.12f);
        // Once the lean has faded out, the feet must coincide again as if the hero had never
        // swerved.
        swerving.SetParameter("AnimState", 1);
        StepSeconds(0.3f);
        AssertNear(FindBone(swerving, "foot.L").Position, FindBone(running, "foot.L").Position, 1e-3f);
    }

    [Theory]
    [InlineData("AIPlayer/low/AIPlayer0", 15, 180, 0, 0)]          // the robber turns round
    [InlineData("AIPlayer/low/AIPlayer0", 29, 0, 0.35, 0.067)]     // the robber jumps to the bag and then to the start of his path
    [InlineData("AIPlayer/low/AIPlayer0", 45, 0, 0, 0)]
    public void Animation_clips_move_and_turn_the_robber(
        string prefabPath, int animationState, float turnDegrees, float forwardDistance, float distanceToRight)
    {
        Animator robber = CreateFigure(prefabPath, "Idle");
        robber.Object.Position = new(1, 0, 2);
        // Turned by 90 degrees, the robber faces positive X, and his right is negative Z. A jump
        // of 0.35 forward and 0.067 to the right must therefore end at (1.35, 0, 1.933).
        robber.Object.LocalEulerAngles = new(0, 90, 0);
        robber.SetParameter("AnimState", animationState);
        StepSeconds(1.5);
        // The X part of the forward direction is 1 without a turn and -1 after half a turn.
        Assert.Equal(MathF.Cos(turnDegrees * WorldSpace.RadiansPerDegree), robber.Object.Forward.X, 2);
        AssertNear(new(1 + forwardDistance, 0, 2 - distanceToRight), robber.Object.Position, 0.01f);
    }

    [Fact]
    public void Copy_of_a_moving_figure_has_the_same_pose_as_the_original()
    {
        Animator hero = CreateRunningHero();
        hero.SetParameter("AnimState", 3);
        StepSeconds(0.4);
        // The copy is made in the middle of the slide, when the bones are far from their rest
        // pose. If the copy took this pose for its rest pose, its head would end up elsewhere.
        Animator copy = hero.Object.Copy().Get<Animator>()!;
        // The original goes its own way for a second before both start the same state in the same
        // frame.
        hero.SetParameter("AnimState", 0);
        StepSeconds(1);
        hero.Play("Idle");
        copy.Play("Idle");
        StepSeconds(0.3);
        AssertNear(FindBone(hero, "head").Position, FindBone(copy, "head").Position);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(9)]
    [InlineData(10)]
    [InlineData(12)]
    [InlineData(13)]
    [InlineData(24)]
    public void Limbs_move_smoothly_between_frames(int animationState)
    {
        Animator hero = CreateRunningHero();
        SceneObject[] limbs = [.. ((string[])["foot.L", "foot.R", "hand.L", "hand.R", "head"]).Select(name => FindBone(hero, name))];
        Vector3[] previousPositions = [.. limbs.Select(limb => limb.Position)];
        // The second round returns to running, so the blend into the state and the one out of it
        // are both checked.
        foreach (int nextState in (int[])[animationState, 1])
        {
            hero.SetParameter("AnimState", nextState);
            for (int frame = 0; frame < 50; frame++)
            {
                StepFrames();
                for (int i = 0; i < limbs.Length; i++)
                {
                    // The limit is set by the fastest limb: the foot that kicks a ball.
                    float distance = Vector3.Distance(previousPositions[i], limbs[i].Position);
                    // At 60 frames a second the limit means 7.2 units a second. A pose that jumps
                    // from one frame to the next goes beyond it.
                    Assert.True(distance < 0.12f, $"{limbs[i].Name} moved {distance} in frame {frame} after {nextState}");
                    previousPositions[i] = limbs[i].Position;
                }
            }
        }
    }

    [Theory]
    [InlineData(2, 0.55, 0.2)]  // the hero lands
    [InlineData(3, 0.05, 0.2)]  // the hero slides
    [InlineData(5, 0.4, 0.2)]   // the hero falls
    public void Dust_appears_when_the_hero_lands_slides_or_falls(int animationState, double secondsWithoutDust, double secondsUntilDust)
    {
        Animator hero = CreateRunningHero();
        hero.SetParameter("AnimState", animationState);
        // The two times bracket the start of the dust. After the jump there must be none at 0.55
        // seconds, and some must be in the air at 0.75.
        StepSeconds(secondsWithoutDust);
        Assert.DoesNotContain(ParticleEffect.VisibleEffects, static effect => effect.IsPlaying);
        StepSeconds(secondsUntilDust);
        Assert.Contains(ParticleEffect.VisibleEffects, static cloud => cloud.IsPlaying);
    }

    [Theory]
    [InlineData("HeroMaterials/low/Hero_0", "Startled", "hurt", "strained")]
    [InlineData("HeroMaterials/low/Hero_0", "Triumph", "strained", "glad")]
    [InlineData("AIPlayer/low/AIPlayer0", "Caught", "hurt", "sad")]
    public void Face_always_shows_one_expression_while_the_mood_changes(string path, string state, string firstMood, string lastMood)
    {
        Animator figure = Content.LoadPrefab(path)!.CreateObject().Get<Animator>()!;
        var moods = new List<string>();
        for (int i = 0; i < 20; i++)
        {
            // Samples the clip at 20 points from 0 to 95 % by playing it anew each time.
            figure.Play(state, 0, i / 20f);
            StepSeconds(0.1); // until the blend from the previous pose is over
            // Each expression is a bone that counts as shown when its scale is above one half. Two
            // at once give a text such as "glad and sad" and none gives an empty one, and either
            // would fail the comparison below.
            moods.Add(string.Join(" and ", ((string[])["glad", "hurt", "sad", "strained"]).Where(mood => FindBone(figure, mood).LocalScale.X > 0.5f)));
        }
        // Distinct keeps the order of first appearance, so this also checks which mood comes
        // first.
        Assert.Equal([firstMood, lastMood], moods.Distinct());
    }

    [Fact]
    public void Each_hero_has_a_face_for_each_mood()
    {
        for (int i = 0; i < 13; i++)
        {
            SceneObject hero = Content.LoadPrefab($"HeroMaterials/low/Hero_{i}")!.CreateObject();
            MeshRenderer renderer = hero.FindAllInChildren<MeshRenderer>().First(static view => view.Mesh?.SkinningData is not null);
            // The mesh stores bone numbers, which only the renderer's list turns into names. A
            // mood is found only if some vertex refers to its bone.
            HashSet<string> boneNames = [.. renderer.Mesh!.SkinningData!.BoneIndices.Select(bone => renderer.Bones[bone].Name)];
            Assert.Superset(new HashSet<string> { "glad", "hurt", "sad", "strained" }, boneNames);
        }
    }

    [Theory]
    [InlineData("HeroMaterials/low/Hero_0", "AtHome")]
    [InlineData("HeroMaterials/Girl", "Idle")]
    public void People_who_stand_blink_now_and_then(string path, string state)
    {
        Animator figure = CreateFigure(path, state);
        int closedFrames = 0;
        // In these ten seconds the lids must be closed for 10 to 60 frames, which rules out both a
        // fixed stare and eyes that stay shut.
        for (int i = 0; i < 600; i++)
        {
            StepFrames();
            if (FindBone(figure, "lids").LocalScale.X > 0.5f) closedFrames++;
        }
        Assert.InRange(closedFrames, 10, 60);
    }

    [Theory]
    [InlineData("HeroMaterials/Girl")]
    [InlineData("HeroMaterials/low/Hero_1")]
    [InlineData("People/Townsperson4")]
    public void Closed_lids_cover_the_lashes(string path)
    {
        MeshRenderer renderer = CreateFigure(path, "Idle").Object.FindAllInChildren<MeshRenderer>().First(static view => view.Mesh?.SkinningData is not null);
        Mesh mesh = renderer.Mesh!;
        // Each vertex has four bone numbers, and the first decides here to which bone it belongs.
        int[] FindVertices(string boneName) =>
            [.. Enumerable.Range(0, mesh.VertexPositions.Length).Where(i => renderer.Bones[mesh.SkinningData!.BoneIndices[4 * i]].Name == boneName)];

        // The lid consists of skin and of a line in the colour of the lashes. Each colour has its own place in the texture.
        IGrouping<Vector2, int>[] lidParts = [.. FindVertices("lids").GroupBy(i => mesh.Uvs[i]).OrderByDescending(static part => part.Count())];
        // The part with more vertices is the skin and comes first. The other is the line, whose
        // place in the texture serves below to find the lashes among the vertices of the head.
        Assert.Equal(2, lidParts.Length);
        float lidEdge = lidParts[0].Max(i => mesh.VertexPositions[i].X);
        float lashEdge = FindVertices("head").Where(i => mesh.Uvs[i] == lidParts[1].Key).Max(i => mesh.VertexPositions[i].X);
        // The lashes may not reach further along X than the skin of the lid, or they would stick
        // out when the eye is closed.
        Assert.InRange(lashEdge, 0, lidEdge);
    }

    [Fact]
    public void Bone_turned_by_code_is_reset_when_the_figure_is_shown_again()
    {
        Animator hero = CreateFigure("HeroMaterials/low/Hero_0", "Idle");
        Vector3 headPosition = FindBone(hero, "head").Position;
        // The clip alone might not put this bone back, so the turn would remain if showing the
        // figure didn't restore its pose.
        FindBone(hero, "spine").LocalEulerAngles = new(60, 0, 0);
        hero.Object.IsActive = false;
        hero.Object.IsActive = true;
        StepSeconds(0.5);
        AssertNear(headPosition, FindBone(hero, "head").Position, 0.01f);
    }

    [Fact]
    public void Animating_eight_figures_is_fast_and_allocates_nothing()
    {
        for (int i = 0; i < 8; i++) CreateRunningHero().SetParameter("AnimState", 1);
        // Lets the blends end before anything is measured.
        StepSeconds(0.5);

        // The list gets its full size now, because growing it inside the loop would count as an
        // allocation.
        var frameMilliseconds = new List<double>(200);
        long allocatedBefore = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 200; i++)
        {
            long startTimestamp = Stopwatch.GetTimestamp();
            Frame.Step(FrameSeconds);
            frameMilliseconds.Add(Stopwatch.GetElapsedTime(startTimestamp).TotalMilliseconds);
            // The count starts anew after the first 21 frames, so that one-time allocations at the
            // start don't matter. The other 179 frames must allocate nothing.
            if (i == 20) allocatedBefore = GC.GetAllocatedBytesForCurrentThread();
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - allocatedBefore);
        frameMilliseconds.Sort();
        // This is the 21st fastest of the 200 frames. A low rank keeps the result steady when
        // other work on the computer slows down many of them.
        Assert.True(frameMilliseconds[20] < 0.3, $"{frameMilliseconds[20]} ms");
    }
}
