namespace Game;

/// <summary>Shuffles lists. In a race, all racers get the same order.</summary>
public static class QEL_Suffle
{
    public static void Shuffle<T>(IList<T> list)
    {
        for (int n = list.Count; n > 1; n--)
        {
            int k = QEL_GameView.GetRandomNumber(0, n);
            (list[k], list[n - 1]) = (list[n - 1], list[k]);
        }
    }
}
