using System.Numerics;

namespace Engine;

/// <summary>Builds a panel from the lines of its file. `docs/panels.md` describes the format.</summary>
/// <param name="headerLine">The first line of the file, which describes the panel itself.</param>
/// <param name="withComponents">Whether the components that control the panel are created too, not only its widgets.</param>
internal sealed class PanelBuilder(ContentFileLine headerLine, bool withComponents)
{
    private static readonly HashSet<string> knownSettingNames =
    [
        "class", "canvas", "order", "start", "keyboardcursor", "sidespace", "back", "width", "height", "copychildren", "follow", "clips",
        "anim", "alpha", "turn", "scale", "pivot", "color", "rowgap", "sprite", "icon", "iconsize", "iconat", "fill", "from",
        "click", "mark", "limit", "wideoffset", "widescale", "key", "text", "font", "size", "outline", "outlinewidth",
        "shadow", "align",
    ];

    private static readonly HashSet<string> knownFlags =
    [
        "hidden", "selfhidden", "windowanchor", "blockstaps", "autofocus", "buttonface", "debounce", "noautofocus", "over3d",
        "noautoplay", "columns", "ratio", "repeatx", "disabled", "multiline", "sideways", "wrap", "noshrink", "capitals",
        "monodigits", "silent", "backsound",
    ];

    // The sides of the parent at which widgets are placed: -1 is the left or lower edge, 0 the centre, and 1 the right or upper edge.
    private static readonly Dictionary<string, Vector2> parentSidesByName = new()
    {
        ["tl"] = new(-1, 1), ["t"] = new(0, 1), ["tr"] = new(1, 1),
        ["l"] = new(-1, 0), ["c"] = new(0, 0), ["r"] = new(1, 0),
        ["bl"] = new(-1, -1), ["b"] = new(0, -1), ["br"] = new(1, -1),
    };

    private readonly List<Type> componentTypes = [];
    private readonly Dictionary<SceneObject, ContentFileLine> linesByWidget = [];

    internal SceneObject Build(List<ContentFileLine> lines, SceneObject? parent)
    {
        CheckSettingNames(headerLine);
        var root = new SceneObject(headerLine.GetWord(1), parent) { IsActive = false };
        try
        {
            AddCanvas(root);
            if (withComponents)
                foreach (string name in GetComponentClassNames(headerLine))
                    componentTypes.Add(GameComponentFactory.FindComponentType(name, headerLine));
            foreach (ContentFileLine line in lines[1..])
                if (line.Keyword != "set") AddWidget(line, root);

            if (withComponents)
            {
                Component[] components = [.. componentTypes.Select(GameComponentFactory.CreateComponent)];
                foreach (ContentFileLine line in lines.Where(static line => line.Keyword == "set"))
                    GameComponentFactory.SetPublicFields(components, line);
                foreach (Component component in components) root.Add(component);
                SetBackHandler(headerLine, root, root.Get<Widget>()!);
                AddClipPlayer(headerLine, root);
            }
        }
        catch
        {
            root.Destroy();
            throw;
        }
        switch (headerLine.GetText("start", "visible"))
        {
            case "visible": root.IsActive = true; break;
            case "preloaded": Panel.CallOnCreatedWhileHidden(root); break;
            case "hidden": break;
            default: throw headerLine.CreateError("the value of start= must be visible, hidden or preloaded");
        }
        return root;
    }

    private void AddCanvas(SceneObject root)
    {
        if (headerLine.GetText("canvas") == "none")
        {
            Widget widget = root.Add<Widget>();
            if (headerLine.GetText("width") is null) widget.SetLayout(new(Vector2.Zero, Vector2.One, Vector2.Zero, Vector2.Zero));
            else widget.Size = new(headerLine.GetNumber("width", 100), headerLine.GetNumber("height", 30));
            widget.AnchoredPosition = default;
            return;
        }
        Canvas canvas = root.Add<Canvas>();
        canvas.DrawOrder = (int)headerLine.GetNumber("order", 0);
        canvas.KeyboardCursorPicture = LoadPicture(headerLine, "keyboardcursor");
        canvas.StartsCrossfade = headerLine.HasWord("fades");
        canvas.MinUsableSideSpace = headerLine.GetNumber("sidespace", canvas.MinUsableSideSpace);
        canvas.UpdateLayout();
    }

