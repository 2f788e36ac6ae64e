using System.Numerics;
using SharpGLTF.Animations;
using SharpGLTF.Schema2;

namespace Engine;

/// <summary>
/// The animation clips in a model or a `.clips` text. Their poses are relative to the rest pose, so that a clip fits figures of any size.
/// </summary>
internal sealed class ClipFile
{
    private const float SamplesPerSecond = 60;

    private readonly Dictionary<string, AnimationClip> clipsByName = [];

    private ClipFile(string contentPath, string[] animatedObjectNames, AnimationClip[] clips)
    {
        ContentPath = contentPath;
        AnimatedObjectNames = animatedObjectNames;
        Clips = clips;
        foreach (AnimationClip clip in clips) clipsByName[clip.Name] = clip;
        OppositeSideObjectIndices = [.. Enumerable.Range(0, animatedObjectNames.Length).Select(FindOppositeSideObjectIndex)];
        AnimatedPropertiesByObjectIndex = new AnimatedProperties[animatedObjectNames.Length];
        for (int i = 0; i < animatedObjectNames.Length; i++)
            foreach (AnimationClip clip in clips)
                AnimatedPropertiesByObjectIndex[i] |= clip.TracksByObjectIndex[i]?.AnimatedProperties ?? Engine.AnimatedProperties.None;
    }

    internal string ContentPath { get; }

    /// <summary>The names of the animated objects. An empty name means the object that plays the clip.</summary>
    internal string[] AnimatedObjectNames { get; }

    /// <summary>For each animated object: the index of its counterpart on the other side of the body, or its own index if it has none.</summary>
    internal int[] OppositeSideObjectIndices { get; }

    internal AnimatedProperties[] AnimatedPropertiesByObjectIndex { get; }

    internal AnimationClip[] Clips { get; }

    internal AnimationClip? this[string name] => clipsByName.GetValueOrDefault(name);

    internal static ClipFile? Load(string contentPath) => Content.GetOrLoad(contentPath, ReadClipFile);

    private static ClipFile? ReadClipFile(string contentPath)
    {
        if (Content.FindFile(contentPath, ".clips") is { } text) return CreateFromText(contentPath, text);
        if (Content.FindFile(contentPath, ".glb") is { } model) return CreateFromModel(contentPath, ModelFile.OpenGltfModel(contentPath, model));
        return Content.LogMissing<ClipFile>("clips", contentPath);
    }

    private int FindOppositeSideObjectIndex(int objectIndex)
    {
        int counterpartIndex = Array.IndexOf(AnimatedObjectNames, GetOppositeSideBoneName(AnimatedObjectNames[objectIndex]));
        return counterpartIndex < 0 ? objectIndex : counterpartIndex;
    }

    // Names of bones on the left side contain ".L", those on the right side ".R".
    private static string GetOppositeSideBoneName(string boneName)
    {
        if (boneName.Contains(".L", StringComparison.Ordinal)) return boneName.Replace(".L", ".R", StringComparison.Ordinal);
        if (boneName.Contains(".R", StringComparison.Ordinal)) return boneName.Replace(".R", ".L", StringComparison.Ordinal);
        return boneName;
    }

    // ---- Clips of a model

    private static ClipFile CreateFromModel(string contentPath, ModelRoot model)
    {
        Node? containerNode = ModelFile.FindContainerNode(model);
        Node[] animatedNodes = [.. model.LogicalNodes.Where(node => node != containerNode && node.IsTransformAnimated)];
        string[] animatedNodeNames = Array.ConvertAll(animatedNodes, static node => node.Name ?? "");
        return new(contentPath, animatedNodeNames, [.. model.LogicalAnimations.Select(animation => new AnimationClip
        {
            Name = animation.Name ?? "",
            DurationSeconds = Math.Max(animation.Duration, 0.001f),
            TracksByObjectIndex = Array.ConvertAll(animatedNodes, node => CreateTrack(node, animation)),
            RootMotionTrack = containerNode is null ? null : CreateTrack(containerNode, animation),
        })]);
    }

    private static AnimationTrack? CreateTrack(Node node, Animation animation)
    {
        NodeCurveSamplers curves = node.GetCurveSamplers(animation);
        if (!curves.HasTransformCurves) return null;

        Matrix4x4.Decompose(node.LocalMatrix, out Vector3 restScale, out Quaternion restRotation, out Vector3 restPosition);
        Quaternion inverseRestRotation = Quaternion.Conjugate(restRotation);
        Vector3[] scales = ResampleCurve(curves.Scale, animation.Duration, scale => scale / restScale, Vector3.Lerp);
        return new()
        {
            PositionSamples = ResampleCurve(curves.Translation, animation.Duration, v => ModelFile.MirrorX(v - restPosition), Vector3.Lerp),
            RotationSamples = ResampleCurve(
                curves.Rotation, animation.Duration, q => ModelFile.MirrorX(Quaternion.Normalize(inverseRestRotation * q)), Quaternion.Lerp),
            ScaleSamples = Array.TrueForAll(scales, static scale => scale.NearlyEquals(Vector3.One)) ? [] : scales,
        };
    }

