namespace Game;

/// <summary>Shuffles lists. In a race, all racers get the same order.</summary>
public static class Shuffler
{
    public static void Shuffle<T>(IList<T> list)
    {
        for (int last = list.Count - 1; last > 0; last--)
        {
            int chosen = GameWorld.RandomNumbers.Next(0, last + 1);
            (list[chosen], list[last]) = (list[last], list[chosen]);
        }
    }
}