    private void AddWidget(ContentFileLine line, SceneObject parent)
    {
        CheckSettingNames(line);
        var sceneObject = new SceneObject(line.GetWord(1), parent);
        Widget widget = CreateWidget(line);
        sceneObject.Add(widget);
        SetWidgetLayout(widget, line, parent);
        SetWidgetBehavior(widget, line, parent);
        linesByWidget[sceneObject] = line;
        widget.Alpha = line.GetNumber("alpha", 1);
        widget.Color = line.GetColor("color", Color.White);
        widget.IsEnabled = !line.HasWord("selfhidden");

        if (withComponents) AddComponents(line, sceneObject, widget);
        if (line.Children.Find(static child => child.Keyword == "wide") is { } wideLine) AddWideWindowAppearance(wideLine, widget);
        if (line.GetText("copychildren") is not null) AddChildWidgets(linesByWidget[FindSibling(line, "copychildren", parent)], sceneObject);
        AddChildWidgets(line, sceneObject);
        sceneObject.IsActive = !line.HasWord("hidden");
    }

    private void AddChildWidgets(ContentFileLine line, SceneObject sceneObject)
    {
        foreach (ContentFileLine child in line.Children)
            if (child.Keyword is not ("wide" or "set")) AddWidget(child, sceneObject);
    }

    // Returns the widget beside this one that a setting names. It must be above this widget in the file.
    private static SceneObject FindSibling(ContentFileLine line, string settingName, SceneObject parent)
    {
        string name = line.GetText(settingName)!;
        return parent.FindChild(name) ?? throw line.CreateError($"'{line.GetWord(1)}' has {settingName}={name}, but there is no '{name}' beside it");
    }

    private static void SetWidgetLayout(Widget widget, ContentFileLine line, SceneObject parent)
    {
        widget.AnchorsToWindow = line.HasWord("windowanchor");
        if (line.GetText("wideoffset") is { } wideOffset) widget.WideWindowOffset = ParseVector(line, wideOffset);
        if (line.GetText("widescale") is { } wideScale) widget.WideWindowScale = ParseVector(line, wideScale);
        bool usesWideWindow = widget.AnchorsToWindow || widget.WideWindowOffset != default || widget.WideWindowScale != Vector2.One;
        if (usesWideWindow && parent.Get<Canvas>() is null)
            throw line.CreateError("'windowanchor', 'wideoffset=' and 'widescale=' only work for widgets directly on the canvas");

        widget.SetLayout(ReadLayout(line, firstWordIndex: 2));
        if (line.GetText("pivot") is { } pivot) SetPivot(widget, ParseVector(line, pivot), keepsPosition: line.WordCount < 3 || line.GetWord(2) != "at");
        if (line.GetNumber("turn", 0) is not 0 and var degrees) widget.RotationDegrees = degrees;
        if (line.GetNumber("scale", 1) is not 1 and var scale) widget.Object.LocalScale = new(scale, scale, 1);
    }

    private static void SetWidgetBehavior(Widget widget, ContentFileLine line, SceneObject parent)
    {
        widget.BlocksTaps = line.HasWord("blockstaps");
        widget.IsKeyboardCursorStart = line.HasWord("autofocus");
        widget.IsVisiblePartOfButton = line.HasWord("buttonface");
        widget.PressHasCost = line.HasWord("debounce");
        widget.DrawsOver3DFigures = line.HasWord("over3d");
        widget.IsReachedOnlyByArrowKey = line.HasWord("noautofocus");
        if (line.GetText("follow") is not null) widget.UnderlyingButton = FindSibling(line, "follow", parent);
    }

    private static void AddWideWindowAppearance(ContentFileLine line, Widget widget)
    {
        foreach (string key in line.Settings.Keys)
        {
            bool canDiffer = key is "alpha" or "scale" or "sprite" or "iconsize" or "iconat" or "size" or "align";
            if (!canDiffer) throw line.CreateError($"'{key}=' can't have another value in a wide window");
        }
        Canvas canvas = widget.Object.FindInParents<Canvas>() ?? throw line.CreateError("'wide' lines only work in panels with a canvas");
        WidgetAppearance normalAppearance = widget.GetCurrentAppearance();
        widget.NormalAndWideWindowAppearance = (normalAppearance, normalAppearance with
        {
            AnchorsToWindow = widget.Object.Parent == canvas.Object,
            Layout = ReadLayout(line, firstWordIndex: 1),
            Alpha = line.GetNumber("alpha", normalAppearance.Alpha),
            Scale = line.GetNumber("scale", normalAppearance.Scale),
            Picture = LoadPicture(line, "sprite") ?? normalAppearance.Picture,
            IconSize = line.GetNumber("iconsize", normalAppearance.IconSize),
            IconOffset = line.GetText("iconat") is { } iconPosition ? ParseVector(line, iconPosition) : normalAppearance.IconOffset,
            FontSize = line.GetNumber("size", normalAppearance.FontSize),
            Alignment = line.GetText("align") is null ? normalAppearance.Alignment : ReadAlignment(line),
        });
        widget.ApplyAppearanceForWindow(canvas.HasSideSpace);
    }

