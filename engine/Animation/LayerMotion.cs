/*
 * Runs the state machine of one animation layer and works out the posture it gives each target.
 * Begin sets the rest pose and, on a layer without a mask, the first state. After that, Advance
 * moves the clocks, carries the figure, tells events and then looks for the next state, while Pose
 * turns the clocks into postures. Enter and End count the changes they make, so Advance notices
 * one made from inside an event. A blend starts from a snapshot of the last calculated pose, not
 * from the old clip running on.
 */
using System.Numerics;

namespace Engine;

/// <summary>Plays one layer of a controller on one figure: keeps the current state and its time, and fades from one state to the next.</summary>
internal sealed class LayerMotion
{
    // Seconds in which the limbs blend to a state that is played by its name. The state itself begins at once.
    private const float LimbsFollow = 0.08f;

    private readonly Animator figure;
    private readonly bool[]? mask;
    private readonly int[] partners;
    /// <summary>
    /// The snapshot in before is kept apart from pose so that a blend does not feed on its own
    /// output.
    /// </summary>
    private readonly Posture[] pose, before;

    private State? state;
    private MotionClip? clip;
    /// <summary>
    /// Both count seconds of clip time. time places the state's own clip, stride the gait beneath
    /// it, which can run on through a change of state.
    /// </summary>
    private double time, stride;
    private int changes;

    /// <summary>
    /// Kept during a fade for Present and Progress; no posture is read from it.
    /// </summary>
    private State? leaving;
    private double leavingTime;
    private float leavingLength, leavingSpeed, fadeLeft;

    private float blend = 1, blendSeconds;
    private float cover;

    internal LayerMotion(Animator figure, Layer plan, Rig rig)
    {
        (this.figure, Plan, partners) = (figure, plan, rig.Clips.Partners);
        mask = plan.From is null ? null : rig.From(plan.From);
        pose = new Posture[partners.Length];
        before = new Posture[partners.Length];
    }

    internal Layer Plan { get; }

    internal State? Present => leaving ?? state;

    internal bool Changing => leaving is not null;

    /// <summary>
    /// Not wrapped: a looping clip of 2 seconds gives 1.5 after 3 seconds.
    /// </summary>
    internal float Progress => (float)(leaving is null ? time / Length : leavingTime / leavingLength);

    private float Length => clip?.Length ?? 1;

    internal void Begin()
    {
        (leaving, state, clip, cover) = (null, null, null, 0);
        Array.Fill(pose, Posture.Rest);
        if (mask is null && Plan.States.Length > 0) Enter(Plan.States[0], 0);
        // Enter leaves a running blend alone, so it is ended here and the first pose shows in
        // full.
        blend = 1;
    }

    internal void Play(State next, float start)
    {
        leaving = null;
        Blend(LimbsFollow);
        Enter(next, start);
    }

    /// <summary>
    /// Leaves pose as it is, so a masked layer fades out holding its last postures. Advance does
    /// not reach Follow without a state, so it takes Play or Begin to start one again.
    /// </summary>
    internal void End()
    {
        changes++;
        (leaving, state, clip) = (null, null, null);
    }

    internal void Replaced(string slot)
    {
        if (state?.Slot != slot) return;
        Blend(LimbsFollow);
        Enter(state, 0);
    }

    internal void Advance(float seconds)
    {
        if (leaving is not null)
        {
            leavingTime += seconds * leavingSpeed;
            fadeLeft -= seconds;
            if (fadeLeft <= 0) leaving = null;
        }
        if (blend < 1) blend = Math.Min(1, blend + seconds / blendSeconds);
        // A masked layer gains cover while it has a state and loses it otherwise; a frame of 0.03
        // seconds moves it by 0.25.
        if (mask is not null) cover = Math.Clamp(cover + (state is null ? -seconds : seconds) / 0.12f, 0, 1);
        if (state is null || clip is null) return;

        double from = time;
        time += seconds * state.Speed(figure.Values);
        stride += time - from;
        if (mask is null && figure.MovesRoot && clip.Root is { } root) Carry(root, from);

        int now = changes;
        clip.Pass(state.Events, from, time, state.Loops, (Layer: this, now), static (context, stateEvent) =>
        {
            context.Layer.figure.Tell(stateEvent.Value);
            return context.Layer.changes == context.now && context.Layer.figure.Live;
        });
        if (changes == now && figure.Live) Follow(seconds);
    }

