using System.Numerics;
using Engine;

namespace Game;

// The signs of the levels. The path is a closed loop, on which each place has one sign. In each further lap, the same sign shows a higher level.
public sealed partial class MapAPI
{
    private const float DistanceFromPath = 0.4f, DigitRowOffsetY = -0.0009f, DigitRowOffsetZ = 0.000704f;

    // How many signs are visible behind the camera and ahead of it. The numbers of more distant signs would be too small to read.
    private const int SignsBehind = 4, SignsAhead = 13;

    private const float DigitScale = 1.5f, SignSize = 150, NextSignScale = 1.2f, OtherSignScale = 0.75f, StarScale = 1.9f;

    /// <summary>The alpha value of the signs' materials. The shader uses it as the influence of the light: with 0, signs are also bright in the shade.</summary>
    private const float BrightAlpha = 0;

    private static readonly Vector3 boardPosition = new(0, 0.012f, -0.052f);
    private static readonly Vector3 digitPosition = new(0, -0.038f, -0.04f), smallDigitPosition = new(0, -0.03f, -0.04f);
    private static readonly Vector3 smallDigitScale = new(62);

    /// <summary>The sign at each place on the path. Null if the place hasn't been visible since the map was opened.</summary>
    public List<SceneObject?> gameobject_Btn = [];

    public Material? BtnMaterial, BtnLockBaseMaterial, currBtnMaterial, BtnAnimMaterial, GoldStarMaterial;
    public Material? BringBackMaterial, BottleMaterial, JumpingSlideMaterial, CollectionMaterial, LexiQuestMaterial;
    public Material? DefaultMaterial, BallMaterial, BtnLockMaterial, ChaseMaterial;

    private readonly List<int> visibleLevels = [];
    private Vector3[] signPositions = [];

    private void loadMaterials()
    {
        BtnMaterial = shining("Map/base_mbtn");
        BtnLockBaseMaterial = shining("Map/locked_base_mbtn");
        currBtnMaterial = shining("Map/base_current_mbtn");
        BtnAnimMaterial = shining("Map/base_mbtn_Glow");
        BringBackMaterial = shining("Map/bringback_mbtn");
        BottleMaterial = shining("Map/challenge_bottle_mbtn");
        JumpingSlideMaterial = shining("Map/challenge_jumpingslide_mbtn");
        CollectionMaterial = shining("Map/collection_mbtn");
        LexiQuestMaterial = shining("Map/lexiquest_mbtn");
        DefaultMaterial = shining("Map/default_mbtn");
        BallMaterial = shining("Map/ball_mbtn");
        BtnLockMaterial = shining("Map/locked_mbtn");
        ChaseMaterial = shining("Map/chase_mbtn");
        GoldStarMaterial = shining("Num/Materials/Star");

        static Material? shining(string look)
        {
            if (Content.LoadMaterial("Objects/" + look) is not { } material) return null;
            material.Color = material.Color with { A = BrightAlpha };
            return material;
        }
    }

    // ---- All signs

    /// <summary>Called when the map opens. Removes the old signs. New ones are created as soon as they become visible.</summary>
    public void placeLevelObjects1()
    {
        destroyMapBtnObjs();
        nBtnUnlockedCnt = getUnlockedLevel();
        gameobject_Btn.AddRange(new SceneObject?[Path.PlacesPerLap]);
    }

    public void destroyMapBtnObjs()
    {
        foreach (SceneObject? sign in gameobject_Btn) sign?.Destroy();
        gameobject_Btn.Clear();
        visibleLevels.Clear();
        bButtonClick = false;
        clickedGameObj = null;
    }

