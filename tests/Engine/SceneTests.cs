/*
 * Checks the scene graph on live objects: lookup by path or tag, delayed destruction, copies of
 * subtrees, new parents, the directions of rotations, the camera and the seeded random numbers. An
 * object belongs to the scene as soon as it is constructed, with its parent as the optional second
 * argument, so the tests search for it straight away. Where time matters, StepSeconds moves it on.
 * Two nested components serve as probes: one runs a callback while its object is removed, the
 * other holds several kinds of reference for the copy to translate.
 */
using System.Numerics;
using Engine;

namespace Tests.Engine;

public sealed class SceneTests : TestGame
{
    [Fact]
    public void Scene_Find_ignores_hidden_objects_and_FindChild_finds_them()
    {
        var terrain = new SceneObject("Terrian");
        var street = new SceneObject("Street_25", terrain) { Tag = "Obj" };
        var lamp = new SceneObject("Lamp", street);

        Assert.Same(street, Scene.Find("Terrian/Street_25"));
        // A path may begin below the root: Street_25 is itself a child of the terrain.
        Assert.Same(lamp, Scene.Find("Street_25/Lamp"));
        Assert.Same(street, Scene.FindTagged("Obj"));
        // Upper and lower case count in names.
        Assert.Null(Scene.Find("terrian"));

        street.IsActive = false;
        Assert.Null(Scene.Find("Terrian/Street_25"));
        // The lamp itself is still active. It can't be found because its parent is hidden.
        Assert.Null(Scene.Find("Lamp"));
        Assert.Null(Scene.FindTagged("Obj"));
        Assert.Same(lamp, terrain.FindChild("Street_25/Lamp"));
        // FindChild begins at the direct children, so a grandchild needs its whole path.
        // FindDescendant searches deeper.
        Assert.Null(terrain.FindChild("Lamp"));
        Assert.Same(lamp, terrain.FindDescendant("Lamp"));

        // Two siblings now share a name. Scene.Find passes over the hidden first one, while
        // FindChild returns the first whether it is hidden or not.
        var second = new SceneObject("Street_25", terrain);
        Assert.Same(second, Scene.Find("Terrian/Street_25"));
        Assert.Same(street, terrain.FindChild("Street_25"));
    }

    private sealed class RemovalHandler : Component
    {
        /// <summary>
        /// Assigned after the component has been added. Without a handler the removal does nothing
        /// here.
        /// </summary>
        public Action? Handler;
        public override void OnRemoved() => Handler?.Invoke();
    }

    [Fact]
    public void Destroyed_objects_cannot_be_found_while_they_are_being_removed()
    {
        var street = new SceneObject("street");
        var cart = new SceneObject("cart", street);
        SceneObject[] wheels = [.. Enumerable.Range(0, 3).Select(_ => new SceneObject("wheel", cart) { Tag = "Obj" })];
        int callCount = 0;
        // Each handler runs in the middle of the removal. Even the first call must find the whole
        // subtree marked as destroyed, or a handler could get hold of an object that is about to
        // vanish.
        foreach (SceneObject wheel in wheels)
            wheel.Add<RemovalHandler>().Handler = () =>
            {
                callCount++;
                Assert.Null(street.FindChild("cart"));
                Assert.Null(Scene.Find("wheel"));
                Assert.All(wheels, static other => Assert.True(other.IsDestroyed));
                // Destroying an object again from within its own removal must not call OnRemoved
                // again, or callCount would exceed 3.
                foreach (SceneObject other in wheels) other.Destroy();
            };

        cart.Destroy(0.1f);
        // The second request comes while the first is pending. Both are due within the 0.3
        // seconds, yet each wheel may be removed just once.
        cart.Destroy(0.2f);
        StepSeconds(0.3);
        Assert.Equal(3, callCount);
        Assert.Empty(street.Children);
    }

