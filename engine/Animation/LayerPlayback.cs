/*
 * Drives one animation layer through its states and calculates the resulting pose of each target.
 * EnterInitialState must come first; then Advance moves time on and may change the state, and
 * GetPoses or BlendOver samples the clips at the time reached. State changes are made by
 * ChangeState, Play or RestartIfPlayingSlot, which all end in EnterState, where the clip is
 * fetched and both clocks are set. The poses array links the two halves: GetPoses fills it, and
 * BeginBlend copies it as the starting point of the next blend.
 */
using System.Numerics;

namespace Engine;

/// <summary>Plays one layer of a controller on one figure: stores the current state and its time, and fades from one state to the next.</summary>
internal sealed class LayerPlayback
{
    // The duration of the blend from the current pose to a state that is played by its name. The state itself begins at once.
    private const float PlayBlendSeconds = 0.08f;

    // The duration in which a layer above the first one is blended in when a state begins, and out when it ends.
    private const float LayerFadeSeconds = 0.12f;

    private readonly Animator animator;
    /// <summary>
    /// Null if the layer applies to the whole figure. Such a layer enters its first state by itself
    /// and may apply root motion; one with a mask starts empty and is faded by layerWeight.
    /// </summary>
    private readonly bool[]? targetMask;
    private readonly int[] mirroredTargets;
    private readonly JointPose[] poses, previousPoses;

    private AnimationState? state;
    private AnimationClip? currentClip;
    private double time, gaitTime;
    /// <summary>
    /// Counts entries and endings rather than comparing states, so that restarting the same state
    /// during an event is noticed too.
    /// </summary>
    private int stateChanges;

    private AnimationState? previousState;
    private double previousTime;
    private float previousLength, previousSpeed, fadeSecondsLeft;

    /// <summary>
    /// At 1 no blend is running. blendSeconds is used as a divisor only after BeginBlend has set
    /// it.
    /// </summary>
    private float blendProgress = 1, blendSeconds;
    private float layerWeight;

    internal LayerPlayback(Animator animator, AnimationLayer layer, Rig rig)
    {
        this.animator = animator;
        Layer = layer;
        mirroredTargets = rig.ClipFile.MirroredTargetIndices;
        targetMask = layer.RootBoneName is null ? null : rig.AreTargetsBelow(layer.RootBoneName);
        poses = new JointPose[mirroredTargets.Length];
        previousPoses = new JointPose[mirroredTargets.Length];
    }

    internal AnimationLayer Layer { get; }

    /// <summary>
    /// During a fade this is still the state being left, and StateProgress matches it; both switch
    /// to the new state when the fade ends.
    /// </summary>
    internal AnimationState? CurrentState => previousState ?? state;

    internal bool IsChangingState => previousState is not null;

    internal float StateProgress => (float)(previousState is null ? time / ClipDuration : previousTime / previousLength);

    /// <summary>
    /// The 1 keeps divisions and start times valid while there is no clip.
    /// </summary>
    private float ClipDuration => currentClip?.DurationSeconds ?? 1;

    internal void EnterInitialState()
    {
        previousState = null;
        state = null;
        currentClip = null;
        layerWeight = 0;
        // New arrays hold zeroed poses with a scale of 0, so this must run before the poses are
        // used.
        Array.Fill(poses, JointPose.Rest);
        if (targetMask is null && Layer.States.Length > 0) EnterState(Layer.States[0], 0);
        blendProgress = 1;
    }

    internal void Play(AnimationState next, float start)
    {
        previousState = null;
        BeginBlend(PlayBlendSeconds);
        EnterState(next, start);
    }

    internal void EndState()
    {
        stateChanges++;
        previousState = null;
        state = null;
        currentClip = null;
    }

    /// <summary>
    /// EnterState asks the animator for the clip again, so a different clip for the slot is picked
    /// up, from its beginning.
    /// </summary>
    internal void RestartIfPlayingSlot(string slot)
    {
        if (state?.SlotOrClipName != slot) return;
        BeginBlend(PlayBlendSeconds);
        EnterState(state, 0);
    }

    internal void Advance(float seconds)
    {
        if (previousState is not null)
        {
            // Uses the speed stored when the fade began, so later parameter changes do not affect
            // it.
            previousTime += seconds * previousSpeed;
            fadeSecondsLeft -= seconds;
            if (fadeSecondsLeft <= 0) previousState = null;
        }
        if (blendProgress < 1) blendProgress = Math.Min(1, blendProgress + seconds / blendSeconds);
        if (targetMask is not null) layerWeight = Math.Clamp(layerWeight + (state is null ? -seconds : seconds) / LayerFadeSeconds, 0, 1);
        // Without a clip the state's time stands still and no next state is looked for, but the
        // fades above have still moved on.
        if (state is null || currentClip is null) return;

        double timeBefore = time;
        time += seconds * state.GetPlaybackSpeed(animator.ParameterValues);
        gaitTime += time - timeBefore;
        if (targetMask is null && animator.HasRootMotion && currentClip.RootMotion is { } rootMotion) ApplyRootMotion(rootMotion, timeBefore);

        // An event may change the state or hide the figure. Then the remaining events of the old state are not raised.
        int changesBefore = stateChanges;
        var eventContext = (Layer: this, ChangesBefore: changesBefore);
        currentClip.RaiseEvents(state.Events, timeBefore, time, state.Loops, eventContext, static (context, stateEvent) =>
        {
            context.Layer.animator.RaiseEvent(stateEvent.Value);
            return context.Layer.stateChanges == context.ChangesBefore && context.Layer.animator.IsLive;
        });
        // UpdateState needs a state, and an event may just have ended it.
        if (stateChanges == changesBefore && animator.IsLive) UpdateState(seconds);
    }

