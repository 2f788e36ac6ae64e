using Engine;

namespace Game;

/// <summary>What all lists of friends hold.</summary>
public abstract class FriendRow
{
    [PrimaryKey(Counts = true)] public int Id { get; set; }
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

/// <summary>A friend, and how far he has come.</summary>
public sealed class SQL_FBFrndTable : FriendRow
{
    public string? gameMode { get; set; }
    public string? gameType { get; set; }
    public int rank { get; set; }

    public override string ToString() => $"{Start},gameMode={gameMode},gameType={gameType}]";
}

/// <summary>A friend in the list of chases.</summary>
public class SQL_FBFrndTableChase : FriendRow
{
    public string? gameType { get; set; }
    public int rank { get; set; }

    public override string ToString() => $"{Start},gameType={gameType}]";
}

/// <summary>A friend in the list of missions.</summary>
public sealed class SQL_FBFrndTableMission : SQL_FBFrndTableChase;

/// <summary>A player on the world's board of chases.</summary>
public class SQL_GlobalListTableChase
{
    [PrimaryKey(Counts = true)] public int Id { get; set; }
    public string? UID { get; set; }
    public string? Name { get; set; }
    public int userCurrentLevel { get; set; }
    public int Score { get; set; }
    public string? gameType { get; set; }
    public int rank { get; set; }

    public override string ToString() =>
        $"[Id={Id}, UserID={UID}, UserName={Name},CurrentLevel={userCurrentLevel}, Score={Score}, gameType={gameType}]";
}

/// <summary>A player on the world's board of missions.</summary>
public sealed class SQL_GlobalListTableMission : SQL_GlobalListTableChase;

/// <summary>What is kept of a player met in a race.</summary>
public sealed class SQL_MultiplayerData
{
    public string? sUserId { get; set; }
    public string? sMultiPlayerInfo { get; set; }

    public override string ToString() => $"[sUserId={sUserId},sMultiPlayerInfo={sMultiPlayerInfo}]";
}
