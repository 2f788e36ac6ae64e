/*
 * Publishes the desktop project into a temporary folder and checks that no developer tool is left
 * in it. ReadSymbolNames lists the types, methods and fields of an assembly; the tools must be in
 * the one that the tests use and absent from the published one. The folder is created for each
 * test instance and deleted by Dispose.
 */
using System.Diagnostics;
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using Game;

namespace Tests.Debug;

public sealed class PublishedGameTests : IDisposable
{
    private readonly string publishFolder = Directory.CreateTempSubdirectory("pelloran-published-").FullName;

    [Fact]
    public void Published_game_contains_no_developer_tools()
    {
        // Climbs from the folder of the tests to the one with the solution, so the tests have to
        // run from somewhere inside the repository.
        string repositoryPath = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(repositoryPath, "Pelloran.slnx"))) repositoryPath = Path.GetDirectoryName(repositoryPath)!;
        using Process publish = Process.Start(new ProcessStartInfo("dotnet",
            ["publish", Path.Combine(repositoryPath, "desktop"), "-o", publishFolder, "-v", "quiet", "--nologo"])
        {
            RedirectStandardOutput = true, Environment = { ["MSBUILDDISABLENODEREUSE"] = "1" },
        })!;
        // The output is read before waiting, because a full pipe would block the publishing
        // process. Reading ends only when the pipe is closed, which a build node kept alive for
        // reuse could delay.
        string buildOutput = publish.StandardOutput.ReadToEnd();
        publish.WaitForExit();
        Assert.True(publish.ExitCode == 0, buildOutput);

        Assert.DoesNotContain(Directory.EnumerateFiles(publishFolder, "*", SearchOption.AllDirectories),
            static file => Path.GetFileName(file).StartsWith("Testing", StringComparison.Ordinal));
        HashSet<string> publishedNames = ReadSymbolNames(Path.Combine(publishFolder, "program", "Screens.dll"));
        HashSet<string> debugNames = ReadSymbolNames(typeof(Start).Assembly.Location);
        string[] toolNames = [nameof(DeveloperToolsPanel), nameof(SkilledBot), nameof(MonkeyTestBot), "DeletePlayerDataAndExit", "StartTestRace", "FillWallet", "IsAutoPlaying",
            "GrantsDeveloperCoins", nameof(PelloranGame.StartMissionWithoutDialog)];
        // A misspelt or renamed tool would be missing from the published game anyway. This check
        // makes such a name fail.
        Assert.Empty(toolNames.Except(debugNames));
        Assert.Empty(publishedNames.Intersect(toolNames));
    }

    private static HashSet<string> ReadSymbolNames(string assemblyPath)
    {
        using var assemblyReader = new PEReader(File.OpenRead(assemblyPath));
        MetadataReader metadata = assemblyReader.GetMetadataReader();
        return
        [
            .. metadata.TypeDefinitions.Select(type => metadata.GetString(metadata.GetTypeDefinition(type).Name)),
            .. metadata.MethodDefinitions.Select(method => metadata.GetString(metadata.GetMethodDefinition(method).Name)),
            .. metadata.FieldDefinitions.Select(field => metadata.GetString(metadata.GetFieldDefinition(field).Name)),
        ];
    }

    public void Dispose() => Directory.Delete(publishFolder, true);
}
