/*
 * Writes small clip files and one model into the content folder, plays them and compares
 * positions, scales and opacity with values worked out from the keys. Most tests start from
 * CreateWidget, which puts a ClipPlayer and a Widget on a dialog at (20, 30, 0). Keys are offsets
 * from the place where the object stands, so expected values are the sum of both. Time passes only
 * through StepFrames and StepSeconds, which makes the results repeatable.
 */
using System.Numerics;
using Engine;
using ModelRoot = SharpGLTF.Schema2.ModelRoot;
using Node = SharpGLTF.Schema2.Node;

namespace Tests.Animation;

public sealed class ClipPlayerTests : ModelFileTestBase
{
    /// <summary>
    /// A key is written as time:value, and "on Hand" directs the following lines to the child of
    /// that name. The numbers are chosen so that each assertion can be traced: "In" starts at 20 -
    /// 300 = -280, and "Out" ends at 20 + 340 = 360.
    /// </summary>
    private const string ClipFileText = """
        clip In 0.5
          x 0:-300 0.4:8 0.5:0
        clip Out 0.5
          x 0:0 0.5:340
          alpha 0:1 0.5:0
        clip Pulse 0.4
          scale 0:1 0.2:1.5 0.4:1
          event CountCall at=0.2
          event StoreNumber 7 at=0.4
          on Hand
            turn 0:0 0.4:90 even
        clip Endless 1 loop
          event CountCall at=0.5
          y 0:0 1:100 even
        clip WrongArgument 1
          event StoreNumber seven at=0.1
        clip EventAtStart 1
          event CountCall
        """;

    /// <summary>
    /// Clip events find these methods by name, so renaming one breaks the clip text above. The
    /// recorder sits on the parent of the dialog, which shows that events also reach components
    /// further up.
    /// </summary>
    private sealed class CallRecorder : Component
    {
        public int CallCount { get; private set; }
        public int StoredNumber { get; private set; }

        public void CountCall() => CallCount++;
        public void StoreNumber(int number) => StoredNumber = number;
    }

    /// <summary>
    /// The dialog stays inactive until its position is set, because activation starts the automatic
    /// clip, which takes the current position as its base. Without a clip name nothing plays until
    /// a test calls Play.
    /// </summary>
    private static (ClipPlayer Player, Widget Widget) CreateWidget(string autoPlayClip = "")
    {
        string clipFilePath = CreateUnusedName("clips");
        WriteContentFile(clipFilePath + ".clips", ClipFileText);
        var dialog = new SceneObject("card", new SceneObject("panel")) { IsActive = false };
        Widget widget = dialog.Add<Widget>();
        var player = new ClipPlayer { ClipFilePath = clipFilePath, AutoPlayClipName = autoPlayClip };
        dialog.Add(player);
        dialog.LocalPosition = new(20, 30, 0);
        dialog.IsActive = true;
        return (player, widget);
    }

    [Fact]
    public void Mirrored_state_mirrors_the_motion_of_a_part_that_has_no_counterpart()
    {
        string fileName = CreateUnusedName("mirrored");
        WriteContentFile(fileName + ".clips", "clip Wave 1\n  on Hand.L\n    x 0:10");
        WriteContentFile(fileName + ".controller", $"clips {fileName}\nstate Wave Wave mirrored");
        var figure = new SceneObject("figure");
        var hand = new SceneObject("Hand.L", figure);
        figure.Add(new Animator { ControllerPath = fileName });
        // No frame has been stepped: adding the Animator already applies the first pose. There is
        // no "Hand.R" to swap with, so the offset of 10 stays on this object and only changes its
        // sign.
        Assert.Equal(-10, hand.LocalPosition.X);
    }

    [Fact]
    public void Movement_only_stops_where_it_turns_back()
    {
        string clipFilePath = CreateUnusedName("clips");
        // The value turns back only at 0.25 and 0.75. The keys at 0.1 and 0.6 lie on the way, and
        // a curve that slowed down at each key would add stops there.
        WriteContentFile(clipFilePath + ".clips", "clip Swing 1 loop\n  x 0:100 0.1:150 0.25:200 0.6:50 0.75:0 1:100");
        var swing = new SceneObject("swing");
        var player = new ClipPlayer { ClipFilePath = clipFilePath };
        swing.Add(player);
        player.Play();
        int stops = 0;
        for (int i = 0; i < 120; i++)
        {
            float before = swing.LocalPosition.X;
            StepFrames();
            // The curve may not swing past its highest and lowest key.
            Assert.InRange(swing.LocalPosition.X, 0, 200);
            if (Math.Abs(swing.LocalPosition.X - before) < 1) stops++;
        }
        Assert.InRange(stops, 4, 8); // two turning points in each of two seconds
    }

