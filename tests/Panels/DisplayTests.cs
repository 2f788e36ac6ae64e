using System.Numerics;
using Engine;

namespace Tests.Panels;

public sealed class DisplayTests : PanelGame
{
    [Theory]
    [InlineData("left", 0.25f, 100, 150, 0, 0.25f)]
    [InlineData("right", 0.25f, 250, 300, 0.75f, 1)]
    [InlineData("left", 0, 0, 0, 0, 0)]
    [InlineData("left", 7, 100, 300, 0, 1)]
    public void Partly_filled_image_is_cropped_instead_of_squeezed(string from, float fill, float left, float right, float u, float uEnd)
    {
        SceneObject panel = Load($"fill Bar tl 50 20 100 10 sprite=UI/plus from={from}");
        panel.FindChild("Bar")!.Get<Image>()!.FillAmount = fill;
        List<Quad> quads = Quads();
        if (fill == 0)
        {
            Assert.Empty(quads);
            return;
        }
        Quad quad = Assert.Single(quads);
        Assert.Equal((left, 40f, right, 60f), Edges(quad));
        Assert.Equal((u, uEnd), (quad.A.Uv.X, quad.C.Uv.X));
    }

    [Fact]
    public void Frame_image_stretches_between_its_corners()
    {
        Load("img Frame tl 0 0 200 100 sprite=UI/frame\nimg Small tl 0 0 10 40 sprite=UI/frame");
        Picture frame = Content.LoadPicture("UI/frame")!;
        List<Quad> quads = Quads();
        Assert.Equal((0f, 0f, 40f, 40f), Edges(quads.Find(q => q.A.Position == Vector2.Zero)));       // 80 pixels of the image are 20 units
        Assert.Equal((40f, 40f, 360f, 160f), Edges(quads.Find(q => q.A.Position == new Vector2(40))));
        Quad corner = quads.Find(q => q.C.Position == new Vector2(400, 200));
        Assert.Equal(1 - 80f / frame.Width, corner.A.Uv.X, 5);

        // If there is no room for whole corners, they shrink, and the parts between them are left out.
        Assert.Equal((0f, 0f, 10f, 10f), Edges(quads.FindLast(q => q.A.Position == Vector2.Zero)));
    }

    [Fact]
    public void Hidden_transparent_and_disabled_widgets_are_drawn_differently()
    {
        SceneObject panel = Load("img Card c 0 0 50 50 sprite=UI/star\n  img Seal c 0 0 20 20 sprite=UI/seal");
        Image image = panel.FindChild("Card")!.Get<Image>()!;
        Assert.Equal("star seal", Drawn());
        image.IsEnabled = false;
        Assert.Equal("seal", Drawn());
        image.IsEnabled = true;
        image.Alpha = 0.5f;
        Assert.All(Quads(), q => Assert.Equal(128u, q.ColorBytes >> 24));
        image.Alpha = 0;
        Assert.Equal("", Drawn());
        image.Alpha = 1;
        image.Object.IsActive = false;
        Assert.Equal("", Drawn());
        image.Object.IsActive = true;
        image.Picture = null;
        image.Object.ChildIndex = 5;
        Assert.Equal("seal", Drawn());

        static string Drawn() => string.Join(' ', Quads().Select(q => q.Picture!.Name));
    }

    [Fact]
    public void List_draws_nothing_outside_its_viewport()
    {
        SceneObject panel = Load("scroll List tl 0 0 100 100\n  obj Content full\n    img Row tl 50 50 100 100 sprite=UI/plus\n    img Far tl 0 120 50 50 sprite=UI/plus");
        Quad quad = Assert.Single(Quads());
        Assert.Equal((100f, 100f, 200f, 200f), Edges(quad));
        Assert.Equal(new Vector2(0.5f), quad.C.Uv);

        panel.FindDescendant("Row")!.Get<Widget>()!.Angle = 45;
        Assert.All(Quads(), q => Assert.All(new[] { q.A, q.B, q.C, q.D }, c => Assert.True(c.Position.X <= 200.01f && c.Position.Y <= 200.01f)));
    }

