using Engine;
using Wire;

namespace Game;

// The player's identity: friend code and name.
public sealed partial class QEL_Hero
{
    /// <summary>The player's friend code. Other players enter it to add the player as a friend.</summary>
    public string PlayerId = "";

    /// <summary>
    /// Whether the friend code was replaced at this start of the game, because the game couldn't prove that the old one belongs to the player.
    /// </summary>
    private bool hasNewFriendCode;

    internal void LoadOrCreatePlayerId()
    {
        QEL_Preference store = QEL_Preference.GetInstance();
        // Ignore a friend code that was stored without an identifier, because other players may have the same one.
        PlayerId = Preferences.HasValue(QEL_Constants.PlayerIdentifierKey) ? store.Get(QEL_Constants.FriendCodeKey, PlayerId) : "";
        if (Server.IsNewPlayer && PlayerId.Length > 0)
        {
            hasNewFriendCode = true;
            PlayerId = "";
            store.Delete(QEL_Constants.PlayerIdentifierKey);
        }
        if (PlayerId.Length == 0)
        {
            PlayerId = QEL_GameView.CreateFriendCode();
            store.Set(QEL_Constants.FriendCodeKey, PlayerId);
            store.Save(); // save at once, because servers have to receive the same code even after a crash
        }
        Server.PlayerId = PlayerId;
    }

    /// <summary>Shows the player's new friend code, because friends have to add the player again with it.</summary>
    internal void ShowNewFriendCode()
    {
        if (hasNewFriendCode && PreviousFriendIds.Length > 0) QEL_GameView.ShowTextToast($"{Translator!.GetText("NewShareCode")} {PlayerId}");
    }

    /// <summary>Gives a new player a name, and reports it to the server.</summary>
    internal void EnsurePlayerName()
    {
        // The server doesn't know the new friend code yet.
        if (hasNewFriendCode) PostScoresAgain();
        if (Preferences.HasValue(QEL_GameView.NickNameKey)) return;

        string shortName = QEL_GameView.DefaultName.Split('\'')[0];
        QEL_GameView.ChosenName = shortName.Length > 0 ? shortName : QEL_GameView.DefaultName;
        Preferences.Set(QEL_GameView.NickNameKey, QEL_GameView.ChosenName);
        PostScoresAgain();
    }
}

public sealed partial class QEL_GameView
{
    /// <summary>The random identifier of the player's files: 32 hexadecimal digits. Created on first use.</summary>
    private static string PlayerFilesIdentifier
    {
        get
        {
            QEL_Preference store = QEL_Preference.GetInstance();
            string identifier = store.Get(QEL_Constants.PlayerIdentifierKey, "");
            if (identifier.Length > 0) return identifier;
            store.Set(QEL_Constants.PlayerIdentifierKey, identifier = FriendCode.CreateIdentifier());
            return identifier;
        }
    }

    /// <summary>Returns a number of up to 19 digits that identifies this player.</summary>
    private static string GetDeviceId()
    {
        const int MaxDigits = 19;

        string identifier = PlayerFilesIdentifier;
        int halfLength = identifier.Length / 2;
        string digits = $"{Checksum.Compute(identifier[..halfLength])}{Checksum.Compute(identifier[halfLength..])}";
        return digits.Length > MaxDigits ? digits[..MaxDigits] : digits;
    }

    internal static string CreateFriendCode() => FriendCode.FromIdentifier(PlayerFilesIdentifier);

    /// <summary>Creates the default name of a new player, unless it exists already.</summary>
    internal static void CreateDefaultName()
    {
        if (Preferences.HasValue(QEL_Constants.DefaultPlayerNameKey)) return;

        DefaultName = FriendCode.CreateDefaultName(PlayerFilesIdentifier);
        QEL_Preference.GetInstance().Set(QEL_Constants.DefaultPlayerNameKey, DefaultName);
        if (!Preferences.HasValue(NickNameKey)) return;
        ChosenName = Preferences.GetText(NickNameKey, "");
        if (ChosenName != "Guest") return;
        ChosenName = DefaultName;
        Preferences.Set(NickNameKey, ChosenName);
    }
}
