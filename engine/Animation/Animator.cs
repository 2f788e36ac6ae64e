namespace Engine;

/// <summary>Implemented by components that receive the events of the animator on the same object.</summary>
public interface IAnimationEventReceiver
{
    void OnAnimationEvent(int eventNumber);
}

/// <summary>
/// Animates a figure with a state machine from a controller file: states with clips, transitions that depend on parameters, and events.
/// </summary>
public sealed class Animator : Component, IAnimated
{
    // Missing names that have already been logged, so that each is logged only once.
    private static readonly HashSet<(string Controller, string Kind, string Name)> loggedMissingNames = [];

    private readonly Dictionary<string, string> clipNamesBySlot = [];
    private string controllerPath = "";
    private AnimationController? controller;
    private Rig? rig;
    private AnimationLayerPlayer[] layerPlayers = [];

    /// <summary>The path of the animation controller (the file with the state machine), such as "Controller/Hero".</summary>
    public string ControllerPath
    {
        get => controllerPath;
        set
        {
            if (controllerPath == value) return;
            controllerPath = value;
            if (!IsLive) return;
            OnHidden();
            OnShown();
        }
    }

    /// <summary>Whether the clips also move and turn the object itself (root motion).</summary>
    public bool AppliesRootMotion { get; set; }

    /// <summary>The playback speed. 0 freezes the pose.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Whether the animation is paused, independent of its speed.</summary>
    public bool IsPaused { get; set; }

    /// <summary>Whether the animation also pauses while the physics is paused (<see cref="Physics.IsPaused"/>).</summary>
    public bool PausesWithPhysics { get; set; }

    /// <summary>The name of the current state of the first animation layer.</summary>
    public string? CurrentStateName => layerPlayers.Length > 0 ? layerPlayers[0].CurrentState?.Name : null;

    /// <summary>The progress of the current state, from 0 to 1. Above 1 if the state loops or has ended.</summary>
    public float StateProgress => layerPlayers.Length > 0 ? layerPlayers[0].StateProgress : 0;

    /// <summary>Returns the duration of a state in seconds.</summary>
    public float GetStateDurationSeconds(string stateName) =>
        FindState(stateName, 0) is { } state ? GetStateClip(state).DurationSeconds / state.GetPlaybackSpeed(ParameterValues) : 0;

    /// <summary>Whether a crossfade to the next state is running. Until its end, the old state counts as the current one.</summary>
    public bool IsChangingState => layerPlayers.Length > 0 && layerPlayers[0].IsChangingState;

    /// <summary>Enters a state at once, at the given progress of its clip (0 to 1).</summary>
    public void Play(string stateName, int layerIndex = 0, float startProgress = 0)
    {
        if (FindState(stateName, layerIndex) is { } state) layerPlayers[layerIndex].Play(state, startProgress);
    }

    /// <summary>Stops the current state of an additional animation layer without raising its remaining events.</summary>
    public void EndLayerState(int layerIndex)
    {
        if (layerIndex < layerPlayers.Length) layerPlayers[layerIndex].EndCurrentState();
    }

    public bool IsInState(string stateName, int layerIndex = 0) =>
        FindState(stateName, layerIndex) is { } state && layerPlayers[layerIndex].CurrentState == state;

    public void SetParameter(string parameterName, int value) => SetParameter(parameterName, (float)value);

    public void SetParameter(string parameterName, float value)
    {
        if (FindParameterIndex(parameterName) is >= 0 and var index) ParameterValues[index] = value;
    }

    public void SetParameter(string parameterName, bool value) => SetParameter(parameterName, value ? 1f : 0f);

    public int GetParameter(string parameterName) => FindParameterIndex(parameterName) is >= 0 and var index ? (int)ParameterValues[index] : 0;

    /// <summary>The names of all clips that <see cref="SetSlotClip"/> accepts, in alphabetical order.</summary>
    public IEnumerable<string> AvailableClipNames =>
        LoadController() is { } loadedController ? loadedController.ClipFile.Clips.Select(static clip => clip.Name).Order(StringComparer.Ordinal) : [];

