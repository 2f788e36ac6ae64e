using System.Numerics;
using Engine;

namespace Tests.Bodies;

public sealed class ContactTests : TestGame
{
    private static readonly List<string> contacts = [];

    public ContactTests() => contacts.Clear();

    private sealed class ContactRecorder : Component
    {
        public Action? Answer;

        public override void OnOverlapBegan(Collider other) => Record("touches", other);
        public override void OnOverlapEnded(Collider other) => Record("leaves", other);
        public override void OnCollision(Collider other) => Record("strikes", other);

        private void Record(string what, Collider other)
        {
            contacts.Add($"{Object.Name} {what} {other.Object.Name}");
            Answer?.Invoke();
        }
    }

    /// <summary>Creates a box of size 1. Its kind lists its components: solid, trigger, body, kinematic.</summary>
    private static SceneObject Box(string name, string kind, float x = 0, SceneObject? parent = null)
    {
        var box = new SceneObject(name, parent) { LocalPosition = new(x, 0, 0) };
        box.Add<ContactRecorder>();
        if (kind.Contains("solid", StringComparison.Ordinal)) box.Add<BoxCollider>();
        if (kind.Contains("trigger", StringComparison.Ordinal)) box.Add<BoxCollider>().IsTrigger = true;
        if (kind.Contains("kinematic", StringComparison.Ordinal)) box.Add(new Body { IsKinematic = true });
        if (kind.Contains("body", StringComparison.Ordinal)) box.Add(new Body { HasGravity = false });
        return box;
    }

    /// <summary>Runs some fixed steps and returns the contacts that were reported.</summary>
    private static string StepAndGetContacts(int steps = 1)
    {
        Frame.Step(steps * Clock.FixedStepSeconds + 0.0001f);
        string all = string.Join(", ", contacts);
        contacts.Clear();
        return all;
    }

    [Theory]
    [InlineData("solid", "solid", "")]
    [InlineData("trigger", "trigger", "")]
    [InlineData("solid", "solid body", "")]
    [InlineData("trigger", "solid body", "touches")]
    [InlineData("solid", "trigger kinematic", "touches")]
    [InlineData("trigger kinematic", "trigger kinematic", "touches")]
    [InlineData("trigger body", "solid body", "touches")]
    [InlineData("solid body", "solid body", "strikes")]
    [InlineData("solid kinematic", "solid kinematic", "strikes")]
    public void Triggers_and_bodies_decide_whether_a_contact_is_reported(string first, string second, string what)
    {
        SceneObject a = Box("a", first), b = Box("b", second, x: 0.9f);
        string both = what.Length == 0 ? "" : $"a {what} b, b {what} a";
        Assert.Equal(both, string.Join(", ", StepAndGetContacts().Split(", ").Order()));
        Assert.Equal("", StepAndGetContacts(3)); // each overlap is reported once

        b.Position = new(1.1f, 0, 0);
        Assert.Equal(what == "touches" ? "a leaves b, b leaves a" : "", string.Join(", ", StepAndGetContacts().Split(", ").Order()));
        a.Position = new(0.3f, 0, 0);
        Assert.Equal(both, string.Join(", ", StepAndGetContacts().Split(", ").Order()));
    }

    [Fact]
    public void Contact_is_reported_to_the_collider_and_to_the_body_above_it()
    {
        SceneObject hero = Box("hero", "kinematic"), hand = Box("hand", "", parent: Box("arm", "", parent: hero));
        Box("finger", "trigger", parent: hand);
        Box("thumb", "trigger", x: 0.5f, parent: hand); // belongs to the same body
        Box("coin", "trigger", x: -0.9f, parent: Box("street", ""));
        Assert.Equal(["coin touches finger", "finger touches coin", "hero touches coin"], StepAndGetContacts().Split(", ").Order());
    }

    public static TheoryData<string, Action<SceneObject>, Action<SceneObject>> Absences => new()
    {
        { "hidden", static o => o.IsActive = false, static o => o.IsActive = true },
        { "hidden with its parent", static o => o.Parent!.IsActive = false, static o => o.Parent!.IsActive = true },
        { "collider off", static o => o.Get<Collider>()!.IsEnabled = false, static o => o.Get<Collider>()!.IsEnabled = true },
    };

    [Theory, MemberData(nameof(Absences), DisableDiscoveryEnumeration = true)]
    public void Hidden_collider_reports_no_end_of_contact_and_touches_again_when_shown(string how, Action<SceneObject> leave, Action<SceneObject> comeBack)
    {
        Box("hero", "solid body");
        SceneObject coin = Box("coin", "trigger", parent: new SceneObject("street"));
        leave(coin);
        Assert.Equal("", StepAndGetContacts(2));
        comeBack(coin);
        Assert.NotEqual("", StepAndGetContacts());
        leave(coin);
        Assert.Equal("", StepAndGetContacts(2));
        comeBack(coin);
        Assert.NotEqual("", StepAndGetContacts());
        leave(coin);
        comeBack(coin); // between two steps
        Assert.True(StepAndGetContacts().Length > 0, how);
    }

