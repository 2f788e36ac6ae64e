using System.Numerics;
using System.Reflection;

namespace Engine;

/// <summary>
/// Panel files: `content/panels/NAME.panel`, a widget a line. The first line names the panel; two blanks a level.
/// <code>
/// panel PigeonAlert class=PigeonScript canvas=overlay order=-40 start=off
/// img Card c 0 0 240 120 sprite=UI/frame solid
///   text TitleTxt t 0 12 200 24 key=PigeonTitle size=20 outline=5B2E0F
///   btn CloseBtn tr -8 -8 32 32 sprite=UI/close click=Close(true)
/// </code>
/// `docs/panels.md` lists kinds, places and settings.
/// </summary>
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

    internal static void Fresh() => (texts, Language, Controller) = (NoTexts, 1, null);

    internal static Type Class(string name, Outline line) =>
        Template.Parts?.GetTypes().FirstOrDefault(t => t.Name == name && t.IsSubclassOf(typeof(Component)))
        ?? throw line.Wrong($"the game has no class '{name}'");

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

/// <summary>Makes one panel from its lines.</summary>
internal sealed class PanelBuilder(Outline head, bool complete)
{
    private static readonly HashSet<string> known =
    [
        "class", "canvas", "order", "distance", "start", "pointer", "width", "height",
        "bind", "rides", "clips", "anim", "alpha", "turn", "scale", "pivot", "color", "rows",
        "sprite", "icon", "iconsize", "iconat", "fill", "from", "click", "mark", "limit",
        "key", "text", "font", "size", "outline", "thick", "shadow", "align",
    ];

    private static readonly HashSet<string> flags =
        ["off", "unseen", "solid", "waits", "ratio", "dead", "on", "lines", "sideways", "wrap", "loose", "bold"];

    // How wide and high a widget is before it is told.
    private const float Fresh = 100;

    private readonly List<Type> classes = [];
    private readonly List<(string Field, SceneObject Widget, Outline Line)> binds = [];

    internal SceneObject Build(List<Outline> lines, SceneObject? parent)
    {
        Check(head);
        var root = new SceneObject(head.Word(1), parent) { Active = false };
        try
        {
            AddGround(root);
            if (complete)
                foreach (string name in Names(head, "class")) classes.Add(Panel.Class(name, head));
            foreach (Outline line in lines[1..])
                if (line.Kind != "set") Add(line, root);

            Component[] parts = [.. classes.Select(static type => (Component)Activator.CreateInstance(type)!)];
            if (complete)
            {
                foreach (Outline line in lines.Where(static l => l.Kind == "set")) SetFields(parts, line);
                foreach ((string field, SceneObject widget, Outline line) in binds) Bind(parts, field, widget, line);
            }
            foreach (Component part in parts) root.Add(part);
        }
        catch
        {
            root.Destroy();
            throw;
        }
        switch (head.Text("start", "on"))
        {
            case "on": root.Active = true; break;
            case "created": Create(root); break;
            case "off": break;
            default: throw head.Wrong("a panel's start is on, off or created");
        }
        return root;
    }

    private void AddGround(SceneObject root)
    {
        if (head.Text("canvas") == "none")
        {
            Widget row = root.Add<Widget>();
            row.Size = new(head.Number("width", 100), head.Number("height", 30));
            row.Place = default;
            return;
        }
        Canvas canvas = root.Add<Canvas>();
        (canvas.Order, canvas.Distance) = ((int)head.Number("order", 0), head.Number("distance", 1));
        canvas.Pointer = Picture(head, "pointer");
        canvas.Fit();
    }

    private void Add(Outline line, SceneObject parent)
    {
        Check(line);
        var made = new SceneObject(line.Word(1), parent);
        Widget widget = Make(line);
        made.Add(widget);
        Put(widget, line);
        if (line.Text("pivot") is { } pivot) SetPivot(widget, Pair(line, pivot), stays: line.Words < 3 || line.Word(2) != "at");
        (widget.Alpha, widget.Solid) = (line.Number("alpha", 1), line.Says("solid"));
        widget.Color = line.Color("color", Color.White);
        widget.On = !line.Says("unseen");
        if (line.Text("rides") is { } bearer)
            widget.Bearer = parent.Child(bearer) ?? throw line.Wrong($"'{made.Name}' rides '{bearer}', which does not stand beside it");
        if (line.Number("turn", 0) is not 0 and var turn) widget.Turn = turn;
        if (line.Number("scale", 1) is not 1 and var scale) made.LocalScale = new(scale, scale, 1);

        if (complete) Enliven(line, made, widget);
        foreach (Outline below in line.Below)
            if (below.Kind != "set") Add(below, made);
        made.Active = !line.Says("off");
    }

