using Engine;

namespace Game;

// Rain, sunshine and lightning. No run asks for them yet.
public sealed partial class QEL_Hero
{
    private const string FairSky = "SkyBox", RainySky = "New Material 4";

    // Each kind of drop: where it hangs, its name, how many there are, its motion, the first second that one may begin at, and how long it lasts.
    private static readonly (string Below, string Drop, int Count, string State, int From, int Seconds)[] drops =
    [
        ("Rain", "Rain_Drop", 5, "Drop_Anim1", 0, 5),
        ("Rain", "Rain_Drop1", 5, "RainDrop_Anim2", 0, 5),
        ("Rain", "Rain_Drop2", 5, "RainDrop_Anim3", 0, 5),
        ("Rain", "Rain_drop3", 5, "RainDrop_Anim4", 0, 5),
        ("Rain", "RainDrop5", 6, "RainDrop_Anim6", 0, 6),
        ("DropOnScreen", "ScreenDrop", 6, "ScreenDropAnim", 1, 14),
        ("DropOnScreen", "ScreenDropY", 6, "ScreenDropAnim", 1, 14),
    ];

    public void SkyBoxChangeToRain()
    {
        (Surroundings.Ambient, Surroundings.Sun, Surroundings.FogColor) = (Color.Black, new(0.4f, 0.43f, 0.5f), new(0.62f, 0.67f, 0.72f));
        Surroundings.Sky = Content.Material(RainySky);
        SceneObject rain = Scene.Find("RainCanvas")!;
        rain.Child("Rain")!.Active = true;

        Dice dice = Dice.OfThisMoment;
        foreach ((string below, string drop, int count, string state, int from, int seconds) in drops)
            for (int i = 0; i < count; i++)
                rain.Child($"{below}/{drop}{(i == 0 ? "" : $" ({i})")}")!.Get<Animator>()!.Play(state, 0, (float)dice.Next(from + i, seconds) / seconds);
    }
}
