using System.Numerics;
using SharpGLTF.Animations;
using SharpGLTF.Schema2;

namespace Engine;

/// <summary>
/// Clips that animate the same objects, read from a model or from a `.clips` text. They contain poses relative to the rest pose, so the same clip
/// fits tall and small figures, and widgets at any place.
/// </summary>
internal sealed class ClipFile
{
    private const float SamplesPerSecond = 60;

    private readonly Dictionary<string, AnimationClip> clipsByName = [];

    private ClipFile(string path, string[] targets, AnimationClip[] clips)
    {
        Path = path;
        TargetNames = targets;
        Clips = clips;
        foreach (AnimationClip clip in clips) clipsByName[clip.Name] = clip;
        MirroredTargetIndices = [.. Enumerable.Range(0, targets.Length).Select(FindMirroredTarget)];
        AnimatedProperties = new AnimatedProperties[targets.Length];
        for (int i = 0; i < targets.Length; i++)
            foreach (AnimationClip clip in clips) AnimatedProperties[i] |= clip.Tracks[i]?.AnimatedProperties ?? Engine.AnimatedProperties.None;
    }

    internal string Path { get; }

    /// <summary>The names of the animated objects. The empty name is the object that plays the clips.</summary>
    internal string[] TargetNames { get; }

    /// <summary>The index of each target's counterpart on the other side of the body, or its own index if there is none.</summary>
    internal int[] MirroredTargetIndices { get; }

    internal AnimatedProperties[] AnimatedProperties { get; }

    internal AnimationClip[] Clips { get; }

    internal AnimationClip? this[string name] => clipsByName.GetValueOrDefault(name);

    internal static ClipFile? Load(string path) => Content.GetOrLoad(path, ReadClips);

    private static ClipFile? ReadClips(string path)
    {
        if (Content.FindFile(path, ".clips") is { } text) return CreateFromText(path, text);
        if (Content.FindFile(path, ".glb") is { } model) return CreateFromModel(path, ModelFile.OpenModel(path, model));
        Log.Warning($"content has no clips '{path}'");
        return null;
    }

    private int FindMirroredTarget(int targetIndex)
    {
        int counterpartIndex = Array.IndexOf(TargetNames, GetCounterpartName(TargetNames[targetIndex]));
        return counterpartIndex < 0 ? targetIndex : counterpartIndex;
    }

    // Names of bones on the left side contain ".L", those on the right side ".R".
    private static string GetCounterpartName(string name)
    {
        if (name.Contains(".L", StringComparison.Ordinal)) return name.Replace(".L", ".R", StringComparison.Ordinal);
        if (name.Contains(".R", StringComparison.Ordinal)) return name.Replace(".R", ".L", StringComparison.Ordinal);
        return name;
    }

    // ---- Clips of a model

    private static ClipFile CreateFromModel(string path, ModelRoot model)
    {
        Node? holder = ModelFile.FindContainerNode(model);
        Node[] moved = [.. model.LogicalNodes.Where(node => node != holder && node.IsTransformAnimated)];
        return new(path, Array.ConvertAll(moved, static node => node.Name ?? ""), [.. model.LogicalAnimations.Select(animation => new AnimationClip
        {
            Name = animation.Name ?? "",
            DurationSeconds = Math.Max(animation.Duration, 0.001f),
            Tracks = Array.ConvertAll(moved, node => CreateTrack(node, animation)),
            RootMotion = holder is null ? null : CreateTrack(holder, animation),
        })]);
    }

    private static AnimationTrack? CreateTrack(Node node, Animation animation)
    {
        NodeCurveSamplers curves = node.GetCurveSamplers(animation);
        if (!curves.HasTransformCurves) return null;

        Matrix4x4.Decompose(node.LocalMatrix, out Vector3 scale, out Quaternion turn, out Vector3 at);
        Quaternion back = Quaternion.Conjugate(turn);
        return new()
        {
            Positions = ResampleCurve(curves.Translation, animation.Duration, v => ModelFile.MirrorX(v - at), Vector3.Lerp),
            Rotations = ResampleCurve(curves.Rotation, animation.Duration, q => ModelFile.MirrorX(Quaternion.Normalize(back * q)), Quaternion.Lerp),
            Scales = [.. ResampleCurve(curves.Scale, animation.Duration, v => v / scale, Vector3.Lerp).SkipWhile(static v => v.NearlyEquals(Vector3.One))],
        };
    }

    private static T[] ResampleCurve<T>(
        IAnimationSampler<T>? curve, float seconds, Func<T, T> change, Func<T, T, float, T> between) where T : struct
    {
        if (curve is null) return [];
        if (curve.InterpolationMode == AnimationInterpolationMode.CUBICSPLINE)
        {
            ICurveSampler<T> points = curve.CreateCurveSampler(true);
            return ResampleCurve(seconds, time => change(points.GetPoint(time)));
        }
        (float Time, T Value)[] keys = [.. curve.GetLinearKeys()];
        if (Array.TrueForAll(keys, key => key.Value.Equals(keys[0].Value))) return [change(keys[0].Value)];

        int next = 0;
        return ResampleCurve(seconds, time =>
        {
            while (next < keys.Length && keys[next].Time <= time) next++;
            if (next == 0 || next == keys.Length) return change(keys[Math.Max(0, next - 1)].Value);
            (float previousTime, T previousValue) = keys[next - 1];
            (float nextTime, T nextValue) = keys[next];
            return change(between(previousValue, nextValue, (time - previousTime) / (nextTime - previousTime)));
        });
    }

