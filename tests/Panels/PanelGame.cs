using System.Numerics;
using Engine;

namespace Tests.Panels;

/// <summary>Base class of tests that define their own panels. Each text is shown as its key.</summary>
public abstract class PanelGame : TestGame
{
    private readonly List<string> files = [];

    protected PanelGame()
    {
        Prefab.ComponentAssembly = typeof(PanelGame).Assembly;
        Panel.ControllerType = typeof(TestController);
        Panel.Translator = static key => key;
        TestController.Called.Clear();
    }

    /// <summary>Loads a panel from its lines. Adds the first line unless the test has its own.</summary>
    protected SceneObject Load(string lines, string head = "order=0")
    {
        string file = Path.Combine(PlayerFiles.FolderPath, $"Panel{files.Count}");
        files.Add(file);
        if (!lines.StartsWith("panel ", StringComparison.Ordinal)) lines = $"panel Proof {head}\n{lines}";
        File.WriteAllText(file + ".panel", lines);
        return Panel.Load(file);
    }

    /// <summary>Returns the quads of all panels, as the window receives them.</summary>
    protected static List<Quad> Quads()
    {
        Display.UpdateQuadLists();
        var quads = new List<Quad>();
        foreach (QuadList sheet in Display.QuadLists) quads.AddRange(sheet.Quads);
        return quads;
    }

    /// <summary>Returns the edges of a quad in pixels: left, top, right, bottom.</summary>
    protected static (float, float, float, float) Edges(Quad quad) =>
        (MathF.Round(quad.A.Position.X, 2), MathF.Round(quad.A.Position.Y, 2), MathF.Round(quad.C.Position.X, 2), MathF.Round(quad.C.Position.Y, 2));

    protected static Vector2 Middle(SceneObject widget) => new(widget.Position.X, widget.Position.Y);

    protected static void Tap(SceneObject widget) => Tap(Middle(widget));

    protected static void Touch(TouchPhase phase, Vector2 at, int frames = 1)
    {
        Input.AddTouch(new(0, phase, at, 1));
        Step(frames);
    }
}

/// <summary>Replaces the game's screen controller.</summary>
public sealed class TestController : Component
{
    public static readonly List<string> Called = [];

    public static void HS_Open() => Called.Add("open " + TapDispatcher.LastButton?.Name);
    public void HS_Stay(bool yes) => Called.Add($"stay {yes}");
    public static void HS_Level(int number) => Called.Add($"level {number}");
    public static void HS_Slip() => throw new InvalidOperationException("oops");
    internal static void HS_Secret() => Called.Add("secret");
}

/// <summary>Replaces the class of a panel.</summary>
public sealed class TestDialog : Component
{
    public Text? Title;
    public SceneObject? Card;
    public Picture[] Faces = [];

    public void Close() => TestController.Called.Add("close " + Object.Name);
    public void HS_Level(int number) => TestController.Called.Add($"own level {number}");

    public override void OnCreated() => TestController.Called.Add($"created {Title?.Value}");
    public override void OnShown() => TestController.Called.Add("shown");
}
