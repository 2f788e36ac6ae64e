using Npgsql;
using Serve;

namespace ServerTests;

/// <summary>What a test's server keeps: in a file or, where BOOKS names a PostgreSQL to connect to, in a new schema there.</summary>
internal static class Books
{
    internal static Store Open(string folder)
    {
        if (Environment.GetEnvironmentVariable("BOOKS") is not { Length: > 0 } database) return Store.Open(Path.Combine(folder, "players.db"));

        string schema = Path.GetFileName(folder).Replace('-', '_').ToLowerInvariant();
        var connection = new NpgsqlConnection($"{database};Pooling=false;Search Path={schema}");
        connection.Open();
        using var make = new NpgsqlCommand($"create schema if not exists {schema}", connection);
        make.ExecuteNonQuery();
        return new(connection);
    }
}
