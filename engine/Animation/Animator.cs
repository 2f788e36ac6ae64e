namespace Engine;

/// <summary>Implemented by components that receive the events of the animator on the same object.</summary>
public interface IAnimationEventReceiver
{
    void EndOfAnimCheck(int val);
}

/// <summary>Animates a figure by a state machine from a controller file: named states, clips, transitions that depend on parameters, and events.</summary>
public sealed class Animator : Component, IAnimated
{
    // Names that the controller doesn't have. Each is logged once, not in every frame.
    private static readonly HashSet<(string Controller, string Kind, string Name)> unknown = [];

    private readonly Dictionary<string, string> replaced = [];
    private string path = "";
    private Controller? controller;
    private Rig? rig;
    private float[] values = [];
    private LayerPlayback[] layers = [];

    /// <summary>The path of the controller file, such as "Controller/Hero".</summary>
    public string Controller
    {
        get => path;
        set
        {
            if (path == value) return;
            path = value;
            if (!IsLive) return;
            OnHidden();
            OnShown();
        }
    }

    /// <summary>Whether the clips also move and turn the object itself (root motion).</summary>
    public bool HasRootMotion { get; set; }

    /// <summary>The playback speed. 0 freezes the pose.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Whether the animation is paused, independent of its speed.</summary>
    public bool IsPaused { get; set; }

    /// <summary>Whether the animation also pauses while the physics is paused (<see cref="Physics.IsPaused"/>).</summary>
    public bool PausesWithPhysics { get; set; }

    /// <summary>The name of the current state, for code that handles figures with different controllers.</summary>
    public string? StateName => layers.Length > 0 ? layers[0].CurrentState?.Name : null;

    /// <summary>The progress of the current state: 0 at the start, 1 at the end, and more if it loops or is over.</summary>
    public float Progress => layers.Length > 0 ? layers[0].Progress : 0;

    /// <summary>Returns the duration of a state in seconds, from its start to its end.</summary>
    public float GetDuration(string state) => StateOf(state, 0) is { } known ? GetClip(known).Length / known.GetSpeed(values) : 0;

    /// <summary>Whether a fade from one state to the next is running. The current state is then still the one that is being left.</summary>
    public bool IsFading => layers.Length > 0 && layers[0].IsFading;

    /// <summary>Enters a state at once. The start is a fraction of its clip.</summary>
    public void Play(string state, int layer = 0, float start = 0)
    {
        if (StateOf(state, layer) is { } known) layers[layer].Play(known, start);
    }

    /// <summary>Ends the state of a layer above the first one. Its remaining events are not raised.</summary>
    public void EndLayer(int layer)
    {
        if (layer < layers.Length) layers[layer].End();
    }

    public bool IsInState(string state, int layer = 0) => StateOf(state, layer) is { } known && layers[layer].CurrentState == known;

    public void Set(string parameter, int value) => Set(parameter, (float)value);

    public void Set(string parameter, float value)
    {
        if (Parameter(parameter) is >= 0 and var index) values[index] = value;
    }

    public void Set(string parameter, bool value) => Set(parameter, value ? 1f : 0f);

    public int GetInt(string parameter) => Parameter(parameter) is >= 0 and var index ? (int)values[index] : 0;

    /// <summary>The names of all clips that a slot can hold, in alphabetical order.</summary>
    public IEnumerable<string> ClipNames =>
        Read() is { } known ? known.Clips.Clips.Select(static clip => clip.Name).Order(StringComparer.Ordinal) : [];

    /// <summary>Puts another clip into a slot, for this figure only. If the current state plays the slot, it starts again.</summary>
    public void SetSlotClip(string slot, string clip)
    {
        if (Read() is not { } known) return;
        if (!known.HasSlot(slot)) Unknown("slot", slot);
        else if (known.Clips[clip] is null) Unknown("clip", clip);
        else
        {
            replaced[slot] = clip;
            foreach (LayerPlayback layer in layers) layer.RestartIfReplaced(slot);
        }
    }

    public override void OnShown()
    {
        if (Read() is not { } known) return;
        if (rig?.Clips != known.Clips)
        {
            rig?.ResetPose();
            rig = new(Object, known.Clips);
        }
        if (layers.Length == 0 || layers[0].Plan != known.Layers[0])
            layers = Array.ConvertAll(known.Layers, plan => new LayerPlayback(this, plan, rig));
        values = [.. known.Defaults];
        foreach (LayerPlayback layer in layers) layer.Begin();
        Pose();
        AnimationSystem.Add(this);
    }

    public override void OnHidden() => AnimationSystem.Remove(this);

    void IAnimated.Advance(float seconds)
    {
        if (IsPaused || PausesWithPhysics && Physics.IsPaused) return;
        foreach (LayerPlayback layer in layers)
        {
            layer.Advance(seconds * Speed);
            if (!IsLive) return;
        }
        Pose();
    }

    /// <summary>Returns the clip that a state plays on this figure.</summary>
    internal AnimationClip GetClip(State state) =>
        controller!.Clips[replaced.GetValueOrDefault(state.Slot) ?? controller.GetSlotClip(state.Slot)]!;

    internal float[] Values => values;

    internal void RaiseEvent(int value)
    {
        IReadOnlyList<Component> receivers = Object.Components;
        for (int i = 0; i < receivers.Count; i++)
        {
            if (receivers[i] is not IAnimationEventReceiver receiver) continue;
            try { receiver.EndOfAnimCheck(value); }
            catch (Exception exception) { Log.Error(receivers[i].ToString(), exception); }
        }
    }

    protected internal override void CopyFrom(Component original, CopyMap copies)
    {
        var from = (Animator)original;
        (path, HasRootMotion, Speed, IsPaused, PausesWithPhysics) = (from.path, from.HasRootMotion, from.Speed, from.IsPaused, from.PausesWithPhysics);
        if (from.rig is not null) rig = new(from.rig, copies);
        foreach ((string slot, string clip) in from.replaced) replaced[slot] = clip;
    }

    private void Pose()
    {
        Span<JointPose> poses = layers[0].Pose();
        for (int i = 1; i < layers.Length; i++) layers[i].BlendOver(poses);
        for (int i = 0; i < poses.Length; i++) rig!.SetPose(i, rig.Clips.Changes[i], poses[i]);
    }

    private Controller? Read() =>
        controller?.Path == path ? controller : path.Length == 0 ? null : controller = Engine.Controller.Load(path);

    private State? StateOf(string name, int layer)
    {
        if (!IsLive || layer >= layers.Length) return null;
        State? found = layers[layer].Plan[name];
        if (found is null) Unknown("state", name);
        return found;
    }

    private int Parameter(string name)
    {
        if (!IsLive || controller is null) return -1;
        int found = controller.FindParameter(name);
        if (found < 0) Unknown("parameter", name);
        return found;
    }

    private void Unknown(string kind, string name)
    {
        if (unknown.Add((path, kind, name))) Log.Warning($"{path} has no {kind} '{name}'");
    }
}