    [Theory]
    [InlineData(60)]
    [InlineData(30)]
    public void Screens_crossfade_and_the_new_one_reacts_at_once(int framesPerSecond)
    {
        SceneObject[] screens = [.. Enumerable.Range(0, 3).Select(_ => Load("btn Next full click=HS_Open", "start=off fades"))];
        Assert.Equal(0, Crossfade.Opacity);
        TurnTo(0);
        Tap(Middle(screens[0].FindChild("Next")!));
        TurnTo(1);
        float old = 1, between = 0;
        for (int frame = 0; frame < framesPerSecond * 0.25; frame++)
        {
            if (frame == framesPerSecond / 15) (between, screens[1].IsActive, screens[2].IsActive) = (old, false, true); // before the first crossfade is over
            Frame.Step(1f / framesPerSecond);
            Frame.DrawOverlay();
            Assert.True(Crossfade.Opacity < 1, "the new screen must be visible");
            old *= Crossfade.Opacity;
        }
        Assert.InRange(between, 0.4f, 0.7f);
        Assert.Equal((0f, "open Next"), (old, string.Join(' ', TestController.Called)));

        void TurnTo(int next)
        {
            for (int i = 0; i < screens.Length; i++) screens[i].IsActive = i == next;
        }
    }

    [Fact]
    public void Steady_frame_with_200_widgets_allocates_no_memory()
    {
        string rows = string.Join('\n', Enumerable.Range(0, 100).Select(i =>
            $"btn Row{i} tl {i % 10 * 30} {i / 10 * 40} 28 38 sprite=UI/plate click=HS_Open\n  text Name{i} c 0 0 26 12 text=No{i} size=9 outline=5B2E0F"));
        SceneObject panel = Load(rows + "\ntext Score t 0 0 100 20");
        Text score = panel.FindChild("Score")!.Get<Text>()!;
        string[] numbers = [.. Enumerable.Range(0, 60).Select(i => $"{i * 37}")];

        Assert.Equal(0, BytesOf(static _ => { }));
        // A text that changes in every frame only allocates the string itself.
        Assert.Equal(0, BytesOf(frame => score.Value = numbers[frame % 60]));

        static long BytesOf(Action<int> change)
        {
            for (int i = 0; i < 60; i++) Play(i);
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 60; i++) Play(i);
            return GC.GetAllocatedBytesForCurrentThread() - before;

            void Play(int frame)
            {
                change(frame);
                Step();
                Display.UpdateQuadLists();
            }
        }
    }

    private sealed class Painter : Component
    {
        public Action Paint = static () => { };

        public override void DrawOverlay() => Paint();
    }

    [Fact]
    public void Immediate_mode_draws_mirrored_rotated_tinted_and_clipped_images()
    {
        Picture star = Content.LoadPicture("UI/star")!;
        Painter painter = Add<Painter>();

        painter.Paint = () => Gui.DrawPicture(star, new(10, 20, 30, 40), new(0, 0, -1, 0.5f));
        Quad mirrored = Paint();
        Assert.Equal((10f, 20f, 40f, 60f), Edges(mirrored));
        Assert.Equal((new Vector2(0, 0.5f), new Vector2(-1, 1)), (mirrored.A.Uv, mirrored.C.Uv));

        painter.Paint = () =>
        {
            Gui.Rotate(90, new(100, 100));
            Gui.Tint = new(1, 1, 1, 0.6f);
            Gui.DrawPicture(star, new(100, 100, 50, 10));
        };
        Quad turned = Paint();
        Assert.True(Vector2.Distance(new(100, 150), turned.D.Position) < 0.01f, "clockwise: the right end goes down");
        Assert.Equal(153u, turned.ColorBytes >> 24);

        painter.Paint = () =>
        {
            Gui.BeginArea(new(50, 50, 100, 100), scrollOffset: new(0, 20));
            Gui.DrawPicture(star, new(0, 0, 40, 40));
            Gui.DrawPicture(star, new(0, 200, 40, 40));
            Gui.EndArea();
        };
        Assert.Equal((50f, 50f, 90f, 70f), Edges(Paint()));

        painter.Paint = static () => { };
        Step();
        Assert.Empty(Quads());
        Assert.Throws<InvalidOperationException>(() => Gui.DrawPicture(star, new(0, 0, 1, 1)));

        static Quad Paint()
        {
            Step();
            return Assert.Single(Quads());
        }
    }

    [Fact]
    public void Reset_clears_what_the_immediate_mode_has_drawn()
    {
        Add<Painter>().Paint = static () => Gui.FillRectangle(new(0, 0, 10, 10), Color.White);
        Step();
        Assert.Single(Quads());
        Frame.Reset();
        Assert.Empty(Quads());
    }

    [Fact]
    public void Immediate_mode_button_returns_true_once_per_tap()
    {
        int pressed = 0;
        var style = new LabelStyle { Font = Content.LoadFont("Fonts/TitanOne-Regular") };
        Add<Painter>().Paint = () => { if (Gui.DrawButton(new(100, 100, 80, 40), null, "Go", style)) pressed++; };
        Tap(new Vector2(140, 960 - 120));
        Tap(new Vector2(140, 960 - 160));
        Swipe(new(10, 10), new(130, 830));
        Assert.Equal(1, pressed);
    }
}
