using System.Numerics;
using System.Reflection;

namespace Engine;

/// <summary>Builds a panel from the lines of its file.</summary>
internal sealed class PanelBuilder(TextNode head, bool complete)
{
    private static readonly HashSet<string> knownKeys =
    [
        "class", "canvas", "order", "start", "pointer", "back", "width", "height",
        "bind", "rides", "clips", "anim", "alpha", "turn", "scale", "pivot", "color", "rows",
        "sprite", "icon", "iconsize", "iconat", "fill", "from", "click", "mark", "limit",
        "aside", "grows", "key", "text", "font", "size", "outline", "thick", "shadow", "align",
    ];

    private static readonly HashSet<string> knownFlags =
    [
        "off", "unseen", "wide", "solid", "hint", "face", "costs", "deliberate", "over", "waits", "columns", "ratio", "goeson",
        "dead", "on", "lines", "sideways", "wrap", "loose", "bold", "capitals", "steady",
    ];

    // The position in the parent: -1 is the left or lower edge, 1 the right or upper edge.
    private static readonly Dictionary<string, Vector2> sidesByName = new()
    {
        ["tl"] = new(-1, 1), ["t"] = new(0, 1), ["tr"] = new(1, 1),
        ["l"] = new(-1, 0), ["c"] = new(0, 0), ["r"] = new(1, 0),
        ["bl"] = new(-1, -1), ["b"] = new(0, -1), ["br"] = new(1, -1),
    };

    private readonly List<Type> componentTypes = [];
    private readonly List<(string Field, SceneObject Widget, TextNode Line)> bindings = [];

    internal SceneObject Build(List<TextNode> lines, SceneObject? parent)
    {
        CheckKeys(head);
        var root = new SceneObject(head.Word(1), parent) { IsActive = false };
        try
        {
            AddCanvas(root);
            if (complete)
                foreach (string name in GetNames(head, "class")) componentTypes.Add(Prefab.FindComponentType(name, head));
            foreach (TextNode line in lines[1..])
                if (line.Kind != "set") AddWidget(line, root);

            Component[] parts = [.. componentTypes.Select(static type => (Component)Activator.CreateInstance(type)!)];
            if (complete)
            {
                foreach (TextNode line in lines.Where(static l => l.Kind == "set")) SetFields(parts, line);
                foreach ((string field, SceneObject widget, TextNode line) in bindings) BindField(parts, field, widget, line);
            }
            foreach (Component part in parts) root.Add(part);
            if (complete) SetBackHandler(head, root, root.Get<Widget>()!);
        }
        catch
        {
            root.Destroy();
            throw;
        }
        switch (head.GetText("start", "on"))
        {
            case "on": root.IsActive = true; break;
            case "created": Panel.RunCreationSteps(root); break;
            case "off": break;
            default: throw head.CreateError("a panel's start is on, off or created");
        }
        return root;
    }

    private void AddCanvas(SceneObject root)
    {
        if (head.GetText("canvas") == "none")
        {
            Widget row = root.Add<Widget>();
            if (head.GetText("width") is null) row.SetLayout(new(Vector2.Zero, Vector2.One, Vector2.Zero, Vector2.Zero));
            else row.Size = new(head.GetNumber("width", 100), head.GetNumber("height", 30));
            row.AnchoredPosition = default;
            return;
        }
        Canvas canvas = root.Add<Canvas>();
        canvas.DrawOrder = (int)head.GetNumber("order", 0);
        canvas.CursorPicture = ReadPicture(head, "pointer");
        canvas.FadesScreen = head.HasWord("fades");
        canvas.UpdateLayout();
    }

