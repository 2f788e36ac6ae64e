using System.Numerics;
using Engine;

namespace Game;

// Signs along the path of the level map, which is a loop with 200 signs. In each further lap, the same signs show the next 200 levels.
public sealed partial class LevelMap
{
    private const float SignDistanceFromPath = 0.4f, DigitRowOffsetY = -0.0009f, DigitRowOffsetZ = 0.000704f;

    // The number of visible signs. The numbers on signs further away would be too small to read.
    private const int VisibleSignsBehindCamera = 4, VisibleSignsAheadOfCamera = 13;

    private const float DigitScale = 1.5f, SignScale = 150, NextSignScale = 1.2f, OtherSignScale = 0.75f, StarScale = 1.9f;

    // The shader uses the alpha value as the influence of light. With 0, the signs are also bright in the shade.
    private const float AlphaWithoutShade = 0;

    private static readonly Vector3 numberBoardPosition = new(0, 0.012f, -0.052f);
    private static readonly Vector3 digitPosition = new(0, -0.038f, -0.04f), smallDigitPosition = new(0, -0.03f, -0.04f);
    private static readonly Vector3 smallDigitScale = new(62);

    /// <summary>The signs along the path. A sign is created when it first becomes visible, and is null until then.</summary>
    private readonly List<SceneObject?> signs = [];

    private Material? unlockedStandMaterial, lockedStandMaterial, nextStandMaterial, glowingStandMaterial, goldStarMaterial;
    private Material? bringBackPlateMaterial, bottlePlateMaterial, jumpAndSlidePlateMaterial, collectionPlateMaterial, wordPlateMaterial;
    private Material? defaultPlateMaterial, ballPlateMaterial, lockedPlateMaterial, chasePlateMaterial;

    private readonly List<int> visibleLevelNumbers = [];
    private Vector3[] signPositions = [];

    private void LoadSignMaterials()
    {
        unlockedStandMaterial = LoadBrightMaterial("Map/base_mbtn");
        lockedStandMaterial = LoadBrightMaterial("Map/locked_base_mbtn");
        nextStandMaterial = LoadBrightMaterial("Map/base_current_mbtn");
        glowingStandMaterial = LoadBrightMaterial("Map/base_mbtn_Glow");
        bringBackPlateMaterial = LoadBrightMaterial("Map/bringback_mbtn");
        bottlePlateMaterial = LoadBrightMaterial("Map/challenge_bottle_mbtn");
        jumpAndSlidePlateMaterial = LoadBrightMaterial("Map/challenge_jumpingslide_mbtn");
        collectionPlateMaterial = LoadBrightMaterial("Map/collection_mbtn");
        wordPlateMaterial = LoadBrightMaterial("Map/lexiquest_mbtn");
        defaultPlateMaterial = LoadBrightMaterial("Map/default_mbtn");
        ballPlateMaterial = LoadBrightMaterial("Map/ball_mbtn");
        lockedPlateMaterial = LoadBrightMaterial("Map/locked_mbtn");
        chasePlateMaterial = LoadBrightMaterial("Map/chase_mbtn");
        goldStarMaterial = LoadBrightMaterial("Num/Materials/Star");

        static Material? LoadBrightMaterial(string materialName)
        {
            if (Content.LoadMaterial("Objects/" + materialName) is not { } material) return null;
            material.Color = material.Color with { A = AlphaWithoutShade };
            return material;
        }
    }

    // ---- All signs

    /// <summary>Removes all signs. They are created again when they become visible.</summary>
    internal void ResetSigns()
    {
        DestroySigns();
        HighestUnlockedLevelWhenOpened = progress.HighestUnlockedLevel;
        signs.AddRange(new SceneObject?[Path.SignsPerLap]);
    }

    internal void DestroySigns()
    {
        foreach (SceneObject? sign in signs) sign?.Destroy();
        signs.Clear();
        visibleLevelNumbers.Clear();
        IsSignPressed = false;
        touchedSign = null;
    }

    /// <summary>Called when the camera has passed a point of the path. Shows the signs around the camera.</summary>
    /// <param name="distanceFromPathStart">The distance along the path from its beginning to this point, including complete laps.</param>
    internal void OnCameraMoved(double distanceFromPathStart)
    {
        if (distanceFromPathStart != cameraDistanceFromPathStart) lastCameraDirection = distanceFromPathStart > cameraDistanceFromPathStart ? 1 : -1;
        cameraDistanceFromPathStart = distanceFromPathStart;
        UpdateVisibleSigns();
    }

