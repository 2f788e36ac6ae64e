/*
 * Checks which overlaps of colliders are reported, to whom and how often. CreateBox gives each
 * object a ContactRecorder, whose callbacks add lines such as "a touches b" to the shared list
 * reportedContacts. StepAndGetContacts runs fixed steps, returns the lines as one text and empties
 * the list, so each call tells only what is new. Between such calls the tests move, hide or
 * destroy objects. Where the order of reports should not matter, the lines are sorted before they
 * are compared.
 */
using System.Numerics;
using Engine;

namespace Tests.Bodies;

public sealed class ContactTests : TestGame
{
    /// <summary>
    /// Shared by all recorders. It outlives the instance that xUnit creates for each test, so the
    /// constructor has to clear it.
    /// </summary>
    private static readonly List<string> reportedContacts = [];

    public ContactTests() => reportedContacts.Clear();

    private sealed class ContactRecorder : Component
    {
        /// <summary>
        /// Runs after the contact was recorded, so a handler that destroys an object does not lose
        /// the line that triggered it.
        /// </summary>
        public Action? OnContact;

        public override void OnOverlapBegan(Collider otherCollider) => Record("touches", otherCollider);
        public override void OnOverlapEnded(Collider otherCollider) => Record("leaves", otherCollider);
        public override void OnCollision(Collider otherCollider) => Record("strikes", otherCollider);

        private void Record(string contactKind, Collider other)
        {
            reportedContacts.Add($"{Object.Name} {contactKind} {other.Object.Name}");
            OnContact?.Invoke();
        }
    }

    /// <summary>Creates a box of size 1. The names of its components are "solid", "trigger", "body" and "kinematic".</summary>
    private static SceneObject CreateBox(string name, string componentNames, float x = 0, SceneObject? parent = null)
    {
        var box = new SceneObject(name, parent) { LocalPosition = new(x, 0, 0) };
        box.Add<ContactRecorder>();
        // The names are found as substrings, so their order is free; an empty text leaves just the
        // recorder.
        if (componentNames.Contains("solid", StringComparison.Ordinal)) box.Add<BoxCollider>();
        if (componentNames.Contains("trigger", StringComparison.Ordinal)) box.Add<BoxCollider>().IsTrigger = true;
        if (componentNames.Contains("kinematic", StringComparison.Ordinal)) box.Add(new Body { IsKinematic = true });
        if (componentNames.Contains("body", StringComparison.Ordinal)) box.Add(new Body { HasGravity = false });
        return box;
    }

    /// <summary>Runs some fixed steps and returns the contacts that were reported.</summary>
    private static string StepAndGetContacts(int stepCount = 1)
    {
        // The small surplus keeps rounding from leaving the time just short of the last fixed
        // step.
        Frame.Step(stepCount * Clock.FixedStepSeconds + 0.0001f);
        string contactText = string.Join(", ", reportedContacts);
        reportedContacts.Clear();
        return contactText;
    }

    /// <summary>
    /// Boxes of size 1 at a distance of 0.9 overlap by 0.1. If a trigger is involved, a body on one
    /// side is enough for a report. Two solid colliders strike only if both have a body, so the
    /// third row stays silent.
    /// </summary>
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
    public void Triggers_and_bodies_decide_whether_a_contact_is_reported(string firstComponents, string secondComponents, string expectedContact)
    {
        SceneObject a = CreateBox("a", firstComponents), b = CreateBox("b", secondComponents, x: 0.9f);
        string expectedContacts = expectedContact.Length == 0 ? "" : $"a {expectedContact} b, b {expectedContact} a";
        // Splitting an empty text gives one empty string, so this also works when no contact is
        // expected.
        Assert.Equal(expectedContacts, string.Join(", ", StepAndGetContacts().Split(", ").Order()));
        Assert.Equal("", StepAndGetContacts(3)); // each overlap is reported once

        // At a distance of 1.1 the boxes are apart, which is reported for triggers but not for
        // solid pairs. Moving a to 0.3 then reduces the distance to 0.8, which counts as a new
        // contact.
        b.Position = new(1.1f, 0, 0);
        Assert.Equal(expectedContact == "touches" ? "a leaves b, b leaves a" : "", string.Join(", ", StepAndGetContacts().Split(", ").Order()));
        a.Position = new(0.3f, 0, 0);
        Assert.Equal(expectedContacts, string.Join(", ", StepAndGetContacts().Split(", ").Order()));
    }

