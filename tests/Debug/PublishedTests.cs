/*
 * Runs dotnet publish for the desktop project and compares names in the metadata of two
 * assemblies, the published Game.dll and the one that contains Start. Names collects them, and
 * each tool must occur in the second but not in the first. The temporary folder lives as long as
 * the test instance.
 */
using System.Diagnostics;
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using Game;

namespace Tests.Debug;

public sealed class PublishedTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("pelloran-published-").FullName;

    [Fact]
    public void Published_game_contains_no_developer_tools()
    {
        string root = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(root, "Pelloran.slnx"))) root = Path.GetDirectoryName(root)!;
        using Process publish = Process.Start(new ProcessStartInfo("dotnet", ["publish", Path.Combine(root, "desktop"), "-o", folder, "-v", "quiet", "--nologo"])
        {
            RedirectStandardOutput = true, Environment = { ["MSBUILDDISABLENODEREUSE"] = "1" },
        })!;
        // Draining the output first keeps the process from stalling on a full pipe, and the text
        // explains a failed exit code.
        string words = publish.StandardOutput.ReadToEnd();
        publish.WaitForExit();
        Assert.True(publish.ExitCode == 0, words);

        Assert.DoesNotContain(Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories), static file => Path.GetFileName(file).StartsWith("Testing", StringComparison.Ordinal));
        HashSet<string> names = Names(Path.Combine(folder, "Game.dll")), own = Names(typeof(Start).Assembly.Location);
        string[] tools = ["TestingScript", "SkilledBot", "MonkeyTestBot", "drawDebugMsg", "clearData", "testing", "HS_AddCoins", "bAIMode", "bTestingTeamPurpose", nameof(QEL_Hero.StartMissionWithoutDialog)];
        // Proves that the list is up to date, as an outdated name would pass the next check
        // without testing anything.
        Assert.Empty(tools.Except(own));
        Assert.Empty(names.Intersect(tools));
    }

    /// <summary>
    /// Reads the metadata without loading the assembly. Properties are not listed under their own
    /// names, so an entry in tools has to name a type, method or field.
    /// </summary>
    private static HashSet<string> Names(string assembly)
    {
        using var file = new PEReader(File.OpenRead(assembly));
        MetadataReader all = file.GetMetadataReader();
        return
        [
            .. all.TypeDefinitions.Select(type => all.GetString(all.GetTypeDefinition(type).Name)),
            .. all.MethodDefinitions.Select(method => all.GetString(all.GetMethodDefinition(method).Name)),
            .. all.FieldDefinitions.Select(field => all.GetString(all.GetFieldDefinition(field).Name)),
        ];
    }

    public void Dispose() => Directory.Delete(folder, true);
}