    private void AddWidget(TextNode line, SceneObject parent)
    {
        CheckKeys(line);
        var made = new SceneObject(line.Word(1), parent);
        Widget widget = CreateWidget(line);
        made.Add(widget);
        widget.AnchorsToWindow = line.HasWord("wide");
        if (line.GetText("aside") is { } aside) widget.WideWindowOffset = ParsePair(line, aside);
        if (line.GetText("grows") is { } grows) widget.WideWindowScale = ParsePair(line, grows);
        if ((widget.AnchorsToWindow || widget.WideWindowOffset != default || widget.WideWindowScale != Vector2.One) && parent.Get<Canvas>() is null) throw line.CreateError("only what lies directly on the canvas can be wide, move aside or grow");
        widget.SetLayout(ReadLayout(line, first: 2));
        if (line.GetText("pivot") is { } pivot) SetPivot(widget, ParsePair(line, pivot), stays: line.WordCount < 3 || line.Word(2) != "at");
        (widget.Alpha, widget.BlocksTaps) = (line.GetNumber("alpha", 1), line.HasWord("solid"));
        (widget.IsHint, widget.IsButtonFace, widget.HasCost, widget.DrawsOverFigures) = (line.HasWord("hint"), line.HasWord("face"), line.HasWord("costs"), line.HasWord("over"));
        widget.NeedsArrowKey = line.HasWord("deliberate");
        widget.Color = line.GetColor("color", Color.White);
        widget.IsEnabled = !line.HasWord("unseen");
        if (line.GetText("rides") is { } bearer)
            widget.MovesWith = parent.FindChild(bearer) ?? throw line.CreateError($"'{made.Name}' rides '{bearer}', which does not stand beside it");
        if (line.GetNumber("turn", 0) is not 0 and var turn) widget.Angle = turn;
        if (line.GetNumber("scale", 1) is not 1 and var scale) made.LocalScale = new(scale, scale, 1);

        if (complete) AddComponents(line, made, widget);
        foreach (TextNode below in line.Children)
        {
            if (below.Kind == "wide") AddWideVariant(below, widget);
            else if (below.Kind != "set") AddWidget(below, made);
        }
        made.IsActive = !line.HasWord("off");
    }

    private static void AddWideVariant(TextNode line, Widget widget)
    {
        foreach (string key in line.Settings.Keys)
            if (key is not ("alpha" or "sprite" or "iconsize" or "iconat" or "size" or "align")) throw line.CreateError($"'{key}=' is the same in a wide window");
        Canvas canvas = widget.Object.FindInParents<Canvas>() ?? throw line.CreateError("only a panel with a canvas can look different in a wide window");
        WidgetVariant upright = widget.GetVariant();
        widget.Variants = (upright, upright with
        {
            AnchorsToWindow = widget.Object.Parent == canvas.Object,
            Layout = ReadLayout(line, first: 1),
            Alpha = line.GetNumber("alpha", upright.Alpha),
            Picture = ReadPicture(line, "sprite") ?? upright.Picture,
            IconSize = line.GetNumber("iconsize", upright.IconSize),
            IconPosition = line.GetText("iconat") is { } place ? ParsePair(line, place) : upright.IconPosition,
            FontSize = line.GetNumber("size", upright.FontSize),
            Alignment = line.GetText("align") is null ? upright.Alignment : ReadAlignment(line),
        });
        widget.ApplyVariant(canvas.HasSideRoom);
    }

    // ---- Creation of widgets

    private static Widget CreateWidget(TextNode line) => line.Kind switch
    {
        "obj" when line.GetText("rows") is not null => new VerticalStack { RowGap = line.GetNumber("rows", 0), HasColumns = line.HasWord("columns") },
        "obj" => new Widget(),
        "img" => SetPictures(new Image(), line),
        "fill" => SetPictures(new Image(), line),
        "veil" => new DialogBackdrop { Picture = Engine.Picture.White },
        "btn" => SetPictures(new Button { AcceptsTaps = !line.HasWord("dead") }, line),
        "toggle" => SetPictures(new Toggle { IsOn = line.HasWord("on"), CheckMark = ReadPicture(line, "mark") }, line),
        "input" => SetPictures(new InputField { MaxLength = (int)line.GetNumber("limit", 0), IsMultiline = line.HasWord("lines") }, line),
        "scroll" => new ScrollView { IsHorizontal = line.HasWord("sideways") },
        "text" or "rich" => CreateText(line),
        _ => throw line.CreateError($"a panel has no '{line.Kind}'"),
    };