    [Fact]
    public void Pause_of_the_simulation_delays_the_destruction_of_an_object()
    {
        var thrownBottle = new SceneObject("bottle");
        thrownBottle.Destroy(1);
        StepSeconds(0.5);
        Physics.IsPaused = true;
        // Paused time doesn't count towards the delay of 1 second: 0.5 before the pause and 0.4
        // after it make 0.9, so the bottle still exists. Another 0.2 make 1.1, and it is gone.
        StepSeconds(2);
        Assert.False(thrownBottle.IsDestroyed);

        Physics.IsPaused = false;
        StepSeconds(0.4);
        Assert.False(thrownBottle.IsDestroyed);
        StepSeconds(0.2);
        Assert.True(thrownBottle.IsDestroyed);
    }

    [Fact]
    public void Bone_is_found_by_the_joined_names_of_figure_and_body()
    {
        var heroine = new SceneObject("Heroine");
        var hip = new SceneObject("hip", new SceneObject("Body", heroine));
        // The first part of the path joins the name of the root and that of its child: "Heroine" +
        // "Body".
        Assert.Same(hip, Scene.Find("HeroineBody/hip"));
        Assert.Same(hip, Scene.Find("Heroine/Body/hip"));
    }

    private sealed class ReferenceHolder : Component
    {
        public SceneObject? Inside;
        public SceneObject? Outside;
        public ReferenceHolder[] Family = [];
        public int[] Ages = [1, 2];
        public List<SceneObject> Parts = [];
        public int Count;
        /// <summary>
        /// Private state isn't copied: the original holds 7 after Learn, its copy 0.
        /// </summary>
        private int secret;

        public void Learn() => secret = 7;
        public int Secret => secret;
    }

    [Fact]
    public void Copy_contains_the_whole_subtree_and_refers_to_its_own_objects()
    {
        // Lies outside the box, so the copy must go on referring to this same object, while
        // references to the box and the lid have to lead to their copies.
        var outsideObject = new SceneObject("far");
        var box = new SceneObject("box") { Tag = "Obj", Layer = 8, LocalScale = new(2) };
        var lid = new SceneObject("lid", box) { IsActive = false, LocalPosition = Vector3.UnitY };
        ReferenceHolder holder = box.Add<ReferenceHolder>();
        holder.Inside = lid;
        holder.Outside = outsideObject;
        holder.Count = 3;
        // Mixes a component of the subtree with one from outside. In the copied array the first
        // element is replaced by the copied holder and the second stays the same.
        holder.Family = [holder, outsideObject.Add<ReferenceHolder>()];
        holder.Parts = [lid, outsideObject];
        box.Add<MeshRenderer>().ShadowCaster = lid;
        holder.Learn();

        SceneObject copy = box.Copy();
        ReferenceHolder copiedHolder = copy.Get<ReferenceHolder>()!;
        Assert.Equal("box(Clone)", copy.Name);
        Assert.Equal("Obj", copy.Tag);
        Assert.Equal(8, copy.Layer);
        Assert.Equal(new Vector3(2), copy.LocalScale);
        Assert.Same(copy.FindChild("lid"), copiedHolder.Inside);
        Assert.Same(copy.FindChild("lid"), copy.Get<MeshRenderer>()!.ShadowCaster);
        Assert.Same(outsideObject, copiedHolder.Outside);
        Assert.Equal(3, copiedHolder.Count);
        Assert.Equal(0, copiedHolder.Secret);
        Assert.Equal([copiedHolder, holder.Family[1]], copiedHolder.Family);
        Assert.Equal([copy.FindChild("lid")!, outsideObject], copiedHolder.Parts);
        // The copy needs an array of its own, or this write would change the original too.
        copiedHolder.Ages[0] = 9;
        Assert.Equal([1, 2], holder.Ages);
        Assert.False(copy.FindChild("lid")!.IsActive);
    }