    /// <summary>Calculates the current pose of all targets.</summary>
    internal Span<JointPose> GetPoses()
    {
        // The last poses stay in place, so a layer whose state has ended can fade out from them.
        if (state is null || currentClip is null) return poses;
        bool isMirrored = state.IsMirrored(animator.ParameterValues);
        float progress = currentClip.GetProgress(time, state.Loops);
        for (int i = 0; i < poses.Length; i++)
        {
            JointPose pose = JointPose.Rest;
            currentClip.Tracks[isMirrored ? mirroredTargets[i] : i]?.SamplePose(progress, out pose);
            if (isMirrored) pose = pose.Mirrored;
            // The base clip loops on its own clock and is read by the unswapped index: mirroring
            // applies to the state's own pose alone.
            if (state.BaseClip is { } baseClip && baseClip.Tracks[i] is { } baseTrack)
            {
                baseTrack.SamplePose(baseClip.GetProgress(gaitTime, true), out JointPose basePose);
                pose = pose.AddTo(basePose);
            }
            poses[i] = blendProgress < 1 ? JointPose.Lerp(previousPoses[i], pose, blendProgress) : pose;
        }
        return poses;
    }

    /// <summary>Blends the pose of this layer over that of the layers below.</summary>
    internal void BlendOver(Span<JointPose> below)
    {
        if (layerWeight <= 0) return;
        GetPoses();
        // Indexes the mask and poses by the caller's span, which therefore must not hold more
        // targets than this layer.
        for (int i = 0; i < below.Length; i++)
            if (targetMask![i]) below[i] = JointPose.Lerp(below[i], poses[i], layerWeight);
    }

    private void UpdateState(float seconds)
    {
        // The end is checked first, so an ended state goes to its NextState even if another state
        // is requested.
        if (state!.HasEnded(time, ClipDuration))
        {
            if (state.NextState is { } next) ChangeState(next, seconds);
            else EndState();
            return;
        }
        foreach (AnimationState wanted in Layer.States)
        {
            if (!wanted.IsRequested(animator.ParameterValues, state)) continue;
            if (wanted != state && state.CanChangeTo(wanted, time, ClipDuration)) ChangeState(wanted, seconds);
            return;
        }
    }

    private void ChangeState(AnimationState next, float seconds)
    {
        // The old state's values must be stored before EnterState replaces the clip and time.
        // Without a fade no new blend begins, but one already running continues towards the new
        // state.
        if (next.FadeSeconds > 0)
        {
            previousState = state;
            previousTime = time;
            previousLength = ClipDuration;
            previousSpeed = state!.GetPlaybackSpeed(animator.ParameterValues);
            fadeSecondsLeft = next.FadeSeconds;
            BeginBlend(next.FadeSeconds);
            blendProgress = Math.Min(1, seconds / blendSeconds); // otherwise the figure would stand still for a frame
        }
        else previousState = null;

        // EnterState resets gaitTime and replaces the state, so the old time and the gait
        // comparison are taken before it.
        double gaitTimeBefore = gaitTime;
        bool keepsGait = next.GaitClip is not null && next.GaitClip == state!.GaitClip;
        EnterState(next, next.Start);
        if (!keepsGait) return;
        gaitTime = gaitTimeBefore;
        // With no base clip the state's own clip takes over the gait time: 3.5 seconds in a clip
        // of 2 seconds gives 1.5.
        if (next.BaseClip is null) time = gaitTimeBefore % ClipDuration;
    }

    private void EnterState(AnimationState next, float start)
    {
        stateChanges++;
        state = next;
        currentClip = animator.GetStateClip(next);
        // The start is a fraction of the clip: 0.5 in a clip of 2 seconds sets both clocks to 1.
        time = gaitTime = start * ClipDuration;
    }

    private void BeginBlend(float seconds)
    {
        // Copies what GetPoses last calculated, including a half-finished blend, so an interrupted
        // blend goes on without a jump.
        poses.CopyTo(previousPoses, 0);
        blendProgress = 0;
        blendSeconds = seconds;
    }

    private void ApplyRootMotion(AnimationTrack rootMotion, double timeBefore)
    {
        rootMotion.SamplePose(currentClip!.GetProgress(timeBefore, state!.Loops), out JointPose poseBefore);
        rootMotion.SamplePose(currentClip.GetProgress(time, state.Loops), out JointPose pose);
        SceneObject figure = animator.Object;
        Quaternion startRotation = figure.LocalRotation * Quaternion.Conjugate(poseBefore.Rotation);
        // The movement is scaled with the figure: 0.2 in the clip moves a figure of scale 2 by
        // 0.4.
        figure.LocalPosition += Vector3.Transform((pose.Position - poseBefore.Position) * figure.LocalScale, startRotation);
        // Normalized because rounding errors would otherwise build up over the products of many
        // frames.
        figure.LocalRotation = Quaternion.Normalize(startRotation * pose.Rotation);
    }
}
