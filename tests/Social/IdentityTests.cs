using Engine;
using Game;

namespace Tests.Social;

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
    public void Friend_code_is_kept_as_long_as_its_key_can_be_read(string key, string spare, bool keeps)
    {
        string code = Launch();
        Assert.Equal(code, Launch());
        Damage("player.key", key);
        Damage("player.key.spare", spare);

        string next = Launch();
        Assert.Equal(keeps, next == code);
        Assert.Equal(keeps ? "" : $"Friends need your new code: {next}", Toast);
        Assert.Equal(keeps ? [] : ["score 0", "score 1"], ServerCalls); // the servers don't know the new code yet

        // The damaged files have been repaired.
        Damage("player.key", "gone");
        Assert.Equal((next, ""), (Launch(), Toast));
    }

    private string Launch()
    {
        KillAndStart();
        ServerCalls.Clear();
        (Hero.playerID, Hero.prevFrnd) = ("", Ana);
        Preferences.Set(QEL_GameView.kGetNickName, "Mia");
        Hero.LoadOrCreatePlayerId();
        Hero.CheckAndUpdateName();
        Hero.ShowNewFriendCode();
        Step();
        return Hero.playerID;
    }

    private static void Damage(string name, string how)
    {
        string file = Path.Combine(PlayerFiles.FolderPath, name);
        byte[] content = File.ReadAllBytes(file);
        if (how == "gone") File.Delete(file);
        else if (how == "empty") File.WriteAllBytes(file, []);
        else if (how == "damaged")
        {
            content[3] ^= 4;
            File.WriteAllBytes(file, content);
        }
    }
}
