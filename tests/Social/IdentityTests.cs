using Engine;
using Game;

namespace Tests.Social;

/// <summary>Friends and servers know the player by his code, and servers believe that it is his by a key in his files.</summary>
public sealed class IdentityTests : FriendsGame
{
    [Theory]
    [InlineData("whole", "whole", true)]
    [InlineData("gone", "whole", true)]
    [InlineData("damaged", "whole", true)]
    [InlineData("whole", "damaged", true)]
    [InlineData("empty", "gone", false)]
    [InlineData("damaged", "damaged", false)] // no server would believe that the old code is his
    public void He_keeps_his_code_as_long_as_he_can_prove_that_it_is_his(string key, string spare, bool keeps)
    {
        string code = Launch();
        Assert.Equal(code, Launch());
        Damage("player.key", key);
        Damage("player.key.spare", spare);

        string next = Launch();
        Assert.Equal(keeps, next == code);
        Assert.Equal(keeps ? "" : $"Friends need your new code: {next}", Toast);
        Assert.Equal(keeps ? [] : ["score 0", "score 1"], Asked); // the server has heard of nobody with the new one

        // Whatever was damaged is whole again.
        Damage("player.key", "gone");
        Assert.Equal((next, ""), (Launch(), Toast));
    }

    private string Launch()
    {
        KillAndStart();
        Asked.Clear();
        (Hero.playerID, Hero.prevFrnd) = ("", Ana);
        Preferences.Set(QEL_GameView.kGetNickName, "Mia");
        Hero.findPlayerID();
        Hero.CheckAndUpdateName();
        Hero.tellOtherCode();
        Step();
        return Hero.playerID;
    }

    private static void Damage(string name, string how)
    {
        string file = Path.Combine(Store.Folder, name);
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