    /// <summary>Shows the signs around the camera and hides the others.</summary>
    public void processPlaceObjectsDetails()
    {
        if (gameobject_Btn.Count == 0) return;

        int passedPoints = Path.CountPassedPoints(Path.PositionAt(fCameraTravesDistance));
        int firstLevel = Math.Max(1, passedPoints - SignsBehind), lastLevel = passedPoints + SignsAhead;
        for (int i = visibleLevels.Count - 1; i >= 0; i--)
        {
            if (visibleLevels[i] >= firstLevel && visibleLevels[i] <= lastLevel) continue;
            (int lap, int placeIndex) = Path.PlaceOf(visibleLevels[i]);
            btnObjectDeActived(placeIndex, lap);
            visibleLevels.RemoveAt(i);
        }
        for (int level = firstLevel; level <= lastLevel; level++)
        {
            if (visibleLevels.Contains(level)) continue;
            (int lap, int placeIndex) = Path.PlaceOf(level);
            btnObjectActived(placeIndex, lap);
            visibleLevels.Add(level);
        }
    }

    /// <summary>Returns the sign at the place of a level if the sign is visible. It may show the level of another lap.</summary>
    internal SceneObject? FindSign(int level) => gameobject_Btn.ElementAtOrDefault(Path.PlaceOf(level).Place) is { IsActive: true } sign ? sign : null;

    // ---- One sign

    private SceneObject getOrCreateSign(int place)
    {
        if (gameobject_Btn[place] is { } there) return there;

        SceneObject sign = Content.Prefab("Objects/Map/map_level_btn")!.Create();
        sign.IsActive = false;
        sign.Position = signPositions[place];
        sign.Angles = new(-90, rotationAngleForPoints[place + 1], 0);
        for (int star = 1; star <= 3; star++)
        {
            SceneObject starObject = Content.Prefab("Objects/Num/Star")!.Create();
            if (GoldStarMaterial is not null) starObject.Get<MeshRenderer>()!.Material = GoldStarMaterial;
            starObject.Name = $"star{star}";
            starObject.IsActive = false;
            starObject.SetParent(sign);
        }
        return gameobject_Btn[place] = sign;
    }

    // Returns the positions of the signs. They stand alternately on the left and on the right of the path.
    private Vector3[] calculateSignPositions()
    {
        var places = new Vector3[Path.PlacesPerLap];
        Vector3 before = listVectorPos[0];
        for (int place = 0; place < places.Length; place++)
        {
            Vector3 point = listVectorPos[place + 1];
            float offset = place % 2 == 0 ? DistanceFromPath : -DistanceFromPath;
            places[place] = point + crossVector(point, before) * offset;
            before = places[place];
        }
        return places;
    }

    /// <summary>Returns the horizontal direction at a right angle to the line from the previous point to the current one.</summary>
    public Vector3 crossVector(Vector3 _curr, Vector3 _prev) => Vector3.Cross(WorldSpace.Up, (_curr - _prev).Normalized());

    public void btnObjectDeActived(int currIdx, int indx)
    {
        if (gameobject_Btn[currIdx] is { } sign) sign.IsActive = false;
    }

    public void btnObjectActived(int currIdx, int indx)
    {
        if (currIdx < 0 || currIdx >= Path.PlacesPerLap) return;
        SceneObject sign = getOrCreateSign(currIdx);
        int level = Path.LevelAt(indx, currIdx);
        bool isUnlocked = level <= nBtnUnlockedCnt, isNext = level == nBtnUnlockedCnt;
        string name = isUnlocked ? $"{level}_mbtn" : "map_level_btn";
        if (!isUnlocked || sign.Name != name) placeLevelNum(currIdx + 1, isUnlocked ? level : 0);
        sign.Name = name;
        if (isUnlocked) setMaterials(sign, getPlateMaterial(level), isNext ? currBtnMaterial : BtnMaterial);
        else setMaterials(sign, BtnLockMaterial, BtnLockBaseMaterial);
        showStars(sign, isUnlocked ? getLevelStarDetails(level) : 0);
        sign.LocalScale = new(SignSize * (isNext ? NextSignScale : OtherSignScale));
        showRays(sign, isNext);
        sign.IsActive = true;
    }

    private Material? getPlateMaterial(int level) => QEL_Hero.pGetMissionInfo?.Invoke(level - 1) switch
    {
        0 => CollectionMaterial,
        2 => BringBackMaterial,
        3 => LexiQuestMaterial,
        4 => ChaseMaterial,
        5 => BallMaterial,
        6 => BottleMaterial,
        7 => JumpingSlideMaterial,
        _ => DefaultMaterial,
    };