    // ---- Kinds

    private static Widget Make(Outline line) => line.Kind switch
    {
        "obj" when line.Text("rows") is not null => new Rows { Gap = line.Number("rows", 0) },
        "obj" => new Widget(),
        "img" => Dress(new Image(), line),
        "fill" => Dress(new Image(), line),
        "btn" => Dress(new Button { Usable = !line.Says("dead") }, line),
        "toggle" => Dress(new Toggle { TurnedOn = line.Says("on"), Mark = Picture(line, "mark") }, line),
        "input" => Dress(new InputField { Limit = (int)line.Number("limit", 0), HasLines = line.Says("lines") }, line),
        "scroll" => new ScrollView { Sideways = line.Says("sideways") },
        "text" or "rich" => Letter(line),
        _ => throw line.Wrong($"a panel has no '{line.Kind}'"),
    };

    private static Image Dress(Image image, Outline line)
    {
        (image.Picture, image.Icon) = (Picture(line, "sprite"), Picture(line, "icon"));
        image.IconSize = line.Number("iconsize", 0);
        if (line.Text("iconat") is { } place) image.IconPlace = Pair(line, place);
        image.KeepsShape = line.Says("ratio");
        image.Fill = line.Number("fill", 1);
        image.FillsFrom = line.Text("from", "left") switch
        {
            "left" => FillEnd.Left,
            "right" => FillEnd.Right,
            "bottom" => FillEnd.Bottom,
            "top" => FillEnd.Top,
            var other => throw line.Wrong($"a picture cannot fill from '{other}'"),
        };
        return image;
    }

    private static Text Letter(Outline line)
    {
        string font = "Fonts/" + line.Text("font", "TitanOne");
        var text = new Text
        {
            Font = Content.Font(Content.File(font, ".ttf") is null ? font + "-Regular" : font) ?? throw line.Wrong($"there is no font '{font}'"),
            FontSize = line.Number("size", 14),
            Outline = line.Color("outline", Color.Clear),
            OutlineWidth = line.Number("thick", 0),
            Shadow = line.Color("shadow", Color.Clear),
            Wraps = line.Says("wrap"),
            Fits = !line.Says("loose"),
            Bold = line.Says("bold"),
            Rich = line.Kind == "rich",
            Words = line.Text("text", "").Replace("\\n", "\n", StringComparison.Ordinal),
            Align = line.Text("align", "c") switch
            {
                "tl" => Align.TopLeft,
                "t" => Align.Top,
                "tr" => Align.TopRight,
                "l" => Align.Left,
                "c" => Align.Centre,
                "r" => Align.Right,
                "bl" => Align.BottomLeft,
                "b" => Align.Bottom,
                "br" => Align.BottomRight,
                var other => throw line.Wrong($"a text cannot stand at '{other}'"),
            },
        };
        if (line.Text("key") is { } key) text.Key = key;
        return text;
    }

    // ---- Places

    private static void Put(Widget widget, Outline line)
    {
        string[] words = [.. Enumerable.Range(2, Math.Max(0, line.Words - 2)).Select(line.Word).Where(static word => !flags.Contains(word))];
        string pin = words.Length > 0 ? words[0] : "full";
        float[] n = [.. words.Skip(1).Select(line.ReadNumber)];
        int wanted = pin switch { "full" => n.Length == 0 ? 0 : 4, "at" => 6, "top" or "bottom" => 2, _ => 4 };
        Vector2 side = pin switch
        {
            "tl" => new(-1, 1), "t" or "top" => new(0, 1), "tr" => new(1, 1),
            "l" => new(-1, 0), "c" or "full" or "at" => new(0, 0), "r" => new(1, 0),
            "bl" => new(-1, -1), "b" or "bottom" => new(0, -1), "br" => new(1, -1),
            _ => throw line.Wrong($"'{pin}' is no place; use tl t tr l c r bl b br, top, bottom, full or at"),
        };
        if (n.Length != wanted) throw line.Wrong($"'{pin}' takes {wanted} numbers");

        if (pin == "at")
        {
            widget.Anchor = new(n[0], n[1]);
            (widget.Size, widget.Place) = (new(n[4], n[5]), new(n[2], n[3]));
            return;
        }
        // Distances to the left, top, right and bottom edge of the parent, where the widget stretches with it.
        Vector4 inset = n.Length == 0 ? default : new(n[0], n[1], n[2 % n.Length], n[3 % n.Length]);
        Vector2 size, middle;
        if (pin == "full")
        {
            (widget.AnchorLow, widget.AnchorHigh) = (Vector2.Zero, Vector2.One);
            size = widget.Size - new Vector2(Fresh) - new Vector2(inset.X + inset.Z, inset.Y + inset.W);
            middle = new Vector2(inset.X - inset.Z, inset.W - inset.Y) / 2;
        }
        else if (pin is "top" or "bottom")
        {
            (widget.AnchorLow, widget.AnchorHigh) = (new(0, (side.Y + 1) / 2), new(1, (side.Y + 1) / 2));
            size = new(widget.Size.X - Fresh, n[1]);
            middle = new(0, -side.Y * (n[0] + n[1] / 2));
        }
        else
        {
            widget.Anchor = (side + Vector2.One) / 2;
            size = new(n[2], n[3]);
            // From an edge inwards; from the middle to the right and up.
            middle = new(
                side.X == 0 ? n[0] : -side.X * (n[0] + size.X / 2),
                side.Y == 0 ? n[1] : -side.Y * (n[1] + size.Y / 2));
        }
        (widget.Size, widget.Place) = (size, middle);
    }

