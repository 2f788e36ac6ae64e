using Engine;

namespace Game;

/// <summary>
/// The scene objects of the streets and junctions. Streets and junctions that can be seen from the hero's street are visible, all others are hidden.
/// The numbers in this class are street indices, as in the names of the scene objects.
/// </summary>
internal sealed class StreetModels(Hero hero, AlleyObjects alleyObjects)
{
    /// <summary>The names of the junctions at the two ends of each street. A name consists of the indices of the streets that meet there.</summary>
    private static readonly string[] junctionNamesAtStreetEnds =
    [
        "00_06_07_22 00_01_07", "00_01_07 01_03_20_40", "02_13_15_29 02_03_14_29", "02_03_14_29 01_03_20_40",
        "04_17_19_33 04_09_21_27", "05_08_21_26 05_18_20_43", "06_16_24 00_06_07_22", "00_01_07 00_06_07_22",
        "05_08_21_26 08_09_23_25", "04_09_21_27 08_09_23_25", "10_11_17 10_11_12", "10_11_12 10_11_17",
        "12_18_24 10_11_12", "13_14_22 02_13_15_29", "02_03_14_29 13_14_22", "15_16_19_30 02_13_15_29",
        "15_16_19_30 06_16_24", "04_17_19_33 10_11_17", "05_18_20_43 12_18_24", "04_17_19_33 15_16_19_30",
        "01_03_20_40 05_18_20_43", "05_08_21_26 04_09_21_27", "00_06_07_22 13_14_22", "08_09_23_25 10_11_12",
        "06_16_24 12_18_24", "08_09_23_25 25_26_27", "05_08_21_26 25_26_27", "04_09_21_27 25_26_27",
        "25_26_27 08_09_23_25", "02_13_15_29 02_03_14_29", "30_31_32 15_16_19_30", "31_36 30_31_32",
        "32_34 30_31_32", "33_37_39 04_17_19_33", "34_35_38 32_34", "34_35_38 35_36_37",
        "35_36_37 31_36", "33_37_39 35_36_37", "38_39 34_35_38", "38_39 33_37_39",
        "40_41_42 01_03_20_40", "41_46 40_41_42", "42_44 40_41_42", "43_47_49 05_18_20_43",
        "44_45_48 42_44", "44_45_48 45_46_47", "45_46_47 41_46", "43_47_49 45_46_47",
        "48_49 44_45_48", "48_49 43_47_49",
    ];

    private SceneObject[,] junctions = new SceneObject[0, 2];

    private readonly Dictionary<string, SceneObject> junctionsByName = [];
    private int? streetIndexWithHiddenCorners; // the hero's street, until the streets round its corners are shown

    /// <summary>The scene objects of all streets. Empty until the town is loaded.</summary>
    public SceneObject[] Streets { get; private set; } = [];

    public void Load()
    {
        int streetCount = StreetMap.Town.StreetLines.Length;
        Streets = new SceneObject[streetCount];
        junctions = new SceneObject[streetCount, 2];
        for (int streetIndex = 0; streetIndex < streetCount; streetIndex++)
        {
            Streets[streetIndex] = streetIndex == StreetMap.IntroPathIndex ? new("") : FindTerrain($"Street_{streetIndex:00}");
            string[] names = junctionNamesAtStreetEnds[streetIndex].Split(' ');
            for (int end = 0; end < 2; end++)
            {
                if (!junctionsByName.TryGetValue(names[end], out SceneObject? junction))
                    junctionsByName[names[end]] = junction = FindTerrain($"Joint_{names[end]}");
                junctions[streetIndex, end] = junction;
            }
        }
        SetAllVisible(false);
        ShowHomeStreets();

        static SceneObject FindTerrain(string name) =>
            Scene.Find($"Terrian/{name}") ?? throw new InvalidDataException($"the scene has no Terrian/{name}");
    }

    public void SetAllVisible(bool isVisible)
    {
        foreach (SceneObject street in Streets) street.IsActive = isVisible;
        foreach (SceneObject junction in junctionsByName.Values) junction.IsActive = isVisible;
        if (isVisible) ShowStreet(43);
    }

    private void ShowHomeStreets()
    {
        ShowStreets(StreetMap.HomeStreetIndex, StreetMap.WestOfHomeStreetIndex, StreetMap.EastOfHomeStreetIndex);
        ShowJunction("25_26_27");
    }

    /// <summary>Shows the streets around a runner, and hides all others.</summary>
    /// <param name="hidesAllFirst">Whether the alleys that are already visible get new objects too.</param>
    public void ShowStreetsAround(int streetIndex, bool isStreetReversed, bool showsStreetAhead = true, bool hidesAllFirst = false)
    {
        if (Streets.Length == 0) return;

        HideOtherStreets(streetIndex, isStreetReversed, hidesAllFirst);
        Streets[streetIndex].IsActive = true;
        junctions[streetIndex, 0].IsActive = junctions[streetIndex, 1].IsActive = true;

        if (isStreetReversed && streetIndex is 5 or 18 or 20) ShowStreet(43);
        if (isStreetReversed ? streetIndex is 1 or 3 : streetIndex is 20) ShowStreet(40);
        if (isStreetReversed ? streetIndex is 6 or 7 : streetIndex is 0) ShowJunction("13_14_22");
        ShowDistantStreets(streetIndex, isStreetReversed);
        streetIndexWithHiddenCorners = streetIndex;
        ShowStreetsAroundCorners();

        if (!showsStreetAhead) return;
        int straightStreetIndex = hero.Path.GetNextStreetIndex(streetIndex, isStreetReversed, Side.Straight);
        if (straightStreetIndex == -1) return;
        ShowStreet(straightStreetIndex);
        // This street is so straight and short that the hero can see the street behind it.
        if (straightStreetIndex != StreetMap.BlossomStreetIndex) return;
        if (streetIndex == StreetMap.HomeStreetIndex)
        {
            ShowStreets(StreetMap.MarketStreetIndex);
            ShowJunction("10_11_12");
        }
        else if (streetIndex == StreetMap.MarketStreetIndex)
        {
            ShowStreets(StreetMap.HomeStreetIndex);
            ShowJunction("08_09_23_25");
        }
    }