    /// <summary>
    /// Sets the clip that this figure plays for a slot. A slot is a placeholder for a clip in the controller. If the current state uses the slot, it
    /// starts again.
    /// </summary>
    public void SetSlotClip(string slotName, string clipName)
    {
        if (LoadController() is not { } loadedController) return;
        if (!loadedController.HasClipSlot(slotName)) LogMissingName("slot", slotName);
        else if (loadedController.ClipFile[clipName] is null) LogMissingName("clip", clipName);
        else
        {
            clipNamesBySlot[slotName] = clipName;
            foreach (AnimationLayerPlayer layer in layerPlayers) layer.RestartIfPlayingSlot(slotName);
        }
    }

    public override void OnShown()
    {
        if (LoadController() is not { } loadedController) return;
        if (rig?.ClipFile != loadedController.ClipFile)
        {
            rig?.RestoreRestPose();
            rig = new(Object, loadedController.ClipFile);
        }
        if (layerPlayers.Length == 0 || layerPlayers[0].Layer != loadedController.Layers[0])
            layerPlayers = Array.ConvertAll(loadedController.Layers, animationLayer => new AnimationLayerPlayer(this, animationLayer, rig));
        ParameterValues = [.. loadedController.DefaultParameterValues];
        foreach (AnimationLayerPlayer layer in layerPlayers) layer.EnterInitialState();
        ApplyPose();
        AnimationSystem.Add(this);
    }

    public override void OnHidden() => AnimationSystem.Remove(this);

    void IAnimated.Advance(float elapsedSeconds)
    {
        if (IsPaused || PausesWithPhysics && Physics.IsPaused) return;
        foreach (AnimationLayerPlayer layer in layerPlayers)
        {
            layer.Advance(elapsedSeconds * Speed);
            if (!IsLive) return;
        }
        ApplyPose();
    }

    /// <summary>Returns the clip that a state plays on this figure.</summary>
    internal AnimationClip GetStateClip(AnimationState state) =>
        controller!.ClipFile[clipNamesBySlot.GetValueOrDefault(state.SlotOrClipName) ?? controller.GetDefaultClipName(state.SlotOrClipName)]!;

    /// <summary>The current values of the controller's parameters, by parameter index.</summary>
    internal float[] ParameterValues { get; private set; } = [];

    internal void RaiseAnimationEvent(int eventNumber)
    {
        IReadOnlyList<Component> receivers = Object.Components;
        for (int i = 0; i < receivers.Count; i++)
        {
            if (receivers[i] is not IAnimationEventReceiver receiver) continue;
            try { receiver.OnAnimationEvent(eventNumber); }
            catch (Exception exception) { Log.Error(receivers[i].ToString(), exception); }
        }
    }

    protected internal override void CopyPrivateStateFrom(Component original, CopyMap copiesByOriginal)
    {
        var source = (Animator)original;
        controllerPath = source.controllerPath;
        if (source.rig is not null) rig = new(source.rig, copiesByOriginal);
        foreach ((string slot, string clip) in source.clipNamesBySlot) clipNamesBySlot[slot] = clip;
    }

    private void ApplyPose()
    {
        Span<JointPose> poses = layerPlayers[0].CalculatePoses();
        for (int i = 1; i < layerPlayers.Length; i++) layerPlayers[i].BlendOverLowerLayers(poses);
        for (int i = 0; i < poses.Length; i++) rig!.SetPose(i, rig.ClipFile.AnimatedPropertiesByObjectIndex[i], poses[i]);
    }

    private AnimationController? LoadController()
    {
        if (controller?.ContentPath == controllerPath) return controller;
        if (controllerPath.Length == 0) return null;
        return controller = AnimationController.Load(controllerPath);
    }

    private AnimationState? FindState(string stateName, int layerIndex)
    {
        if (!IsLive || layerIndex >= layerPlayers.Length) return null;
        AnimationState? state = layerPlayers[layerIndex].Layer[stateName];
        if (state is null) LogMissingName("state", stateName);
        return state;
    }

    private int FindParameterIndex(string parameterName)
    {
        if (!IsLive || controller is null) return -1;
        int index = controller.FindParameterIndex(parameterName);
        if (index < 0) LogMissingName("parameter", parameterName);
        return index;
    }

    private void LogMissingName(string itemKind, string itemName)
    {
        if (loggedMissingNames.Add((controllerPath, itemKind, itemName))) Log.Warning($"{controllerPath} has no {itemKind} '{itemName}'");
    }
}
