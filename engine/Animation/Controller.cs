namespace Engine;

/// <summary>
/// What an <see cref="Animator"/> can do, a state machine: states with their clips, and when one follows another.
/// A `.controller` text; its form is told in docs/design.md.
/// </summary>
internal sealed class Controller
{
    private readonly Dictionary<string, int> parameters = [];
    private readonly List<float> defaults = [];
    private readonly Dictionary<string, string> slots = [];
    private readonly Dictionary<string, string[]> groups = [];

    private Controller(string path, List<Outline> lines)
    {
        Path = path;
        float fade = 0;
        var states = new List<Outline>();
        var layers = new List<Layer>();
        foreach (Outline line in lines)
        {
            switch (line.Kind)
            {
                case "clips": Clips = ClipFile.Of(line.Word(1)) ?? throw line.Wrong($"there are no clips '{line.Word(1)}'"); break;
                case "parameter":
                    parameters[line.Word(1)] = defaults.Count;
                    defaults.Add(line.Words > 2 ? line.NumberAt(2) : 0);
                    break;
                case "slot": slots[line.Word(1)] = line.Word(2); break;
                case "group": groups[line.Word(1)] = Rest(line, 2); break;
                case "fade": fade = line.NumberAt(1); break;
                case "state": states.Add(line); break;
                case "layer": break;
                default: throw line.Wrong($"a controller has no '{line.Kind}'");
            }
        }
        if (Clips is null) throw new InvalidDataException($"{path}.controller names no clips");
        layers.Add(new(this, null, states, fade));
        foreach (Outline line in lines)
            if (line.Kind == "layer") layers.Add(new(this, line.Word(1), line.Below, fade));
        Layers = [.. layers];
    }

    internal string Path { get; }
    internal ClipFile Clips { get; } = null!;

    /// <summary>The first moves the whole figure; later ones lie over it, from one bone on.</summary>
    internal Layer[] Layers { get; }

    internal IReadOnlyList<float> Defaults => defaults;

    internal static Controller? Of(string path) => Content.Keep(path, static p =>
    {
        if (Content.File(p, ".controller") is { } file) return new Controller(p, Outline.Read(file));
        Log.Warning($"content has no controller '{p}'");
        return null;
    });

    internal bool HasSlot(string name) => slots.ContainsKey(name);

    /// <summary>The clip that a slot holds as long as nobody has put another one into it, or the clip of that name.</summary>
    internal string InSlot(string name) => slots.GetValueOrDefault(name, name);

    internal int Parameter(string name) => parameters.GetValueOrDefault(name, -1);

    internal int Parameter(string name, Outline line) =>
        parameters.TryGetValue(name, out int found) ? found : throw line.Wrong($"no parameter '{name}' is declared");

    /// <summary>Names of states; a group stands for its members.</summary>
    internal IEnumerable<string> Members(IEnumerable<string> names) =>
        names.SelectMany(name => groups.TryGetValue(name, out string[]? members) ? members : [name]);

    internal static string[] Rest(Outline line, int from) =>
        [.. Enumerable.Range(from, Math.Max(0, line.Words - from)).Select(line.Word)];
}

/// <summary>States of which one is on at a time.</summary>
internal sealed class Layer
{
    private readonly Dictionary<string, State> byName = [];

    internal Layer(Controller owner, string? from, List<Outline> lines, float fade)
    {
        From = from;
        States = [.. lines.Select(line => new State(owner, line, fade))];
        foreach (State state in States) byName.Add(state.Name, state);
        for (int i = 0; i < States.Length; i++) States[i].Join(owner, this, lines[i]);
    }

    /// <summary>The bone from which on this layer moves the figure; null for all of it.</summary>
    internal string? From { get; }

    /// <summary>The first one is on at the beginning, but for a layer over others: that begins with none.</summary>
    internal State[] States { get; }

    internal State? this[string name] => byName.GetValueOrDefault(name);

    internal State this[string name, Outline line] => this[name] ?? throw line.Wrong($"there is no state '{name}'");
}

/// <summary>Something that an animator calls at a time of a state.</summary>
internal readonly record struct StateEvent(int Value, float At) : IMoment;

/// <summary>One thing that a figure does.</summary>
internal sealed class State
{
    private readonly List<Refusal> refusals = [];
    private readonly List<(int Parameter, float Value)> when = [];
    private readonly float speed = 1;
    private readonly int speedBy = -1;
    private readonly bool mirrored;
    private readonly int mirroredBy = -1;
    private State[]? from;
    private float nextAt = float.PositiveInfinity;