    /// <summary>Returns the values of a curve at equal intervals, or only the first one if they are all equal.</summary>
    private static T[] ResampleCurve<T>(float durationSeconds, Func<float, T> getValueAt) where T : struct
    {
        int intervalCount = Math.Max(1, (int)MathF.Ceiling(durationSeconds * SamplesPerSecond - 0.01f));
        var samples = new T[intervalCount + 1];
        for (int i = 0; i <= intervalCount; i++) samples[i] = getValueAt(durationSeconds * i / intervalCount);
        return Array.TrueForAll(samples, value => value.Equals(samples[0])) ? samples[..1] : samples;
    }

    // ---- Clips of a text file

    private static ClipFile CreateFromText(string path, string file)
    {
        List<TextNode> lines = TextNode.ReadFile(file);
        // The empty name is the object that plays the clips.
        string[] targets =
            [.. lines.SelectMany(static clip => clip.Children).Where(static l => l.Kind == "on").Select(static l => l.Word(1)).Prepend("").Distinct()];
        return new(path, targets, [.. lines.Select(line => ReadClip(line, targets))]);
    }

    private static AnimationClip ReadClip(TextNode line, string[] targets)
    {
        if (line.Kind != "clip") throw line.CreateError($"a clip was expected, not '{line.Kind}'");
        float length = line.GetNumberAt(2);
        return new()
        {
            Name = line.Word(1),
            DurationSeconds = length > 0 ? length : throw line.CreateError("a clip needs a length"),
            Loops = line.HasWord("loop"),
            MethodCalls = [.. line.Children.Where(static l => l.Kind == "event")
                .Select(static l => new ClipMethodCall(l.Word(1), l.WordCount > 2 ? l.Word(2) : null, l.GetNumber("at", 0))).OrderBy(static c => c.Time)],
            Tracks = Array.ConvertAll(targets, target => ReadTrack(
                target.Length == 0 ? line.Children : line.Children.Find(l => l.Kind == "on" && l.Word(1) == target)?.Children, length)),
        };
    }

    private static AnimationTrack? ReadTrack(List<TextNode>? lines, float length)
    {
        var moves = new List<Func<float, Vector3>>();
        Func<float, Vector3>? turn = null, scale = null, color = null, alpha = null;
        foreach (TextNode line in lines ?? [])
        {
            switch (line.Kind)
            {
                case "at": moves.Add(ReadCurve(line, length, line.ParseVector)); break;
                case "x": moves.Add(ReadCurve(line, length, text => line.ParseNumber(text) * Vector3.UnitX)); break;
                case "y": moves.Add(ReadCurve(line, length, text => line.ParseNumber(text) * Vector3.UnitY)); break;
                case "turn": turn = ReadCurve(line, length, ParseAngles); break;
                case "scale": scale = ReadCurve(line, length, line.ParseVector); break;
                case "alpha": alpha = ReadCurve(line, length, line.ParseVector); break;
                case "color": color = ReadCurve(line, length, text => { Color c = line.ParseColor(text); return new(c.R, c.G, c.B); }); break;
                case "on" or "event": break;
                default: throw line.CreateError($"a clip changes no '{line.Kind}'");
            }

            Vector3 ParseAngles(string text) =>
                text.Contains(',', StringComparison.Ordinal) ? line.ParseVector(text) : line.ParseNumber(text) * Vector3.UnitZ;
        }
        var track = new AnimationTrack
        {
            Positions = moves.Count == 0 ? []
                : ResampleCurve(length, time => moves.Aggregate(Vector3.Zero, (sum, move) => sum + move(time))),
            Rotations = turn is null ? [] : ResampleCurve(length, time => WorldSpace.FromAngles(turn(time))),
            Scales = scale is null ? [] : ResampleCurve(length, scale),
            Tints = color is null && alpha is null ? []
                : ResampleCurve(length, time => new Vector4(color?.Invoke(time) ?? Vector3.One, alpha?.Invoke(time).X ?? 1)),
        };
        return track.AnimatedProperties == Engine.AnimatedProperties.None ? null : track;
    }

    /// <summary>
    /// Reads keys of the form `seconds:value`, and returns the function that calculates the value at a time. Between two keys the value eases in and
    /// out, or changes at constant speed if the line contains `even`. With `times=3` the keys are played three times during the clip.
    /// </summary>
    private static Func<float, Vector3> ReadCurve(TextNode line, float length, Func<string, Vector3> read)
    {
        var keys = new List<(float Time, Vector3 Value)>();
        for (int i = 1; i < line.WordCount; i++)
        {
            if (line.Word(i) == "even") continue;
            string[] key = line.Word(i).Split(':');
            if (key.Length != 2) throw line.CreateError($"'{line.Word(i)}' is no key like 0.5:1");
            keys.Add((line.ParseNumber(key[0]), read(key[1])));
        }
        if (keys.Count == 0) throw line.CreateError($"'{line.Kind}' needs keys");
        bool even = line.HasWord("even");
        float period = length / line.GetNumber("times", 1);
        return time =>
        {
            if (period < length) time %= period;
            int next = keys.FindIndex(key => key.Time > time);
            if (next < 0) return keys[^1].Value;
            if (next == 0) return keys[0].Value;
            (float previousTime, Vector3 previousValue) = keys[next - 1];
            (float nextTime, Vector3 nextValue) = keys[next];
            float progress = (time - previousTime) / (nextTime - previousTime);
            if (!even) progress = progress * progress * (3 - 2 * progress);
            return Vector3.Lerp(previousValue, nextValue, progress);
        };
    }
}
