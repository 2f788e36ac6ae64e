using Engine;
using Wire;

namespace Game;

/// <summary>The player's friend code, which identifies the player to friends and servers, and the default name of a new player.</summary>
internal sealed class PlayerIdentity(Online online)
{
    private string? deviceId;

    /// <summary>
    /// Whether the friend code was replaced at this start of the game, because the game couldn't prove that the old one belongs to the player.
    /// </summary>
    private bool hasNewFriendCode;

    /// <summary>The player's friend code. Other players enter it to add the player as a friend.</summary>
    public string PlayerId { get; private set; } = "";

    public void LoadOrCreatePlayerId()
    {
        // Ignore a friend code that was stored without an identifier, because other players may have the same one.
        PlayerId = Preferences.HasValue(Constants.PlayerIdentifierKey) ? SaveData.Get(Constants.FriendCodeKey, PlayerId) : "";
        if (Server.IsNewPlayer && PlayerId.Length > 0)
        {
            hasNewFriendCode = true;
            PlayerId = "";
            SaveData.Delete(Constants.PlayerIdentifierKey);
        }
        if (PlayerId.Length == 0)
        {
            PlayerId = CreateFriendCode();
            SaveData.Set(Constants.FriendCodeKey, PlayerId);
            SaveData.Save(); // save at once, because servers have to receive the same code even after a crash
        }
        Server.PlayerId = PlayerId;
    }

    /// <summary>Shows the player's new friend code, because friends have to add the player again with it.</summary>
    public void ShowNewFriendCode()
    {
        if (hasNewFriendCode && online.Friends.HasHadFriends) Screens.Toast.ShowText($"{Texts.NewFriendCode} {PlayerId}");
    }

    // ---- Names

    /// <summary>Gives a new player a name, and reports it to the server.</summary>
    public void EnsurePlayerName()
    {
        // The server doesn't know the new friend code yet.
        if (hasNewFriendCode) online.Leaderboards.PostScoresAgain();
        if (online.Profile.NickName.TryUseDefaultName()) online.Leaderboards.PostScoresAgain();
    }

    /// <summary>Creates the default name of a new player, unless it exists already.</summary>
    public void CreateDefaultPlayerName()
    {
        if (Preferences.HasValue(Constants.DefaultPlayerNameKey)) return;
        online.Profile.NickName.StoreDefaultName(FriendCode.CreateDefaultPlayerName(PlayerFilesIdentifier));
    }

    // ---- The identifier of the player's files

    /// <summary>The random identifier of the player's files: 32 hexadecimal digits. Created on first use.</summary>
    private static string PlayerFilesIdentifier
    {
        get
        {
            string identifier = SaveData.Get(Constants.PlayerIdentifierKey, "");
            if (identifier.Length > 0) return identifier;
            SaveData.Set(Constants.PlayerIdentifierKey, identifier = FriendCode.CreatePlayerIdentifier());
            return identifier;
        }
    }

    /// <summary>A number of up to 19 digits that identifies this player.</summary>
    public string DeviceId => deviceId ??= CalculateDeviceId();

    private static string CalculateDeviceId()
    {
        const int MaxDigits = 19;

        string identifier = PlayerFilesIdentifier;
        int halfLength = identifier.Length / 2;
        string digits = $"{Checksum.Compute(identifier[..halfLength])}{Checksum.Compute(identifier[halfLength..])}";
        return digits.Length > MaxDigits ? digits[..MaxDigits] : digits;
    }

    public static string CreateFriendCode() => FriendCode.FromPlayerIdentifier(PlayerFilesIdentifier);
}