    // ---- Creation of widgets

    private static Widget CreateWidget(ContentFileLine line) => line.Keyword switch
    {
        "obj" when line.GetText("rowgap") is not null => new VerticalStack { RowGap = line.GetNumber("rowgap", 0), HasColumns = line.HasWord("columns") },
        "obj" => new Widget(),
        "img" => SetImageProperties(new Image(), line),
        "backdrop" => new DialogBackdrop { Picture = Picture.WhitePixel },
        "btn" => SetImageProperties(new Button { AcceptsTaps = !line.HasWord("disabled"), IsSilent = line.HasWord("silent") }, line),
        "toggle" => SetImageProperties(new Toggle { CheckMark = LoadPicture(line, "mark") }, line),
        "input" => SetImageProperties(new InputField { MaxLength = (int)line.GetNumber("limit", 0), IsMultiline = line.HasWord("multiline") }, line),
        "scroll" => new ScrollView { IsHorizontal = line.HasWord("sideways") },
        "text" or "rich" => CreateText(line),
        _ => throw line.CreateError($"'{line.Keyword}' is not a kind of widget"),
    };

    private static Image SetImageProperties(Image image, ContentFileLine line)
    {
        image.Picture = LoadPicture(line, "sprite");
        image.Icon = LoadPicture(line, "icon");
        image.IconSize = line.GetNumber("iconsize", 0);
        if (line.GetText("iconat") is { } iconPosition) image.IconOffset = ParseVector(line, iconPosition);
        image.KeepsAspectRatio = line.HasWord("ratio");
        image.RepeatsSideways = line.HasWord("repeatx");
        image.FillAmount = line.GetNumber("fill", 1);
        image.FillStartEdge = Enum.TryParse(line.GetText("from", "left"), ignoreCase: true, out FillEdge edge)
            ? edge : throw line.CreateError($"'{line.GetText("from")}' is not an edge; use left, right, bottom or top");
        return image;
    }

    private static Text CreateText(ContentFileLine line)
    {
        string font = "Fonts/" + line.GetText("font", "TitanOne");
        var text = new Text
        {
            Font = Content.LoadFont(Content.FindFile(font, ".ttf") is null ? font + "-Regular" : font) ?? throw line.CreateError($"there is no font '{font}'"),
            FontSize = line.GetNumber("size", 14),
            OutlineColor = line.GetColor("outline", Color.TransparentWhite),
            OutlineWidth = line.GetNumber("outlinewidth", 0),
            ShadowColor = line.GetColor("shadow", Color.TransparentWhite),
            WrapsLines = line.HasWord("wrap"),
            ShrinksToFit = !line.HasWord("noshrink"),
            IsUpperCase = line.HasWord("capitals"),
            HasEqualWidthDigits = line.HasWord("monodigits"),
            HasMarkup = line.Keyword == "rich",
            Value = line.GetText("text", "").Replace("\\n", "\n", StringComparison.Ordinal),
            Alignment = ReadAlignment(line),
        };
        if (line.GetText("key") is { } key) text.TranslationKey = key;
        return text;
    }

    private static TextAlignment ReadAlignment(ContentFileLine line)
    {
        if (!parentSidesByName.TryGetValue(line.GetText("align", "c"), out Vector2 side))
            throw line.CreateError($"'{line.GetText("align")}' is not an alignment; use tl t tr l c r bl b br");

        // The values of TextAlignment are numbered in rows, from the upper left to the lower right.
        int row = 1 - (int)side.Y, column = (int)side.X + 1;
        return (TextAlignment)(3 * row + column);
    }

    // ---- Layout