    private static Image SetPictures(Image image, TextNode line)
    {
        (image.Picture, image.Icon) = (ReadPicture(line, "sprite"), ReadPicture(line, "icon"));
        image.IconSize = line.GetNumber("iconsize", 0);
        if (line.GetText("iconat") is { } place) image.IconPosition = ParsePair(line, place);
        image.KeepsAspectRatio = line.HasWord("ratio");
        image.RepeatsSideways = line.HasWord("goeson");
        image.FillAmount = line.GetNumber("fill", 1);
        image.FillOrigin = Enum.TryParse(line.GetText("from", "left"), ignoreCase: true, out FillEdge end)
            ? end : throw line.CreateError($"a picture cannot fill from '{line.GetText("from")}'");
        return image;
    }

    private static Text CreateText(TextNode line)
    {
        string font = "Fonts/" + line.GetText("font", "TitanOne");
        var text = new Text
        {
            Font = Content.LoadFont(Content.FindFile(font, ".ttf") is null ? font + "-Regular" : font) ?? throw line.CreateError($"there is no font '{font}'"),
            FontSize = line.GetNumber("size", 14),
            OutlineColor = line.GetColor("outline", Color.TransparentWhite),
            OutlineWidth = line.GetNumber("thick", 0),
            ShadowColor = line.GetColor("shadow", Color.TransparentWhite),
            Wraps = line.HasWord("wrap"),
            ShrinksToFit = !line.HasWord("loose"),
            IsUpperCase = line.HasWord("capitals"),
            IsBold = line.HasWord("bold"),
            HasEqualDigits = line.HasWord("steady"),
            HasMarkup = line.Kind == "rich",
            Value = line.GetText("text", "").Replace("\\n", "\n", StringComparison.Ordinal),
            Alignment = ReadAlignment(line),
        };
        if (line.GetText("key") is { } key) text.Key = key;
        return text;
    }

    private static TextAlignment ReadAlignment(TextNode line) => sidesByName.TryGetValue(line.GetText("align", "c"), out Vector2 side)
        ? (TextAlignment)(3 * (1 - (int)side.Y) + (int)side.X + 1) : throw line.CreateError($"a text cannot stand at '{line.GetText("align")}'");

    // ---- Layout

    // Reads the place, which begins at the given word.
    private static Layout ReadLayout(TextNode line, int first)
    {
        string[] words = [.. Enumerable.Range(first, Math.Max(0, line.WordCount - first)).Select(line.Word).Where(static word => !knownFlags.Contains(word))];
        string pin = words.Length > 0 ? words[0] : "full";
        int wanted = pin switch
        {
            "at" => 6,
            "top" or "bottom" => 2,
            "full" => 4,
            _ => sidesByName.ContainsKey(pin) ? 4 : throw line.CreateError($"'{pin}' is no place; use tl t tr l c r bl b br, top, bottom, full or at"),
        };
        float[] n = words.Length > 1 || pin != "full" ? [.. words.Skip(1).Select(line.ParseNumber)] : [0, 0, 0, 0];
        if (n.Length != wanted) throw line.CreateError($"'{pin}' takes {wanted} numbers");

        switch (pin)
        {
            case "full":
                return new(Vector2.Zero, Vector2.One, -new Vector2(n[0] + n[2], n[1] + n[3]), new Vector2(n[0] - n[2], n[3] - n[1]) / 2);
            case "top":
                return new(Vector2.UnitY, Vector2.One, new(0, n[1]), new(0, -n[0] - n[1] / 2));
            case "bottom":
                return new(Vector2.Zero, Vector2.UnitX, new(0, n[1]), new(0, n[0] + n[1] / 2));
            case "at":
                return new(new(n[0], n[1]), new(n[0], n[1]), new(n[4], n[5]), new(n[2], n[3]));
            default:
                // Measured inwards from an edge, or to the right and up from the middle.
                Vector2 side = sidesByName[pin], anchor = (side + Vector2.One) / 2, size = new(n[2], n[3]);
                return new(anchor, anchor, size, new(
                    side.X == 0 ? n[0] : -side.X * (n[0] + size.X / 2),
                    side.Y == 0 ? n[1] : -side.Y * (n[1] + size.Y / 2)));
        }
    }

