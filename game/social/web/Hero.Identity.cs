using Engine;
using Wire;

namespace Game;

// The player's identity: friend code and name.
public sealed partial class Hero
{
    /// <summary>The player's friend code. Other players enter it to add the player as a friend.</summary>
    public string PlayerId = "";

    /// <summary>
    /// Whether the friend code was replaced at this start of the game, because the game couldn't prove that the old one belongs to the player.
    /// </summary>
    private bool hasNewFriendCode;

    internal void LoadOrCreatePlayerId()
    {
        SaveData store = SaveData.GetInstance();
        // Ignore a friend code that was stored without an identifier, because other players may have the same one.
        PlayerId = Preferences.HasValue(Constants.PlayerIdentifierKey) ? store.Get(Constants.FriendCodeKey, PlayerId) : "";
        if (Server.IsNewPlayer && PlayerId.Length > 0)
        {
            hasNewFriendCode = true;
            PlayerId = "";
            store.Delete(Constants.PlayerIdentifierKey);
        }
        if (PlayerId.Length == 0)
        {
            PlayerId = GameView.CreateFriendCode();
            store.Set(Constants.FriendCodeKey, PlayerId);
            store.Save(); // save at once, because servers have to receive the same code even after a crash
        }
        Server.PlayerId = PlayerId;
    }

    /// <summary>Shows the player's new friend code, because friends have to add the player again with it.</summary>
    internal void ShowNewFriendCode()
    {
        if (hasNewFriendCode && PreviousFriendIds.Length > 0) GameView.ShowTextToast($"{Translator!.GetText("NewShareCode")} {PlayerId}");
    }

    /// <summary>Gives a new player a name, and reports it to the server.</summary>
    internal void EnsurePlayerName()
    {
        // The server doesn't know the new friend code yet.
        if (hasNewFriendCode) PostScoresAgain();
        if (Preferences.HasValue(GameView.NickNameKey)) return;

        string shortName = GameView.DefaultName.Split('\'')[0];
        GameView.ChosenName = shortName.Length > 0 ? shortName : GameView.DefaultName;
        Preferences.Set(GameView.NickNameKey, GameView.ChosenName);
        PostScoresAgain();
    }
}

public sealed partial class GameView
{
    /// <summary>The random identifier of the player's files: 32 hexadecimal digits. Created on first use.</summary>
    private static string PlayerFilesIdentifier
    {
        get
        {
            SaveData store = SaveData.GetInstance();
            string identifier = store.Get(Constants.PlayerIdentifierKey, "");
            if (identifier.Length > 0) return identifier;
            store.Set(Constants.PlayerIdentifierKey, identifier = FriendCode.CreateIdentifier());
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
        if (Preferences.HasValue(Constants.DefaultPlayerNameKey)) return;

        DefaultName = FriendCode.CreateDefaultName(PlayerFilesIdentifier);
        SaveData.GetInstance().Set(Constants.DefaultPlayerNameKey, DefaultName);
        if (!Preferences.HasValue(NickNameKey)) return;
        ChosenName = Preferences.GetText(NickNameKey, "");
        if (ChosenName != "Guest") return;
        ChosenName = DefaultName;
        Preferences.Set(NickNameKey, ChosenName);
    }
}
