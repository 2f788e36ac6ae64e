using Npgsql;
using Serve;

namespace ServerTests;

/// <summary>
/// Opens the database of a test: a file, or a new schema in PostgreSQL if the environment variable BOOKS contains a connection string.
/// </summary>
internal static class TestDatabase
{
    internal static PlayerDatabase Open(string folder)
    {
        if (Environment.GetEnvironmentVariable("BOOKS") is not { Length: > 0 } connectionString)
            return PlayerDatabase.Open(Path.Combine(folder, "players.db"));

        string schema = Path.GetFileName(folder).Replace('-', '_').ToLowerInvariant();
        var connection = new NpgsqlConnection($"{connectionString};Pooling=false;Search Path={schema}");
        connection.Open();
        using var command = new NpgsqlCommand($"create schema if not exists {schema}", connection);
        command.ExecuteNonQuery();
        return new(connection);
    }
}
