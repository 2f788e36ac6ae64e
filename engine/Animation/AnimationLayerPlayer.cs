/*
 * Each Advance moves the active state's time forward, applies root motion, raises the events
 * passed on the way and then looks for a state change. CalculatePoses turns that time into one
 * pose per animated object, and BlendOverLowerLayers mixes the result into the layers below. The
 * pose array carries over between frames: a blend starts from a frozen copy of the last calculated
 * poses, so the old clip isn't sampled during a crossfade. The previous state is only kept to
 * report state and progress until the fade ends.
 */
using System.Numerics;

namespace Engine;

/// <summary>Plays one animation layer on a figure, with crossfades between its states.</summary>
internal sealed class AnimationLayerPlayer
{
    // The duration in which the pose is blended after a call of Animator.Play. The new state itself begins at once.
    private const float PoseBlendSecondsAfterPlay = 0.08f;

    // The duration in which an additional animation layer fades in or out.
    private const float LayerFadeSeconds = 0.12f;

    private readonly Animator animator;
    /// <summary>
    /// Null for the layer that animates the whole figure. That layer alone starts in a state and
    /// applies root motion, while the others have a weight that fades.
    /// </summary>
    private readonly bool[]? animatedObjectMask;
    private readonly int[] oppositeSideObjectIndices;
    private readonly JointPose[] poses, blendStartPoses;

    private AnimationState? activeState;
    private AnimationClip? currentClip;
    /// <summary>
    /// Both times grow by the same steps. The gait time also survives a change between states with
    /// the same synchronized loop clip, and it drives the additive base clip.
    /// </summary>
    private double playedStateSeconds, playedGaitSeconds;
    /// <summary>
    /// Lets Advance detect that an event callback has entered or ended a state, even if the same
    /// state was entered again.
    /// </summary>
    private int stateChangeCount;

    private AnimationState? previousState;
    private double playedPreviousStateSeconds;
    private float previousClipDurationSeconds, previousPlaybackSpeed, stateFadeSecondsLeft;

    /// <summary>
    /// A progress of 1 means that no blend is running.
    /// </summary>
    private float poseBlendProgress = 1, poseBlendSeconds;
    private bool hasAdvancedSinceInitialState;
    private float layerWeight;

    internal AnimationLayerPlayer(Animator animator, AnimationLayer layer, Rig rig)
    {
        this.animator = animator;
        Layer = layer;
        oppositeSideObjectIndices = rig.ClipFile.OppositeSideObjectIndices;
        animatedObjectMask = layer.RootBoneName is null ? null : rig.GetBoneSubtreeMask(layer.RootBoneName);
        poses = new JointPose[oppositeSideObjectIndices.Length];
        blendStartPoses = new JointPose[oppositeSideObjectIndices.Length];
    }

    internal AnimationLayer Layer { get; }

    /// <summary>
    /// Remains the old state until the crossfade is over, although the new one already plays.
    /// </summary>
    internal AnimationState? CurrentState => previousState ?? activeState;

    internal bool IsChangingState => previousState is not null;

    /// <summary>
    /// Not wrapped for loops: 3 seconds of a 2-second clip give 1.5.
    /// </summary>
    internal float StateProgress =>
        (float)(previousState is null ? playedStateSeconds / ClipDurationSeconds : playedPreviousStateSeconds / previousClipDurationSeconds);

    private float ClipDurationSeconds => currentClip?.DurationSeconds ?? 1;

    internal void EnterInitialState()
    {
        previousState = null;
        activeState = null;
        currentClip = null;
        layerWeight = 0;
        Array.Fill(poses, JointPose.RestPose);
        if (animatedObjectMask is null && Layer.States.Length > 0) EnterState(Layer.States[0], 0);
        // Cancels a blend left over from earlier, which would otherwise start from outdated poses.
        poseBlendProgress = 1;
        hasAdvancedSinceInitialState = false;
    }

    internal void Play(AnimationState nextState, float startProgress)
    {
        previousState = null;
        if (hasAdvancedSinceInitialState) BeginBlendFromCurrentPose(PoseBlendSecondsAfterPlay); // otherwise the initial pose has never been visible
        EnterState(nextState, startProgress);
    }

