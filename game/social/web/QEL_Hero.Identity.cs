using Engine;

namespace Game;

// The player's identity: friend code and name.
public sealed partial class QEL_Hero
{
    /// <summary>The player's friend code. Other players enter it to add the player as a friend.</summary>
    public string playerID = "";

    /// <summary>The length of each half of the friend code.</summary>
    public int IDDigit = FriendCode.Length / 2;

    /// <summary>
    /// Whether the friend code was replaced at this start of the game, because the game couldn't prove that the old one belongs to the player.
    /// </summary>
    private bool hasNewFriendCode;

    internal void LoadOrCreatePlayerId()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        // Ignore a friend code that was stored without an identifier, because other players may have the same one.
        playerID = Preferences.HasValue(QEL_Constants.playerPref_Identifier) ? store._Get(QEL_Constants.PlayerPref_PlayerID, playerID) : "";
        if (Server.IsNewPlayer && playerID.Length > 0)
        {
            hasNewFriendCode = true;
            playerID = "";
            store._Delete_GivenKey(QEL_Constants.playerPref_Identifier);
        }
        if (playerID.Length == 0)
        {
            playerID = QEL_GameView.generateShareID_New(IDDigit);
            store._Set(QEL_Constants.PlayerPref_PlayerID, playerID);
            store._SaveAll(); // save at once, because servers have to receive the same code even after a crash
        }
        Server.PlayerId = playerID;
    }

    /// <summary>Shows the player's new friend code, because friends have to add the player again with it.</summary>
    internal void ShowNewFriendCode()
    {
        if (hasNewFriendCode && prevFrnd.Length > 0) QEL_GameView.Start_Toast($"{pQelTranslator!.getString("NewShareCode")} {playerID}");
    }

    /// <summary>Gives a new player a name, and reports it to the server.</summary>
    public void CheckAndUpdateName()
    {
        // The server doesn't know the new friend code yet.
        if (hasNewFriendCode) PostScoreCall();
        if (Preferences.HasValue(QEL_GameView.kGetNickName)) return;

        string shortName = QEL_GameView.newPlayerName.Split('\'')[0];
        QEL_GameView.strNickName = shortName.Length > 0 ? shortName : QEL_GameView.newPlayerName;
        Preferences.Set(QEL_GameView.kGetNickName, QEL_GameView.strNickName);
        PostScoreCall();
    }
}

public sealed partial class QEL_GameView
{
    /// <summary>The random identifier of the player's files: 32 hexadecimal digits. Created on first use.</summary>
    private static string PlayerFilesIdentifier
    {
        get
        {
            QEL_Preference store = QEL_Preference.getInstance();
            string identifier = store._Get(QEL_Constants.playerPref_Identifier, "");
            if (identifier.Length > 0) return identifier;
            store._Set(QEL_Constants.playerPref_Identifier, identifier = FriendCode.CreateIdentifier());
            return identifier;
        }
    }

    /// <summary>Returns a number of up to 19 digits that identifies this player.</summary>
    public static string getDeviceID()
    {
        const int MaxDigits = 19;

        string identifier = PlayerFilesIdentifier;
        int halfLength = identifier.Length / 2;
        string digits = $"{CRC(identifier[..halfLength])}{CRC(identifier[halfLength..])}";
        return digits.Length > MaxDigits ? digits[..MaxDigits] : digits;
    }

    public static string generateShareID_New(int NumofDigit) => FriendCode.FromIdentifier(PlayerFilesIdentifier);

    public static string getShareCode(int digits, long nCrc) => FriendCode.Encode(digits, nCrc);

    /// <summary>Creates the default name of a new player, unless it exists already.</summary>
    public static void generateDefaultName()
    {
        if (Preferences.HasValue(QEL_Constants.PlayerPref_DefaultName)) return;

        newPlayerName = FriendCode.CreateDefaultName(PlayerFilesIdentifier);
        QEL_Preference.getInstance()._Set(QEL_Constants.PlayerPref_DefaultName, newPlayerName);
        if (!Preferences.HasValue(kGetNickName)) return;
        strNickName = Preferences.GetText(kGetNickName, "");
        if (strNickName != "Guest") return;
        strNickName = newPlayerName;
        Preferences.Set(kGetNickName, strNickName);
    }

    public static long CRC(string str) => Wire.Checksum.Compute(str);
}