    [Fact]
    public void Changes_during_a_pause_are_reported_after_it_unless_an_object_is_gone()
    {
        CreateBox("hero", "kinematic trigger");
        SceneObject destroyed = CreateBox("destroyed", "trigger"), hidden = CreateBox("hidden", "trigger"), moved = CreateBox("moved", "trigger");
        StepAndGetContacts();
        Physics.IsPaused = true;
        destroyed.Destroy();
        hidden.IsActive = false;
        moved.Position = new(3, 0, 0);
        CreateBox("placed", "trigger");
        CreateBox("placed for a moment", "trigger").Destroy();
        Assert.Equal("", StepAndGetContacts(10));
        Physics.IsPaused = false;
        // Of the three old contacts, only the one with the moved box gets an end, because
        // destroyed and hidden objects report none. The box that came and went during the pause
        // leaves no trace.
        Assert.Equal(
            ["hero leaves moved", "hero touches placed", "moved leaves hero", "placed touches hero"], StepAndGetContacts().Split(", ").Order());
    }

    [Fact]
    public void Contact_is_reported_to_the_collider_and_to_the_body_above_it()
    {
        SceneObject hero = CreateBox("hero", "kinematic"), hand = CreateBox("hand", "", parent: CreateBox("arm", "", parent: hero));
        CreateBox("finger", "trigger", parent: hand);
        CreateBox("thumb", "trigger", x: 0.5f, parent: hand); // belongs to the same body
        CreateBox("coin", "trigger", x: -0.9f, parent: CreateBox("street", ""));
        // The coin spans -1.4 to -0.4, so it overlaps the finger but not the thumb, which starts
        // at 0. The coin is told of the finger, not of the hero. The hero hears of the coin
        // because it holds the body; hand and arm hear nothing.
        Assert.Equal(["coin touches finger", "finger touches coin", "hero touches coin"], StepAndGetContacts().Split(", ").Order());
    }

    public static TheoryData<string, Action<SceneObject>, Action<SceneObject>> WaysToHideCollider => new()
    {
        { "hidden", static coin => coin.IsActive = false, static coin => coin.IsActive = true },
        { "hidden with its parent", static coin => coin.Parent!.IsActive = false, static coin => coin.Parent!.IsActive = true },
        { "collider off", static coin => coin.Get<Collider>()!.IsEnabled = false, static coin => coin.Get<Collider>()!.IsEnabled = true },
    };

    /// <summary>
    /// Delegates cannot be serialized, so the rows are enumerated when the test runs, not when it
    /// is discovered.
    /// </summary>
    [Theory, MemberData(nameof(WaysToHideCollider), DisableDiscoveryEnumeration = true)]
    public void Hidden_collider_reports_no_end_of_contact_and_touches_again_when_shown(string description, Action<SceneObject> hide, Action<SceneObject> show)
    {
        CreateBox("hero", "solid body");
        SceneObject coin = CreateBox("coin", "trigger", parent: new SceneObject("street"));
        hide(coin);
        Assert.Equal("", StepAndGetContacts(2));
        show(coin);
        Assert.NotEqual("", StepAndGetContacts());
        hide(coin);
        Assert.Equal("", StepAndGetContacts(2));
        show(coin);
        Assert.NotEqual("", StepAndGetContacts());
        // Even without a step in between, hiding forgets the contact, so showing the coin has to
        // report it afresh.
        hide(coin);
        show(coin); // hidden and shown between two steps
        Assert.True(StepAndGetContacts().Length > 0, description);
    }

    [Fact]
    public void Object_destroyed_by_a_contact_handler_reports_no_further_contacts()
    {
        SceneObject coin = CreateBox("coin", "trigger"), hero = CreateBox("hero", "solid body"), friend = CreateBox("friend", "solid body", x: 0.9f);
        // Whichever body reports first destroys the coin, and the other must no longer hear of it.
        // Hero and friend also strike each other, which runs the handler too, so Destroy may be
        // called again.
        friend.Get<ContactRecorder>()!.OnContact = hero.Get<ContactRecorder>()!.OnContact = coin.Destroy;
        Assert.Single(StepAndGetContacts().Split(", "), static contact => contact.EndsWith("touches coin", StringComparison.Ordinal));
        Assert.Equal("", StepAndGetContacts());
    }