    /// <summary>
    /// Leaves the poses as they are, so an additional layer fades out from its last pose.
    /// </summary>
    internal void EndCurrentState()
    {
        stateChangeCount++;
        previousState = null;
        activeState = null;
        currentClip = null;
    }

    internal void RestartIfPlayingSlot(string slotName)
    {
        if (activeState?.SlotOrClipName != slotName) return;
        BeginBlendFromCurrentPose(PoseBlendSecondsAfterPlay);
        // Entering the state again asks the animator for its clip anew and resets the time.
        EnterState(activeState, 0);
    }

    internal void Advance(float elapsedSeconds)
    {
        hasAdvancedSinceInitialState = true;
        if (previousState is not null)
        {
            // Uses the speed stored at the transition, so later parameter changes don't affect the
            // old state's progress.
            playedPreviousStateSeconds += elapsedSeconds * previousPlaybackSpeed;
            stateFadeSecondsLeft -= elapsedSeconds;
            if (stateFadeSecondsLeft <= 0) previousState = null;
        }
        if (poseBlendProgress < 1) poseBlendProgress = Math.Min(1, poseBlendProgress + elapsedSeconds / poseBlendSeconds);
        if (animatedObjectMask is not null)
            layerWeight = Math.Clamp(layerWeight + (activeState is null ? -elapsedSeconds : elapsedSeconds) / LayerFadeSeconds, 0, 1);
        // Comes after the weight update, because a layer without a state must still fade out.
        if (activeState is null || currentClip is null) return;

        double previousPlayedSeconds = playedStateSeconds;
        playedStateSeconds += elapsedSeconds * activeState.GetPlaybackSpeed(animator.ParameterValues);
        playedGaitSeconds += playedStateSeconds - previousPlayedSeconds;
        // Must run before the events, which may replace the state and clip that these times belong
        // to.
        if (animatedObjectMask is null && animator.AppliesRootMotion && currentClip.RootMotionTrack is { } rootMotionTrack)
            ApplyRootMotion(rootMotionTrack, previousPlayedSeconds);

        // Skips the remaining events of the old state after an event has changed the state or hidden the figure.
        int changesBefore = stateChangeCount;
        var eventContext = (Layer: this, ChangesBefore: changesBefore);
        currentClip.RaiseEvents(activeState.Events, previousPlayedSeconds, playedStateSeconds, activeState.Loops, eventContext,
            static (context, stateEvent) =>
        {
            context.Layer.animator.RaiseAnimationEvent(stateEvent.EventNumber);
            return context.Layer.stateChangeCount == context.ChangesBefore && context.Layer.animator.IsLive;
        });
        // A state entered by an event is kept for this frame instead of being replaced at once by
        // the parameters.
        if (stateChangeCount == changesBefore && animator.IsLive) ChangeStateIfDue(elapsedSeconds);
    }

    /// <summary>Calculates the current pose of each animated object.</summary>
    internal Span<JointPose> CalculatePoses()
    {
        if (activeState is null || currentClip is null) return poses;
        bool isMirrored = activeState.IsMirrored(animator.ParameterValues);
        float progress = currentClip.GetProgress(playedStateSeconds, activeState.Loops);
        for (int i = 0; i < poses.Length; i++)
        {
            JointPose pose = JointPose.RestPose;
            // A mirrored pose comes from the track of the opposite side, for example the left arm
            // from the right one. Without a track the rest pose remains.
            currentClip.TracksByObjectIndex[isMirrored ? oppositeSideObjectIndices[i] : i]?.SamplePose(progress, out pose);
            if (isMirrored) pose = pose.Mirrored;
            // The base clip is sampled at the object's own index and added after mirroring, so
            // mirroring affects only the state's own clip.
            if (activeState.AdditiveBaseClip is { } baseClip && baseClip.TracksByObjectIndex[i] is { } baseTrack)
            {
                baseTrack.SamplePose(baseClip.GetProgress(playedGaitSeconds, true), out JointPose basePose);
                pose = pose.AddToBasePose(basePose);
            }
            poses[i] = poseBlendProgress < 1 ? JointPose.Lerp(blendStartPoses[i], pose, poseBlendProgress) : pose;
        }
        return poses;
    }

