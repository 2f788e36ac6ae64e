using System.Numerics;
using Engine;

namespace Tests.Panels;

/// <summary>A game whose panels a test writes itself. Its texts are their own keys.</summary>
public abstract class PanelGame : TestGame
{
    private readonly List<string> files = [];

    protected PanelGame()
    {
        Template.Parts = typeof(PanelGame).Assembly;
        Panel.Controller = typeof(ProofScreens);
        Panel.Texts = static key => key;
        ProofScreens.Called.Clear();
    }

    /// <summary>Loads a panel from its lines; the first one is written here unless the test has its own.</summary>
    protected SceneObject Load(string lines, string head = "order=0")
    {
        string file = Path.Combine(Store.Folder, $"Panel{files.Count}");
        files.Add(file);
        if (!lines.StartsWith("panel ", StringComparison.Ordinal)) lines = $"panel Proof {head}\n{lines}";
        File.WriteAllText(file + ".panel", lines);
        return Panel.Load(file);
    }

    /// <summary>The quads of all panels, as the window gets them.</summary>
    protected static List<Quad> Quads()
    {
        Display.Gather();
        var quads = new List<Quad>();
        foreach (Sheet sheet in Display.Sheets) quads.AddRange(sheet.Quads);
        return quads;
    }

    /// <summary>Where a quad lies: left, top, right, bottom in pixels.</summary>
    protected static (float, float, float, float) Edges(Quad quad) =>
        (MathF.Round(quad.A.At.X, 2), MathF.Round(quad.A.At.Y, 2), MathF.Round(quad.C.At.X, 2), MathF.Round(quad.C.At.Y, 2));

    protected static Vector2 Middle(SceneObject widget) => new(widget.Position.X, widget.Position.Y);

    protected static void Tap(SceneObject widget) => Tap(Middle(widget));

    protected static void Touch(TouchPhase phase, Vector2 at, int frames = 1)
    {
        Input.Hand(new(0, phase, at, 1));
        Step(frames);
    }
}

/// <summary>Stands for the game's screen controller.</summary>
public sealed class ProofScreens : Component
{
    public static readonly List<string> Called = [];

    public static void HS_Open() => Called.Add("open " + Taps.Selected?.Name);
    public void HS_Stay(bool yes) => Called.Add($"stay {yes}");
    public static void HS_Level(int number) => Called.Add($"level {number}");
    public static void HS_Slip() => throw new InvalidOperationException("oops");
    internal static void HS_Secret() => Called.Add("secret");
}

/// <summary>Stands for the class of one panel.</summary>
public sealed class ProofAlert : Component
{
    public Text? Title;
    public SceneObject? Card;
    public Picture[] Faces = [];

    public void Close() => ProofScreens.Called.Add("close " + Object.Name);
    public void HS_Level(int number) => ProofScreens.Called.Add($"own level {number}");

    public override void Created() => ProofScreens.Called.Add($"created {Title?.Words}");
    public override void Shown() => ProofScreens.Called.Add("shown");
}