    internal State(Controller owner, Outline line, float fade)
    {
        if (line.Kind != "state") throw line.Wrong($"a state was expected, not '{line.Kind}'");
        (Name, Slot) = (line.Word(1), line.Word(2));
        if (owner.Clips[owner.InSlot(Slot)] is null) throw line.Wrong($"{owner.Clips.Path} has no clip '{owner.InSlot(Slot)}'");
        Loops = line.Says("loop");
        mirrored = line.Says("mirrored");
        Fade = fade;
        foreach ((string key, string value) in line.Settings)
        {
            switch (key)
            {
                case "fade": Fade = line.ReadNumber(value); break;
                case "start": Start = line.ReadNumber(value); break;
                case "speed" when char.IsLetter(value[0]): speedBy = owner.Parameter(value, line); break;
                case "speed": speed = line.ReadNumber(value); break;
                case "mirrored": mirroredBy = owner.Parameter(value, line); break;
                case "from": break;
                case "over" when owner.Clips[value] is { } under: Under = under; break;
                case "over": throw line.Wrong($"{owner.Clips.Path} has no clip '{value}'");
                default: when.Add((owner.Parameter(key, line), value switch { "true" => 1, "false" => 0, _ => line.ReadNumber(value) })); break;
            }
        }
        Gait = Under ?? (Loops ? owner.Clips[owner.InSlot(Slot)] : null);
        Events = [.. line.Below.Where(static l => l.Kind == "event")
            .Select(static l => new StateEvent((int)l.NumberAt(1), l.Number("at", 0))).OrderBy(static e => e.At)];
    }

    internal string Name { get; }

    /// <summary>The clip, or the slot that holds it.</summary>
    internal string Slot { get; }

    internal bool Loops { get; }

    /// <summary>The clip that goes on under this one, which only tells how the figure departs from it.</summary>
    internal MotionClip? Under { get; }

    /// <summary>What repeats in this state. From one state to the next with the same gait no step is lost.</summary>
    internal MotionClip? Gait { get; }

    /// <summary>Where in the clip it begins, 0 to 1, when a parameter leads to it.</summary>
    internal float Start { get; }

    /// <summary>How long the change to it lasts.</summary>
    internal float Fade { get; }

    internal StateEvent[] Events { get; }

    /// <summary>What follows by itself.</summary>
    internal State? Next { get; private set; }

    /// <summary>Nothing follows; the layer gives the figure back.</summary>
    internal bool Ends { get; private set; }

    internal float Speed(float[] parameters) => speedBy < 0 ? speed : parameters[speedBy];

    internal bool Mirrored(float[] parameters) => mirroredBy < 0 ? mirrored : parameters[mirroredBy] != 0;

    internal bool Over(double time, float length) => (Next is not null || Ends) && time >= Math.Min(nextAt, length);

    /// <summary>The parameters ask for this state.</summary>
    internal bool Wanted(float[] parameters, State present)
    {
        if (when.Count == 0 || from is not null && present != this && Array.IndexOf(from, present) < 0) return false;
        foreach ((int parameter, float value) in when)
            if (parameters[parameter] != value) return false;
        return true;
    }

    /// <summary>Whether it may be left for another one now.</summary>
    internal bool Allows(State next, double time, float length)
    {
        foreach (Refusal refusal in refusals)
            if (time < (refusal.UntilEnd ? length : refusal.Until) && refusal.States.Contains(next)) return false;
        return true;
    }

    /// <summary>Reads what the lines say about other states.</summary>
    internal void Join(Controller owner, Layer layer, Outline line)
    {
        if (line.Text("from") is { } origins)
            from = [.. owner.Members(origins.Split(',')).Select(name => layer[name, line])];
        foreach (Outline below in line.Below)
        {
            switch (below.Kind)
            {
                case "event": break;
                case "then":
                    (Next, Ends) = below.Word(1) == "nothing" ? (null, true) : (layer[below.Word(1), below], false);
                    nextAt = below.Number("at", nextAt);
                    break;
                case "ignores": refusals.Add(ReadRefusal(owner, layer, below)); break;
                default: throw below.Wrong($"a state has no '{below.Kind}'");
            }
        }
    }

    private Refusal ReadRefusal(Controller owner, Layer layer, Outline line)
    {
        HashSet<State> States(IEnumerable<string> names) => [.. owner.Members(names).Select(name => layer[name, line])];
        HashSet<State> ignored = line.Says("all") ? [.. layer.States] : States(Controller.Rest(line, 1));
        if (line.Text("but") is { } exceptions) ignored.ExceptWith(States(exceptions.Split(',')));
        return line.Text("until") switch
        {
            null => new(ignored, float.PositiveInfinity, false),
            "end" => new(ignored, 0, true),
            "event" => new(ignored, Events.Length > 0 ? Events[^1].At : throw line.Wrong($"'{Name}' has no event"), false),
            { } time => new(ignored, line.ReadNumber(time), false),
        };
    }

    private sealed record Refusal(HashSet<State> States, float Until, bool UntilEnd);
}