    private static T[] ResampleCurve<T>(
        IAnimationSampler<T>? curve, float durationSeconds, Func<T, T> convertValue, Func<T, T, float, T> interpolate) where T : struct
    {
        if (curve is null) return [];
        if (curve.InterpolationMode == AnimationInterpolationMode.CUBICSPLINE)
        {
            ICurveSampler<T> sampler = curve.CreateCurveSampler(true);
            return ResampleCurve(durationSeconds, time => convertValue(sampler.GetPoint(time)));
        }
        (float Time, T Value)[] keys = [.. curve.GetLinearKeys()];
        if (Array.TrueForAll(keys, key => key.Value.Equals(keys[0].Value))) return [convertValue(keys[0].Value)];

        int nextKeyIndex = 0;
        return ResampleCurve(durationSeconds, time =>
        {
            while (nextKeyIndex < keys.Length && keys[nextKeyIndex].Time <= time) nextKeyIndex++;
            if (nextKeyIndex == 0 || nextKeyIndex == keys.Length) return convertValue(keys[Math.Max(0, nextKeyIndex - 1)].Value);
            (float previousTime, T previousValue) = keys[nextKeyIndex - 1];
            (float nextTime, T nextValue) = keys[nextKeyIndex];
            return convertValue(interpolate(previousValue, nextValue, (time - previousTime) / (nextTime - previousTime)));
        });
    }

    /// <summary>Returns the values of a curve at equal time intervals, or only one value if the curve is constant.</summary>
    private static T[] ResampleCurve<T>(float durationSeconds, Func<float, T> getValueAt) where T : struct
    {
        int intervalCount = Math.Max(1, (int)MathF.Ceiling(durationSeconds * SamplesPerSecond - 0.01f));
        var samples = new T[intervalCount + 1];
        for (int i = 0; i <= intervalCount; i++) samples[i] = getValueAt(durationSeconds * i / intervalCount);
        return Array.TrueForAll(samples, value => value.Equals(samples[0])) ? samples[..1] : samples;
    }

    // ---- Clips of a text file

    private static ClipFile CreateFromText(string contentPath, string filePath)
    {
        List<ContentFileLine> lines = ContentFileLine.ReadFile(filePath);
        // An empty name means the object that plays the clips.
        string[] animatedObjectNames =
            [.. lines.SelectMany(static clip => clip.Children).Where(static l => l.Keyword == "on").Select(static l => l.GetWord(1)).Prepend("").Distinct()];
        return new(contentPath, animatedObjectNames, [.. lines.Select(line => ReadClip(line, animatedObjectNames))]);
    }

    private static AnimationClip ReadClip(ContentFileLine line, string[] animatedObjectNames)
    {
        if (line.Keyword != "clip") throw line.CreateError($"a clip was expected, not '{line.Keyword}'");
        float durationSeconds = line.GetNumberAt(2);
        return new()
        {
            Name = line.GetWord(1),
            DurationSeconds = durationSeconds > 0 ? durationSeconds : throw line.CreateError("a clip needs a length"),
            Loops = line.HasWord("loop"),
            MethodCalls = [.. line.Children.Where(static l => l.Keyword == "event")
                .Select(static l => new ClipMethodCall(l.GetWord(1), l.WordCount > 2 ? l.GetWord(2) : null, l.GetNumber("at", 0)))
                .OrderBy(static c => c.SecondsIntoClip)],
            TracksByObjectIndex = Array.ConvertAll(animatedObjectNames, objectName => ReadTrack(
                objectName.Length == 0 ? line.Children : line.Children.Find(l => l.Keyword == "on" && l.GetWord(1) == objectName)?.Children, durationSeconds,
                line.HasWord("loop"))),
        };
    }

