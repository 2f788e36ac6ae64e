using Engine;

namespace Game;

// Who the player is for his friends and for the game's servers.
public sealed partial class QEL_Hero
{
    /// <summary>Ten letters and digits by which friends find him.</summary>
    public string playerID = "";

    /// <summary>Letters of each half of it.</summary>
    public int IDDigit = FriendCode.Length / 2;

    /// <summary>Friends find him by another code than before, for no server would have believed that the old one is his.</summary>
    private bool hasOtherCode;

    internal void findPlayerID()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        // A code that is older than the identifier came from somewhere else, and others may have it too.
        playerID = Preferences.Has(QEL_Constants.playerPref_Identifier) ? store._Get(QEL_Constants.PlayerPref_PlayerID, playerID) : "";
        if (Server.PlayerIsNew && playerID.Length > 0)
        {
            hasOtherCode = true;
            playerID = "";
            store._Delete_GivenKey(QEL_Constants.playerPref_Identifier);
        }
        if (playerID.Length == 0)
        {
            playerID = QEL_GameView.generateShareID_New(IDDigit);
            store._Set(QEL_Constants.PlayerPref_PlayerID, playerID);
            store._SaveAll(); // a server that has heard of him must find the same one after a crash
        }
        Server.Player = playerID;
    }

    /// <summary>Who has friends must give them his new code.</summary>
    internal void tellOtherCode()
    {
        if (hasOtherCode && prevFrnd.Length > 0) QEL_GameView.Start_Toast($"{pQelTranslator!.getString("NewShareCode")} {playerID}");
    }

    /// <summary>A new player has a name from the first online start on, and his friends see it.</summary>
    public void CheckAndUpdateName()
    {
        // The server has heard of nobody with this code.
        if (hasOtherCode) PostScoreCall();
        if (Preferences.Has(QEL_GameView.kGetNickName)) return;

        string plain = QEL_GameView.newPlayerName.Split('\'')[0];
        QEL_GameView.strNickName = plain.Length > 0 ? plain : QEL_GameView.newPlayerName;
        Preferences.Set(QEL_GameView.kGetNickName, QEL_GameView.strNickName);
        PostScoreCall();
    }
}

public sealed partial class QEL_GameView
{
    /// <summary>32 hexadecimal digits, drawn once for each player's files.</summary>
    private static string Identifier
    {
        get
        {
            QEL_Preference store = QEL_Preference.getInstance();
            string stored = store._Get(QEL_Constants.playerPref_Identifier, "");
            if (stored.Length > 0) return stored;
            store._Set(QEL_Constants.playerPref_Identifier, stored = FriendCode.NewIdentifier());
            return stored;
        }
    }

    /// <summary>Digits that tell this player from others.</summary>
    public static string getDeviceID()
    {
        const int longest = 19;

        string identifier = Identifier;
        int half = identifier.Length / 2;
        string digits = $"{CRC(identifier[..half])}{CRC(identifier[half..])}";
        return digits.Length > longest ? digits[..longest] : digits;
    }

    public static string generateShareID_New(int NumofDigit) => FriendCode.Of(Identifier);

    public static string getShareCode(int digits, long nCrc) => FriendCode.Letters(digits, nCrc);

    /// <summary>Once for each player's files.</summary>
    public static void generateDefaultName()
    {
        if (Preferences.Has(QEL_Constants.PlayerPref_DefaultName)) return;

        newPlayerName = FriendCode.FirstName(Identifier);
        QEL_Preference.getInstance()._Set(QEL_Constants.PlayerPref_DefaultName, newPlayerName);
        if (!Preferences.Has(kGetNickName)) return;
        strNickName = Preferences.Text(kGetNickName, "");
        if (strNickName != "Guest") return;
        strNickName = newPlayerName;
        Preferences.Set(kGetNickName, strNickName);
    }

    public static long CRC(string str) => Wire.Checksum.Of(str);
}
