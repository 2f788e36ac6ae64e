/*
 * Checks the motion of single bodies, and the ray test, against values worked out by hand. The
 * motion tests create a ball, set its velocity or apply a torque, and let RunPhysics advance the
 * game in fixed steps before they compare positions, speeds and angles. Physics.GroundHeight is
 * static, so the tests that need a street set it before they step.
 */
using System.Numerics;
using Engine;
using Physics = Engine.Physics;

namespace Tests.Bodies;

public sealed class BodyTests : TestGame
{
    /// <summary>
    /// A capsule whose height is twice its radius is a sphere.
    /// </summary>
    private static Body CreateBall(float height = 0)
    {
        Body ball = CreateComponent<Body>(position: new(0, height, 0), objectName: "ball");
        ball.Object.Add(new CapsuleCollider { Radius = 0.1f, TotalHeight = 0.2f });
        return ball;
    }

    private static void RunPhysics(double seconds)
    {
        // Subtracting 0.5 rounds to the nearest number of steps: a quotient slightly above 25
        // still gives 25 steps, not 26.
        for (int i = 0; i < seconds / Clock.FixedStepSeconds - 0.5; i++) Frame.Step(Clock.FixedStepSeconds);
    }

    [Fact]
    public void Thrown_object_lands_where_it_was_aimed()
    {
        Body ball = CreateBall();
        ball.Velocity = new(3, 4.905f, 0); // it rises for half a second
        RunPhysics(1);
        Assert.Equal(3, ball.Object.Position.X, 2);
        Assert.InRange(ball.Object.Position.Y, -5.1f, 0.1f);
        Assert.Equal(3, ball.Velocity.X, 4);
    }

    [Fact]
    public void Kinematic_body_stays_in_place_until_it_is_released()
    {
        Body ball = CreateBall(height: 1);
        ball.IsKinematic = true;
        ball.Velocity = Vector3.UnitX;
        ball.ApplyTorque(new(1000));
        RunPhysics(0.5);
        Assert.Equal(new Vector3(0, 1, 0), ball.Object.Position);
        Assert.Equal(Quaternion.Identity, ball.Object.Rotation);

        // The velocity set while the body was kinematic is kept and takes effect now: 1 unit per
        // second for 0.5 seconds gives x = 0.5.
        ball.IsKinematic = false;
        ball.HasGravity = false;
        RunPhysics(0.5);
        Assert.Equal(0.5f, ball.Object.Position.X, 3);
        Assert.Equal(1, ball.Object.Position.Y);
    }

    [Fact]
    public void Spin_is_limited()
    {
        const float maxSpin = 7;
        Body ball = CreateBall();
        ball.HasGravity = false;
        ball.AngularDrag = 0;
        ball.ApplyTorque(new(0, 1000, 0));
        RunPhysics(0.1);
        Assert.Equal(maxSpin, ball.AngularVelocity.Length(), 3);
        // 7 radians per second for 0.1 seconds make 0.7 radians, about 40.1 degrees.
        Assert.Equal(maxSpin * 0.1f / WorldSpace.RadiansPerDegree, ball.Object.EulerAngles.Y, 2); // a positive spin turns to the right
    }

    [Fact]
    public void Ball_bounces_on_the_street_and_comes_to_rest()
    {
        Physics.GroundHeight = 0.04f;
        Body ball = CreateBall(height: 1);
        ball.Velocity = Vector3.UnitX;
        ball.AngularVelocity = new(0, 5, 0);
        ball.AngularDrag = 0;
        float highestPosition = 0;
        // The fall from 1 to 0.04 takes about 0.44 seconds, so the heights sampled from here on
        // belong to the rebound.
        RunPhysics(0.5);
        for (int i = 0; i < 30; i++)
        {
            RunPhysics(0.02);
            Assert.True(ball.Object.Position.Y >= 0.04f);
            highestPosition = Math.Max(highestPosition, ball.Object.Position.Y);
        }
        Assert.InRange(highestPosition, 0.1f, 0.5f);
        RunPhysics(6);
        Assert.Equal(0.04f, ball.Object.Position.Y, 3);
        Assert.Equal(Vector3.Zero, ball.Velocity); // otherwise, code that looks for flying objects would find the ball
        Assert.Equal(Vector3.Zero, ball.AngularVelocity);
    }

    [Fact]
    public void Rolling_ball_stays_on_the_street()
    {
        const float radius = 0.1f;
        Physics.GroundHeight = 0.04f;
        Body ball = CreateComponent<Body>(position: new(0, 0.5f, 0), objectName: "ball");
        ball.Object.Add(new CapsuleCollider { LocalCenter = new(0, radius, 0), Radius = radius, TotalHeight = 2 * radius }); // like the balls of the game
        ball.Velocity = 2 * Vector3.UnitX;
        float greatestTilt = 0;
        for (int i = 0; i < 100; i++)
        {
            RunPhysics(0.02);
            // The object's origin is at the bottom of the ball, so the center lies one radius
            // along the object's own up direction. A tilt near 180 degrees means that the ball was
            // upside down, so it rolls instead of sliding.
            Vector3 center = ball.Object.Position + radius * ball.Object.Up;
            Assert.True(center.Y > 0.04f + radius - 0.001f, $"the ball sinks to {center.Y}");
            greatestTilt = Math.Max(greatestTilt, ball.Object.Up.GetAngleDegreesTo(WorldSpace.Up));
        }
        Assert.InRange(greatestTilt, 170, 180);
        Assert.Equal(0.04f + radius, (ball.Object.Position + radius * ball.Object.Up).Y, 3);
    }

    /// <summary>
    /// The front of the capsule is at z = 2.5, between the limits 2.4 and 2.6. At (0.45, 0.45) the
    /// ray passes 0.64 from its center, beyond the radius 0.5, but within the half size 0.5 of the
    /// box.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 2.6f, "near")]
    [InlineData(0, 0, 2.4f, null)]         // too short
    [InlineData(0.45f, 0.45f, 10, "far")]  // past the capsule, into the box
    [InlineData(2, 0, 10, null)]
    public void Ray_hits_the_first_visible_object(float x, float y, float maxDistance, string? expectedObject)
    {
        new SceneObject("near") { Position = new(0, 0, 3) }.Add(new CapsuleCollider { Radius = 0.5f, TotalHeight = 1 });
        new SceneObject("far") { Position = new(0, 0, 6) }.Add<BoxCollider>().IsTrigger = true;
        new SceneObject("hidden") { Position = new(0, 0, 1), IsActive = false }.Add<BoxCollider>();

        // The direction has length 2, yet the limit counts world units; as a multiple of the
        // direction, 2.4 would reach the capsule. The inactive box is ignored, while the trigger
        // counts as a hit.
        Assert.Equal(expectedObject, Physics.Raycast(new(new(x, y, 0), new(0, 0, 2)), maxDistance)?.Object.Name);
    }
}
