using System.Data.Common;
using System.Numerics;
using Wire;

namespace Serve;

/// <summary>
/// Leaderboards with the highest score of each player. Of two equal scores, the older one has the better rank. The number of players is stored for
/// each range of scores, so that ranks are calculated quickly even with a million players.
/// </summary>
internal sealed class Leaderboards(PlayerDatabase database)
{
    private const int WorldLeaderboardRowCount = 5;

    /// <summary>Stores a score if it is the highest one of the player.</summary>
    internal Task StoreScoreIfHighest(string boardId, string playerId, long score)
    {
        if (score <= 0) return Task.CompletedTask;
        score = Math.Min(score, int.MaxValue);
        return database.RunAsync(transaction =>
        {
            long? previousScore = transaction.SelectNumber($"select score from Score where board = {boardId} and player = {playerId}");
            if (previousScore >= score) return false;
            transaction.Execute($"""
                insert into Score (board, player, score, at) values ({boardId}, {playerId}, {score}, {transaction.GetUniqueTimestamp()})
                on conflict (board, player) do update set score = excluded.score, at = excluded.at
                """);
            if (previousScore is { } oldScore) ChangePlayerCountInScoreBand(transaction, boardId, oldScore, -1);
            ChangePlayerCountInScoreBand(transaction, boardId, score, 1);
            return true;
        });
    }

    /// <summary>Returns the five best players, or the four best and the requesting player, if that player's rank is lower.</summary>
    internal Task<List<WorldLeaderboardRow>> GetWorldLeaderboard(string boardId, string playerId) => database.RunAsync(transaction =>
    {
        List<LeaderboardReplyRow> rows = GetTopRows(transaction, boardId, WorldLeaderboardRowCount);
        if (rows.TrueForAll(row => row.Id != playerId) && GetPlayerRow(transaction, boardId, playerId) is { } ownRow)
        {
            if (rows.Count == WorldLeaderboardRowCount) rows.RemoveAt(WorldLeaderboardRowCount - 1);
            rows.Add(ownRow);
        }
        Dictionary<string, string> playerNames = GetPlayerNames(transaction, rows.Select(static row => row.Id));
        return rows.ConvertAll(row => new WorldLeaderboardRow(row.Id, (int)row.Score, row.Rank, playerNames.GetValueOrDefault(row.Id, "")));
    });

    /// <summary>
    /// Returns the player's own row, and either the first rows of the leaderboard or the rows around the player. There are no rows around a player
    /// without a score.
    /// </summary>
    internal Task<LeaderboardReply> GetLeaderboard(string boardId, string playerId, bool isAroundPlayer, int rowCount) => database.RunAsync(transaction =>
    {
        LeaderboardReplyRow? ownRow = GetPlayerRow(transaction, boardId, playerId);
        if (ownRow is null) return new LeaderboardReply(new(playerId, 0, 0), isAroundPlayer ? [] : GetTopRows(transaction, boardId, rowCount));
        return new LeaderboardReply(
            ownRow, isAroundPlayer ? GetRowsAround(transaction, boardId, ownRow, rowCount) : GetTopRows(transaction, boardId, rowCount));
    });

    internal Task<List<PlayerIdentity>> GetPlayerNames(IEnumerable<string> playerIds) => database.RunAsync(transaction =>
        GetPlayerNames(transaction, playerIds.Where(PlayerAccounts.IsFriendCode).Distinct())
            .Select(static player => new PlayerIdentity(player.Key, player.Value)).ToList());

    private static List<LeaderboardReplyRow> GetTopRows(PlayerDatabase.DatabaseTransaction transaction, string boardId, int rowCount)
    {
        int rank = 0;
        return transaction.Select($"select player, score from Score where board = {boardId} order by score desc, at, player limit {rowCount}",
            row => new LeaderboardReplyRow(row.GetString(0), ++rank, row.GetInt64(1)));
    }

    private static LeaderboardReplyRow? GetPlayerRow(PlayerDatabase.DatabaseTransaction transaction, string boardId, string playerId)
    {
        TimedScore? standing = transaction.SelectFirst(
            $"select score, at from Score where board = {boardId} and player = {playerId}", static row => new TimedScore(row.GetInt64(0), row.GetInt64(1)));
        return standing is null ? null : new(playerId, CalculateRank(transaction, boardId, standing), standing.Score);
    }

