namespace Engine;

/// <summary>Loads panel files: `content/panels/NAME.panel`, one widget a line. `docs/panels.md` describes the format.</summary>
public static class Panel
{
    private static Func<string, string> translator = GetMissingTranslation;

    /// <summary>The function that translates a text key into the player's language. Setting it updates the texts of all panels.</summary>
    public static Func<string, string> Translator
    {
        get => translator;
        set
        {
            translator = value;
            TranslationVersion++;
        }
    }

    /// <summary>Increases each time <see cref="Translator"/> is set.</summary>
    internal static int TranslationVersion { get; private set; } = 1;

    /// <summary>
    /// Loads a panel by its file name, which is the last part of the path. A panel without a canvas, such as the row of a list, becomes a child of
    /// the given parent. The setting `start=` in the panel's file determines whether the panel is visible at first.
    /// </summary>
    public static SceneObject Load(string panelPath, SceneObject? parent = null) => BuildFromFile(panelPath, parent, withComponents: true);

    /// <summary>Loads only the widgets of a panel, without the components that control it.</summary>
    public static SceneObject LoadWithoutComponents(string panelPath) => BuildFromFile(panelPath, parent: null, withComponents: false);

    /// <summary>Calls <see cref="Component.OnCreated"/> for the active objects of a panel that is still hidden.</summary>
    public static void CallOnCreatedWhileHidden(SceneObject panel)
    {
        for (int i = 0; i < panel.Components.Count; i++) panel.Components[i].CallOnCreatedOnce();
        for (int i = 0; i < panel.Children.Count; i++)
            if (panel.Children[i].IsActive) CallOnCreatedWhileHidden(panel.Children[i]);
    }

    /// <summary>Returns the widget with the given path below the panel. Throws if the panel's file doesn't contain it.</summary>
    public static SceneObject GetWidget(this SceneObject panel, string widgetPath) =>
        panel.FindChild(widgetPath) ?? throw new InvalidDataException($"the panel {panel.Path} has no widget '{widgetPath}'");

    public static T GetWidget<T>(this SceneObject panel, string widgetPath) where T : class =>
        panel.GetWidget(widgetPath).Get<T>()
            ?? throw new InvalidDataException($"the widget '{widgetPath}' of the panel {panel.Path} is not a {typeof(T).Name}");

    internal static void ResetTranslator()
    {
        translator = GetMissingTranslation;
        TranslationVersion = 1;
    }

    private static SceneObject BuildFromFile(string panelPath, SceneObject? parent, bool withComponents)
    {
        string name = Path.IsPathRooted(panelPath) ? panelPath : "panels/" + Path.GetFileName(panelPath);
        List<ContentFileLine> lines = Content.GetOrLoad(name, static path =>
            ContentFileLine.ReadFile(Content.FindFile(path, ".panel") ?? throw new FileNotFoundException($"content has no panel '{path}'")))!;
        if (lines.Count == 0 || lines[0].Keyword != "panel") throw new InvalidDataException($"{name}.panel(1): the first line must begin with 'panel'");
        return new PanelBuilder(lines[0], withComponents).Build(lines, parent);
    }

    private static string GetMissingTranslation(string textKey)
    {
        Log.Error($"Panel.{nameof(Translator)} has not been set yet, so the text '{textKey}' is empty");
        return "";
    }
}
