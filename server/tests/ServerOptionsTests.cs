using System.Text.RegularExpressions;
using Serve;

namespace ServerTests;

public sealed partial class ServerOptionsTests
{
    [Theory]
    [InlineData(false, ServerOptions.HelpText)]
    [InlineData(true, ServerOptions.HelpText + ServerOptions.ClusterHelpText)]
    public void Help_lists_exactly_the_options_that_the_program_accepts(bool inCluster, string help)
    {
        string[] allOptions = ListOptions(ServerOptions.HelpText + ServerOptions.ClusterHelpText);
        Assert.Contains("--cluster", allOptions);
        Assert.Equal(ListOptions(help), allOptions.Where(option => IsKnown(option, inCluster)));
    }

    private static string[] ListOptions(string help) => [.. OptionPattern().Matches(help).Select(static match => match.Value)];

    private static bool IsKnown(string option, bool inCluster)
    {
        string message = Record.Exception(() => ServerOptions.Parse([option, "1"], inCluster))?.Message ?? "";
        return !message.StartsWith("Unknown option", StringComparison.Ordinal);
    }

    [GeneratedRegex("--[a-z]+")]
    private static partial Regex OptionPattern();
}
