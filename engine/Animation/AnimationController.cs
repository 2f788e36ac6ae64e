namespace Engine;

/// <summary>
/// The state machine of an <see cref="Animator"/>: states with their clips, and the rules by which one state follows another.
/// Read from a `.controller` file, whose format is described in docs/content-files.md.
/// </summary>
internal sealed class AnimationController
{
    private readonly Dictionary<string, int> parameterIndices = [];
    private readonly List<float> defaultValues = [];
    private readonly Dictionary<string, string> slotClips = [];
    private readonly Dictionary<string, string[]> stateGroups = [];

    private AnimationController(string path, List<TextNode> lines)
    {
        Path = path;
        float fade = 0;
        var states = new List<TextNode>();
        var layers = new List<AnimationLayer>();
        foreach (TextNode line in lines)
        {
            switch (line.Kind)
            {
                case "clips": ClipFile = ClipFile.Load(line.Word(1)) ?? throw line.CreateError($"there are no clips '{line.Word(1)}'"); break;
                case "parameter":
                    parameterIndices[line.Word(1)] = defaultValues.Count;
                    defaultValues.Add(line.WordCount > 2 ? line.GetNumberAt(2) : 0);
                    break;
                case "slot": slotClips[line.Word(1)] = line.Word(2); break;
                case "group": stateGroups[line.Word(1)] = GetWordsFrom(line, 2); break;
                case "fade": fade = line.GetNumberAt(1); break;
                case "state": states.Add(line); break;
                case "layer": break;
                default: throw line.CreateError($"a controller has no '{line.Kind}'");
            }
        }
        if (ClipFile is null) throw new InvalidDataException($"{path}.controller names no clips");
        layers.Add(new(this, null, states, fade));
        foreach (TextNode line in lines)
            if (line.Kind == "layer") layers.Add(new(this, line.Word(1), line.Children, fade));
        Layers = [.. layers];
    }

    internal string Path { get; }
    internal ClipFile ClipFile { get; } = null!;

    /// <summary>
    /// The first layer animates the whole figure. Each of the others animates one bone with all bones below it, and is blended over the first.
    /// </summary>
    internal AnimationLayer[] Layers { get; }

    internal IReadOnlyList<float> DefaultValues => defaultValues;

    internal static AnimationController? Load(string path) => Content.GetOrLoad(path, static p =>
    {
        if (Content.FindFile(p, ".controller") is { } file) return new AnimationController(p, TextNode.ReadFile(file));
        Log.Warning($"content has no controller '{p}'");
        return null;
    });

    internal bool HasSlot(string name) => slotClips.ContainsKey(name);

    /// <summary>Returns the clip that a slot holds by default. The name of a clip is returned as it is.</summary>
    internal string GetSlotClipName(string name) => slotClips.GetValueOrDefault(name, name);

    internal int FindParameterIndex(string name) => parameterIndices.GetValueOrDefault(name, -1);

    internal int FindParameterIndex(string name, TextNode line) =>
        parameterIndices.TryGetValue(name, out int found) ? found : throw line.CreateError($"no parameter '{name}' is declared");

    /// <summary>Replaces the names of groups by the names of their states. All other names remain.</summary>
    internal IEnumerable<string> ExpandStateGroups(IEnumerable<string> names) =>
        names.SelectMany(name => stateGroups.TryGetValue(name, out string[]? members) ? members : [name]);

    internal static string[] GetWordsFrom(TextNode line, int from) =>
        [.. Enumerable.Range(from, Math.Max(0, line.WordCount - from)).Select(line.Word)];
}

/// <summary>A layer of a controller: a set of states, of which one is current at a time.</summary>
internal sealed class AnimationLayer
{
    private readonly Dictionary<string, AnimationState> statesByName = [];

    internal AnimationLayer(AnimationController owner, string? from, List<TextNode> lines, float fade)
    {
        RootBoneName = from;
        States = [.. lines.Select(line => new AnimationState(owner, line, fade))];
        foreach (AnimationState state in States) statesByName.Add(state.Name, state);
        for (int i = 0; i < States.Length; i++) States[i].ResolveReferences(owner, this, lines[i]);
    }

    /// <summary>The bone that this layer animates, together with all bones below it. Null for the whole figure.</summary>
    internal string? RootBoneName { get; }

    /// <summary>All states. The first layer begins with its first state, the others begin with none.</summary>
    internal AnimationState[] States { get; }

    internal AnimationState? this[string name] => statesByName.GetValueOrDefault(name);

    internal AnimationState this[string name, TextNode line] => this[name] ?? throw line.CreateError($"there is no state '{name}'");
}

/// <summary>An event that the animator raises at a certain time of a state.</summary>
internal readonly record struct StateEvent(int Value, float Time) : ITimedEvent;

/// <summary>A state of the figure, such as running or jumping.</summary>
internal sealed class AnimationState
{
    private readonly List<IgnoreRule> ignoreRules = [];
    private readonly List<(int ParameterIndex, float Value)> conditions = [];
    private readonly float speed = 1;
    private readonly int speedParameter = -1;
    private readonly bool isMirrored;
    private readonly int mirroredParameter = -1;
    private AnimationState[]? from;
    private float nextStateTime = float.PositiveInfinity;

