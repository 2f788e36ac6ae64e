using System.Numerics;
using System.Text.RegularExpressions;
using Engine;

namespace Tests.Panels;

/// <summary>Base class of tests that define their own panels. Each text is shown as its key.</summary>
public abstract class PanelGame : TestGame
{
    private readonly List<string> panelFiles = [];

    protected PanelGame()
    {
        GameComponentFactory.AssembliesWithComponents = [typeof(PanelGame).Assembly];
        Panel.Translator = static key => key;
        TestController.CalledHandlers.Clear();
    }

    /// <summary>Loads a panel from the lines of a panel file. If the line with the panel's name is missing, it is added with these options.</summary>
    protected SceneObject LoadPanel(string lines, string panelOptions = "order=0")
    {
        string filePath = Path.Combine(PlayerFiles.FolderPath, $"Panel{panelFiles.Count}");
        panelFiles.Add(filePath);
        if (!lines.StartsWith("panel ", StringComparison.Ordinal)) lines = $"panel Proof {panelOptions}\n{lines}";
        // Each panel also has the controller, whose handlers are found after those of its own class.
        string header = lines.Split('\n')[0];
        string withController = Regex.Replace(header, @"(?<= class=)\w+|(?<=^panel \w+)(?!.* class=)(?= |$)",
            static ownClass => ownClass.Length > 0 ? $"{ownClass},TestController" : " class=TestController");
        lines = withController + lines[header.Length..];
        File.WriteAllText(filePath + ".panel", lines);
        return Panel.Load(filePath);
    }

    /// <summary>Returns the quads of all panels, as the window receives them.</summary>
    protected static List<Quad> GetQuads()
    {
        UserInterface.UpdateQuadLists();
        var quads = new List<Quad>();
        foreach (QuadList quadList in UserInterface.QuadLists) quads.AddRange(quadList.Quads);
        return quads;
    }

    /// <summary>Changes the resolution of the letters, as a window of another size does.</summary>
    protected static void ResizeWindow(float windowPixelsPerScreenPixel)
    {
        UserInterface.WindowPixelsPerScreenPixel = windowPixelsPerScreenPixel;
        for (int i = 0; i < 20; i++) UserInterface.UpdateQuadLists(); // the letters change when the size has stayed the same for ten frames
    }

    /// <summary>Returns the edges of a quad in pixels from the top left.</summary>
    protected static (float Left, float Top, float Right, float Bottom) GetEdges(Quad quad) =>
        (MathF.Round(quad.A.Position.X, 2), MathF.Round(quad.A.Position.Y, 2), MathF.Round(quad.C.Position.X, 2), MathF.Round(quad.C.Position.Y, 2));

    protected static Vector2 GetCenter(SceneObject widget) => new(widget.Position.X, widget.Position.Y);
}

/// <summary>Replaces the game's screen controller. Its handlers record that they were called.</summary>
public sealed class TestController : Component
{
    public static readonly List<string> CalledHandlers = [];

    public static void HS_Open() => CalledHandlers.Add("open " + TapDispatcher.LastTouchedButton?.Name);
    public void HS_Stay(bool yes) => CalledHandlers.Add($"stay {yes}");
    public static void HS_Level(int number) => CalledHandlers.Add($"level {number}");
    public static void HS_ThrowException() => throw new InvalidOperationException("oops");
    internal static void HS_Secret() => CalledHandlers.Add("secret");
}

/// <summary>The class of the panels that tests define. Its handlers record that they were called.</summary>
public sealed class TestDialog : Component
{
    public Picture[] Faces = [];
    public bool IsLarge;

    public void Close() => TestController.CalledHandlers.Add("close " + Object.Name);
    public void HS_Level(int number) => TestController.CalledHandlers.Add($"own level {number}");

    public override void OnCreated() => TestController.CalledHandlers.Add($"created {Object.FindChild("Box/Head")?.Get<Text>()?.Value}");
    public override void OnShown() => TestController.CalledHandlers.Add("shown");
}
