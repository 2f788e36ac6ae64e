namespace Engine;

/// <summary>Panel files: `content/panels/NAME.panel`, a widget a line. `docs/panels.md` tells their form.</summary>
public static class Panel
{
    private static Func<string, string> texts = NoTexts;

    /// <summary>Gives the text of a key in the player's language. Setting it again makes all panels ask anew.</summary>
    public static Func<string, string> Texts
    {
        get => texts;
        set
        {
            texts = value;
            Language++;
        }
    }

    /// <summary>The class that answers to handlers which the panel's own class doesn't have: the screen controller.</summary>
    public static Type? Controller { get; set; }

    /// <summary>Rises with every change of the texts.</summary>
    internal static int Language { get; private set; } = 1;

    /// <summary>
    /// Builds a panel. Only the last part of its path counts ("CanvasPrefabs/HomeScreenCanvas"). A row for a list, a panel
    /// without a canvas, goes below the given parent. `start=on`: it is shown at once; `off`: it wakes when it is shown first;
    /// `created`: its creation steps run, but it stays hidden.
    /// </summary>
    public static SceneObject Load(string path, SceneObject? parent = null) => Build(path, parent, complete: true);

    /// <summary>Builds what a panel shows, without the classes that bring it to life.</summary>
    public static SceneObject LoadLooks(string path, SceneObject? parent = null) => Build(path, parent, complete: false);

    /// <summary>Runs the creation steps of a panel that stays hidden. What is switched off below it wakes when it is switched on.</summary>
    public static void Create(SceneObject panel)
    {
        for (int i = 0; i < panel.Components.Count; i++) panel.Components[i].Create();
        for (int i = 0; i < panel.Children.Count; i++)
            if (panel.Children[i].Active) Create(panel.Children[i]);
    }

    /// <summary>A widget that code relies on, by its path below the panel. A name that the panel's file lacks is told at once.</summary>
    public static SceneObject Widget(this SceneObject panel, string path) =>
        panel.Child(path) ?? throw new InvalidDataException($"the panel {panel.Path} has no widget '{path}'");

    public static T Widget<T>(this SceneObject panel, string path) where T : class =>
        panel.Widget(path).Get<T>() ?? throw new InvalidDataException($"the widget '{path}' of the panel {panel.Path} is no {typeof(T).Name}");

    internal static void Fresh() => (texts, Language, Controller) = (NoTexts, 1, null);

    private static SceneObject Build(string path, SceneObject? parent, bool complete)
    {
        string name = Path.IsPathRooted(path) ? path : "panels/" + Path.GetFileName(path);
        string file = Content.File(name, ".panel") ?? throw new FileNotFoundException($"content has no panel '{name}'");
        List<Outline> lines = Outline.Read(file);
        Outline head = lines.Count > 0 && lines[0].Kind == "panel" ? lines[0] : throw new InvalidDataException($"{name}.panel(1): the first line names the panel");
        return new PanelBuilder(head, complete).Build(lines, parent);
    }

    private static string NoTexts(string key)
    {
        Log.Error($"the panels have no texts yet; '{key}' stays empty");
        return "";
    }
}
