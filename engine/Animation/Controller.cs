namespace Engine;

/// <summary>
/// The state machine of an <see cref="Animator"/>: states with their clips, and the rules by which one state follows another.
/// Read from a `.controller` file, whose format is described in docs/content-files.md.
/// </summary>
internal sealed class Controller
{
    private readonly Dictionary<string, int> parameters = [];
    private readonly List<float> defaults = [];
    private readonly Dictionary<string, string> slots = [];
    private readonly Dictionary<string, string[]> groups = [];

    private Controller(string path, List<TextNode> lines)
    {
        Path = path;
        float fade = 0;
        var states = new List<TextNode>();
        var layers = new List<Layer>();
        foreach (TextNode line in lines)
        {
            switch (line.Kind)
            {
                case "clips": Clips = ClipFile.Load(line.Word(1)) ?? throw line.CreateError($"there are no clips '{line.Word(1)}'"); break;
                case "parameter":
                    parameters[line.Word(1)] = defaults.Count;
                    defaults.Add(line.Words > 2 ? line.NumberAt(2) : 0);
                    break;
                case "slot": slots[line.Word(1)] = line.Word(2); break;
                case "group": groups[line.Word(1)] = WordsFrom(line, 2); break;
                case "fade": fade = line.NumberAt(1); break;
                case "state": states.Add(line); break;
                case "layer": break;
                default: throw line.CreateError($"a controller has no '{line.Kind}'");
            }
        }
        if (Clips is null) throw new InvalidDataException($"{path}.controller names no clips");
        layers.Add(new(this, null, states, fade));
        foreach (TextNode line in lines)
            if (line.Kind == "layer") layers.Add(new(this, line.Word(1), line.Children, fade));
        Layers = [.. layers];
    }

    internal string Path { get; }
    internal ClipFile Clips { get; } = null!;

    /// <summary>The first layer animates the whole figure. The others are blended over it, each from one bone on.</summary>
    internal Layer[] Layers { get; }

    internal IReadOnlyList<float> Defaults => defaults;

    internal static Controller? Load(string path) => Content.GetOrLoad(path, static p =>
    {
        if (Content.FindFile(p, ".controller") is { } file) return new Controller(p, TextNode.Read(file));
        Log.Warning($"content has no controller '{p}'");
        return null;
    });

    internal bool HasSlot(string name) => slots.ContainsKey(name);

    /// <summary>Returns the clip that a slot holds by default. The name of a clip is returned as it is.</summary>
    internal string GetSlotClip(string name) => slots.GetValueOrDefault(name, name);

    internal int FindParameter(string name) => parameters.GetValueOrDefault(name, -1);

    internal int FindParameter(string name, TextNode line) =>
        parameters.TryGetValue(name, out int found) ? found : throw line.CreateError($"no parameter '{name}' is declared");

    /// <summary>Returns names of states, in which the name of a group has been replaced by those of its members.</summary>
    internal IEnumerable<string> ExpandGroups(IEnumerable<string> names) =>
        names.SelectMany(name => groups.TryGetValue(name, out string[]? members) ? members : [name]);

    internal static string[] WordsFrom(TextNode line, int from) =>
        [.. Enumerable.Range(from, Math.Max(0, line.Words - from)).Select(line.Word)];
}

/// <summary>A set of states, of which one is current at a time.</summary>
internal sealed class Layer
{
    private readonly Dictionary<string, State> byName = [];

    internal Layer(Controller owner, string? from, List<TextNode> lines, float fade)
    {
        RootBone = from;
        States = [.. lines.Select(line => new State(owner, line, fade))];
        foreach (State state in States) byName.Add(state.Name, state);
        for (int i = 0; i < States.Length; i++) States[i].ResolveReferences(owner, this, lines[i]);
    }

    /// <summary>The bone from which on this layer animates the figure, or null for the whole figure.</summary>
    internal string? RootBone { get; }

    /// <summary>All states. The first layer begins with its first state, the others begin with none.</summary>
    internal State[] States { get; }

    internal State? this[string name] => byName.GetValueOrDefault(name);

    internal State this[string name, TextNode line] => this[name] ?? throw line.CreateError($"there is no state '{name}'");
}

/// <summary>An event that the animator raises at a certain time of a state.</summary>
internal readonly record struct StateEvent(int Value, float At) : ITimedEvent;