    [Fact]
    public void Body_works_as_soon_as_it_is_added()
    {
        SceneObject ball = CreateBox("ball", "solid");
        CreateBox("robber", "solid kinematic");
        Assert.Equal("", StepAndGetContacts(2));
        // The boxes overlap already; the second body alone makes the pair reportable.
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
    public void Fast_object_hits_what_lies_on_its_path_within_one_step(float bottleSpeed, float manSpeed, float sideDistance, bool isHit)
    {
        SceneObject bottle = CreateBox("bottle", "solid body"), man = CreateBox("man", "solid kinematic", x: 0.4f);
        bottle.LocalScale = new(0.2f);
        man.LocalScale = new(0.2f);
        man.Position += new Vector3(0, 0, sideDistance);
        StepAndGetContacts();
        man.Position += new Vector3(manSpeed * Clock.FixedStepSeconds, 0, 0);
        // 40 * 0.02 moves the bottle by 0.8, past the man at 0.4, so the two overlap neither
        // before nor after the step. The motion relative to the man counts: if he moves by 0.8 as
        // well, it is zero. At 400 the bottle moves by 8, which is taken as a jump.
        bottle.Position += new Vector3(bottleSpeed * Clock.FixedStepSeconds, 0, 0);
        Assert.Equal(isHit, StepAndGetContacts().Length > 0);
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
    public void Colliders_follow_the_scale_and_rotation_of_their_object(string colliderDescription, float x, bool isTouching)
    {
        // This box spans x from 0.9 to 1.1, so a collider coming from the left has to reach 0.9.
        SceneObject otherBox = CreateBox("other", "trigger", x: 1);
        otherBox.LocalScale = new(0.2f);

        SceneObject testedObject = CreateBox("thing", "kinematic", x);
        // The collider sits on a child of the object with the body, so the scales and rotations of
        // both have to combine.
        SceneObject colliderObject = new("part", testedObject);
        switch (colliderDescription)
        {
            case "bone":
                // 20 * 5 enlarges the box 100 times, to a width of 0.2. It ends at 1.0 for x =
                // 0.9, but at 0.85 for x = 0.75.
                testedObject.LocalScale = new(20);
                colliderObject.LocalScale = new(5);
                colliderObject.Add(new BoxCollider { LocalCenter = new(0, 0.0005f, 0), Size = new(0.002f, 0.004f, 0.002f) });
                break;
            case "mirrored":
                // Mirroring moves the local center from -0.5 to 0.5, so x = 0.5 puts the collider
                // at 1 and x = 1.5 puts it at 2.
                testedObject.LocalScale = new(-1, 1, 1);
                colliderObject.Add(new BoxCollider { LocalCenter = new(-0.5f, 0, 0), Size = new(0.2f) });
                break;
            case "turned":
                // The box now reaches half its diagonal, 0.71, instead of 0.5: up to 1.01 from x =
                // 0.3, but only 0.81 from x = 0.1.
                testedObject.LocalEulerAngles = new(0, 45, 0);
                colliderObject.Add<BoxCollider>();
                break;
            case "long and turned":
                // 4 * 0.5 gives a length of 2 along z. The turn lays it along x, where it reaches
                // 1.
                testedObject.LocalScale = new(1, 1, 4);
                testedObject.LocalEulerAngles = new(0, 90, 0);
                colliderObject.Add(new BoxCollider { Size = new(0.1f, 0.1f, 0.5f) });
                break;
            case "flat":
                colliderObject.Add(new BoxCollider { Size = new(0.2f, 0, 0.2f) });
                break;
            case "capsule":
                colliderObject.Add(new CapsuleCollider { Radius = 0.5f, TotalHeight = 2 });
                break;
            case "capsule along x":
                // Half the height, 1, points along x; the radius 0.2 alone would not reach.
                colliderObject.Add(new CapsuleCollider { Radius = 0.2f, TotalHeight = 2, AxisDirection = Vector3.UnitX });
                break;
            case "stretched capsule":
                // The factor 2 widens the reach along x from 0.5 to 1: enough from x = 0, but only
                // up to 0.8 from x = -0.2.
                testedObject.LocalScale = new(2, 1, -1);
                colliderObject.Add(new CapsuleCollider { Radius = 0.5f, TotalHeight = 1 });
                break;
        }
        Assert.Equal(isTouching, StepAndGetContacts().Length > 0);
    }

    [Fact]
    public void Colliders_allocate_nothing_in_a_steady_frame()
    {
        SceneObject hidden = new("hidden") { IsActive = false }, town = new("town");
        for (int i = 0; i < 2000; i++) CreateBox("house", "trigger", i * 2, hidden);
        for (int i = 0; i < 300; i++) CreateBox("house", "trigger", i * 2, town);
        SceneObject hero = CreateBox("hero", "solid kinematic");
        // Gets the first contact and other one-time allocations out of the way before counting
        // starts.
        StepAndGetContacts(5);

        long allocatedBefore = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
        {
            // The hero moves but stays inside the first house. A new contact would be recorded as
            // text, which itself allocates.
            hero.Position = new(0, 0, i % 2 * 0.1f);
            Frame.Step(Clock.FixedStepSeconds);
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - allocatedBefore);
    }
}