    /// <summary>
    /// Shows the streets round the corners, which are visible in a wide window. Must be called in each frame, because the player can resize the
    /// window. Alleys stay hidden, because their obstacles are placed only when the hero comes near.
    /// </summary>
    public void ShowStreetsAroundCorners()
    {
        if (Screen.SideMargin == 0 || streetIndexWithHiddenCorners is not { } heroStreetIndex) return;

        streetIndexWithHiddenCorners = null;
        for (int streetIndex = 0; streetIndex < Streets.Length; streetIndex++)
            if (!StreetMap.IsAlley(streetIndex) && (TouchesHeroStreet(streetIndex, 0) || TouchesHeroStreet(streetIndex, 1)))
                Streets[streetIndex].IsActive = junctions[streetIndex, 0].IsActive = junctions[streetIndex, 1].IsActive = true;

        bool TouchesHeroStreet(int streetIndex, int endIndex)
        {
            SceneObject junction = junctions[streetIndex, endIndex];
            return junction == junctions[heroStreetIndex, 0] || junction == junctions[heroStreetIndex, 1];
        }
    }

    // Shows the distant streets and junctions that don't touch the hero's street, but can be seen from there.
    private void ShowDistantStreets(int streetIndex, bool isStreetReversed)
    {
        switch (streetIndex, isStreetReversed)
        {
            case (26 or 27, true): ShowStreets(25); break;
            case (16, false): ShowAlleysWithoutObstacles(30, 32, "30_31_32"); break;
            case (1, false): ShowAlleysWithoutObstacles(40, 42, "40_41_42"); break;
            case (33, false): ShowJunction("38_39"); break;
            case (36, false): ShowJunction("34_35_38"); break;
            case (30, false): ShowJunction("32_34"); break;
            case (32, true): ShowStreets(16); ShowJunction("15_16_19_30"); break;
            case (38, true): ShowJunction("32_34"); break;
            case (34, false): ShowJunction("38_39"); break;
            case (35, true): ShowJunction("31_36"); break;
            case (37, true): ShowStreet(36, hasObjects: false); break;
            case (43, false): ShowJunction("48_49"); break;
            case (46, false): ShowJunction("44_45_48"); break;
            case (40, false): ShowJunction("42_44"); break;
            case (42, true): ShowStreets(1); ShowJunction("01_03_20_40"); break;
            case (48, true): ShowJunction("42_44"); break;
            case (44, false): ShowJunction("48_49"); break;
            case (45, true): ShowJunction("41_46"); break;
            case (41, true): ShowStreet(40); ShowStreet(42); break;
        }
    }

    // Shows two alleys without obstacles, so that the hero has free space after turning into them.
    private void ShowAlleysWithoutObstacles(int firstStreetIndex, int secondStreetIndex, string junctionName)
    {
        ShowStreet(firstStreetIndex, hasObjects: false);
        ShowStreet(secondStreetIndex, hasObjects: false);
        ShowJunction(junctionName);
    }

    /// <summary>
    /// Hides all streets. If hidesAll is false, keeps the runner's own street and the streets to the left and right of its end. Objects in hidden
    /// alleys return to their pools.
    /// </summary>
    private void HideOtherStreets(int runnerStreetIndex, bool isStreetReversed, bool hidesAllStreets)
    {
        int leftStreetIndex = hero.Path.GetNextStreetIndex(runnerStreetIndex, isStreetReversed, Side.Left);
        int rightStreetIndex = hero.Path.GetNextStreetIndex(runnerStreetIndex, isStreetReversed, Side.Right);
        for (int streetIndex = 0; streetIndex < Streets.Length; streetIndex++)
        {
            bool staysVisible = streetIndex == runnerStreetIndex || streetIndex == leftStreetIndex || streetIndex == rightStreetIndex;
            if (staysVisible && !hidesAllStreets) continue;
            if (hidesAllStreets || StreetMap.IsAlley(streetIndex) && Streets[streetIndex].IsVisible) AlleyObjects.ClearAlley(Streets[streetIndex]);
            Streets[streetIndex].IsActive = false;
        }
        foreach (SceneObject junction in junctionsByName.Values) junction.IsActive = false;
    }

    private void ShowStreet(int streetIndex, bool hasObjects = true)
    {
        if (streetIndex >= Streets.Length || Streets[streetIndex].IsVisible) return;

        Streets[streetIndex].IsActive = true;
        if (StreetMap.IsAlley(streetIndex) && hasObjects) alleyObjects.FillAlley(Streets[streetIndex]);
    }

    /// <summary>Shows the streets to the left and right of the end of a street.</summary>
    public void ShowSideStreets(int streetIndex, bool isStreetReversed)
    {
        foreach (Side side in (ReadOnlySpan<Side>)[Side.Left, Side.Right])
            if (hero.Path.GetNextStreetIndex(streetIndex, isStreetReversed, side) is >= 0 and int sideStreetIndex) ShowStreet(sideStreetIndex);
    }

    private void ShowStreets(params ReadOnlySpan<int> streetIndices)
    {
        foreach (int streetIndex in streetIndices) Streets[streetIndex].IsActive = true;
    }

    private void ShowJunction(string junctionName) => junctionsByName[junctionName].IsActive = true;
}