    // Sets the pivot without moving the widget. Only a place given by `at` refers to the pivot itself, so there the widget moves.
    private static void SetPivot(Widget widget, Vector2 pivot, bool stays)
    {
        Vector3 middle = widget.Object.LocalPosition;
        widget.Pivot = pivot;
        if (stays) widget.Object.LocalPosition = middle + new Vector3((pivot - new Vector2(0.5f)) * widget.Size, 0);
    }

    // ---- Handlers and components

    private void AddComponents(TextNode line, SceneObject made, Widget widget)
    {
        if (line.GetText("click") is { } click)
            (widget as Button ?? throw line.CreateError($"'{made.Name}' cannot be tapped")).TapHandler = ClickHandler.Find(click, made.Name, componentTypes, line);
        SetBackHandler(line, made, widget);
        if (line.GetText("bind") is { } field) bindings.Add((field, made, line));
        if (line.GetText("clips")?.Split(',') is { } clips)
        {
            const string file = "panels/panels";
            foreach (string clip in clips)
                if (ClipFile.Load(file)?[clip] is null) throw line.CreateError($"there is no clip '{clip}' in {file}.clips");
            made.Add(new ClipPlayer { ClipFilePath = file, DefaultClipName = clips[0], AutoPlayClipName = line.HasWord("waits") ? "" : clips[0] });
        }
        if (line.GetText("anim") is { } controller) made.Add(new Animator { ControllerPath = controller });

        Component[] parts = [.. GetNames(line, "class").Select(name => (Component)Activator.CreateInstance(Prefab.FindComponentType(name, line))!)];
        foreach (TextNode below in line.Children)
            if (below.Kind == "set") SetFields(parts, below);
        foreach (Component part in parts) made.Add(part);
    }

    private void SetBackHandler(TextNode line, SceneObject made, Widget widget)
    {
        if (line.GetText("back") is { } back) widget.BackHandler = ClickHandler.Find(back, made.Name, componentTypes, line);
    }

    private static void SetFields(Component[] parts, TextNode line)
    {
        foreach ((string name, string value) in line.Settings)
        {
            (Component part, FieldInfo field) = FindField(parts, name, line);
            field.SetValue(part, Prefab.Value(line, field.FieldType, value));
        }
    }

    private static void BindField(Component[] parts, string name, SceneObject widget, TextNode line)
    {
        (Component part, FieldInfo field) = FindField(parts, name, line);
        object? value = field.FieldType == typeof(SceneObject) ? widget : widget.Components.FirstOrDefault(field.FieldType.IsInstanceOfType);
        field.SetValue(part, value ?? throw line.CreateError($"'{name}' wants a {field.FieldType.Name}, which '{widget.Name}' is not"));
    }

    private static (Component, FieldInfo) FindField(Component[] parts, string name, TextNode line)
    {
        foreach (Component part in parts)
            if (part.GetType().GetField(name) is { } field) return (part, field);
        throw line.CreateError($"no class of the panel has a public field '{name}'");
    }

    private static void CheckKeys(TextNode line)
    {
        foreach (string key in line.Settings.Keys)
            if (!knownKeys.Contains(key)) throw line.CreateError($"panels know no '{key}='");
    }

    private static string[] GetNames(TextNode line, string key) => line.GetText(key)?.Split(',') ?? [];

    private static Picture? ReadPicture(TextNode line, string key) =>
        line.GetText(key) is not { } path ? null : path == "white" ? Engine.Picture.White : Content.LoadPicture(path) ?? throw line.CreateError($"there is no picture '{path}'");

    private static Vector2 ParsePair(TextNode line, string text)
    {
        string[] parts = text.Split(',');
        return parts.Length == 2 ? new(line.ParseNumber(parts[0]), line.ParseNumber(parts[1])) : throw line.CreateError($"'{text}' is no pair of numbers");
    }
}
