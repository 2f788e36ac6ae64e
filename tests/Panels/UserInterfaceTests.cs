/*
 * Checks images, lists, screen changes and the immediate mode through the quads they produce.
 * Panel tests load a description with LoadPanel, change widgets and compare GetQuads with edges in
 * screen pixels, two per panel unit. Immediate mode tests assign a drawing action to an
 * OverlayPainter, let a frame run so that DrawOverlay calls it, and only then read the quads.
 * Other tests step frames to follow fades over time or to count allocated memory.
 */
using System.Numerics;
using Engine;

namespace Tests.Panels;

public sealed class UserInterfaceTests : PanelGame
{
    /// <summary>
    /// The bar covers 100 to 300 pixels. A quarter from the right leaves 250 to 300 and the last
    /// quarter of the picture, so the scale stays the same. An amount of 7 counts as 1, and 0
    /// produces no quad at all.
    /// </summary>
    [Theory]
    [InlineData("left", 0.25f, 100, 150, 0, 0.25f)]
    [InlineData("right", 0.25f, 250, 300, 0.75f, 1)]
    [InlineData("left", 0, 0, 0, 0, 0)]
    [InlineData("left", 7, 100, 300, 0, 1)]
    public void Partly_filled_image_is_cropped_instead_of_squeezed(
        string fillOrigin, float fillAmount, float expectedLeft, float expectedRight, float expectedStartU, float expectedEndU)
    {
        SceneObject panel = LoadPanel($"img Bar tl 50 20 100 10 sprite=UI/plus from={fillOrigin}");
        panel.FindChild("Bar")!.Get<Image>()!.FillAmount = fillAmount;
        List<Quad> quads = GetQuads();
        if (fillAmount == 0)
        {
            Assert.Empty(quads);
            return;
        }
        Quad quad = Assert.Single(quads);
        Assert.Equal((expectedLeft, 40f, expectedRight, 60f), GetEdges(quad));
        Assert.Equal(expectedStartU, quad.A.Uv.X);
        Assert.Equal(expectedEndU, quad.C.Uv.X);
    }

    [Fact]
    public void Panel_can_fade_in()
    {
        LoadPanel("img Bar tl 50 20 100 10 sprite=UI/plus", "clips=DisplayIn");
        StepSeconds(0.1);
        // After 0.1 seconds, the image must be partly visible, neither still hidden nor already
        // opaque. The range leaves room for the shape of the animation curve.
        Assert.InRange(GetOpacityByte(), 50u, 150u);
        StepSeconds(0.2);
        Assert.Equal(255u, GetOpacityByte());

        // The opacity is the highest of the four color bytes.
        static uint GetOpacityByte() => Assert.Single(GetQuads()).ColorBytes >> 24;
    }

    [Fact]
    public void Frame_image_stretches_between_its_corners()
    {
        // Both images start at the same point. The large one comes first in the list, so Find
        // returns its corner and FindLast that of the small one. The small image is 20 pixels
        // wide, which leaves 10 for each corner.
        LoadPanel("img Frame tl 0 0 200 100 sprite=UI/frame\nimg Small tl 0 0 10 40 sprite=UI/frame");
        Picture frame = Content.LoadPicture("UI/frame")!;
        List<Quad> quads = GetQuads();
        Assert.Equal((0f, 0f, 40f, 40f), GetEdges(quads.Find(quad => quad.A.Position == Vector2.Zero)));       // 80 pixels of the image are 20 units
        Assert.Equal((40f, 40f, 360f, 160f), GetEdges(quads.Find(quad => quad.A.Position == new Vector2(40))));
        Quad corner = quads.Find(quad => quad.C.Position == new Vector2(400, 200));
        // The last corner must show the last 80 pixels of the picture, however wide the picture
        // is.
        Assert.Equal(1 - 80f / frame.Width, corner.A.Uv.X, 5);

        // If there is no room for whole corners, they shrink, and the parts between them are left out.
        Assert.Equal((0f, 0f, 10f, 10f), GetEdges(quads.FindLast(quad => quad.A.Position == Vector2.Zero)));
    }

