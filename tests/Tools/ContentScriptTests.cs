using System.Text.RegularExpressions;
using Engine;
using Game;

namespace Tests.Tools;

/// <summary>Checks the scripts that create content files. They contain names of component classes, which a renaming in the code doesn't change.</summary>
public sealed partial class ContentScriptTests
{
    [Fact]
    public void Scripts_only_write_components_that_exist()
    {
        string root = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(root, "Pelloran.slnx"))) root = Path.GetDirectoryName(root)!;
        string[] writtenNames =
        [
            .. Directory.EnumerateFiles(Path.Combine(root, "tools"), "*.py", SearchOption.AllDirectories)
                .SelectMany(static script => ComponentLine().Matches(File.ReadAllText(script))).Select(static match => match.Groups[1].Value).Distinct(),
        ];
        string[] componentNames = [.. Start.GameAssemblies.SelectMany(static assembly => assembly.GetTypes()).Where(static type => type.IsSubclassOf(typeof(Component)))
            .Select(static type => type.Name)];

        Assert.NotEmpty(writtenNames);
        Assert.Empty(writtenNames.Except(componentNames));
    }

    [GeneratedRegex(@"\bpart ([A-Z]\w+)")]
    private static partial Regex ComponentLine();
}
