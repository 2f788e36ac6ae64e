using System.Data.Common;
using Microsoft.AspNetCore.Http;

namespace Serve;

/// <summary>
/// Middleware that refuses a request if the database or a file isn't available, for example because the disk is full. Games receive only the status
/// code 503, and browsers also a page.
/// </summary>
internal sealed class StorageErrorHandler
{
    private const int MinMillisecondsBetweenEqualLogs = 60_000;

    private readonly Dictionary<string, long> nextLogTimesByProblem = [];

    internal async Task HandleErrors(HttpContext context, RequestDelegate next)
    {
        try { await next(context); }
        catch (Exception exception) when (!context.Response.HasStarted && DescribeProblem(exception) is { } problem)
        {
            LogProblem(problem, exception.Message);
            context.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
            if (!context.Request.Headers.Accept.ToString().Contains("text/html", StringComparison.OrdinalIgnoreCase)) return;
            // A browser only sends a POST request for the feedback form, because the server's pages have no other form.
            await PageTemplate.SendPage(context, HttpMethods.IsPost(context.Request.Method) ? "not-saved" : "unavailable");
        }
    }

    // Returns null if the exception has nothing to do with stored data.
    private static string? DescribeProblem(Exception exception) => exception switch
    {
        DbException or DatabaseBusyException => "The database is not available, so requests about friends and scores fail.",
        IOException or UnauthorizedAccessException => "A file of the server can't be read or written, so requests that need it fail.",
        _ => null,
    };

    // Doesn't log every failed request, because clients could fill the disk with log entries.
    private void LogProblem(string problem, string cause)
    {
        lock (nextLogTimesByProblem)
        {
            if (Environment.TickCount64 < nextLogTimesByProblem.GetValueOrDefault(problem)) return;
            try { Console.Error.WriteLine($"{DateTime.Now:yyyy-MM-dd HH:mm:ss} {problem} Races continue. Cause: {cause}"); }
            // The log may be on the same full disk. The next failed request tries again.
            catch (IOException) { return; }
            nextLogTimesByProblem[problem] = Environment.TickCount64 + MinMillisecondsBetweenEqualLogs;
        }
    }
}
