using System.Data.Common;
using System.Numerics;
using Wire;

namespace Serve;

/// <summary>
/// The leaderboards. They keep the highest score of each player. Of two equal scores, the older one has the better rank.
/// The number of players is stored for each band of scores, so that even the rank of the last of a million players is computed quickly.
/// </summary>
internal sealed class Boards(Store store)
{
    internal const string Chase = "board_chase", Missions = "board_mission", Races = "board_race_points";

    private const int WorldRowCount = 5;

    internal static bool Exists(string? board) => board is Chase or Missions or Races;

    /// <summary>Stores a score if it is the highest one of the player.</summary>
    internal Task Post(string board, string player, long score)
    {
        if (score <= 0) return Task.CompletedTask;
        score = Math.Min(score, int.MaxValue);
        return store.RunAsync(work =>
        {
            long? before = work.SelectNumber($"select score from Score where board = {board} and player = {player}");
            if (before >= score) return false;
            work.Execute($"""
                insert into Score (board, player, score, at) values ({board}, {player}, {score}, {work.GetTimestamp()})
                on conflict (board, player) do update set score = excluded.score, at = excluded.at
                """);
            if (before is { } old) Count(work, board, old, -1);
            Count(work, board, score, 1);
            return true;
        });
    }

    /// <summary>Returns the five best players, or the four best and the player if the player's rank is lower.</summary>
    internal Task<List<WorldRow>> World(string board, string player) => store.RunAsync(work =>
    {
        List<BoardRow> rows = GetTopRows(work, board, WorldRowCount);
        if (rows.TrueForAll(row => row.Id != player) && GetOwnRow(work, board, player) is { } own)
        {
            if (rows.Count == WorldRowCount) rows.RemoveAt(WorldRowCount - 1);
            rows.Add(own);
        }
        Dictionary<string, string> names = GetNames(work, rows.Select(static row => row.Id));
        return rows.ConvertAll(row => new WorldRow(row.Id, (int)row.Score, row.Rank, names.GetValueOrDefault(row.Id, "")));
    });

    /// <summary>
    /// Returns the player's own row, and either the first rows of a leaderboard or the rows around the player. There are none around a player without
    /// a score.
    /// </summary>
    internal Task<BoardWindow> GetWindow(string board, string player, bool around, int count) => store.RunAsync(work =>
    {
        BoardRow? own = GetOwnRow(work, board, player);
        if (own is null) return new BoardWindow(new(player, 0, 0), around ? [] : GetTopRows(work, board, count));
        return new BoardWindow(own, around ? GetRowsAround(work, board, own, count) : GetTopRows(work, board, count));
    });

    internal Task<List<PlayerCard>> GetNames(IEnumerable<string> ids) => store.RunAsync(work =>
        GetNames(work, ids.Where(Players.IsFriendCode).Distinct()).Select(static pair => new PlayerCard(pair.Key, pair.Value)).ToList());

    private static List<BoardRow> GetTopRows(Store.Transaction work, string board, int count)
    {
        int rank = 0;
        return work.Select($"select player, score from Score where board = {board} order by score desc, at, player limit {count}",
            row => new BoardRow(row.GetString(0), ++rank, row.GetInt64(1)));
    }

    private static BoardRow? GetOwnRow(Store.Transaction work, string board, string player)
    {
        Standing? place = work.SelectFirst(
            $"select score, at from Score where board = {board} and player = {player}", static row => new Standing(row.GetInt64(0), row.GetInt64(1)));
        return place is null ? null : new(player, Rank(work, board, place), place.Score);
    }

    private static int Rank(Store.Transaction work, string board, Standing place)
    {
        (long score, long at) = place;
        int band = GetBand(score);
        long better = work.SelectNumber($"select coalesce(sum(players), 0) from Band where board = {board} and band > {band}") ?? 0;
        better += work.SelectNumber($"select count(*) from Score where board = {board} and score > {score} and score < {GetLowestScore(band + 1)}") ?? 0;
        better += work.SelectNumber($"select count(*) from Score where board = {board} and score = {score} and at < {at}") ?? 0;
        return (int)better + 1;
    }

    // Returns the player's row with the rows above and below it, half of them on each side. If there are too few on one side, more are taken from the
    // other.
    private static List<BoardRow> GetRowsAround(Store.Transaction work, string board, BoardRow own, int count)
    {
        long at = work.SelectNumber($"select at from Score where board = {board} and player = {own.Id}") ?? 0;
        static (string Id, long Score) Row(DbDataReader row) => (row.GetString(0), row.GetInt64(1));

        List<(string Id, long Score)> above = work.Select(
            $"select player, score from Score where board = {board} and score = {own.Score} and at < {at} order by at desc limit {count}", Row);
        above.AddRange(work.Select(
            $"select player, score from Score where board = {board} and score > {own.Score} order by score, at desc limit {count - above.Count}", Row));
        List<(string Id, long Score)> below = work.Select(
            $"select player, score from Score where board = {board} and score = {own.Score} and at > {at} order by at limit {count}", Row);
        below.AddRange(work.Select(
            $"select player, score from Score where board = {board} and score < {own.Score} order by score desc, at limit {count - below.Count}", Row));

        int aboveCount = Math.Min(above.Count, Math.Max(count / 2, count - 1 - below.Count));
        List<(string Id, long Score)> rows = [.. above.Take(aboveCount).Reverse(), (own.Id, own.Score), .. below];
        return [.. rows.Take(count).Select((row, i) => new BoardRow(row.Id, own.Rank - aboveCount + i, row.Score))];
    }

    private static Dictionary<string, string> GetNames(Store.Transaction work, IEnumerable<string> ids)
    {
        var names = new Dictionary<string, string>();
        foreach (string id in ids)
            if (work.SelectFirst($"select name from Player where id = {id}", static row => row.GetString(0)) is { } name)
                names[id] = name;
        return names;
    }

    // Changes the stored number of players whose score is in the same band.
    private static void Count(Store.Transaction work, string board, long score, int change) => work.Execute($"""
        insert into Band (board, band, players) values ({board}, {GetBand(score)}, {change})
        on conflict (board, band) do update set players = Band.players + excluded.players
        """);

    // The bands of scores: 64 from each power of two to the next, so the scores of one band differ by 1.5 % at most.
    private const int BandBits = 6;

    internal static int GetBand(long score)
    {
        int power = Math.Max(0, BitOperations.Log2((ulong)score) - BandBits);
        return (power << BandBits) + (int)(score >> power);
    }

    internal static long GetLowestScore(int band)
    {
        int power = Math.Max(0, (band >> BandBits) - 1);
        return (long)(band - (power << BandBits)) << power;
    }

    private sealed record Standing(long Score, long At);
}