    private static AnimationTrack? ReadTrack(List<ContentFileLine>? lines, float durationSeconds, bool loops)
    {
        var movementCurves = new List<Func<float, Vector3>>();
        Func<float, Vector3>? rotationCurve = null, scaleCurve = null, colorCurve = null, opacityCurve = null;
        foreach (ContentFileLine line in lines ?? [])
        {
            switch (line.Keyword)
            {
                case "at": movementCurves.Add(ReadCurve(line, durationSeconds, loops, line.ParseVector)); break;
                case "x": movementCurves.Add(ReadCurve(line, durationSeconds, loops, text => line.ParseNumber(text) * Vector3.UnitX)); break;
                case "y": movementCurves.Add(ReadCurve(line, durationSeconds, loops, text => line.ParseNumber(text) * Vector3.UnitY)); break;
                case "turn": rotationCurve = ReadCurve(line, durationSeconds, loops, ParseAngles); break;
                case "scale": scaleCurve = ReadCurve(line, durationSeconds, loops, line.ParseVector); break;
                case "alpha": opacityCurve = ReadCurve(line, durationSeconds, loops, line.ParseVector); break;
                case "color": colorCurve = ReadCurve(line, durationSeconds, loops, text => { Color c = line.ParseColor(text); return new(c.R, c.G, c.B); }); break;
                case "on" or "event": break;
                default: throw line.CreateError($"a clip changes no '{line.Keyword}'");
            }

            Vector3 ParseAngles(string text) =>
                text.Contains(',', StringComparison.Ordinal) ? line.ParseVector(text) : line.ParseNumber(text) * Vector3.UnitZ;
        }
        var track = new AnimationTrack
        {
            PositionSamples = movementCurves.Count == 0 ? []
                : ResampleCurve(durationSeconds, time => movementCurves.Aggregate(Vector3.Zero, (sum, move) => sum + move(time))),
            RotationSamples = rotationCurve is null
                ? [] : ResampleCurve(durationSeconds, time => WorldSpace.CreateRotationFromEulerAngles(rotationCurve(time))),
            ScaleSamples = scaleCurve is null ? [] : ResampleCurve(durationSeconds, scaleCurve),
            TintSamples = colorCurve is null && opacityCurve is null ? []
                : ResampleCurve(durationSeconds, time => new Vector4(colorCurve?.Invoke(time) ?? Vector3.One, opacityCurve?.Invoke(time).X ?? 1)),
        };
        return track.AnimatedProperties == Engine.AnimatedProperties.None ? null : track;
    }

    /// <summary>
    /// Reads a curve from keyframes such as `0.5:1`, and returns it as a function of the time. The value follows a smooth curve through the keyframes, or
    /// changes linearly with `even`. `times=3` plays the keyframes three times.
    /// </summary>
    private static Func<float, Vector3> ReadCurve(ContentFileLine line, float durationSeconds, bool loops, Func<string, Vector3> parseValue)
    {
        var keys = new List<(float Time, Vector3 Value)>();
        for (int i = 1; i < line.WordCount; i++)
        {
            if (line.GetWord(i) == "even") continue;
            string[] key = line.GetWord(i).Split(':');
            if (key.Length != 2) throw line.CreateError($"'{line.GetWord(i)}' is no key like 0.5:1");
            keys.Add((line.ParseNumber(key[0]), parseValue(key[1])));
        }
        if (keys.Count == 0) throw line.CreateError($"'{line.Keyword}' needs keys");
        bool hasConstantSpeed = line.HasWord("even");
        float period = durationSeconds / line.GetNumber("times", 1);
        Vector3[] speeds = GetSpeedsAtKeyframes(keys, isRepeated: loops && keys[^1].Time >= period);
        return time =>
        {
            if (period < durationSeconds) time %= period;
            int nextKeyIndex = keys.FindIndex(key => key.Time > time);
            if (nextKeyIndex < 0) return keys[^1].Value;
            if (nextKeyIndex == 0) return keys[0].Value;
            (float previousTime, Vector3 previousValue) = keys[nextKeyIndex - 1];
            (float nextTime, Vector3 nextValue) = keys[nextKeyIndex];
            float seconds = nextTime - previousTime, progress = (time - previousTime) / seconds;
            if (hasConstantSpeed) return Vector3.Lerp(previousValue, nextValue, progress);
            float remaining = 1 - progress;
            return Vector3.Lerp(previousValue, nextValue, progress * progress * (3 - 2 * progress))
                + seconds * progress * remaining * (remaining * speeds[nextKeyIndex - 1] - progress * speeds[nextKeyIndex]);
        };
    }

    /// <summary>
    /// Returns how fast the value changes at each keyframe. It only stops where it turns back, and at both ends of a curve that isn't repeated.
    /// </summary>
    private static Vector3[] GetSpeedsAtKeyframes(List<(float Time, Vector3 Value)> keyframes, bool isRepeated)
    {
        var speeds = new Vector3[keyframes.Count];
        for (int i = 1; i < keyframes.Count - 1; i++) speeds[i] = GetKeyframeSpeed(GetAverageSpeed(i), GetAverageSpeed(i + 1));
        if (isRepeated && keyframes.Count > 1) speeds[0] = speeds[^1] = GetKeyframeSpeed(GetAverageSpeed(keyframes.Count - 1), GetAverageSpeed(1));
        return speeds;

        Vector3 GetAverageSpeed(int keyIndex) =>
            (keyframes[keyIndex].Value - keyframes[keyIndex - 1].Value) / (keyframes[keyIndex].Time - keyframes[keyIndex - 1].Time);

        // The harmonic mean, because the curve then never exceeds its keyframes.
        static Vector3 GetKeyframeSpeed(Vector3 speedBefore, Vector3 speedAfter) =>
            new(GetHarmonicMean(speedBefore.X, speedAfter.X), GetHarmonicMean(speedBefore.Y, speedAfter.Y),
                GetHarmonicMean(speedBefore.Z, speedAfter.Z));

        static float GetHarmonicMean(float a, float b) => a * b > 0 ? 2 * a * b / (a + b) : 0;
    }
}