    private void UpdateVisibleSigns()
    {
        if (signs.Count == 0) return;

        int passedPoints = Path.CountPassedPoints(Path.FindSegmentStart(cameraDistanceFromPathStart));
        int firstLevel = Math.Max(1, passedPoints - VisibleSignsBehindCamera), lastLevel = passedPoints + VisibleSignsAheadOfCamera;
        for (int i = visibleLevelNumbers.Count - 1; i >= 0; i--)
        {
            if (visibleLevelNumbers[i] >= firstLevel && visibleLevelNumbers[i] <= lastLevel) continue;
            HideSign(Path.GetLapAndSign(visibleLevelNumbers[i]).SignIndex);
            visibleLevelNumbers.RemoveAt(i);
        }
        for (int level = firstLevel; level <= lastLevel; level++)
        {
            if (visibleLevelNumbers.Contains(level)) continue;
            (int lapAroundMap, int signIndex) = Path.GetLapAndSign(level);
            ShowSign(signIndex, lapAroundMap);
            visibleLevelNumbers.Add(level);
        }
    }

    /// <summary>Returns the sign of a level if it is visible, otherwise null.</summary>
    internal SceneObject? FindVisibleSign(int levelNumber) =>
        visibleLevelNumbers.Contains(levelNumber) ? signs[Path.GetLapAndSign(levelNumber).SignIndex] : null;

    // ---- One sign

    private SceneObject GetOrCreateSign(int signIndex)
    {
        if (signs[signIndex] is { } existingSign) return existingSign;

        SceneObject sign = Content.LoadPrefab("Objects/Map/map_level_btn")!.CreateObject();
        sign.IsActive = false;
        sign.Position = signPositions[signIndex];
        sign.EulerAngles = new(-90, signAnglesDegrees[signIndex + 1], 0);
        for (int starNumber = 1; starNumber <= 3; starNumber++)
        {
            SceneObject starObject = Content.LoadPrefab("Objects/Num/Star")!.CreateObject();
            if (goldStarMaterial is not null) starObject.Get<MeshRenderer>()!.Material = goldStarMaterial;
            starObject.Name = $"star{starNumber}";
            starObject.IsActive = false;
            starObject.SetParent(sign);
        }
        return signs[signIndex] = sign;
    }

    // Returns the positions of all signs, which stand alternately on the left and on the right side of the path.
    private Vector3[] CalculatePositionsOfSigns()
    {
        var positions = new Vector3[Path.SignsPerLap];
        Vector3 previousPosition = pathPoints[0];
        for (int signIndex = 0; signIndex < positions.Length; signIndex++)
        {
            Vector3 point = pathPoints[signIndex + 1];
            float offset = signIndex % 2 == 0 ? SignDistanceFromPath : -SignDistanceFromPath;
            positions[signIndex] = point + GetPerpendicularDirection(point, previousPosition) * offset;
            previousPosition = positions[signIndex];
        }
        return positions;
    }

    /// <summary>Returns the horizontal direction perpendicular to the line between two points.</summary>
    private Vector3 GetPerpendicularDirection(Vector3 point, Vector3 previousPoint) =>
        Vector3.Cross(WorldSpace.Up, (point - previousPoint).Normalized());

    private void HideSign(int signIndex)
    {
        if (signs[signIndex] is { } sign) sign.IsActive = false;
    }

    private void ShowSign(int signIndex, int lapAroundMap)
    {
        if (signIndex < 0 || signIndex >= Path.SignsPerLap) return;
        SceneObject sign = GetOrCreateSign(signIndex);
        int level = Path.GetLevelShownBySign(lapAroundMap, signIndex);
        bool isUnlocked = level <= HighestUnlockedLevelWhenOpened, isNext = level == HighestUnlockedLevelWhenOpened;
        string name = isUnlocked ? $"{level}_mbtn" : "map_level_btn";
        if (!isUnlocked || sign.Name != name) SetSignNumber(sign, isUnlocked ? level : 0);
        sign.Name = name;
        if (isUnlocked) SetSignMaterials(sign, GetMissionPlateMaterial(level), isNext ? nextStandMaterial : unlockedStandMaterial);
        else SetSignMaterials(sign, lockedPlateMaterial, lockedStandMaterial);
        ShowSignStars(sign, isUnlocked ? progress.GetStarCount(level) : 0);
        sign.LocalScale = new(SignScale * (isNext ? NextSignScale : OtherSignScale));
        SetLightRaysVisible(sign, isNext);
        sign.IsActive = true;
    }

    private MapPicture GetPicture(int levelIndex) =>
        ExternalControl.MapPictureSelector?.Invoke(levelIndex) ?? levels.LevelSequence.GetMapPicture(levelIndex, levels.PlayedLevels);

    private Material? GetMissionPlateMaterial(int levelNumber) => GetPicture(levelNumber - 1) switch
    {
        MapPicture.Items => collectionPlateMaterial,
        MapPicture.LostItem => bringBackPlateMaterial,
        MapPicture.Word => wordPlateMaterial,
        MapPicture.Catch => chasePlateMaterial,
        MapPicture.Ball => ballPlateMaterial,
        MapPicture.Bottle => bottlePlateMaterial,
        MapPicture.JumpOrSlide => jumpAndSlidePlateMaterial,
        _ => defaultPlateMaterial,
    };