    // The pivot moves, the widget stays where it is; only a place given by `at` means the pivot itself.
    private static void SetPivot(Widget widget, Vector2 pivot, bool stays)
    {
        Vector3 middle = widget.Object.LocalPosition;
        widget.Pivot = pivot;
        if (stays) widget.Object.LocalPosition = middle + new Vector3((pivot - new Vector2(0.5f)) * widget.Size, 0);
    }

    // ---- Life

    private void Enliven(Outline line, SceneObject made, Widget widget)
    {
        if (line.Text("click") is { } click)
            (widget as Button ?? throw line.Wrong($"'{made.Name}' cannot be tapped")).Handler = Handler.Find(click, made.Name, classes, line);
        if (line.Text("bind") is { } field) binds.Add((field, made, line));
        if (line.Text("clips")?.Split(',') is { } clips)
        {
            const string file = "panels/panels";
            foreach (string clip in clips)
                if (ClipFile.Of(file)?[clip] is null) throw line.Wrong($"there is no clip '{clip}' in {file}.clips");
            made.Add(new ClipPlayer { Clips = file, First = clips[0], PlaysByItself = line.Says("waits") ? "" : clips[0] });
        }
        if (line.Text("anim") is { } controller) made.Add(new Animator { Controller = controller });

        Component[] parts = [.. Names(line, "class").Select(name => (Component)Activator.CreateInstance(Panel.Class(name, line))!)];
        foreach (Outline below in line.Below)
            if (below.Kind == "set") SetFields(parts, below);
        foreach (Component part in parts) made.Add(part);
    }

    private static void SetFields(Component[] parts, Outline line)
    {
        foreach ((string name, string value) in line.Settings)
        {
            (Component part, FieldInfo field) = Field(parts, name, line);
            field.SetValue(part, Template.Value(line, field.FieldType, value));
        }
    }

    private static void Bind(Component[] parts, string name, SceneObject widget, Outline line)
    {
        (Component part, FieldInfo field) = Field(parts, name, line);
        object? value = field.FieldType == typeof(SceneObject) ? widget : widget.Components.FirstOrDefault(field.FieldType.IsInstanceOfType);
        field.SetValue(part, value ?? throw line.Wrong($"'{name}' wants a {field.FieldType.Name}, which '{widget.Name}' is not"));
    }

    private static (Component, FieldInfo) Field(Component[] parts, string name, Outline line)
    {
        foreach (Component part in parts)
            if (part.GetType().GetField(name) is { } field) return (part, field);
        throw line.Wrong($"no class of the panel has a public field '{name}'");
    }

    // What is switched off below the panel wakes when it is switched on.
    private static void Create(SceneObject at)
    {
        for (int i = 0; i < at.Components.Count; i++) at.Components[i].Create();
        for (int i = 0; i < at.Children.Count; i++)
            if (at.Children[i].Active) Create(at.Children[i]);
    }

    private static void Check(Outline line)
    {
        foreach (string key in line.Settings.Keys)
            if (!known.Contains(key)) throw line.Wrong($"panels know no '{key}='");
    }

    private static string[] Names(Outline line, string key) => line.Text(key)?.Split(',') ?? [];

    private static Picture? Picture(Outline line, string key) =>
        line.Text(key) is not { } path ? null : path == "white" ? Engine.Picture.White : Content.Picture(path) ?? throw line.Wrong($"there is no picture '{path}'");

    private static Vector2 Pair(Outline line, string text)
    {
        string[] parts = text.Split(',');
        return parts.Length == 2 ? new(line.ReadNumber(parts[0]), line.ReadNumber(parts[1])) : throw line.Wrong($"'{text}' is no pair of numbers");
    }
}
