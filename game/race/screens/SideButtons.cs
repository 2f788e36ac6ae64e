using Engine;

namespace Game;

/// <summary>
/// The buttons to the left and right of the Play button in the race lobby and in the race result. There are three kinds: characters, free offers
/// and sharing. Each time two of them are chosen at random.
/// </summary>
internal static class SideButtons
{
    private static readonly string[] left = ["Character_Btn", "L_FreeBtn", "L_ShareBtn"], right = ["R_AvatarBtn", "Boost_Btn", "R_ShareBtn"];

    private static string[] Labels => [QEL_Constants.Avatars, QEL_Constants.FreeLableName, QEL_Constants.AllShare];

    /// <summary>Chooses two different kinds at random, given the probability of each kind in percent. The kinds are numbered from 0 to 2.</summary>
    public static (int Left, int Right) Choose(int[] odds, Draw draw)
    {
        int drawn = draw(0, 100);
        int first = drawn < odds[0] ? 0 : drawn < odds[0] + odds[1] ? 1 : 2;

        int[] others = [.. Enumerable.Range(0, 3).Where(kind => kind != first)];
        int left = 100 - odds[first];
        drawn = left > 0 ? draw(0, left) : 0;
        int second = drawn < odds[others[0]] ? others[0] : others[1];
        return (first, second);
    }

    /// <summary>Shows the buttons of two random kinds on a panel and hides all others.</summary>
    /// <param name="panel">The panel with the buttons.</param>
    /// <param name="odds">The probability of each kind in percent, as in a remote setting.</param>
    /// <param name="usual">The probabilities that are used if this setting isn't valid.</param>
    /// <param name="shown">Whether to show any buttons.</param>
    /// <param name="draw">Returns a random number in a range.</param>
    public static void Place(SceneObject panel, string odds, int[] usual, bool shown, Draw draw)
    {
        (int one, int other) = Choose(QEL_MultiplayerData.ParseNumbers(odds, usual), draw);
        for (int kind = 0; kind < 3; kind++)
        {
            show(left[kind], kind, shown && kind == one);
            show(right[kind], kind, shown && kind == other);
        }

        void show(string name, int kind, bool on)
        {
            SceneObject button = panel.GetWidget(name);
            button.GetWidget<Text>("Text").Value = Labels[kind].ToUpperInvariant();
            button.IsActive = on;
        }
    }
}
