namespace Engine;

/// <summary>A layer of an animation controller. Only one of its states is active at a time.</summary>
internal sealed class AnimationLayer
{
    private readonly Dictionary<string, AnimationState> statesByName = [];

    internal AnimationLayer(AnimationController controller, string? rootBoneName, List<ContentFileLine> stateLines, float defaultFadeSeconds)
    {
        RootBoneName = rootBoneName;
        States = [.. stateLines.Select(line => new AnimationState(controller, line, defaultFadeSeconds))];
        foreach (AnimationState state in States) statesByName.Add(state.Name, state);
        for (int i = 0; i < States.Length; i++) States[i].ResolveStateReferences(controller, this, stateLines[i]);
    }

    /// <summary>The bone that this layer animates, together with all bones below it. Null for the whole figure.</summary>
    internal string? RootBoneName { get; }

    /// <summary>All states. The first layer of a controller starts in its first state, the other layers start without a state.</summary>
    internal AnimationState[] States { get; }

    internal AnimationState? this[string name] => statesByName.GetValueOrDefault(name);

    internal AnimationState this[string name, ContentFileLine line] => this[name] ?? throw line.CreateError($"there is no state '{name}'");
}
