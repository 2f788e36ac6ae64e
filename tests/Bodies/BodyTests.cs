using System.Numerics;
using Engine;
using Physics = Engine.Physics;

namespace Tests.Bodies;

public sealed class BodyTests : TestGame
{
    private static Body Ball(float height = 0)
    {
        Body ball = Add<Body>(at: new(0, height, 0), name: "ball");
        ball.Object.Add(new CapsuleCollider { Radius = 0.1f, Height = 0.2f });
        return ball;
    }

    private static void Pass(double seconds)
    {
        for (int i = 0; i < seconds / Clock.FixedStepSeconds - 0.5; i++) Frame.Step(Clock.FixedStepSeconds);
    }

    [Fact]
    public void Thrown_object_lands_where_it_was_aimed()
    {
        Body ball = Ball();
        ball.Mass = 2;
        ball.ApplyImpulse(new(6, 9.81f, 0)); // lands after a second, 3 away
        Pass(1);
        Assert.Equal(3, ball.Object.Position.X, 2);
        Assert.InRange(ball.Object.Position.Y, -5.1f, 0.1f);
        Assert.Equal(3, ball.Velocity.X, 4);
    }

    [Fact]
    public void Kinematic_body_stays_in_place_until_it_is_released()
    {
        Body ball = Ball(height: 1);
        ball.IsKinematic = true;
        ball.Velocity = Vector3.UnitX;
        ball.ApplyTorque(new(1000));
        Pass(0.5);
        Assert.Equal(new Vector3(0, 1, 0), ball.Object.Position);
        Assert.Equal(Quaternion.Identity, ball.Object.Rotation);

        (ball.IsKinematic, ball.HasGravity) = (false, false);
        Pass(0.5);
        Assert.Equal(0.5f, ball.Object.Position.X, 3);
        Assert.Equal(1, ball.Object.Position.Y);
    }

    [Theory]
    [InlineData(0, 0.5f)]
    [InlineData(2, 0.31f)]
    public void Drag_slows_a_body_down(float drag, float way)
    {
        Body ball = Ball();
        (ball.HasGravity, ball.Drag, ball.Velocity) = (false, drag, Vector3.UnitX);
        Pass(0.5);
        Assert.Equal(way, ball.Object.Position.X, 0.01f);
    }

    [Theory]
    [InlineData(false, 7)]
    [InlineData(true, 0)]
    public void Spin_is_limited_and_can_be_disabled(bool keeps, float spin)
    {
        Body ball = Ball();
        (ball.HasGravity, ball.AngularDrag, ball.HasFixedRotation) = (false, 0, keeps);
        ball.ApplyTorque(new(0, 1000, 0));
        Pass(0.1);
        Assert.Equal(spin, ball.AngularVelocity.Length(), 3);
        Assert.Equal(spin * 0.1f / WorldSpace.RadiansPerDegree, ball.Object.Angles.Y, 2); // a positive spin turns to the right
    }

    [Fact]
    public void Ball_bounces_on_the_street_and_comes_to_rest()
    {
        Physics.GroundHeight = 0.04f;
        Body ball = Ball(height: 1);
        (ball.Velocity, ball.AngularVelocity, ball.AngularDrag) = (Vector3.UnitX, new(0, 5, 0), 0);
        float highest = 0;
        Pass(0.5);
        for (int i = 0; i < 30; i++)
        {
            Pass(0.02);
            Assert.True(ball.Object.Position.Y >= 0.04f);
            highest = Math.Max(highest, ball.Object.Position.Y);
        }
        Assert.InRange(highest, 0.1f, 0.5f);
        Pass(6);
        Assert.Equal(0.04f, ball.Object.Position.Y, 3);
        Assert.Equal(Vector3.Zero, ball.Velocity); // otherwise, code that looks for flying objects would find the ball
        Assert.Equal(Vector3.Zero, ball.AngularVelocity);
    }

    [Theory]
    [InlineData(0, 0, 10, -1, "near")]
    [InlineData(0, 0, 10, 1 << 9, "far")]
    [InlineData(0, 0, 1, -1, null)]          // too short
    [InlineData(0.45f, 0.45f, 10, -1, "far")] // past the capsule, into the box
    [InlineData(2, 0, 10, -1, null)]
    public void Ray_hits_the_first_visible_object_of_its_layers(float x, float y, float length, int layers, string? found)
    {
        new SceneObject("near") { Position = new(0, 0, 3) }.Add(new CapsuleCollider { Radius = 0.5f, Height = 1 });
        new SceneObject("far") { Position = new(0, 0, 6), Layer = 9 }.Add<BoxCollider>().IsTrigger = true;
        new SceneObject("hidden") { Position = new(0, 0, 1), IsActive = false }.Add<BoxCollider>();

        RayHit? hit = Physics.Raycast(new(new(x, y, 0), new(0, 0, 2)), length, layers);
        Assert.Equal(found, hit?.Object.Name);
        if (hit is not { } met) return;
        Assert.Equal(found == "near" ? 2.5f : 5.5f, met.Distance, 3);
        Assert.Equal(met.Distance, met.Point.Z, 3);
    }
}