    private static (MeshRenderer Plate, MeshRenderer Stand) FindPlateAndStand(SceneObject sign)
    {
        MeshRenderer? plate = null;
        foreach (Component component in sign.Components)
        {
            if (component is not MeshRenderer renderer) continue;
            if (plate is not null) return (plate, renderer);
            plate = renderer;
        }
        throw new InvalidDataException($"the sign {sign.Path} has no plate and stand");
    }

    private static void SetSignMaterials(SceneObject sign, Material? plateMaterial, Material? standMaterial)
    {
        (MeshRenderer plate, MeshRenderer stand) = FindPlateAndStand(sign);
        if (plateMaterial is not null) plate.Material = plateMaterial;
        if (standMaterial is not null) stand.Material = standMaterial;
    }

    internal void LightUpSign(int levelNumber)
    {
        if (FindVisibleSign(levelNumber) is { } sign) SetSignMaterials(sign, null, glowingStandMaterial);
    }

    private static void ShowSignStars(SceneObject sign, int starCount)
    {
        ReadOnlySpan<Vector3> starPositions = starCount switch
        {
            1 => [new(0, 0, 0.0047f)],
            2 => [new(0.00052f, 0, 0.00471f), new(-0.00052f, 0, 0.00471f)],
            3 => [new(0, 0, 0.0047f), new(-0.00091f, 0, 0.004388f), new(0.00091f, 0, 0.004388f)],
            _ => [],
        };
        for (int i = 0; i < 3; i++)
        {
            SceneObject star = sign.FindChild(i switch { 0 => "star1", 1 => "star2", _ => "star3" })!;
            star.IsActive = i < starPositions.Length;
            if (!star.IsActive) continue;
            star.LocalPosition = starPositions[i];
            star.LocalEulerAngles = new(90, 0, 0);
            star.LocalScale = new(StarScale / SignScale);
        }
    }

    /// <summary>Puts the number of a level on a sign. For level 0, only removes the old number.</summary>
    private static void SetSignNumber(SceneObject sign, int levelNumber)
    {
        sign.FindChild("LevelID")?.Destroy();
        if (levelNumber < 1) return;

        SceneObject numberObject = new("LevelID");
        numberObject.SetParent(sign);
        numberObject.LocalEulerAngles = new(90, 0, 0);
        numberObject.LocalPosition = new(0, DigitRowOffsetY, DigitRowOffsetZ);
        numberObject.LocalScale *= DigitScale;
        (int Digit, float X)[] placedDigits = SignDigitLayout.CalculateDigitPositions(levelNumber);
        bool isSmall = placedDigits.Length >= SignDigitLayout.MinDigitCountForSmallDigits;
        for (int i = 0; i < placedDigits.Length; i++)
        {
            SceneObject digit = UseMaterialsWithoutShade(Content.LoadPrefab($"Objects/Num/{placedDigits[i].Digit}")!.CreateObject(numberObject));
            digit.Name = $"{levelNumber}_{i}";
            if (isSmall) digit.LocalScale = smallDigitScale;
            digit.LocalPosition = (isSmall ? smallDigitPosition : digitPosition) with { X = placedDigits[i].X };
        }
        string boardPath = $"Objects/Map/number_{Math.Min(placedDigits.Length, 3)}";
        SceneObject board = UseMaterialsWithoutShade(Content.LoadPrefab(boardPath)!.CreateObject(numberObject));
        board.LocalPosition = numberBoardPosition with { X = (placedDigits[0].X + placedDigits[^1].X) / 2 };
    }

    // Shows or hides the rays of light behind a sign. They highlight the sign of the next level.
    private static void SetLightRaysVisible(SceneObject sign, bool isVisible)
    {
        if (sign.FindChild("Glow") is { } rays) rays.IsActive = isVisible;
        else if (isVisible)
        {
            SceneObject newRays = Content.LoadPrefab("Objects/Map/next_rays")!.CreateObject();
            newRays.Name = "Glow";
            newRays.SetParent(sign, keepWorldTransform: false);
            newRays.LocalPosition = new(0, 0.0006f, 0.0027f);
            newRays.LocalEulerAngles = new(90, 0, 0);
            newRays.LocalScale = new(1.7f / SignScale);
        }
    }

    // Changes the materials of a model so that it is also bright in the shade. Returns the model.
    private static SceneObject UseMaterialsWithoutShade(SceneObject model)
    {
        foreach (MeshRenderer renderer in model.FindAllInChildren<MeshRenderer>(includeHidden: true))
        {
            renderer.Material.ShaderName = "figure";
            renderer.Material.Color = renderer.Material.Color with { A = AlphaWithoutShade };
        }
        return model;
    }
}
