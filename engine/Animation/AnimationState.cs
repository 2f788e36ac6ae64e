namespace Engine;

/// <summary>An event that the animator raises at a certain time of a state.</summary>
internal readonly record struct StateEvent(int EventNumber, float SecondsIntoClip) : ITimedEvent;

/// <summary>A state of the figure, such as running or jumping.</summary>
internal sealed class AnimationState
{
    private readonly List<BlockedTransitions> blockedTransitions = [];
    private readonly List<(int ParameterIndex, float Value)> entryConditions = [];
    private readonly float fixedPlaybackSpeed = 1;
    private readonly int speedParameterIndex = -1;
    private readonly bool isAlwaysMirrored;
    private readonly int mirroredParameterIndex = -1;
    private AnimationState[]? allowedPreviousStates;
    private float secondsUntilNextState = float.PositiveInfinity;

    internal AnimationState(AnimationController controller, ContentFileLine line, float defaultFadeSeconds)
    {
        if (line.Keyword != "state") throw line.CreateError($"a state was expected, not '{line.Keyword}'");
        Name = line.GetWord(1);
        SlotOrClipName = line.GetWord(2);
        string clipName = controller.GetDefaultClipName(SlotOrClipName);
        AnimationClip clip = controller.ClipFile[clipName] ?? throw line.CreateError($"{controller.ClipFile.ContentPath} has no clip '{clipName}'");
        Loops = line.HasWord("loop");
        isAlwaysMirrored = line.HasWord("mirrored");
        FadeInSeconds = defaultFadeSeconds;
        foreach ((string key, string value) in line.Settings)
        {
            switch (key)
            {
                case "fade": FadeInSeconds = line.ParseNumber(value); break;
                case "start": StartProgress = line.ParseNumber(value); break;
                case "speed" when char.IsLetter(value[0]): speedParameterIndex = controller.GetParameterIndex(value, line); break;
                case "speed": fixedPlaybackSpeed = line.ParseNumber(value); break;
                case "mirrored": mirroredParameterIndex = controller.GetParameterIndex(value, line); break;
                case "from": break;
                case "over" when controller.ClipFile[value] is { } baseClip: AdditiveBaseClip = baseClip; break;
                case "over": throw line.CreateError($"{controller.ClipFile.ContentPath} has no clip '{value}'");
                default:
                    float requiredValue = value switch { "true" => 1, "false" => 0, _ => line.ParseNumber(value) };
                    entryConditions.Add((controller.GetParameterIndex(key, line), requiredValue));
                    break;
            }
        }
        SynchronizedLoopClip = AdditiveBaseClip ?? (Loops ? clip : null);
        Events = [.. line.Children.Where(static l => l.Keyword == "event")
            .Select(static l => new StateEvent((int)l.GetNumberAt(1), l.GetNumber("at", 0))).OrderBy(static e => e.SecondsIntoClip)];
    }

    internal string Name { get; }

    /// <summary>The name of the clip, or of the slot that contains the clip.</summary>
    internal string SlotOrClipName { get; }

    internal bool Loops { get; }

    /// <summary>The looping clip to which the state's own clip is added, for example running. Null if there is none.</summary>
    internal AnimationClip? AdditiveBaseClip { get; }

    /// <summary>The looping clip of this state, such as running. If the next state has the same clip, it continues without a jump.</summary>
    internal AnimationClip? SynchronizedLoopClip { get; }

    /// <summary>The clip's progress, from 0 to 1, at which the state begins after a transition. <see cref="Animator.Play"/> ignores it.</summary>
    internal float StartProgress { get; }

    /// <summary>The duration of the crossfade from the previous state.</summary>
    internal float FadeInSeconds { get; }

    internal StateEvent[] Events { get; }

    /// <summary>The state that follows automatically when this one ends. Null if no state follows.</summary>
    internal AnimationState? NextState { get; private set; }