/// <summary>A state of the figure, such as running or jumping.</summary>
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

    internal State(Controller owner, TextNode line, float fade)
    {
        if (line.Kind != "state") throw line.CreateError($"a state was expected, not '{line.Kind}'");
        (Name, Slot) = (line.Word(1), line.Word(2));
        if (owner.Clips[owner.GetSlotClip(Slot)] is null) throw line.CreateError($"{owner.Clips.Path} has no clip '{owner.GetSlotClip(Slot)}'");
        Loops = line.HasWord("loop");
        mirrored = line.HasWord("mirrored");
        Fade = fade;
        foreach ((string key, string value) in line.Settings)
        {
            switch (key)
            {
                case "fade": Fade = line.ReadNumber(value); break;
                case "start": Start = line.ReadNumber(value); break;
                case "speed" when char.IsLetter(value[0]): speedBy = owner.FindParameter(value, line); break;
                case "speed": speed = line.ReadNumber(value); break;
                case "mirrored": mirroredBy = owner.FindParameter(value, line); break;
                case "from": break;
                case "over" when owner.Clips[value] is { } under: BaseClip = under; break;
                case "over": throw line.CreateError($"{owner.Clips.Path} has no clip '{value}'");
                default: when.Add((owner.FindParameter(key, line), value switch { "true" => 1, "false" => 0, _ => line.ReadNumber(value) })); break;
            }
        }
        Gait = BaseClip ?? (Loops ? owner.Clips[owner.GetSlotClip(Slot)] : null);
        Events = [.. line.Children.Where(static l => l.Kind == "event")
            .Select(static l => new StateEvent((int)l.NumberAt(1), l.Number("at", 0))).OrderBy(static e => e.At)];
    }

    internal string Name { get; }

    /// <summary>The name of the clip, or of the slot that holds it.</summary>
    internal string Slot { get; }

    internal bool Loops { get; }

    /// <summary>A clip that continues underneath. This state's clip is then added to it.</summary>
    internal AnimationClip? BaseClip { get; }

    /// <summary>The clip that repeats in this state. If the next state has the same one, it continues there without losing a step.</summary>
    internal AnimationClip? Gait { get; }

    /// <summary>The point of the clip, from 0 to 1, at which the state begins if a parameter leads to it.</summary>
    internal float Start { get; }

    /// <summary>The duration of the fade to this state, in seconds.</summary>
    internal float Fade { get; }

    internal StateEvent[] Events { get; }

    /// <summary>The state that follows automatically.</summary>
    internal State? Next { get; private set; }

    /// <summary>Whether no state follows at the end. The layer then no longer affects the figure.</summary>
    internal bool EndsLayer { get; private set; }

    internal float GetSpeed(float[] parameters) => speedBy < 0 ? speed : parameters[speedBy];

    internal bool IsMirrored(float[] parameters) => mirroredBy < 0 ? mirrored : parameters[mirroredBy] != 0;

    internal bool HasEnded(double time, float length) => (Next is not null || EndsLayer) && time >= Math.Min(nextAt, length);

    /// <summary>Whether the parameters lead to this state.</summary>
    internal bool IsRequested(float[] parameters, State present)
    {
        if (when.Count == 0 || from is not null && present != this && Array.IndexOf(from, present) < 0) return false;
        foreach ((int parameter, float value) in when)
            if (parameters[parameter] != value) return false;
        return true;
    }

    /// <summary>Whether this state may be left for another one now.</summary>
    internal bool CanChangeTo(State next, double time, float length)
    {
        foreach (Refusal refusal in refusals)
            if (time < (refusal.UntilEnd ? length : refusal.Until) && refusal.States.Contains(next)) return false;
        return true;
    }

    /// <summary>Reads the references to other states, which must exist by now.</summary>
    internal void ResolveReferences(Controller owner, Layer layer, TextNode line)
    {
        if (line.Text("from") is { } origins)
            from = [.. owner.ExpandGroups(origins.Split(',')).Select(name => layer[name, line])];
        foreach (TextNode below in line.Children)
        {
            switch (below.Kind)
            {
                case "event": break;
                case "then":
                    (Next, EndsLayer) = below.Word(1) == "nothing" ? (null, true) : (layer[below.Word(1), below], false);
                    nextAt = below.Number("at", nextAt);
                    break;
                case "ignores": refusals.Add(ReadRefusal(owner, layer, below)); break;
                default: throw below.CreateError($"a state has no '{below.Kind}'");
            }
        }
    }

    private Refusal ReadRefusal(Controller owner, Layer layer, TextNode line)
    {
        HashSet<State> States(IEnumerable<string> names) => [.. owner.ExpandGroups(names).Select(name => layer[name, line])];
        HashSet<State> ignored = line.HasWord("all") ? [.. layer.States] : States(Controller.WordsFrom(line, 1));
        if (line.Text("but") is { } exceptions) ignored.ExceptWith(States(exceptions.Split(',')));
        return line.Text("until") switch
        {
            null => new(ignored, float.PositiveInfinity, false),
            "end" => new(ignored, 0, true),
            "event" => new(ignored, Events.Length > 0 ? Events[^1].At : throw line.CreateError($"'{Name}' has no event"), false),
            { } time => new(ignored, line.ReadNumber(time), false),
        };
    }

    private sealed record Refusal(HashSet<State> States, float Until, bool UntilEnd);
}