    internal AnimationState(AnimationController owner, TextNode line, float fade)
    {
        if (line.Kind != "state") throw line.CreateError($"a state was expected, not '{line.Kind}'");
        Name = line.Word(1);
        SlotOrClipName = line.Word(2);
        string clipName = owner.GetSlotClipName(SlotOrClipName);
        AnimationClip clip = owner.ClipFile[clipName] ?? throw line.CreateError($"{owner.ClipFile.Path} has no clip '{clipName}'");
        Loops = line.HasWord("loop");
        isMirrored = line.HasWord("mirrored");
        FadeSeconds = fade;
        foreach ((string key, string value) in line.Settings)
        {
            switch (key)
            {
                case "fade": FadeSeconds = line.ParseNumber(value); break;
                case "start": Start = line.ParseNumber(value); break;
                case "speed" when char.IsLetter(value[0]): speedParameter = owner.FindParameterIndex(value, line); break;
                case "speed": speed = line.ParseNumber(value); break;
                case "mirrored": mirroredParameter = owner.FindParameterIndex(value, line); break;
                case "from": break;
                case "over" when owner.ClipFile[value] is { } under: BaseClip = under; break;
                case "over": throw line.CreateError($"{owner.ClipFile.Path} has no clip '{value}'");
                default:
                    float requiredValue = value switch { "true" => 1, "false" => 0, _ => line.ParseNumber(value) };
                    conditions.Add((owner.FindParameterIndex(key, line), requiredValue));
                    break;
            }
        }
        GaitClip = BaseClip ?? (Loops ? clip : null);
        Events = [.. line.Children.Where(static l => l.Kind == "event")
            .Select(static l => new StateEvent((int)l.GetNumberAt(1), l.GetNumber("at", 0))).OrderBy(static e => e.Time)];
    }

    internal string Name { get; }

    /// <summary>The name of the clip, or of the slot that holds it.</summary>
    internal string SlotOrClipName { get; }

    internal bool Loops { get; }

    /// <summary>A clip such as running that continues during this state. The state's own clip is added to it. Null for none.</summary>
    internal AnimationClip? BaseClip { get; }

    /// <summary>The clip that repeats during this state, such as running. If the next state has the same one, the figure keeps its step.</summary>
    internal AnimationClip? GaitClip { get; }

    /// <summary>The progress of the clip, from 0 to 1, at which the state begins. <see cref="Animator.Play"/> can begin it at another one.</summary>
    internal float Start { get; }

    /// <summary>The duration of the fade to this state, in seconds.</summary>
    internal float FadeSeconds { get; }

    internal StateEvent[] Events { get; }

    /// <summary>The state that follows automatically.</summary>
    internal AnimationState? NextState { get; private set; }

    /// <summary>Whether no state follows at the end. The layer then no longer affects the figure.</summary>
    internal bool EndsLayer { get; private set; }

    internal float GetPlaybackSpeed(float[] parameters) => speedParameter < 0 ? speed : parameters[speedParameter];

    internal bool IsMirrored(float[] parameters) => mirroredParameter < 0 ? isMirrored : parameters[mirroredParameter] != 0;

    internal bool HasEnded(double time, float length) => (NextState is not null || EndsLayer) && time >= Math.Min(nextStateTime, length);

    /// <summary>Whether the parameters lead to this state.</summary>
    internal bool IsRequested(float[] parameters, AnimationState present)
    {
        if (conditions.Count == 0) return false;
        bool canFollow = from is null || present == this || Array.IndexOf(from, present) >= 0;
        if (!canFollow) return false;
        foreach ((int parameterIndex, float value) in conditions)
            if (parameters[parameterIndex] != value) return false;
        return true;
    }

    /// <summary>Whether this state can be left for another one at this time of its clip. Otherwise it ignores the request.</summary>
    internal bool CanChangeTo(AnimationState next, double time, float length)
    {
        foreach (IgnoreRule refusal in ignoreRules)
            if (time < (refusal.LastsUntilClipEnd ? length : refusal.EndTime) && refusal.BlockedStates.Contains(next)) return false;
        return true;
    }

    /// <summary>Reads the references to other states. All states of the layer must have been created before.</summary>
    internal void ResolveReferences(AnimationController owner, AnimationLayer layer, TextNode line)
    {
        if (line.GetText("from") is { } origins)
            from = [.. owner.ExpandStateGroups(origins.Split(',')).Select(name => layer[name, line])];
        foreach (TextNode below in line.Children)
        {
            switch (below.Kind)
            {
                case "event": break;
                case "then":
                    EndsLayer = below.Word(1) == "nothing";
                    NextState = EndsLayer ? null : layer[below.Word(1), below];
                    nextStateTime = below.GetNumber("at", nextStateTime);
                    break;
                case "ignores": ignoreRules.Add(ReadIgnoreRule(owner, layer, below)); break;
                default: throw below.CreateError($"a state has no '{below.Kind}'");
            }
        }
    }

    private IgnoreRule ReadIgnoreRule(AnimationController owner, AnimationLayer layer, TextNode line)
    {
        HashSet<AnimationState> States(IEnumerable<string> names) => [.. owner.ExpandStateGroups(names).Select(name => layer[name, line])];
        HashSet<AnimationState> ignored = line.HasWord("all") ? [.. layer.States] : States(AnimationController.GetWordsFrom(line, 1));
        if (line.GetText("but") is { } exceptions) ignored.ExceptWith(States(exceptions.Split(',')));
        return line.GetText("until") switch
        {
            null => new(ignored, float.PositiveInfinity, false),
            "end" => new(ignored, 0, true),
            "event" => new(ignored, Events.Length > 0 ? Events[^1].Time : throw line.CreateError($"'{Name}' has no event"), false),
            { } time => new(ignored, line.ParseNumber(time), false),
        };
    }

    private sealed record IgnoreRule(HashSet<AnimationState> BlockedStates, float EndTime, bool LastsUntilClipEnd);
}
