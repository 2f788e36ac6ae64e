using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// Creates and removes the robber whom the hero chases.
public sealed partial class QEL_Hero
{
    private const int RobberStartStreetIndex = 26; // the street beside the home square
    private static readonly Vector3 robberStartPosition = new(0.5f, 0.08f, -63.59f);

    /// <summary>The robber's animation clips when he is hit on the head, on the back, on the seat, or by a small object.</summary>
    public string AttackAnim1 = "hit_head", AttackAnim2 = "hit_back", AttackAnim3 = "hit_seat", DefaultAttackClip = "hit_light";

    public Picture?[] enemyFaceSprite = [];

    private QEL_AIPlayerData CurrentRobberData => pAIPlayerData[nAIPlayerIndex];

    /// <summary>Creates a robber who is already running when the run starts.</summary>
    public void AIPlayerSelection(int index, int path, int point)
    {
        ReplaceAllRobbers(Math.Clamp(index, 0, pAIPlayerData.Count - 1), robberStartPosition).init(path, point);
        Endless_Mode_DataSel();
    }

    /// <summary>Creates a robber who snatches the bag before he runs away.</summary>
    public void ChasingMode_AIPlayerInfoSel(int index, int path, int point)
    {
        ReplaceAllRobbers(index, PlayerObj.GetWaypoint(RobberStartStreetIndex, 1)).init_AiPlayerDatas(path, point);
        Endless_Mode_DataSel();
        if (QEL_GameView.EnemyFaceImg is { } face) face.Picture = enemyFaceSprite.ElementAtOrDefault(index);
    }

    /// <summary>Creates the next robber of a chase. The caught robber stays in the scene.</summary>
    public void NextAIPlayerSAelection(int strtPathID, int strtPointID, Vector3 Pos)
    {
        CreateRobber(Pos).init(strtPathID, strtPointID);
        QEL_GameView.setScreenMode(ScreenModes.Screen_None);
    }

    internal void ReplaceRobber(int robberIndex)
    {
        ReplaceAllRobbers(robberIndex, robberStartPosition);
        QEL_AIPlayer.init_AiplayerComponents();
    }

    private QEL_AIPlayer ReplaceAllRobbers(int robberIndex, Vector3 position)
    {
        DestroyAllAIPlayersUsingTags();
        nAIPlayerIndex = robberIndex;
        return CreateRobber(position);
    }

    private QEL_AIPlayer CreateRobber(Vector3 position)
    {
        SceneObject robber = Content.LoadPrefab(QEL_Constants.Path_AIPlayerModels_Low + QEL_Constants.AIPlayerString + nAIPlayerIndex)!.CreateObject();
        robber.Name = CurrentRobberData.Name;
        robber.Layer = GetLayerNumber(QEL_Constants.layer_Characters);
        robber.Position = position;
        return robber.Add<QEL_AIPlayer>();
    }

    public void DestroyAllAIPlayersUsingTags()
    {
        foreach (SceneObject robber in FindRobbers()) robber.Destroy();
        nAIPlayerIndex = -1;
    }

    private static SceneObject[] FindRobbers() =>
        [.. Enumerable.Range(0, QEL_FileReading.nAIPlayerCount).SelectMany(static i => Scene.FindAllTagged(QEL_Constants.AIPlayerString + i))];

    /// <summary>Applies the data of the current robber: how fast he runs, how far ahead he is, and what appears on the streets.</summary>
    /// <param name="appliesToStreets">
    /// Whether the robber also changes which objects appear on the streets. In a race only the first robber does, so that all players meet the same
    /// objects.
    /// </param>
    public void Endless_Mode_DataSel(bool appliesToStreets = true)
    {
        if (nAIPlayerIndex != -1)
        {
            QEL_AIPlayer.nIntelligenceValue = CurrentRobberData.nIntelligence;
            ApplyRobberAbilities(QEL_AIPlayer.AI_PlayerObj ??= new());
            QEL_Constants.INITIAL_DISTGAP_BTW_HERO_ENEMY = CurrentRobberData.fChasingRadius;
            if (appliesToStreets) ApplyRobberSpawnSettings();
        }
        HeroParametersSel();
        if (QEL_AnimStatesCntrler.HeroAnimator is { } body) body.Speed = QEL_Constants.nAnimation_Default_Spd;
    }

    private void ApplyRobberSpawnSettings()
    {
        StaticObjEnableDisableValueSelection(nAIPlayerIndex);
        QEL_Constants.nDynamicObj_PlacingProb = (int)(CurrentRobberData.DynamicObj_Placing_Prob * GetFactorOrOneInRace(QEL_GameView.chaseObstacleFactor));
        QEL_Constants.nKick_Throw_AdjFactor = CurrentRobberData.DynamicObj_Kick_Throw_AdjFactor;
        QEL_Constants.nSurpriseAI_SelProb = CurrentRobberData.nSurpriseAi_Sel_Prob;
        QEL_Constants.nSplPowers_PlacingProb = CurrentRobberData.nSplpowers_Placing_Prob;
        QEL_Constants.nSplPow_Pos_AdjFactor = CurrentRobberData.nSplpowers_Positive_AdjFactor;
        QEL_Constants.nSplPow_Neg_AdjFactor = CurrentRobberData.nSplpowers_Negative_AdjFactor;
    }

    // Returns the given factor of the remote settings. Returns 1 in a race, because not all racers may have received the settings.
    private static float GetFactorOrOneInRace(float factor) => IsInRace ? 1 : factor;

    // Makes the robber as fast as the hero. The robber's energy loss comes from his own data.
    private void ApplyRobberAbilities(QEL_PathInfo robberPath)
    {
        QEL_HeroData hero = pHeroData[nHeroIndex];
        robberPath.BaseSpeed = robberPath.speed = hero.BaseSpeed;
        robberPath.MaxSpeed = hero.MaxSpeed;
        robberPath.EnergyDeAcceleratorFactorPerSecond = CurrentRobberData.SpdDeAccelerationFactorPerSecond;
        robberPath.EnergyDecMinVal = CurrentRobberData.EnergyDecMinValue;
        robberPath.EnergyDecMaxVal = CurrentRobberData.EnergyDecMaxVal;
    }

    public void StaticObjEnableDisableValueSelection(int AIPlayerIdx)
    {
        QEL_AIPlayerData robber = pAIPlayerData[AIPlayerIdx];
        QEL_Constants.nValfrStaticObjEnablingInPath = robber.nStaticObjEnableDisableinPathVal;
        ParseNumbers(robber.StaticObjPlacingArrStrting, QEL_Constants.nValArrForEachStaticObjEnableProbability);
    }

    // Parses numbers that are separated by "-". Missing numbers count as 0.
    private static void ParseNumbers(string text, int[] numbers)
    {
        string[] parts = text.Split('-');
        for (int i = 0; i < numbers.Length; i++)
            numbers[i] = int.TryParse(parts.ElementAtOrDefault(i), NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : 0;
    }
}