    /// <summary>Blends the poses of this animation layer over the poses of the lower layers.</summary>
    internal void BlendOverLowerLayers(Span<JointPose> lowerLayerPoses)
    {
        // The weight stays 0 without a mask, so the mask can't be null below.
        if (layerWeight <= 0) return;
        CalculatePoses();
        for (int i = 0; i < lowerLayerPoses.Length; i++)
            if (animatedObjectMask![i]) lowerLayerPoses[i] = JointPose.Lerp(lowerLayerPoses[i], poses[i], layerWeight);
    }

    private void ChangeStateIfDue(float frameSeconds)
    {
        if (activeState!.HasEnded(playedStateSeconds, ClipDurationSeconds))
        {
            // An ended state without a successor is one that fades out its layer.
            if (activeState.NextState is { } nextState) ChangeState(nextState, frameSeconds);
            else EndCurrentState();
            return;
        }
        // The first requested state in the layer's order decides. If it is the active one or is
        // blocked, the search still ends, so later states can't take over.
        foreach (AnimationState candidate in Layer.States)
        {
            if (!candidate.IsRequestedByParameters(animator.ParameterValues, activeState)) continue;
            if (candidate != activeState && activeState.CanChangeTo(candidate, playedStateSeconds, ClipDurationSeconds))
                ChangeState(candidate, frameSeconds);
            return;
        }
    }

    private void ChangeState(AnimationState nextState, float frameSeconds)
    {
        if (nextState.FadeInSeconds > 0)
        {
            previousState = activeState;
            playedPreviousStateSeconds = playedStateSeconds;
            previousClipDurationSeconds = ClipDurationSeconds;
            previousPlaybackSpeed = activeState!.GetPlaybackSpeed(animator.ParameterValues);
            stateFadeSecondsLeft = nextState.FadeInSeconds;
            BeginBlendFromCurrentPose(nextState.FadeInSeconds);
            // With a frame of 0.02 and a fade of 0.1 seconds, the blend starts at 0.2.
            poseBlendProgress = Math.Min(1, frameSeconds / poseBlendSeconds); // otherwise the figure would stand still for a frame
        }
        else previousState = null;

        // Saved first because EnterState overwrites the gait time.
        double previousPlayedGaitSeconds = playedGaitSeconds;
        bool keepsGait = nextState.SynchronizedLoopClip is not null && nextState.SynchronizedLoopClip == activeState!.SynchronizedLoopClip;
        EnterState(nextState, nextState.StartProgress);
        if (!keepsGait) return;
        playedGaitSeconds = previousPlayedGaitSeconds;
        // A plain loop continues in step: a gait time of 2.5 in a 1-second clip gives 0.5. With an
        // additive base, only the base continues and the state's own clip begins at its start
        // progress.
        if (nextState.AdditiveBaseClip is null) playedStateSeconds = previousPlayedGaitSeconds % ClipDurationSeconds;
    }

    private void EnterState(AnimationState nextState, float startProgress)
    {
        stateChangeCount++;
        activeState = nextState;
        currentClip = animator.GetStateClip(nextState);
        // Needs the new clip to be set already, since the duration is read from it.
        playedStateSeconds = playedGaitSeconds = startProgress * ClipDurationSeconds;
    }

    private void BeginBlendFromCurrentPose(float blendSeconds)
    {
        poses.CopyTo(blendStartPoses, 0);
        poseBlendProgress = 0;
        poseBlendSeconds = blendSeconds;
    }

    private void ApplyRootMotion(AnimationTrack rootMotionTrack, double previousPlayedSeconds)
    {
        rootMotionTrack.SamplePose(currentClip!.GetProgress(previousPlayedSeconds, activeState!.Loops), out JointPose poseBefore);
        rootMotionTrack.SamplePose(currentClip.GetProgress(playedStateSeconds, activeState.Loops), out JointPose pose);
        SceneObject figure = animator.Object;
        // Removes the clip's rotation so far, which gives the orientation the figure had at the
        // clip's zero rotation. The clip's movement is relative to that orientation, not to the
        // current one.
        Quaternion startRotation = figure.LocalRotation * Quaternion.Conjugate(poseBefore.Rotation);
        figure.LocalPosition += Vector3.Transform((pose.Position - poseBefore.Position) * figure.LocalScale, startRotation);
        figure.LocalRotation = Quaternion.Normalize(startRotation * pose.Rotation);
    }
}