    [Fact]
    public void Object_destroyed_by_a_contact_handler_reports_no_further_contacts()
    {
        SceneObject coin = Box("coin", "trigger"), hero = Box("hero", "solid body"), friend = Box("friend", "solid body", x: 0.9f);
        friend.Get<ContactRecorder>()!.Answer = hero.Get<ContactRecorder>()!.Answer = coin.Destroy;
        Assert.Single(StepAndGetContacts().Split(", "), static line => line.EndsWith("touches coin", StringComparison.Ordinal));
        Assert.Equal("", StepAndGetContacts());
    }

    [Fact]
    public void Body_works_as_soon_as_it_is_added()
    {
        SceneObject ball = Box("ball", "solid");
        Box("robber", "solid kinematic");
        Assert.Equal("", StepAndGetContacts(2));
        ball.Add(new Body { IsKinematic = true });
        Assert.Equal("ball strikes robber, robber strikes ball", StepAndGetContacts());
    }

    // A bottle of size 0.2 flies towards a running man of the same size. A fixed step lasts 0.02 seconds.
    [Theory]
    [InlineData(40, 0, 0, true)]       // passes through the man within one step
    [InlineData(40, 0, 0.25f, false)]  // misses the man
    [InlineData(40, 40, 0, false)]     // the man runs as fast as the bottle flies
    [InlineData(-40, 0, 0, false)]     // away from the man
    [InlineData(400, 0, 0, false)]     // too far for one step: the bottle was moved elsewhere
    public void Fast_object_hits_what_lies_on_its_path_within_one_step(float speed, float mansSpeed, float beside, bool meets)
    {
        SceneObject bottle = Box("bottle", "solid body"), man = Box("man", "solid kinematic", x: 0.4f);
        (bottle.LocalScale, man.LocalScale) = (new(0.2f), new(0.2f));
        man.Position += new Vector3(0, 0, beside);
        StepAndGetContacts();
        man.Position += new Vector3(mansSpeed * Clock.FixedStepSeconds, 0, 0);
        bottle.Position += new Vector3(speed * Clock.FixedStepSeconds, 0, 0);
        Assert.Equal(meets, StepAndGetContacts().Length > 0);
        Assert.Equal("", StepAndGetContacts());
    }

    // Each collider is tested against a box of size 0.2 at (1, 0, 0).
    [Theory]
    [InlineData("bone", 0.9f, true)]
    [InlineData("bone", 0.75f, false)]
    [InlineData("mirrored", 0.5f, true)]     // its collider is 0.5 to the right of the object
    [InlineData("mirrored", 1.5f, false)]
    [InlineData("turned", 0.3f, true)]       // a corner points towards the other box
    [InlineData("turned", 0.1f, false)]
    [InlineData("long and turned", 0f, true)]
    [InlineData("flat", 1f, true)]
    [InlineData("capsule", 0.45f, true)]
    [InlineData("capsule", 0.35f, false)]
    [InlineData("capsule along x", 0f, true)]
    [InlineData("stretched capsule", 0f, true)]
    [InlineData("stretched capsule", -0.2f, false)]
    public void Colliders_follow_the_scale_and_rotation_of_their_object(string kind, float x, bool meets)
    {
        SceneObject other = Box("other", "trigger", x: 1);
        other.LocalScale = new(0.2f);

        SceneObject thing = Box("thing", "kinematic", x);
        SceneObject part = new("part", thing);
        switch (kind)
        {
            case "bone":
                thing.LocalScale = new(20);
                part.LocalScale = new(5);
                part.Add(new BoxCollider { Center = new(0, 0.0005f, 0), Size = new(0.002f, 0.004f, 0.002f) });
                break;
            case "mirrored":
                thing.LocalScale = new(-1, 1, 1);
                part.Add(new BoxCollider { Center = new(-0.5f, 0, 0), Size = new(0.2f) });
                break;
            case "turned":
                thing.LocalAngles = new(0, 45, 0);
                part.Add<BoxCollider>();
                break;
            case "long and turned":
                thing.LocalScale = new(1, 1, 4);
                thing.LocalAngles = new(0, 90, 0);
                part.Add(new BoxCollider { Size = new(0.1f, 0.1f, 0.5f) });
                break;
            case "flat":
                part.Add(new BoxCollider { Size = new(0.2f, 0, 0.2f) });
                break;
            case "capsule":
                part.Add(new CapsuleCollider { Radius = 0.5f, Height = 2 });
                break;
            case "capsule along x":
                part.Add(new CapsuleCollider { Radius = 0.2f, Height = 2, AxisDirection = Vector3.UnitX });
                break;
            case "stretched capsule":
                thing.LocalScale = new(2, 1, -1);
                part.Add(new CapsuleCollider { Radius = 0.5f, Height = 1 });
                break;
        }
        Assert.Equal(meets, StepAndGetContacts().Length > 0);
    }

    [Fact]
    public void Colliders_allocate_nothing_in_a_steady_frame()
    {
        SceneObject hidden = new("hidden") { IsActive = false }, town = new("town");
        for (int i = 0; i < 2000; i++) Box("house", "trigger", i * 2, hidden);
        for (int i = 0; i < 300; i++) Box("house", "trigger", i * 2, town);
        SceneObject hero = Box("hero", "solid kinematic");
        StepAndGetContacts(5);

        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
        {
            hero.Position = new(0, 0, i % 2 * 0.1f);
            Frame.Step(Clock.FixedStepSeconds);
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