    /// <summary>Returns the current pose of all targets.</summary>
    internal Span<Posture> Pose()
    {
        if (state is null || clip is null) return pose;
        bool mirrored = state.Mirrored(figure.Values);
        float part = clip.PartAt(time, state.Loops);
        for (int i = 0; i < pose.Length; i++)
        {
            Posture next = Posture.Rest;
            // A mirrored state reads the partner's track and flips the result below. Where there
            // is no track, the rest posture stands.
            clip.Tracks[mirrored ? partners[i] : i]?.Read(part, out next);
            if (mirrored) next = next.Mirrored;
            if (state.Under is { } gait && gait.Tracks[i] is { } step)
            {
                step.Read(gait.PartAt(stride, true), out Posture under);
                next = next.Over(under);
            }
            pose[i] = blend < 1 ? Posture.Between(before[i], next, blend) : next;
        }
        return pose;
    }

    /// <summary>Blends the pose of this layer over that of the layers below.</summary>
    internal void Cover(Span<Posture> below)
    {
        // Advance raises cover on masked layers alone, so mask is not null past this line.
        if (cover <= 0) return;
        Pose();
        for (int i = 0; i < below.Length; i++)
            if (mask![i]) below[i] = Posture.Between(below[i], pose[i], cover);
    }

    private void Follow(float seconds)
    {
        if (state!.Over(time, Length))
        {
            if (state.Next is { } next) Change(next, seconds);
            else End();
            return;
        }
        foreach (State wanted in Plan.States)
        {
            // The first wanted state in plan order decides. If it cannot be entered yet, the ones
            // after it are not tried.
            if (!wanted.Wanted(figure.Values, state)) continue;
            if (wanted != state && state.Allows(wanted, time, Length)) Change(wanted, seconds);
            return;
        }
    }

    private void Change(State next, float seconds)
    {
        if (next.Fade > 0)
        {
            (leaving, leavingTime, leavingLength, leavingSpeed) = (state, time, Length, state!.Speed(figure.Values));
            fadeLeft = next.Fade;
            Blend(next.Fade);
            blend = Math.Min(1, seconds / blendSeconds); // otherwise the figure would stand still for a frame
        }
        else leaving = null;

        double kept = stride;
        bool keepsGait = next.Gait is not null && next.Gait == state!.Gait;
        Enter(next, next.Start);
        if (!keepsGait) return;
        stride = kept;
        // Length is already that of the new clip: a stride of 2.5 seconds in a clip of 1 second
        // gives 0.5, so the gait goes on where it was.
        if (next.Under is null) time = kept % Length;
    }

    private void Enter(State next, float start)
    {
        changes++;
        state = next;
        clip = figure.ClipOf(next);
        time = stride = start * Length;
    }

    // Begins a blend from the current pose.
    private void Blend(float seconds)
    {
        pose.CopyTo(before, 0);
        (blend, blendSeconds) = (0, seconds);
    }

    private void Carry(Track root, double from)
    {
        root.Read(clip!.PartAt(from, state!.Loops), out Posture was);
        root.Read(clip.PartAt(time, state.Loops), out Posture now);
        SceneObject carried = figure.Object;
        // Taking the clip's earlier turn out of the figure's rotation leaves the heading in which
        // the clip's movement is meant. The step is turned by it before the later turn is put on.
        Quaternion start = carried.LocalRotation * Quaternion.Conjugate(was.Turn);
        carried.LocalPosition += Vector3.Transform((now.At - was.At) * carried.LocalScale, start);
        carried.LocalRotation = Quaternion.Normalize(start * now.Turn);
    }
}
