namespace Engine;

/// <summary>Loads panel files: `content/panels/NAME.panel`, one widget a line. `docs/panels.md` describes the format.</summary>
public static class Panel
{
    private static Func<string, string> translate = ReportMissingTranslations;

    /// <summary>Returns the text of a key in the player's language. After it has been set, all panels read their texts again.</summary>
    public static Func<string, string> Translate
    {
        get => translate;
        set
        {
            translate = value;
            TranslationVersion++;
        }
    }

    /// <summary>The screen controller. Handlers that the panel's own class doesn't have are looked up in this class.</summary>
    public static Type? ControllerType { get; set; }

    /// <summary>Increases each time <see cref="Translate"/> is set.</summary>
    internal static int TranslationVersion { get; private set; } = 1;

    /// <summary>
    /// Builds a panel. Only the last part of the path is used ("CanvasPrefabs/HomeScreenCanvas"). A panel without a canvas, such as the row of a
    /// list, becomes a child of the given parent. The file says how it starts: `start=on` shows it at once, `off` creates it when it is first shown,
    /// and `created` runs its creation steps but leaves it hidden.
    /// </summary>
    public static SceneObject Load(string path, SceneObject? parent = null) => Build(path, parent, complete: true);

    /// <summary>Builds the visible part of a panel, without the components that control it.</summary>
    public static SceneObject LoadWithoutComponents(string path, SceneObject? parent = null) => Build(path, parent, complete: false);

    /// <summary>Runs the creation steps of a hidden panel. Inactive objects in it are left out: they are created when they are first shown.</summary>
    public static void RunCreationSteps(SceneObject panel)
    {
        for (int i = 0; i < panel.Components.Count; i++) panel.Components[i].EnsureCreated();
        for (int i = 0; i < panel.Children.Count; i++)
            if (panel.Children[i].IsActive) RunCreationSteps(panel.Children[i]);
    }

    /// <summary>Returns the widget with the given path below the panel. Throws if the panel's file doesn't contain it.</summary>
    public static SceneObject GetWidget(this SceneObject panel, string path) =>
        panel.FindChild(path) ?? throw new InvalidDataException($"the panel {panel.Path} has no widget '{path}'");

    public static T GetWidget<T>(this SceneObject panel, string path) where T : class =>
        panel.GetWidget(path).Get<T>() ?? throw new InvalidDataException($"the widget '{path}' of the panel {panel.Path} is no {typeof(T).Name}");

    internal static void Reset() => (translate, TranslationVersion, ControllerType) = (ReportMissingTranslations, 1, null);

    private static SceneObject Build(string path, SceneObject? parent, bool complete)
    {
        string name = Path.IsPathRooted(path) ? path : "panels/" + Path.GetFileName(path);
        string file = Content.FindFile(name, ".panel") ?? throw new FileNotFoundException($"content has no panel '{name}'");
        List<TextNode> lines = TextNode.ReadFile(file);
        TextNode head = lines.Count > 0 && lines[0].Kind == "panel" ? lines[0] : throw new InvalidDataException($"{name}.panel(1): the first line names the panel");
        return new PanelBuilder(head, complete).Build(lines, parent);
    }

    private static string ReportMissingTranslations(string key)
    {
        Log.Error($"the panels have no texts yet; '{key}' stays empty");
        return "";
    }
}
