using System.Globalization;
using System.Reflection;

namespace Engine;

/// <summary>Plays clips by name on an object and everything below it, for example on a panel or a gate.</summary>
public sealed class ClipPlayer : Component, IAnimated
{
    private readonly Dictionary<ClipMethodCall, Action?> methodsByCall = [];
    private Rig? rig;
    private AnimationClip? currentClip;
    private double playedClipSeconds;

    /// <summary>The path of the file that contains the clips: a model or a `.clips` text.</summary>
    public string ClipFilePath { get; set; } = "";

    /// <summary>The clip that <see cref="Play()"/> starts. Empty for the first clip of the file.</summary>
    public string DefaultClipName { get; set; } = "";

    /// <summary>The clip that starts each time the object is shown. Empty for none.</summary>
    public string AutoPlayClipName { get; set; } = "";

    /// <summary>Whether the clip plays in real time, independent of the speed of game time.</summary>
    public bool UsesRealTime { get; set; }

    /// <summary>Whether a clip is playing. Always false while the object is hidden.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Whether a clip is playing that doesn't loop.</summary>
    internal bool IsPlayingNonLoopingClip => IsPlaying && !currentClip!.Loops;

    /// <summary>The seconds until the current clip ends. 0 if no clip is playing or the clip loops.</summary>
    public float ClipSecondsLeft => IsPlayingNonLoopingClip ? (float)(currentClip!.DurationSeconds - playedClipSeconds) : 0;

    public bool IsPlayingClip(string clipName) => IsPlaying && currentClip!.Name == clipName;

    /// <summary>Plays a clip from its start. When it ends, its last pose remains.</summary>
    public void Play(string clipName)
    {
        if (!IsLive || LoadClipFile() is not { } file) return;
        if (file[clipName] is { } clip) StartClip(file, clip);
        else Log.Warning($"{this}: {ClipFilePath} has no clip '{clipName}'");
    }

    /// <summary>Plays the <see cref="DefaultClipName"/>.</summary>
    public void Play()
    {
        if (DefaultClipName.Length > 0) Play(DefaultClipName);
        else if (IsLive && LoadClipFile() is { Clips: [var firstClip, ..] } file) StartClip(file, firstClip);
    }

    /// <summary>Stops the clip. The current pose remains.</summary>
    public void Stop()
    {
        if (IsPlaying) AnimationSystem.Remove(this);
        IsPlaying = false;
    }

    public override void OnShown()
    {
        if (AutoPlayClipName.Length > 0) Play(AutoPlayClipName);
    }

    /// <summary>Stops the clip and restores the rest pose, in which the object appears when it is shown again.</summary>
    public override void OnHidden()
    {
        Stop();
        if (currentClip is not null) rig!.RestoreRestPose(currentClip);
        currentClip = null;
    }

    /// <summary>
    /// Skips to the end of a clip that doesn't loop. Must be called before game time stops, because the clip would otherwise freeze halfway.
    /// </summary>
    public void SkipToEnd()
    {
        if (IsPlayingNonLoopingClip) AdvanceClipTo(currentClip!.DurationSeconds);
    }

    /// <summary>Restores the rest pose before the layout changes. <see cref="ResumeAfterLayoutChange"/> must be called afterwards.</summary>
    internal void PrepareForLayoutChange()
    {
        if (currentClip is not null) rig!.RestoreRestPose(currentClip);
    }

    /// <summary>Continues the clip after a change of the layout. The poses of the clip are then relative to the new layout.</summary>
    internal void ResumeAfterLayoutChange()
    {
        if (currentClip is null) return;
        rig!.UpdateRestPosesFromScene();
        ApplyPose();
    }

    void IAnimated.Advance(float elapsedSeconds) => AdvanceClipTo(playedClipSeconds + (UsesRealTime ? Clock.RealDeltaTime : elapsedSeconds));

    private void AdvanceClipTo(double newPlayedSeconds)
    {
        double previousTime = playedClipSeconds;
        playedClipSeconds = newPlayedSeconds;
        ApplyPose();
        AnimationClip clip = currentClip!;
        if (!clip.Loops && playedClipSeconds >= clip.DurationSeconds) Stop();
        clip.RaiseEvents(clip.MethodCalls, previousTime, playedClipSeconds, clip.Loops, (Player: this, Clip: clip), static (context, call) =>
        {
            context.Player.InvokeCalledMethod(call);
            return context.Player.currentClip == context.Clip;
        });
    }

    protected internal override void CopyPrivateStateFrom(Component original, CopyMap copiesByOriginal)
    {
        var source = (ClipPlayer)original;
        if (source.rig is not null) rig = new(source.rig, copiesByOriginal);
    }

    private ClipFile? LoadClipFile()
    {
        if (rig?.ClipFile.ContentPath == ClipFilePath) return rig.ClipFile;
        return ClipFilePath.Length == 0 ? null : ClipFile.Load(ClipFilePath);
    }

    private void StartClip(ClipFile file, AnimationClip clip)
    {
        if (rig?.ClipFile != file) rig = new(Object, file);
        // Resets the pose of the previous clip, because the new clip may not animate the same objects.
        if (currentClip is not null && currentClip != clip) rig.RestoreRestPose(currentClip);
        rig.UpdateRestPosesFromScene();
        currentClip = clip;
        playedClipSeconds = 0;
        ApplyPose();
        if (!IsPlaying) AnimationSystem.Add(this);
        IsPlaying = true;
    }

    private void ApplyPose()
    {
        float progress = currentClip!.GetProgress(playedClipSeconds, currentClip.Loops);
        for (int i = 0; i < currentClip.TracksByObjectIndex.Length; i++)
        {
            if (currentClip.TracksByObjectIndex[i] is not { } track) continue;
            track.SamplePose(progress, out JointPose pose);
            rig!.SetPose(i, track.AnimatedProperties, pose);
        }
    }

    // ---- Method calls

    private void InvokeCalledMethod(ClipMethodCall call)
    {
        try
        {
            if (!methodsByCall.TryGetValue(call, out Action? method)) methodsByCall[call] = method = FindCalledMethod(call);
            method?.Invoke();
        }
        catch (Exception exception) { Log.Error(ToString(), exception); }
    }

    private Action? FindCalledMethod(ClipMethodCall call)
    {
        for (SceneObject? ancestor = Object; ancestor is not null; ancestor = ancestor.Parent)
        {
            foreach (Component component in ancestor.Components)
            {
                if (component.GetType().GetMethod(call.MethodName) is not { } method) continue;
                if (call.Argument is null) return method.CreateDelegate<Action>(method.IsStatic ? null : component);
                Type parameterType = method.GetParameters()[0].ParameterType;
                object argument = Convert.ChangeType(call.Argument, parameterType, CultureInfo.InvariantCulture);
                return () => method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, [argument], CultureInfo.InvariantCulture);
            }
        }
        Log.Warning($"{this}: no component has the method '{call.MethodName}' that its clip calls");
        return null;
    }
}
