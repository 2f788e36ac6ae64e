/*
 * Compares the options in the help texts of ServerOptions with those that its Parse method
 * accepts, and checks the messages for invalid values. ListOptions finds the names in a help text,
 * and IsKnown tries each of them.
 */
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
        // The order counts too: the accepted options must come in the order of the help text.
        Assert.Equal(ListOptions(help), allOptions.Where(option => IsKnown(option, inCluster)));
    }

    [Theory]
    [InlineData("--port", "65536")]
    [InlineData("--calls", "0")] // every request would fail
    [InlineData("--connections", "0")]
    [InlineData("--data", "")]
    [InlineData("--data", "--port")]
    [InlineData("--address", "play.example.org")]
    [InlineData("--address", "https://")]
    public void Invalid_value_is_refused_with_a_message_that_names_the_option(string option, string value)
    {
        var exception = Assert.Throws<ArgumentException>(() => ServerOptions.Parse([option, value]));
        Assert.StartsWith($"{option} needs ", exception.Message, StringComparison.Ordinal);
    }

    private static string[] ListOptions(string help) => [.. OptionPattern().Matches(help).Select(static match => match.Value)];

    private static bool IsKnown(string option, bool inCluster)
    {
        // The value "1" needn't suit the option. Any other error, or none, means that the name is
        // known; only the message about an unknown option counts as a refusal.
        string message = Record.Exception(() => ServerOptions.Parse([option, "1"], inCluster))?.Message ?? "";
        return !message.StartsWith("Unknown option", StringComparison.Ordinal);
    }

    [GeneratedRegex("--[a-z]+")]
    private static partial Regex OptionPattern();
}