    private static int CalculateRank(PlayerDatabase.DatabaseTransaction transaction, string boardId, TimedScore timedScore)
    {
        (long score, long scoreTime) = timedScore;
        int band = GetScoreBand(score);
        long nextBandScore = GetLowestScoreInBand(band + 1);
        long betterPlayerCount = transaction.SelectNumber($"select coalesce(sum(players), 0) from Band where board = {boardId} and band > {band}") ?? 0;
        betterPlayerCount += transaction.SelectNumber(
            $"select count(*) from Score where board = {boardId} and score > {score} and score < {nextBandScore}") ?? 0;
        betterPlayerCount += transaction.SelectNumber($"select count(*) from Score where board = {boardId} and score = {score} and at < {scoreTime}") ?? 0;
        return (int)betterPlayerCount + 1;
    }

    // Returns the player's row with the rows above and below it, if possible the same number on each side.
    private static List<LeaderboardReplyRow> GetRowsAround(
        PlayerDatabase.DatabaseTransaction transaction, string boardId, LeaderboardReplyRow ownRow, int rowCount)
    {
        long ownScoreTime = transaction.SelectNumber($"select at from Score where board = {boardId} and player = {ownRow.Id}") ?? 0;
        static (string Id, long Score) ReadRow(DbDataReader row) => (row.GetString(0), row.GetInt64(1));

        long ownScore = ownRow.Score;
        List<(string Id, long Score)> rowsAbove = transaction.Select(
            $"select player, score from Score where board = {boardId} and score = {ownScore} and at < {ownScoreTime} order by at desc limit {rowCount}",
            ReadRow);
        rowsAbove.AddRange(transaction.Select(
            $"select player, score from Score where board = {boardId} and score > {ownScore} order by score, at desc limit {rowCount - rowsAbove.Count}",
            ReadRow));
        List<(string Id, long Score)> rowsBelow = transaction.Select(
            $"select player, score from Score where board = {boardId} and score = {ownScore} and at > {ownScoreTime} order by at limit {rowCount}",
            ReadRow);
        rowsBelow.AddRange(transaction.Select(
            $"select player, score from Score where board = {boardId} and score < {ownScore} order by score desc, at limit {rowCount - rowsBelow.Count}",
            ReadRow));

        int rowsAboveCount = Math.Min(rowsAbove.Count, Math.Max(rowCount / 2, rowCount - 1 - rowsBelow.Count));
        List<(string Id, long Score)> rows = [.. rowsAbove.Take(rowsAboveCount).Reverse(), (ownRow.Id, ownRow.Score), .. rowsBelow];
        return [.. rows.Take(rowCount).Select((row, i) => new LeaderboardReplyRow(row.Id, ownRow.Rank - rowsAboveCount + i, row.Score))];
    }

    private static Dictionary<string, string> GetPlayerNames(PlayerDatabase.DatabaseTransaction transaction, IEnumerable<string> playerIds)
    {
        var playerNames = new Dictionary<string, string>();
        foreach (string playerId in playerIds)
            if (transaction.SelectFirst($"select name from Player where id = {playerId}", static row => row.GetString(0)) is { } name)
                playerNames[playerId] = name;
        return playerNames;
    }

    // Changes the number of players in the score band (a range of scores) to which the score belongs.
    private static void ChangePlayerCountInScoreBand(PlayerDatabase.DatabaseTransaction transaction, string boardId, long score, int countChange) =>
        transaction.Execute($"""
            insert into Band (board, band, players) values ({boardId}, {GetScoreBand(score)}, {countChange})
            on conflict (board, band) do update set players = Band.players + excluded.players
            """);

    // Between a power of two and the next one there are 2^6 = 64 bands, so that the scores of one band differ by 1.5 % at most.
    // A trigger in PlayerDatabase contains the same calculation.
    private const int ScoreBandPrecisionBits = 6;

    internal static int GetScoreBand(long score)
    {
        int shift = Math.Max(0, BitOperations.Log2((ulong)score) - ScoreBandPrecisionBits);
        return (shift << ScoreBandPrecisionBits) + (int)(score >> shift);
    }

    internal static long GetLowestScoreInBand(int band)
    {
        int shift = Math.Max(0, (band >> ScoreBandPrecisionBits) - 1);
        return (long)(band - (shift << ScoreBandPrecisionBits)) << shift;
    }

    private sealed record TimedScore(long Score, long Timestamp);
}
