using System.Data.Common;
using Microsoft.Data.Sqlite;
using Npgsql;
using Serve;

namespace ServerTests;

/// <summary>
/// Opens the database of a test: a file, or a new schema in PostgreSQL if the environment variable TEST_DATABASE contains a connection string.
/// </summary>
internal static class TestDatabase
{
    private static readonly string? connectionString = Environment.GetEnvironmentVariable("TEST_DATABASE");

    internal static bool IsPostgres => !string.IsNullOrEmpty(connectionString);

    internal static PlayerDatabase Open(string folder) =>
        IsPostgres ? new(OpenPostgresConnection(folder)) : PlayerDatabase.Open(GetDatabaseFile(folder));

    /// <summary>Runs statements while no server uses the database.</summary>
    internal static void Execute(string folder, string statements)
    {
        using DbConnection connection = IsPostgres ? OpenPostgresConnection(folder) : new SqliteConnection($"Data Source={GetDatabaseFile(folder)};Pooling=false");
        if (!IsPostgres) connection.Open();
        using DbCommand command = connection.CreateCommand();
        command.CommandText = statements;
        command.ExecuteNonQuery();
    }

    private static string GetDatabaseFile(string folder) => Path.Combine(folder, "players.db");

    internal static NpgsqlConnection OpenPostgresConnection(string folder)
    {
        string schema = Path.GetFileName(folder).Replace('-', '_').ToLowerInvariant();
        var connection = new NpgsqlConnection($"{connectionString};Pooling=false;Search Path={schema}");
        connection.Open();
        using var command = new NpgsqlCommand($"create schema if not exists {schema}", connection);
        command.ExecuteNonQuery();
        return connection;
    }
}

/// <summary>A test for PostgreSQL, which is skipped if the tests use a file.</summary>
internal sealed class PostgresFactAttribute : FactAttribute
{
    public PostgresFactAttribute()
    {
        if (!TestDatabase.IsPostgres) Skip = "The environment variable TEST_DATABASE contains no connection string.";
    }
}
