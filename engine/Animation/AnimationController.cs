namespace Engine;

/// <summary>
/// The state machine of an <see cref="Animator"/>: states with their clips, and the rules by which one state follows another.
/// Read from a `.controller` file, whose format is described in docs/content-files.md.
/// </summary>
internal sealed class AnimationController
{
    private readonly Dictionary<string, int> parameterIndicesByName = [];
    private readonly List<float> defaultParameterValues = [];
    private readonly Dictionary<string, string> defaultClipNamesBySlot = [];
    private readonly Dictionary<string, string[]> stateNamesByGroup = [];

    private AnimationController(string contentPath, List<ContentFileLine> lines)
    {
        ContentPath = contentPath;
        float defaultFadeSeconds = 0;
        var stateLines = new List<ContentFileLine>();
        var layers = new List<AnimationLayer>();
        foreach (ContentFileLine line in lines)
        {
            switch (line.Keyword)
            {
                case "clips": ClipFile = ClipFile.Load(line.GetWord(1)) ?? throw line.CreateError($"there are no clips '{line.GetWord(1)}'"); break;
                case "parameter":
                    parameterIndicesByName[line.GetWord(1)] = defaultParameterValues.Count;
                    defaultParameterValues.Add(line.WordCount > 2 ? line.GetNumberAt(2) : 0);
                    break;
                case "slot": defaultClipNamesBySlot[line.GetWord(1)] = line.GetWord(2); break;
                case "group": stateNamesByGroup[line.GetWord(1)] = line.GetWordsFrom(2); break;
                case "fade": defaultFadeSeconds = line.GetNumberAt(1); break;
                case "state": stateLines.Add(line); break;
                case "layer": break;
                default: throw line.CreateError($"a controller has no '{line.Keyword}'");
            }
        }
        if (ClipFile is null) throw new InvalidDataException($"{contentPath}.controller names no clips");
        layers.Add(new(this, null, stateLines, defaultFadeSeconds));
        foreach (ContentFileLine line in lines)
            if (line.Keyword == "layer") layers.Add(new(this, line.GetWord(1), line.Children, defaultFadeSeconds));
        Layers = [.. layers];
    }

    internal string ContentPath { get; }
    internal ClipFile ClipFile { get; } = null!;

    /// <summary>
    /// The animation layers. The first one animates the whole figure. Each further layer is blended over it, and animates one bone with all bones
    /// below it.
    /// </summary>
    internal AnimationLayer[] Layers { get; }

    internal IReadOnlyList<float> DefaultParameterValues => defaultParameterValues;

    internal static AnimationController? Load(string contentPath) => Content.GetOrLoad(contentPath, static p =>
        Content.FindFile(p, ".controller") is { } file
            ? new(p, ContentFileLine.ReadFile(file)) : Content.LogMissing<AnimationController>("controller", p));

    internal bool HasClipSlot(string slotName) => defaultClipNamesBySlot.ContainsKey(slotName);

    /// <summary>Returns the name of the slot's default clip. The name of a clip is returned unchanged.</summary>
    internal string GetDefaultClipName(string slotOrClipName) => defaultClipNamesBySlot.GetValueOrDefault(slotOrClipName, slotOrClipName);

    internal int FindParameterIndex(string parameterName) => parameterIndicesByName.GetValueOrDefault(parameterName, -1);

    internal int GetParameterIndex(string parameterName, ContentFileLine lineForError) =>
        parameterIndicesByName.TryGetValue(parameterName, out int index)
            ? index : throw lineForError.CreateError($"no parameter '{parameterName}' is declared");

    /// <summary>Replaces each group name by the names of the states in the group. State names are kept.</summary>
    internal IEnumerable<string> ReplaceGroupsByTheirStates(IEnumerable<string> stateOrGroupNames) =>
        stateOrGroupNames.SelectMany(name => stateNamesByGroup.TryGetValue(name, out string[]? stateNames) ? stateNames : [name]);
}
