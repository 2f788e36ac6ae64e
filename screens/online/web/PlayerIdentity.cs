using Engine;
using Wire;

namespace Game;

/// <summary>The player's friend code, which identifies the player to friends and servers, and the default name of a new player.</summary>
internal sealed class PlayerIdentity(NickName nickName)
{
    private string? deviceId;

    /// <summary>
    /// Whether the friend code was replaced at this start of the game, because the game couldn't prove that the old one belongs to the player.
    /// </summary>
    public bool HasNewFriendCode { get; private set; }

    /// <summary>The player's friend code. Other players enter it to add the player as a friend.</summary>
    public string PlayerId { get; private set; } = "";

    public void LoadOrCreatePlayerId()
    {
        // Ignore a friend code that was stored without an identifier, because other players may have the same one.
        PlayerId = Preferences.HasValue(ScreenConstants.PlayerIdentifierKey) ? SaveData.Get(ScreenConstants.FriendCodeKey, PlayerId) : "";
        if (Server.IsNewPlayer && PlayerId.Length > 0)
        {
            Log.Warning("The player's key is missing or damaged, so the player gets a new friend code. Friends have to enter it.");
            HasNewFriendCode = true;
            PlayerId = "";
            SaveData.Delete(ScreenConstants.PlayerIdentifierKey);
        }
        if (PlayerId.Length == 0)
        {
            PlayerId = CreateFriendCode();
            SaveData.Set(ScreenConstants.FriendCodeKey, PlayerId);
            SaveData.Save(); // save at once, because servers have to receive the same code even after a crash
        }
        Server.PlayerId = PlayerId;
    }

    /// <summary>Creates the default name of a new player, unless it exists already.</summary>
    public void CreateDefaultPlayerName()
    {
        if (Preferences.HasValue(Constants.DefaultPlayerNameKey)) return;
        nickName.StoreDefaultName(FriendCode.CreateDefaultPlayerName(PlayerFilesIdentifier));
    }

    // ---- The identifier of the player's files

    /// <summary>The random identifier of the player's files: 32 hexadecimal digits. Created on first use.</summary>
    private static string PlayerFilesIdentifier
    {
        get
        {
            string identifier = SaveData.Get(ScreenConstants.PlayerIdentifierKey, "");
            if (identifier.Length > 0) return identifier;
            SaveData.Set(ScreenConstants.PlayerIdentifierKey, identifier = FriendCode.CreatePlayerIdentifier());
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

    public static string CreateFriendCode() => FriendCode.CreateFromPlayerIdentifier(PlayerFilesIdentifier);
}