    private static (MeshRenderer Plate, MeshRenderer Stand) getSignParts(SceneObject sign)
    {
        MeshRenderer? plate = null;
        foreach (Component part in sign.Components)
        {
            if (part is not MeshRenderer view) continue;
            if (plate is not null) return (plate, view);
            plate = view;
        }
        throw new InvalidDataException($"the sign {sign.Path} has no plate and stand");
    }

    private static void setMaterials(SceneObject sign, Material? plate, Material? stand)
    {
        (MeshRenderer top, MeshRenderer below) = getSignParts(sign);
        if (plate is not null) top.Material = plate;
        if (stand is not null) below.Material = stand;
    }

    // One star is in the middle, two are side by side, and three form a small arc.
    private static void showStars(SceneObject sign, int stars)
    {
        ReadOnlySpan<Vector3> places = stars switch
        {
            1 => [new(0, 0, 0.0047f)],
            2 => [new(0.00052f, 0, 0.00471f), new(-0.00052f, 0, 0.00471f)],
            3 => [new(0, 0, 0.0047f), new(-0.00091f, 0, 0.004388f), new(0.00091f, 0, 0.004388f)],
            _ => [],
        };
        for (int i = 0; i < 3; i++)
        {
            SceneObject star = sign.FindChild(i switch { 0 => "star1", 1 => "star2", _ => "star3" })!;
            star.IsActive = i < places.Length;
            if (!star.IsActive) continue;
            star.LocalPosition = places[i];
            star.LocalAngles = new(90, 0, 0);
            star.LocalScale = new(StarScale / SignSize);
        }
    }

    /// <summary>Puts the number of a level on a sign. The index of the sign's place is counted from 1. Level 0 only removes the old number.</summary>
    public void placeLevelNum(int _index, int _currentLevel)
    {
        SceneObject sign = getOrCreateSign(_index - 1);
        sign.FindChild("LevelID")?.Destroy();
        if (_currentLevel < 1) return;

        SceneObject row = new("LevelID");
        row.SetParent(sign);
        row.LocalAngles = new(90, 0, 0);
        row.LocalPosition = new(0, DigitRowOffsetY, DigitRowOffsetZ);
        row.LocalScale *= DigitScale;
        (int Digit, float X)[] laid = DigitLayout.Arrange(_currentLevel);
        bool small = laid.Length >= DigitLayout.MinDigitsForSmall;
        for (int i = 0; i < laid.Length; i++)
        {
            SceneObject digit = makeBright(Content.Prefab($"Objects/Num/{laid[i].Digit}")!.Create(row));
            digit.Name = $"{_currentLevel}_{i}";
            if (small) digit.LocalScale = smallDigitScale;
            digit.LocalPosition = (small ? smallDigitPosition : digitPosition) with { X = laid[i].X };
        }
        SceneObject board = makeBright(Content.Prefab($"Objects/Map/number_{Math.Min(laid.Length, 3)}")!.Create(row));
        board.LocalPosition = boardPosition with { X = (laid[0].X + laid[^1].X) / 2 };
    }

    // Adds rays of light to the sign of the next level, so that the player notices it first.
    private static void showRays(SceneObject sign, bool lit)
    {
        if (sign.FindChild("Glow") is { } rays) rays.IsActive = lit;
        else if (lit)
        {
            SceneObject newRays = Content.Prefab("Objects/Map/next_rays")!.Create();
            newRays.Name = "Glow";
            newRays.SetParent(sign, keepPlace: false);
            newRays.LocalPosition = new(0, 0.0006f, 0.0027f);
            newRays.LocalAngles = new(90, 0, 0);
            newRays.LocalScale = new(1.7f / SignSize);
        }
    }

    private static SceneObject makeBright(SceneObject made)
    {
        foreach (MeshRenderer renderer in made.FindAllInChildren<MeshRenderer>(hidden: true))
        {
            renderer.Material.ShaderName = "figure";
            renderer.Material.Color = renderer.Material.Color with { A = BrightAlpha };
        }
        return made;
    }
}
