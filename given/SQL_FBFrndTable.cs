using Engine;

namespace Game;

/// <summary>The columns that all tables of friends have.</summary>
public abstract class FriendRow
{
    [PrimaryKey(AutoIncrement = true)] public int Id { get; set; }
    public string? UID { get; set; }
    public string? Name { get; set; }
    public int userCurrentLevel { get; set; }
    public int Score { get; set; }
    public byte[]? picData { get; set; }
    public bool isImageLoad { get; set; }
    public string? userAskMsg { get; set; }
    public string? userSendMsg { get; set; }

    private protected string Start =>
        $"[Id={Id}, UserID={UID}, UserName={Name},CurrentLevel={userCurrentLevel}, Score={Score}, picData={picData},isImgLoad={isImageLoad}";
}

/// <summary>A friend and his progress.</summary>
public sealed class SQL_FBFrndTable : FriendRow
{
    public string? gameMode { get; set; }
    public string? gameType { get; set; }
    public int rank { get; set; }

    public override string ToString() => $"{Start},gameMode={gameMode},gameType={gameType}]";
}

/// <summary>A friend in the leaderboard for chases.</summary>
public class SQL_FBFrndTableChase : FriendRow
{
    public string? gameType { get; set; }
    public int rank { get; set; }

    public override string ToString() => $"{Start},gameType={gameType}]";
}

/// <summary>A friend in the leaderboard for missions.</summary>
public sealed class SQL_FBFrndTableMission : SQL_FBFrndTableChase;

/// <summary>A player in the global leaderboard for chases.</summary>
public class SQL_GlobalListTableChase
{
    [PrimaryKey(AutoIncrement = true)] public int Id { get; set; }
    public string? UID { get; set; }
    public string? Name { get; set; }
    public int userCurrentLevel { get; set; }
    public int Score { get; set; }
    public string? gameType { get; set; }
    public int rank { get; set; }

    public override string ToString() =>
        $"[Id={Id}, UserID={UID}, UserName={Name},CurrentLevel={userCurrentLevel}, Score={Score}, gameType={gameType}]";
}

/// <summary>A player in the global leaderboard for missions.</summary>
public sealed class SQL_GlobalListTableMission : SQL_GlobalListTableChase;

/// <summary>The stored data of a player from a race.</summary>
public sealed class SQL_MultiplayerData
{
    public string? sUserId { get; set; }
    public string? sMultiPlayerInfo { get; set; }

    public override string ToString() => $"[sUserId={sUserId},sMultiPlayerInfo={sMultiPlayerInfo}]";
}