    /// <summary>Whether the animation layer is faded out when this state ends.</summary>
    internal bool FadesOutLayerAtEnd { get; private set; }

    internal float GetPlaybackSpeed(float[] parameterValues) => speedParameterIndex < 0 ? fixedPlaybackSpeed : parameterValues[speedParameterIndex];

    internal bool IsMirrored(float[] parameterValues) => mirroredParameterIndex < 0 ? isAlwaysMirrored : parameterValues[mirroredParameterIndex] != 0;

    internal bool HasEnded(double playedSeconds, float clipDurationSeconds) =>
        (NextState is not null || FadesOutLayerAtEnd) && playedSeconds >= Math.Min(secondsUntilNextState, clipDurationSeconds);

    /// <summary>Whether the animator's parameters request a change from the current state to this one.</summary>
    internal bool IsRequestedByParameters(float[] parameterValues, AnimationState currentState)
    {
        if (entryConditions.Count == 0) return false;
        bool canFollow = allowedPreviousStates is null || currentState == this || Array.IndexOf(allowedPreviousStates, currentState) >= 0;
        if (!canFollow) return false;
        foreach ((int parameterIndex, float value) in entryConditions)
            if (parameterValues[parameterIndex] != value) return false;
        return true;
    }

    /// <summary>Whether this state allows a change to the next state when its own clip has reached the given time.</summary>
    internal bool CanChangeTo(AnimationState nextState, double playedSeconds, float clipDurationSeconds)
    {
        foreach (BlockedTransitions block in blockedTransitions)
            if (playedSeconds < (block.LastsUntilClipEnd ? clipDurationSeconds : block.BlockedSeconds) && block.BlockedStates.Contains(nextState))
                return false;
        return true;
    }

    /// <summary>Resolves the names of other states. All states of the layer must exist before.</summary>
    internal void ResolveStateReferences(AnimationController controller, AnimationLayer layer, ContentFileLine line)
    {
        if (line.GetText("from") is { } previousStateNames)
            allowedPreviousStates = [.. controller.ReplaceGroupsByTheirStates(previousStateNames.Split(',')).Select(name => layer[name, line])];
        foreach (ContentFileLine childLine in line.Children)
        {
            switch (childLine.Keyword)
            {
                case "event": break;
                case "then":
                    FadesOutLayerAtEnd = childLine.GetWord(1) == "nothing";
                    NextState = FadesOutLayerAtEnd ? null : layer[childLine.GetWord(1), childLine];
                    secondsUntilNextState = childLine.GetNumber("at", secondsUntilNextState);
                    break;
                case "ignores": blockedTransitions.Add(ReadBlockedTransitions(controller, layer, childLine)); break;
                default: throw childLine.CreateError($"a state has no '{childLine.Keyword}'");
            }
        }
    }

    private BlockedTransitions ReadBlockedTransitions(AnimationController controller, AnimationLayer layer, ContentFileLine line)
    {
        HashSet<AnimationState> FindStates(IEnumerable<string> names) =>
            [.. controller.ReplaceGroupsByTheirStates(names).Select(name => layer[name, line])];
        HashSet<AnimationState> blockedStates = line.HasWord("all") ? [.. layer.States] : FindStates(line.GetWordsFrom(1));
        if (line.GetText("but") is { } allowedStateNames) blockedStates.ExceptWith(FindStates(allowedStateNames.Split(',')));
        return line.GetText("until") switch
        {
            null => new(blockedStates, float.PositiveInfinity, false),
            "end" => new(blockedStates, 0, true),
            "event" => new(blockedStates, Events.Length > 0 ? Events[^1].SecondsIntoClip : throw line.CreateError($"'{Name}' has no event"), false),
            { } time => new(blockedStates, line.ParseNumber(time), false),
        };
    }

    private sealed record BlockedTransitions(HashSet<AnimationState> BlockedStates, float BlockedSeconds, bool LastsUntilClipEnd);
}