    [Fact]
    public void Image_is_not_drawn_while_it_is_hidden_transparent_or_disabled()
    {
        SceneObject panel = LoadPanel("img Card c 0 0 50 50 sprite=UI/star\n  img Seal c 0 0 20 20 sprite=UI/seal");
        Image image = panel.FindChild("Card")!.Get<Image>()!;
        Assert.Equal("star seal", GetPictureNames());
        // Disabling the component hides only its own picture, whereas deactivating the object
        // below also hides the child.
        image.IsEnabled = false;
        Assert.Equal("seal", GetPictureNames());
        image.IsEnabled = true;
        image.Alpha = 0.5f;
        // The child inherits the opacity of its parent, so both quads have half of 255, rounded up
        // to 128.
        Assert.All(GetQuads(), quad => Assert.Equal(128u, quad.ColorBytes >> 24));
        // Fully transparent images, including the child, are left out of the list instead of being
        // drawn invisibly.
        image.Alpha = 0;
        Assert.Equal("", GetPictureNames());
        image.Alpha = 1;
        image.Object.IsActive = false;
        Assert.Equal("", GetPictureNames());
        image.Object.IsActive = true;
        image.Picture = null;
        Assert.Equal("seal", GetPictureNames());

        static string GetPictureNames() => string.Join(' ', GetQuads().Select(quad => quad.Picture!.Name));
    }

    [Fact]
    public void List_draws_nothing_outside_its_viewport()
    {
        // The viewport ends at 200 pixels. Row would reach from 100 to 300 and is cut in half in
        // both directions, while Far starts at 240 and must not produce a quad.
        SceneObject panel = LoadPanel("scroll List tl 0 0 100 100\n  obj Content full\n    img Row tl 50 50 100 100 sprite=UI/plus\n    img Far tl 0 120 50 50 sprite=UI/plus");
        Quad quad = Assert.Single(GetQuads());
        Assert.Equal((100f, 100f, 200f, 200f), GetEdges(quad));
        Assert.Equal(new Vector2(0.5f), quad.C.Uv);

        // A rotated image can't be clipped by moving its edges, so all corners are checked, in
        // however many quads the clipped shape has.
        panel.FindDescendant("Row")!.Get<Widget>()!.RotationDegrees = 45;
        Assert.All(GetQuads(), rotated => Assert.All(new[] { rotated.A, rotated.B, rotated.C, rotated.D },
            corner => Assert.True(corner.Position.X <= 200.01f && corner.Position.Y <= 200.01f)));
    }

    [Theory]
    [InlineData(60)]
    [InlineData(30)]
    public void Screens_crossfade_and_the_new_one_reacts_at_once(int framesPerSecond)
    {
        SceneObject[] screens = [.. Enumerable.Range(0, 3).Select(_ => LoadPanel("btn Next full click=HS_Open", "start=hidden fades"))];
        Assert.Equal(0, Crossfade.PreviousScreenOpacity);
        ShowScreen(0);
        // Tapped right after the screen is shown. The list of called handlers at the end proves
        // that the tap arrived exactly once.
        TapWidget(screens[0].FindChild("Next")!);
        ShowScreen(1);
        // The previous picture is blended over the new screen in each frame, so what remains of
        // the first screen is the product of the opacities so far.
        float oldScreenOpacity = 1, opacityAtSecondChange = 0;
        for (int frameIndex = 0; frameIndex < framesPerSecond * 0.25; frameIndex++)
        {
            // This is frame 4 at 60 frames per second and frame 2 at 30, both about 0.067 seconds
            // after the start. The same opacity range must fit both, so the fade has to depend on
            // time and not on the number of frames.
            if (frameIndex == framesPerSecond / 15) // before the first crossfade is over
            {
                opacityAtSecondChange = oldScreenOpacity;
                ShowScreen(2);
            }
            Frame.Step(1f / framesPerSecond);
            Frame.DrawOverlay();
            Assert.True(Crossfade.PreviousScreenOpacity < 1, "the new screen must be visible");
            oldScreenOpacity *= Crossfade.PreviousScreenOpacity;
        }
        Assert.InRange(opacityAtSecondChange, 0.4f, 0.7f);
        // The second change must not keep the first screen visible: after about 0.25 seconds,
        // nothing of it may be left.
        Assert.Equal(0f, oldScreenOpacity);
        Assert.Equal("open Next", string.Join(' ', TestController.CalledHandlers));

        void ShowScreen(int screenIndex)
        {
            for (int i = 0; i < screens.Length; i++) screens[i].IsActive = i == screenIndex;
        }
    }

