using System.Globalization;
using System.Reflection;

namespace Engine;

/// <summary>Plays clips by name on an object and everything below it, for example on panels, gates or shards.</summary>
public sealed class ClipPlayer : Component, IAnimated
{
    private readonly Dictionary<ClipMethodCall, Action?> boundMethods = [];
    private Rig? rig;
    private AnimationClip? currentClip;
    private double time;

    /// <summary>The path of the file that contains the clips: a model or a `.clips` text.</summary>
    public string ClipFilePath { get; set; } = "";

    /// <summary>The clip that <see cref="Play()"/> starts. If it is empty, this is the first one of the file.</summary>
    public string DefaultClipName { get; set; } = "";

    /// <summary>The clip that starts each time the object is shown. Empty for none.</summary>
    public string AutoPlayClipName { get; set; } = "";

    /// <summary>Whether the clip plays in real time, even if game time is slower.</summary>
    public bool UsesRealTime { get; set; }

    /// <summary>Whether a clip is playing. Always false while the object is hidden.</summary>
    public bool Playing { get; private set; }

    /// <summary>Whether a clip is playing that ends by itself.</summary>
    internal bool IsPlayingOnce => Playing && !currentClip!.Loops;

    /// <summary>The seconds until the current clip ends. 0 if none is playing or if it repeats.</summary>
    public float SecondsLeft => IsPlayingOnce ? (float)(currentClip!.DurationSeconds - time) : 0;

    public bool IsPlaying(string name) => Playing && currentClip!.Name == name;

    /// <summary>Starts a clip, or starts it again if it is already playing. Its last pose remains when it has ended.</summary>
    public void Play(string name)
    {
        if (!IsLive || GetClipFile() is not { } file) return;
        if (file[name] is { } known) Start(file, known);
        else Log.Warning($"{this}: {ClipFilePath} has no clip '{name}'");
    }

    /// <summary>Plays the <see cref="DefaultClipName"/>.</summary>
    public void Play()
    {
        if (DefaultClipName.Length > 0) Play(DefaultClipName);
        else if (IsLive && GetClipFile() is { Clips: [var first, ..] } file) Start(file, first);
    }

    /// <summary>Stops the clip. The current pose remains.</summary>
    public void Stop()
    {
        if (Playing) AnimationSystem.Remove(this);
        Playing = false;
    }

    public override void OnShown()
    {
        if (AutoPlayClipName.Length > 0) Play(AutoPlayClipName);
    }

    /// <summary>Stops the clip and restores the rest pose, so that the object has its original look when it is shown again.</summary>
    public override void OnHidden()
    {
        Stop();
        if (currentClip is not null) rig!.ResetPose(currentClip);
        currentClip = null;
    }

    /// <summary>Skips to the end of the clip, unless it repeats. Needed before game time stops, because the clip would freeze halfway.</summary>
    public void SkipToEnd()
    {
        if (IsPlayingOnce) AdvanceTo(currentClip!.DurationSeconds);
    }

    /// <summary>Restores the rest pose until <see cref="Resume"/> is called, so that other code can change the layout.</summary>
    internal void Suspend()
    {
        if (currentClip is not null) rig!.ResetPose(currentClip);
    }

    /// <summary>Continues the clip from the new layout.</summary>
    internal void Resume()
    {
        if (currentClip is null) return;
        rig!.UpdateRestPose();
        ApplyPose();
    }

    void IAnimated.Advance(float seconds) => AdvanceTo(time + (UsesRealTime ? Clock.RealDeltaTime : seconds));

    private void AdvanceTo(double newTime)
    {
        double previousTime = time;
        time = newTime;
        ApplyPose();
        AnimationClip clip = currentClip!;
        if (!clip.Loops && time >= clip.DurationSeconds) Stop();
        clip.RaiseEvents(clip.MethodCalls, previousTime, time, clip.Loops, (Player: this, Clip: clip), static (context, call) =>
        {
            context.Player.InvokeMethod(call);
            return context.Player.currentClip == context.Clip;
        });
    }

    protected internal override void CopyFrom(Component original, CopyMap copies)
    {
        var source = (ClipPlayer)original;
        ClipFilePath = source.ClipFilePath;
        DefaultClipName = source.DefaultClipName;
        AutoPlayClipName = source.AutoPlayClipName;
        UsesRealTime = source.UsesRealTime;
        if (source.rig is not null) rig = new(source.rig, copies);
    }

    private ClipFile? GetClipFile()
    {
        if (rig?.ClipFile.Path == ClipFilePath) return rig.ClipFile;
        return ClipFilePath.Length == 0 ? null : ClipFile.Load(ClipFilePath);
    }

    private void Start(ClipFile file, AnimationClip next)
    {
        if (rig?.ClipFile != file) rig = new(Object, file);
        // Otherwise objects that only the last clip has moved would keep their pose.
        if (currentClip is not null && currentClip != next) rig.ResetPose(currentClip);
        rig.UpdateRestPose();
        currentClip = next;
        time = 0;
        ApplyPose();
        if (!Playing) AnimationSystem.Add(this);
        Playing = true;
    }

    private void ApplyPose()
    {
        float part = currentClip!.GetProgress(time, currentClip.Loops);
        for (int i = 0; i < currentClip.Tracks.Length; i++)
        {
            if (currentClip.Tracks[i] is not { } track) continue;
            track.SamplePose(part, out JointPose posture);
            rig!.SetPose(i, track.AnimatedProperties, posture);
        }
    }

    // ---- Method calls

    private void InvokeMethod(ClipMethodCall call)
    {
        try
        {
            if (!boundMethods.TryGetValue(call, out Action? method)) boundMethods[call] = method = FindMethod(call);
            method?.Invoke();
        }
        catch (Exception exception) { Log.Error(ToString(), exception); }
    }

    private Action? FindMethod(ClipMethodCall call)
    {
        for (SceneObject? current = Object; current is not null; current = current.Parent)
        {
            foreach (Component component in current.Components)
            {
                if (component.GetType().GetMethod(call.MethodName) is not { } method) continue;
                if (call.Argument is null) return method.CreateDelegate<Action>(method.IsStatic ? null : component);
                Type wanted = method.GetParameters()[0].ParameterType;
                object argument = Convert.ChangeType(call.Argument, wanted, CultureInfo.InvariantCulture);
                return () => method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, [argument], CultureInfo.InvariantCulture);
            }
        }
        Log.Warning($"{this}: no component has the method '{call.MethodName}' that its clip calls");
        return null;
    }
}
