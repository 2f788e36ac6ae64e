using System.Numerics;
using Engine;

namespace Game;

// The signs of the levels. Each place on the path has one, which shows a higher level in each further lap.
public sealed partial class MapAPI
{
    private const float DistanceFromPath = 0.4f, DigitRowOffsetY = -0.0009f, DigitRowOffsetZ = 0.000704f;

    // How many signs are shown behind the camera and ahead of it. Further away, their numbers couldn't be read.
    private const int SignsBehind = 4, SignsAhead = 13;

    private const float DigitScale = 1.5f, SignSize = 150, NextSignScale = 1.2f, OtherSignScale = 0.75f, StarScale = 1.9f;

    /// <summary>The alpha value of the signs' materials. It tells the shader that they are bright in the shade, too.</summary>
    private const float BrightAlpha = 0;

    private static readonly Vector3 boardPosition = new(0, 0.012f, -0.052f);
    private static readonly Vector3 digitPosition = new(0, -0.038f, -0.04f), smallDigitPosition = new(0, -0.03f, -0.04f);
    private static readonly Vector3 smallDigitScale = new(62);

    /// <summary>The signs by their places on the path. Null if the place hasn't been visible since the map was opened.</summary>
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
        (bButtonClick, clickedGameObj) = (false, null);
    }

    /// <summary>Shows the signs around the camera and hides the others.</summary>
    public void processPlaceObjectsDetails()
    {
        if (gameobject_Btn.Count == 0) return;

        int current = Path.CountPassedPoints(Path.PositionAt(fCameraTravesDistance)), first = Math.Max(1, current - SignsBehind), last = current + SignsAhead;
        for (int i = visibleLevels.Count - 1; i >= 0; i--)
        {
            if (visibleLevels[i] >= first && visibleLevels[i] <= last) continue;
            (int lap, int place) = Path.PlaceOf(visibleLevels[i]);
            btnObjectDeActived(place, lap);
            visibleLevels.RemoveAt(i);
        }
        for (int level = first; level <= last; level++)
        {
            if (visibleLevels.Contains(level)) continue;
            (int lap, int place) = Path.PlaceOf(level);
            btnObjectActived(place, lap);
            visibleLevels.Add(level);
        }
    }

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
            SceneObject made = Content.Prefab("Objects/Num/Star")!.Create();
            if (GoldStarMaterial is { } gold) made.Get<MeshRenderer>()!.Material = gold;
            (made.Name, made.IsActive) = ($"star{star}", false);
            made.SetParent(sign);
        }
        return gameobject_Btn[place] = sign;
    }

    // Returns the positions of the signs, which are alternately on the two sides of the path.
    private Vector3[] calculateSignPositions()
    {
        var places = new Vector3[Path.PlacesPerLap];
        Vector3 before = listVectorPos[0];
        for (int place = 0; place < places.Length; place++)
        {
            Vector3 point = listVectorPos[place + 1];
            before = places[place] = point + crossVector(point, before) * (place % 2 == 0 ? DistanceFromPath : -DistanceFromPath);
        }
        return places;
    }

    /// <summary>Returns the sideways direction of a path that leads from one point to another.</summary>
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
        bool open = level <= nBtnUnlockedCnt;
        string name = open ? $"{level}_mbtn" : "map_level_btn";
        if (!open || sign.Name != name) placeLevelNum(currIdx + 1, open ? level : 0);
        sign.Name = name;
        setMaterials(sign, open ? getPlateMaterial(level) : BtnLockMaterial, !open ? BtnLockBaseMaterial : level == nBtnUnlockedCnt ? currBtnMaterial : BtnMaterial);
        showStars(sign, open ? getLevelStarDetails(level) : 0);
        bool next = level == nBtnUnlockedCnt;
        sign.LocalScale = new(SignSize * (next ? NextSignScale : OtherSignScale));
        showRays(sign, next);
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
            if (star.IsActive) (star.LocalPosition, star.LocalAngles, star.LocalScale) = (places[i], new(90, 0, 0), new(StarScale / SignSize));
        }
    }

    /// <summary>Puts the number of a level on the sign at a place, which is counted from 1. Level 0 only removes the old number.</summary>
    public void placeLevelNum(int _index, int _currentLevel)
    {
        SceneObject sign = getOrCreateSign(_index - 1);
        sign.FindChild("LevelID")?.Destroy();
        if (_currentLevel < 1) return;

        SceneObject row = new("LevelID");
        row.SetParent(sign);
        (row.LocalAngles, row.LocalPosition) = (new(90, 0, 0), new(0, DigitRowOffsetY, DigitRowOffsetZ));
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
        if (sign.FindChild("Glow") is { } glow) glow.IsActive = lit;
        else if (lit)
        {
            SceneObject made = Content.Prefab("Objects/Map/next_rays")!.Create();
            made.Name = "Glow";
            made.SetParent(sign, keepPlace: false);
            (made.LocalPosition, made.LocalAngles, made.LocalScale) = (new(0, 0.0006f, 0.0027f), new(90, 0, 0), new(1.7f / SignSize));
        }
    }

    private static SceneObject makeBright(SceneObject made)
    {
        foreach (MeshRenderer view in made.FindAllInChildren<MeshRenderer>(hidden: true)) (view.Material.ShaderName, view.Material.Color) = ("figure", view.Material.Color with { A = BrightAlpha });
        return made;
    }
}
