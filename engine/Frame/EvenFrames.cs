namespace Engine;

/// <summary>
/// How long the game takes a frame to be. The moment at which one begins trembles a little, and the picture must not: the
/// difference is made up for slowly. In the long run no time is lost, however many frames a second the machine manages.
/// </summary>
public sealed class EvenFrames
{
    private const int FramesToLearn = 16;

    private double usual, drift;

    /// <summary>
    /// So many pictures of the screen one frame stays, if the game asks for so many frames a second. It gets a few more where
    /// some would have to stay longer than others (judder): 72 where a screen shows 144, 75 where it shows 75.
    /// </summary>
    public static int Beats(int screen, int asked)
    {
        const double nearly = 0.05; // 59 is 60
        return Math.Max(1, (int)((double)screen / asked + nearly));
    }

    /// <param name="lasted">So many seconds passed since the last one began.</param>
    public double Next(double lasted)
    {
        if (Math.Abs(lasted - usual) > usual / 4)
        {
            (usual, drift) = (lasted, 0);
            return lasted;
        }
        usual += (lasted - usual) / FramesToLearn;
        drift += lasted - usual;
        double part = Math.Clamp(drift, -usual / 50, usual / 50);
        drift -= part;
        return usual + part;
    }
}