    [Fact]
    public void Steady_frame_with_200_widgets_allocates_no_memory()
    {
        // 100 buttons with one text each, in ten columns. Number 37, for example, is at 7 * 30 =
        // 210 and 3 * 40 = 120 units.
        string rows = string.Join('\n', Enumerable.Range(0, 100).Select(i =>
            $"btn Row{i} tl {i % 10 * 30} {i / 10 * 40} 28 38 sprite=UI/plate click=HS_Open\n  text Name{i} c 0 0 26 12 text=No{i} size=9 outline=5B2E0F"));
        SceneObject panel = LoadPanel(rows + "\ntext Score t 0 0 100 20");
        Text scoreText = panel.FindChild("Score")!.Get<Text>()!;
        // Created in advance, so that the strings themselves don't count as allocations of the
        // frame.
        string[] scoreTexts = [.. Enumerable.Range(0, 60).Select(i => $"{i * 37}")];

        Assert.Equal(0, MeasureAllocatedBytes(static _ => { }));
        // A text that changes in every frame only allocates the string itself.
        Assert.Equal(0, MeasureAllocatedBytes(frameIndex => scoreText.Value = scoreTexts[frameIndex % 60]));

        static long MeasureAllocatedBytes(Action<int> changeFrame)
        {
            // The first round fills caches and lets lists grow. The second one repeats the same 60
            // texts, so whatever it allocates would be allocated again and again.
            for (int i = 0; i < 60; i++) PlayFrame(i);
            long allocatedBefore = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 60; i++) PlayFrame(i);
            return GC.GetAllocatedBytesForCurrentThread() - allocatedBefore;

            void PlayFrame(int frameIndex)
            {
                changeFrame(frameIndex);
                StepFrames();
                UserInterface.UpdateQuadLists();
            }
        }
    }

    private sealed class OverlayPainter : Component
    {
        /// <summary>
        /// Does nothing until a test assigns an action, so frames can run before that.
        /// </summary>
        public Action Paint = static () => { };

        public override void DrawOverlay() => Paint();
    }

    [Fact]
    public void Immediate_mode_draws_mirrored_rotated_tinted_and_clipped_images()
    {
        Picture star = Content.LoadPicture("UI/star")!;
        OverlayPainter painter = CreateComponent<OverlayPainter>();

        // The last rectangle selects the part of the picture. Its negative width mirrors the
        // image, and its vertical axis starts at the bottom: a height of 0.5 from 0 is the lower
        // half, which is 0.5 to 1 in the quad.
        painter.Paint = () => Gui.DrawPicture(star, new(10, 20, 30, 40), new(0, 0, -1, 0.5f));
        Quad mirrored = GetDrawnQuad();
        Assert.Equal((10f, 20f, 40f, 60f), GetEdges(mirrored));
        Assert.Equal(new Vector2(0, 0.5f), mirrored.A.Uv);
        Assert.Equal(new Vector2(-1, 1), mirrored.C.Uv);

        painter.Paint = () =>
        {
            // Turns the point 150, 100 around 100, 100 to 100, 150. The rotation ends with the
            // drawing action, as the unrotated edges in the next step show.
            Gui.Rotate(90, new(100, 100));
            Gui.Tint = new(1, 1, 1, 0.6f);
            Gui.DrawPicture(star, new(100, 100, 50, 10));
        };
        Quad rotated = GetDrawnQuad();
        Assert.True(Vector2.Distance(new(100, 150), rotated.D.Position) < 0.01f, "clockwise: the right end goes down");
        // 0.6 * 255 = 153.
        Assert.Equal(153u, rotated.ColorBytes >> 24);

        painter.Paint = () =>
        {
            // The first star would cover 30 to 70 vertically, because the area starts at 50 and is
            // scrolled by 20. It is cut at 50. The second one would start at 230, below the end of
            // the area at 150, so one quad remains.
            Gui.BeginScrolledArea(new(50, 50, 100, 100), scrollOffset: new(0, 20));
            Gui.DrawPicture(star, new(0, 0, 40, 40));
            Gui.DrawPicture(star, new(0, 200, 40, 40));
            Gui.EndScrolledArea();
        };
        Assert.Equal((50f, 50f, 90f, 70f), GetEdges(GetDrawnQuad()));

        painter.Paint = static () => { };
        StepFrames();
        // Immediate drawings last for one frame, so an empty action leaves nothing behind.
        Assert.Empty(GetQuads());
        // Drawing is only allowed while the overlay is being drawn, and here no frame is running.
        Assert.Throws<InvalidOperationException>(() => Gui.DrawPicture(star, new(0, 0, 1, 1)));

        static Quad GetDrawnQuad()
        {
            StepFrames();
            return Assert.Single(GetQuads());
        }
    }

    [Fact]
    public void Reset_clears_what_the_immediate_mode_has_drawn()
    {
        CreateComponent<OverlayPainter>().Paint = static () => Gui.FillRectangle(new(0, 0, 10, 10), Color.White);
        StepFrames();
        Assert.Single(GetQuads());
        Frame.ResetEngine();
        // No frame runs in between, so the reset itself must remove the rectangle.
        Assert.Empty(GetQuads());
    }

    [Theory]
    [InlineData(14)]
    [InlineData(20)] // large enough for the heavier Japanese font
    public void Immediate_mode_draws_japanese_letters_with_the_same_font_as_panels(int fontSize)
    {
        LoadPanel($"text Word tl 0 0 100 30 text=備 size={fontSize} noshrink");
        // A label measures its font in pixels and a panel in units, so the size is converted to
        // request the same glyph from both.
        var style = new LabelStyle { Font = Content.LoadFont("Fonts/TitanOne-Regular"), FontSize = (int)(fontSize * Canvas.PixelsPerUnit) };
        CreateComponent<OverlayPainter>().Paint = () => Gui.DrawLabel(new(0, 100, 200, 60), "備", style);
        StepFrames();
        List<Quad> quads = GetQuads();
        Assert.Equal(2, quads.Count);
        // The same area in the atlas means the same font and size.
        Assert.Equal((quads[0].A.Uv, quads[0].C.Uv), (quads[1].A.Uv, quads[1].C.Uv));
    }

    [Fact]
    public void Immediate_mode_button_returns_true_once_per_tap()
    {
        int pressCount = 0;
        var style = new LabelStyle { Font = Content.LoadFont("Fonts/TitanOne-Regular") };
        CreateComponent<OverlayPainter>().Paint = () => { if (Gui.DrawButton(new(100, 100, 80, 40), null, "Go", style)) pressCount++; };
        // Taps count from the bottom of the 960 pixels high screen, but the button from the top,
        // where it covers 100 to 140. The first tap hits it at 120 and the second misses it at
        // 160.
        Tap(new(140, 960 - 120));
        Tap(new(140, 960 - 160));
        // Ends on the button, 130 pixels from the top, but starts elsewhere. Releasing alone must
        // not count as a press.
        Swipe(new(10, 10), new(130, 830));
        Assert.Equal(1, pressCount);
    }
}
