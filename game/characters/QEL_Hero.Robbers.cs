using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// Creates and removes the robber whom the hero chases.
public sealed partial class QEL_Hero
{
    private const int RobberStartStreet = 26; // the street beside the home square
    private static readonly Vector3 robberStartPosition = new(0.5f, 0.08f, -63.59f);

    /// <summary>The robber's animation clips when he is hit on the head, on the back, on the seat, or by a small object.</summary>
    public string AttackAnim1 = "hit_head", AttackAnim2 = "hit_back", AttackAnim3 = "hit_seat", DefaultAttackClip = "hit_light";

    public Picture?[] enemyFaceSprite = [];

    private QEL_AIPlayerData Robber => pAIPlayerData[nAIPlayerIndex];

    /// <summary>Creates a robber who already runs when the run begins.</summary>
    public void AIPlayerSelection(int index, int path, int point)
    {
        makeRobber(Math.Clamp(index, 0, pAIPlayerData.Count - 1), robberStartPosition).init(path, point);
        Endless_Mode_DataSel();
    }

    /// <summary>Creates a robber who first snatches the bag, and then runs away.</summary>
    public void ChasingMode_AIPlayerInfoSel(int index, int path, int point)
    {
        makeRobber(index, PlayerObj.Waypoint(RobberStartStreet, 1)).init_AiPlayerDatas(path, point);
        Endless_Mode_DataSel();
        if (QEL_GameView.EnemyFaceImg is { } face) face.Picture = enemyFaceSprite.ElementAtOrDefault(index);
    }

    /// <summary>Creates the next robber of a chase. The caught robber stays in the scene.</summary>
    public void NextAIPlayerSAelection(int strtPathID, int strtPointID, Vector3 Pos)
    {
        addRobber(Pos).init(strtPathID, strtPointID);
        QEL_GameView.setScreenMode(ScreenModes.Screen_None);
    }

    internal void replaceRobber(int index)
    {
        makeRobber(index, robberStartPosition);
        QEL_AIPlayer.init_AiplayerComponents();
    }

    private QEL_AIPlayer makeRobber(int index, Vector3 position)
    {
        DestroyAllAIPlayersUsingTags();
        nAIPlayerIndex = index;
        return addRobber(position);
    }

    private QEL_AIPlayer addRobber(Vector3 position)
    {
        SceneObject robber = Content.Prefab(QEL_Constants.Path_AIPlayerModels_Low + QEL_Constants.AIPlayerString + nAIPlayerIndex)!.Create();
        robber.Name = Robber.Name;
        robber.Layer = Layer(QEL_Constants.layer_Characters);
        robber.Position = position;
        return robber.Add<QEL_AIPlayer>();
    }

    public void DestroyAllAIPlayersUsingTags()
    {
        foreach (SceneObject robber in robbers()) robber.Destroy();
        nAIPlayerIndex = -1;
    }

    private static SceneObject[] robbers() =>
        [.. Enumerable.Range(0, QEL_FileReading.nAIPlayerCount).SelectMany(static i => Scene.FindAllTagged(QEL_Constants.AIPlayerString + i))];

    /// <summary>Applies the data of the current robber: how fast he runs, how far ahead he is, and what appears on the streets.</summary>
    /// <param name="appliesToStreets">
    /// Whether the robber changes what appears on the streets. In a race only the first one does. Otherwise
    /// a player who catches a robber earlier than the others would meet different objects.
    /// </param>
    public void Endless_Mode_DataSel(bool streets = true)
    {
        if (nAIPlayerIndex != -1)
        {
            QEL_AIPlayer.nIntelligenceValue = Robber.nIntelligence;
            takeRobbersPace(QEL_AIPlayer.AI_PlayerObj ??= new());
            QEL_Constants.INITIAL_DISTGAP_BTW_HERO_ENEMY = Robber.fChasingRadius;
            if (streets) takeStreetsOfRobber();
        }
        HeroParametersSel();
        if (QEL_AnimStatesCntrler.HeroAnimator is { } body) body.Speed = QEL_Constants.nAnimation_Default_Spd;
    }

    private void takeStreetsOfRobber()
    {
        StaticObjEnableDisableValueSelection(nAIPlayerIndex);
        QEL_Constants.nDynamicObj_PlacingProb = (int)(Robber.DynamicObj_Placing_Prob * FactorOutsideRaces(QEL_GameView.chaseObstacleFactor));
        QEL_Constants.nKick_Throw_AdjFactor = Robber.DynamicObj_Kick_Throw_AdjFactor;
        QEL_Constants.nSurpriseAI_SelProb = Robber.nSurpriseAi_Sel_Prob;
        QEL_Constants.nSplPowers_PlacingProb = Robber.nSplpowers_Placing_Prob;
        QEL_Constants.nSplPow_Pos_AdjFactor = Robber.nSplpowers_Positive_AdjFactor;
        QEL_Constants.nSplPow_Neg_AdjFactor = Robber.nSplpowers_Negative_AdjFactor;
    }

    // Ignores a factor of the remote settings in a race, because some of the racers may not have received it.
    private static float FactorOutsideRaces(float factor) => Racing ? 1 : factor;

    // The robber is as fast as the hero, but loses energy at a rate of his own.
    private void takeRobbersPace(QEL_PathInfo p)
    {
        QEL_HeroData hero = pHeroData[nHeroIndex];
        p.BaseSpeed = p.speed = hero.BaseSpeed;
        p.MaxSpeed = hero.MaxSpeed;
        p.EnergyDeAcceleratorFactorPerSecond = Robber.SpdDeAccelerationFactorPerSecond;
        p.EnergyDecMinVal = Robber.EnergyDecMinValue;
        p.EnergyDecMaxVal = Robber.EnergyDecMaxVal;
    }

    public void StaticObjEnableDisableValueSelection(int AIPlayerIdx)
    {
        QEL_AIPlayerData robber = pAIPlayerData[AIPlayerIdx];
        QEL_Constants.nValfrStaticObjEnablingInPath = robber.nStaticObjEnableDisableinPathVal;
        readRow(robber.StaticObjPlacingArrStrting, QEL_Constants.nValArrForEachStaticObjEnableProbability);
    }

    // Parses numbers that are separated by "-". Missing numbers count as 0.
    private static void readRow(string text, int[] into)
    {
        string[] parts = text.Split('-');
        for (int i = 0; i < into.Length; i++)
            into[i] = int.TryParse(parts.ElementAtOrDefault(i), NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : 0;
    }
}
