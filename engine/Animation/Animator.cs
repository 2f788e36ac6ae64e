namespace Engine;

/// <summary>A component that hears the events of its object's animator.</summary>
public interface IClipEnds
{
    void EndOfAnimCheck(int val);
}

/// <summary>Moves a figure by a controller file: named states, clips, transitions by parameters, events.</summary>
public sealed class Animator : Component, IMoves
{
    // What has been asked for in vain: it is logged once, not in every frame.
    private static readonly HashSet<(string Controller, string Kind, string Name)> unknown = [];

    private readonly Dictionary<string, string> replaced = [];
    private string path = "";
    private Controller? controller;
    private Rig? rig;
    private float[] values = [];
    private LayerMotion[] layers = [];

    /// <summary>The controller's path, such as "Controller/Hero".</summary>
    public string Controller
    {
        get => path;
        set
        {
            if (path == value) return;
            path = value;
            if (!Live) return;
            Hidden();
            Shown();
        }
    }

    /// <summary>The clip moves and turns the object itself.</summary>
    public bool MovesRoot { get; set; }

    /// <summary>How fast it plays; 0 holds the pose.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Holds pose and time, whatever the speed, until it is let go.</summary>
    public bool Held { get; set; }

    /// <summary>It stands still as long as <see cref="Bodies.Held"/> holds what flies.</summary>
    public bool StopsWithBodies { get; set; }

    /// <summary>The name of the present state, for somebody who moves figures of several controllers.</summary>
    public string? Present => layers.Length > 0 ? layers[0].Present?.Name : null;

    /// <summary>Where the figure stands in its present state: 0 at the start, 1 at the end, beyond 1 when looping or over.</summary>
    public float Progress => layers.Length > 0 ? layers[0].Progress : 0;

    /// <summary>How long the figure needs for a state, from its start to its end.</summary>
    public float SecondsOf(string state) => StateOf(state, 0) is { } known ? ClipOf(known).Length / known.Speed(values) : 0;

    /// <summary>A fade from one state to the next is on. The present state is the one being left.</summary>
    public bool Changing => layers.Length > 0 && layers[0].Changing;

    /// <summary>Goes to a state at once, from a part of its clip on.</summary>
    public void Play(string state, int layer = 0, float start = 0)
    {
        if (StateOf(state, layer) is { } known) layers[layer].Play(known, start);
    }

    /// <summary>Ends what a layer above the first one plays. Its events won't come any more.</summary>
    public void End(int layer)
    {
        if (layer < layers.Length) layers[layer].End();
    }

    public bool Is(string state, int layer = 0) => StateOf(state, layer) is { } known && layers[layer].Present == known;

    public void Set(string parameter, int value) => Set(parameter, (float)value);

    public void Set(string parameter, float value)
    {
        if (Parameter(parameter) is >= 0 and var at) values[at] = value;
    }

    public void Set(string parameter, bool value) => Set(parameter, value ? 1f : 0f);

    public int Int(string parameter) => Parameter(parameter) is >= 0 and var at ? (int)values[at] : 0;

    /// <summary>All clips that a slot can hold, in the order of their names.</summary>
    public IEnumerable<string> ClipNames =>
        Read() is { } known ? known.Clips.Clips.Select(static clip => clip.Name).Order(StringComparer.Ordinal) : [];

    /// <summary>Puts another clip into a slot, for this figure alone. A state that plays the slot begins anew.</summary>
    public void Replace(string slot, string clip)
    {
        if (Read() is not { } known) return;
        if (!known.HasSlot(slot)) Unknown("slot", slot);
        else if (known.Clips[clip] is null) Unknown("clip", clip);
        else
        {
            replaced[slot] = clip;
            foreach (LayerMotion layer in layers) layer.Replaced(slot);
        }
    }

    public override void Shown()
    {
        if (Read() is not { } known) return;
        if (rig?.Clips != known.Clips)
        {
            rig?.GoToRest();
            rig = new(Object, known.Clips);
        }
        if (layers.Length == 0 || layers[0].Plan != known.Layers[0])
            layers = Array.ConvertAll(known.Layers, plan => new LayerMotion(this, plan, rig));
        values = [.. known.Defaults];
        foreach (LayerMotion layer in layers) layer.Begin();
        Pose();
        Motion.Add(this);
    }

    public override void Hidden() => Motion.Remove(this);

    void IMoves.Advance(float seconds)
    {
        if (Held || StopsWithBodies && Bodies.Held) return;
        foreach (LayerMotion layer in layers)
        {
            layer.Advance(seconds * Speed);
            if (!Live) return;
        }
        Pose();
    }

    /// <summary>The clip that a state plays on this figure.</summary>
    internal MotionClip ClipOf(State state) =>
        controller!.Clips[replaced.GetValueOrDefault(state.Slot) ?? controller.InSlot(state.Slot)]!;

    internal float[] Values => values;

    internal void Tell(int value)
    {
        IReadOnlyList<Component> hearers = Object.Components;
        for (int i = 0; i < hearers.Count; i++)
        {
            if (hearers[i] is not IClipEnds hearer) continue;
            try { hearer.EndOfAnimCheck(value); }
            catch (Exception slip) { Log.Error(hearers[i].ToString(), slip); }
        }
    }

    protected internal override void CopyFrom(Component original, Twins twins)
    {
        var from = (Animator)original;
        (path, MovesRoot, Speed, Held, StopsWithBodies) = (from.path, from.MovesRoot, from.Speed, from.Held, from.StopsWithBodies);
        if (from.rig is not null) rig = new(from.rig, twins);
        foreach ((string slot, string clip) in from.replaced) replaced[slot] = clip;
    }

    private void Pose()
    {
        Span<Posture> whole = layers[0].Pose();
        for (int i = 1; i < layers.Length; i++) layers[i].Cover(whole);
        for (int i = 0; i < whole.Length; i++) rig!.Put(i, rig.Clips.Changes[i], whole[i]);
    }

    private Controller? Read() =>
        controller?.Path == path ? controller : path.Length == 0 ? null : controller = Engine.Controller.Of(path);

    private State? StateOf(string name, int layer)
    {
        if (!Live || layer >= layers.Length) return null;
        State? found = layers[layer].Plan[name];
        if (found is null) Unknown("state", name);
        return found;
    }

    private int Parameter(string name)
    {
        if (!Live || controller is null) return -1;
        int found = controller.Parameter(name);
        if (found < 0) Unknown("parameter", name);
        return found;
    }

    private void Unknown(string kind, string name)
    {
        if (unknown.Add((path, kind, name))) Log.Warning($"{path} has no {kind} '{name}'");
    }
}