    [Fact]
    public void New_parent_leaves_the_object_where_it_is()
    {
        var cart = new SceneObject("cart")
        {
            LocalPosition = new(5, 0, 0), LocalEulerAngles = new(0, 90, 0), LocalScale = new(2),
        };
        var crate = new SceneObject("crate") { LocalPosition = new(5, 0, 4) };

        // The world transform is kept by default. The crate's scale stays 1 although the cart's is
        // 2, so its local scale has to become 0.5.
        crate.SetParent(cart);
        AssertNear(new(5, 0, 4), crate.Position, 1e-5f);
        Assert.Equal(1, crate.Scale.X, 5);
        // The cart moves by -5 along x and takes the crate along, from (5, 0, 4) to (0, 0, 4).
        cart.Position = Vector3.Zero;
        AssertNear(new(0, 0, 4), crate.Position, 1e-5f);

        // Now the local values are kept instead. Without a parent they are the world values as
        // well.
        crate.SetParent(null, keepWorldTransform: false);
        Assert.Equal(crate.LocalPosition, crate.Position);
    }

    [Theory]
    [InlineData(0, 90, 0, 1, 0, 0)]      // a positive yaw turns to the right
    [InlineData(90, 0, 0, 0, -1, 0)]     // a positive pitch looks down
    [InlineData(90, 90, 0, 0, -1, 0)]    // first about x, then about y
    public void Positive_yaw_turns_right_and_positive_pitch_looks_down(float x, float y, float z, float expectedX, float expectedY, float expectedZ)
    {
        var compass = new SceneObject("compass") { LocalEulerAngles = new(x, y, z) };
        AssertNear(new(expectedX, expectedY, expectedZ), compass.Forward, 1e-5f);
        Quaternion recreatedRotation = WorldSpace.CreateRotationFromEulerAngles(compass.LocalEulerAngles);
        // A quaternion and its negative describe the same rotation, so the sign of the dot product
        // is ignored.
        Assert.True(MathF.Abs(Quaternion.Dot(recreatedRotation, compass.LocalRotation)) > 0.99999f);
    }

    [Fact]
    public void Very_short_vectors_have_no_direction_and_very_close_points_are_equal()
    {
        // The limit lies at 1e-5: a shorter vector becomes zero instead of being scaled up to
        // length 1. NearlyEquals draws its line at the same distance.
        Assert.Equal(Vector3.Zero, new Vector3(0.9e-5f, 0, 0).Normalized());
        Assert.Equal(Vector3.UnitX, new Vector3(1.1e-5f, 0, 0).Normalized());
        Assert.True(Vector3.Zero.NearlyEquals(new(0.9e-5f, 0, 0)));
        Assert.False(Vector3.Zero.NearlyEquals(new(1.1e-5f, 0, 0)));
    }

    [Fact]
    public void Camera_converts_between_world_and_screen()
    {
        Camera camera = CreateComponent<Camera>(position: new(0, 1, 0));
        camera.Object.LocalEulerAngles = new(0, 90, 0);
        // The camera looks along positive x. The point lies 10 ahead of it, 1 to the side and at
        // its own height, hence in the vertical middle of the screen.
        Vector3 screenPosition = camera.WorldToScreen(new(10, 1, -1));
        Assert.True(screenPosition.X > 320, "south must be on the right of a camera that looks east");
        Assert.Equal(480, screenPosition.Y, 2);
        // Z is the depth along the view direction, 10, and not the distance, which is the root of
        // 10² + 1² = 101.
        Assert.Equal(10, screenPosition.Z, 3);

        Ray ray = camera.GetRayThrough(new(screenPosition.X, screenPosition.Y));
        AssertNear(new(10, 1, -1), ray.Origin + ray.Direction * MathF.Sqrt(101), 0.01f);
        Assert.False(camera.IsOnScreen(new(-5, 1, 0)));
    }

    [Fact]
    public void Seeded_random_numbers_never_change()
    {
        int[] numbers = GetRandomNumbers(2017);
        // Pins the sequence itself: another algorithm would give other numbers for the same seed
        // and fail here.
        Assert.Equal([68, 694, 546, 93, 445, 665, 139, 465], numbers);
        Assert.Empty(numbers.Intersect(GetRandomNumbers(2018)));

        static int[] GetRandomNumbers(int seed)
        {
            var random = new SeededRandom(seed);
            return [.. Enumerable.Range(0, 8).Select(_ => random.Next(0, 1000))];
        }
    }
}