    [Fact]
    public void Dialog_plays_its_entry_clip_each_time_it_is_shown()
    {
        (ClipPlayer player, Widget widget) = CreateWidget("In");
        SceneObject dialog = widget.Object;
        // The second round shows that hiding the dialog has undone what "Out" left behind.
        for (int showIndex = 0; showIndex < 2; showIndex++)
        {
            Assert.True(player.IsPlaying && player.IsPlayingClip("In"));
            Assert.Equal(-280, dialog.LocalPosition.X, 2);
            StepSeconds(0.52);
            Assert.False(player.IsPlaying);
            Assert.Equal(new(20, 30, 0), dialog.LocalPosition);

            player.Play("Out");
            StepSeconds(1);
            Assert.False(player.IsPlaying);
            Assert.Equal(360, dialog.LocalPosition.X); // the last frame of the clip stays
            Assert.Equal(0, widget.Alpha);
            dialog.IsActive = false;
            // Hiding takes back the offset and the opacity, though the clip had already ended.
            // Otherwise the next entry clip would start from 360.
            Assert.Equal(20, dialog.LocalPosition.X);
            Assert.Equal(1, widget.Alpha);
            dialog.IsActive = true;
        }
        dialog.IsActive = false;
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void Clip_moves_an_object_relative_to_its_current_position()
    {
        (ClipPlayer player, Widget widget) = CreateWidget();
        player.Play("Out");
        StepSeconds(0.6);
        // "Out" has left the dialog at 360, yet "In" ends at 20: the offset of the old clip is
        // removed before the new one begins.
        player.Play("In");
        StepSeconds(0.6);
        Assert.Equal(20, widget.Object.LocalPosition.X, 3);

        // A position set by code after a clip has ended becomes the new base.
        widget.Object.LocalPosition = new(50, 0, 0);
        player.Play("In");
        StepSeconds(0.6);
        Assert.Equal(50, widget.Object.LocalPosition.X, 3);
    }

    [Fact]
    public void Clips_call_methods_and_animate_children()
    {
        (ClipPlayer player, Widget widget) = CreateWidget();
        CallRecorder recorder = widget.Object.Parent!.Add<CallRecorder>();
        var hand = new SceneObject("Hand", widget.Object);
        player.Play("Pulse");
        StepSeconds(0.2);
        Assert.Equal(1.5f, widget.Object.LocalScale.X, 2);
        // The turn is even, so half of the 0.4 seconds gives half of 90 degrees.
        Assert.Equal(45, hand.LocalEulerAngles.Z, 0);
        StepSeconds(1);
        Assert.Equal(1, recorder.CallCount);
        Assert.Equal(7, recorder.StoredNumber);

        player.Play("Endless");
        // The loop passes 0.5, 1.5 and 2.5 seconds, which adds three calls to the one from
        // "Pulse".
        StepSeconds(3.2);
        Assert.Equal(4, recorder.CallCount);
        Assert.True(player.IsPlaying);

        player.Play("EventAtStart");
        StepSeconds(0.5);
        Assert.Equal(5, recorder.CallCount); // an event without a time is raised at the start

        // The argument can't be read as a number. The player logs one error that quotes it, and
        // the test goes on.
        player.Play("WrongArgument");
        StepSeconds(0.5);
        Assert.Contains("seven", Assert.Single(LoggedErrors), StringComparison.Ordinal);
        LoggedErrors.Clear();
    }

    [Fact]
    public void Gate_plays_the_closing_clip_of_its_model()
    {
        ModelRoot model = ModelRoot.CreateModel();
        Node gateNode = model.UseScene(0).CreateNode("Gate"), postNode = gateNode.CreateNode("Post"), barNode = gateNode.CreateNode("Bar");
        postNode.Mesh = barNode.Mesh = CreateTriangleMesh(model, "Metal_bar", Vector4.One);
        barNode.LocalMatrix = Matrix4x4.CreateTranslation(1, 2, 0);
        // The bar sinks from 2 to 0.5 in half a second at an even speed, so it is at 2 - 0.75 =
        // 1.25 after a quarter of a second.
        model.CreateAnimation("close").CreateTranslationChannel(
            barNode, new Dictionary<float, Vector3> { [0] = new(1, 2, 0), [0.5f] = new(1, 0.5f, 0) }, true);
        string modelPath = SaveModel(model, "gate");

        SceneObject gate = Content.LoadPrefab(modelPath)!.CreateObject();
        var player = new ClipPlayer { ClipFilePath = modelPath };
        gate.Add(player);
        StepFrames();
        Assert.False(player.IsPlaying);
        // Loading a model flips the X axis, so the bar that was placed at 1 is found at -1.
        Assert.Equal(new(-1, 2, 0), gate.FindChild("Bar")!.Position);
        player.Play();
        StepSeconds(0.25);
        Assert.Equal(1.25, gate.FindChild("Bar")!.Position.Y, 2);
        StepSeconds(1);
        Assert.Equal(0.5f, gate.FindChild("Bar")!.Position.Y);
        Assert.False(player.IsPlaying);
    }
}