    // Reads the position and size of a widget. The given word of the line names the place in the parent, and the following words are the numbers.
    private static WidgetLayout ReadLayout(ContentFileLine line, int firstWordIndex)
    {
        string[] words = [.. line.GetWordsFrom(firstWordIndex).Where(static word => !knownFlags.Contains(word))];
        string place = words.Length > 0 ? words[0] : "full";
        int expectedCount = place switch
        {
            "at" => 6,
            "top" or "bottom" => 2,
            "full" => 4,
            _ => parentSidesByName.ContainsKey(place) ? 4 : throw line.CreateError($"'{place}' is no place; use tl t tr l c r bl b br, top, bottom, full or at"),
        };
        float[] numbers = words.Length > 1 || place != "full" ? [.. words.Skip(1).Select(line.ParseNumber)] : [0, 0, 0, 0];
        if (numbers.Length != expectedCount) throw line.CreateError($"'{place}' takes {expectedCount} numbers");

        // `docs/panels.md` lists the meaning of the numbers for each place.
        switch (place)
        {
            case "full":
                var totalMargin = new Vector2(numbers[0] + numbers[2], numbers[1] + numbers[3]);
                Vector2 offset = new Vector2(numbers[0] - numbers[2], numbers[3] - numbers[1]) / 2;
                return new(Vector2.Zero, Vector2.One, -totalMargin, offset);
            case "top":
                return new(Vector2.UnitY, Vector2.One, new(0, numbers[1]), new(0, -numbers[0] - numbers[1] / 2));
            case "bottom":
                return new(Vector2.Zero, Vector2.UnitX, new(0, numbers[1]), new(0, numbers[0] + numbers[1] / 2));
            case "at":
                return new(new(numbers[0], numbers[1]), new(numbers[0], numbers[1]), new(numbers[4], numbers[5]), new(numbers[2], numbers[3]));
            default:
                // The distance is measured inwards from the edges, or to the right and up from the centre.
                Vector2 side = parentSidesByName[place], anchor = (side + Vector2.One) / 2, size = new(numbers[2], numbers[3]);
                return new(anchor, anchor, size, new(
                    side.X == 0 ? numbers[0] : -side.X * (numbers[0] + size.X / 2),
                    side.Y == 0 ? numbers[1] : -side.Y * (numbers[1] + size.Y / 2)));
        }
    }

    // Sets the pivot. With keepsPosition, the widget stays where it is. Otherwise it moves, so that the new pivot lies at the position of the old one,
    // because positions that were given by `at` are positions of the pivot.
    private static void SetPivot(Widget widget, Vector2 pivot, bool keepsPosition)
    {
        Vector3 center = widget.Object.LocalPosition;
        widget.Pivot = pivot;
        if (keepsPosition) widget.Object.LocalPosition = center + new Vector3((pivot - new Vector2(0.5f)) * widget.Size, 0);
    }

    // ---- Handlers and components

    private void AddComponents(ContentFileLine line, SceneObject sceneObject, Widget widget)
    {
        if (line.GetText("click") is { } handlerText)
        {
            if (widget is not Button button) throw line.CreateError($"'{sceneObject.Name}' has click=, but is not a button");
            button.TapHandler = ClickHandler.Find(handlerText, sceneObject.Name, componentTypes, line);
        }
        SetBackHandler(line, sceneObject, widget);
        AddClipPlayer(line, sceneObject);
        if (line.GetText("anim") is { } controller) sceneObject.Add(new Animator { ControllerPath = controller });

        Component[] components = [.. GetComponentClassNames(line).Select(name => GameComponentFactory.CreateComponent(name, line))];
        foreach (ContentFileLine child in line.Children)
            if (child.Keyword == "set") GameComponentFactory.SetPublicFields(components, child);
        foreach (Component component in components) sceneObject.Add(component);
    }

    private static void AddClipPlayer(ContentFileLine line, SceneObject sceneObject)
    {
        if (line.GetText("clips")?.Split(',') is not { } clips) return;
        const string clipFilePath = "panels/panels";
        foreach (string clip in clips)
            if (ClipFile.Load(clipFilePath)?[clip] is null) throw line.CreateError($"there is no clip '{clip}' in {clipFilePath}.clips");
        sceneObject.Add(new ClipPlayer { ClipFilePath = clipFilePath, DefaultClipName = clips[0], AutoPlayClipName = line.HasWord("noautoplay") ? "" : clips[0] });
    }

    private void SetBackHandler(ContentFileLine line, SceneObject sceneObject, Widget widget)
    {
        if (line.GetText("back") is { } handlerText) widget.BackHandler = ClickHandler.Find(handlerText, sceneObject.Name, componentTypes, line);
        widget.HasBackKeySound = line.HasWord("backsound");
    }

    private static void CheckSettingNames(ContentFileLine line)
    {
        foreach (string key in line.Settings.Keys)
            if (!knownSettingNames.Contains(key)) throw line.CreateError($"'{key}=' is not a setting of panels");
    }

    private static string[] GetComponentClassNames(ContentFileLine line) => line.GetText("class")?.Split(',') ?? [];

    private static Picture? LoadPicture(ContentFileLine line, string settingName) => line.GetText(settingName) switch
    {
        null => null,
        "white" => Picture.WhitePixel,
        var path => Content.LoadPicture(path) ?? throw line.CreateError($"there is no picture '{path}'"),
    };

    private static Vector2 ParseVector(ContentFileLine line, string text)
    {
        string[] numbers = text.Split(',');
        if (numbers.Length != 2) throw line.CreateError($"'{text}' is no pair of numbers");
        return new(line.ParseNumber(numbers[0]), line.ParseNumber(numbers[1]));
    }
}
