/*
 * Restarts the game on the same player folder while the key file or its spare is missing or
 * damaged, and checks whether the friend code survives. RestartAndGetCode does one full start and
 * returns the code, and DamageFile changes the files between two starts.
 */
using Engine;
using Game;

namespace Tests.Online;

/// <summary>
/// Friends and servers identify the player by his friend code. A key in his files proves to the servers that the code is his.
/// </summary>
public sealed class IdentityTests : FriendsGame
{
    [Theory]
    [InlineData("whole", "whole", true)]
    [InlineData("gone", "whole", true)]
    [InlineData("damaged", "whole", true)]
    [InlineData("whole", "damaged", true)]
    [InlineData("empty", "gone", false)]
    [InlineData("damaged", "damaged", false)] // no server would accept the old code any more
    public void Friend_code_is_kept_as_long_as_its_key_can_be_read(string keyFileState, string spareFileState, bool isCodeKept)
    {
        Profile.NickName.SaveChosenName("Mia");
        Replies["3"] = CreateFriendsReply(Ana, "1");
        Online.FriendsClient.RequestFriendsAndMail("");
        StepFrames(5);
        string firstCode = RestartAndGetCode();
        // A restart without damage must not change the code, or the comparison below would prove
        // nothing.
        Assert.Equal(firstCode, RestartAndGetCode());
        DamageFile("player.key", keyFileState);
        DamageFile("player.key.spare", spareFileState);

        string nextCode = RestartAndGetCode();
        Assert.Equal(isCodeKept, nextCode == firstCode);
        Assert.Equal(isCodeKept ? "" : $"Friends need your new code: {nextCode}", ToastText);
        Assert.Equal(isCodeKept ? [] : ["score 0", "score 1"], ServerCalls); // the servers don't know the new code yet

        // The damaged files have been repaired.
        DamageFile("player.key", "gone");
        // With the main key file deleted, the code can only come from the spare. The empty toast
        // shows that a new code is announced just once.
        Assert.Equal((nextCode, ""), (RestartAndGetCode(), ToastText));
    }

    [Fact]
    public void Friend_code_is_kept_if_its_key_cannot_be_read_at_one_start()
    {
        RestartAndGetCode();
        string firstCode = RestartAndGetCode();
        Start.ResetGame();
        Assert.True(Preferences.HasValue(ScreenConstants.PlayerIdentifierKey));
        // Simulates one start during which the player's files can't be reached. The code that this
        // start uses must not replace the stored one, even though saving works again right after
        // it.
        RunWithoutConnectionToPlayerFiles(new PlayerIdentity(new()).LoadOrCreatePlayerId);
        SaveData.Set(Constants.CoinBalanceKey, 7);
        SaveData.Save();
        LoggedErrors.Clear();
        Assert.Equal((firstCode, ""), (RestartAndGetCode(), ToastText));
    }

    private string RestartAndGetCode()
    {
        KillAndStart();
        // Calls made during the start are dropped, so the list holds only those caused by the
        // steps below.
        ServerCalls.Clear();
        Online.Leaderboards.EnsurePlayerName();
        Online.Friends.ShowNewFriendCode();
        StepFrames();
        return Online.Identity.PlayerId;
    }

    private static void DamageFile(string fileName, string state)
    {
        string path = Path.Combine(PlayerFiles.FolderPath, fileName);
        // Reading comes first for every state, so the test fails here if the file doesn't exist,
        // even for "whole".
        byte[] content = File.ReadAllBytes(path);
        if (state == "gone") File.Delete(path);
        else if (state == "empty") File.WriteAllBytes(path, []);
        else if (state == "damaged")
        {
            // Flips a single bit and keeps the length, so the damage shows only in the content.
            content[3] ^= 4;
            File.WriteAllBytes(path, content);
        }
    }
}
