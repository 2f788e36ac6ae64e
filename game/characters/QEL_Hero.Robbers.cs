using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// Creates and removes the robber whom the hero chases.
public sealed partial class QEL_Hero
{
    private const int RobberStartStreet = 26; // the street beside the square
    private static readonly Vector3 robberStartPosition = new(0.5f, 0.08f, -63.59f);

    /// <summary>The animation clips for a hit of the robber: on the head, the back or the seat, and by a small object.</summary>
    public string AttackAnim1 = "hit_head", AttackAnim2 = "hit_back", AttackAnim3 = "hit_seat", DefaultAttackClip = "hit_light";

    public Picture?[] enemyFaceSprite = [];

    private QEL_AIPlayerData Robber => pAIPlayerData[nAIPlayerIndex];

    /// <summary>Creates a robber who runs from the beginning.</summary>
    public void AIPlayerSelection(int index, int path, int point)
    {
        makeRobber(Math.Clamp(index, 0, pAIPlayerData.Count - 1), robberStartPosition).init(path, point);
        Endless_Mode_DataSel();
    }

    /// <summary>Creates a robber who takes the bag first.</summary>
    public void ChasingMode_AIPlayerInfoSel(int index, int path, int point)
    {
        makeRobber(index, PlayerObj.Waypoint(RobberStartStreet, 1)).init_AiPlayerDatas(path, point);
        Endless_Mode_DataSel();
        if (QEL_GameView.EnemyFaceImg is { } face) face.Picture = enemyFaceSprite.ElementAtOrDefault(index);
    }

    /// <summary>Creates the next robber, while the caught one is still lying there.</summary>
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
        (robber.Name, robber.Layer, robber.Position) = (Robber.Name, Layer(QEL_Constants.layer_Characters), position);
        return robber.Add<QEL_AIPlayer>();
    }

    public void DestroyAllAIPlayersUsingTags()
    {
        foreach (SceneObject robber in robbers()) robber.Destroy();
        nAIPlayerIndex = -1;
    }

    private static SceneObject[] robbers() =>
        [.. Enumerable.Range(0, QEL_FileReading.nAIPlayerCount).SelectMany(static i => Scene.FindAllTagged(QEL_Constants.AIPlayerString + i))];

    /// <summary>Prepares a chase with the data of its robber: how he runs, how far ahead he is, and what appears on the streets.</summary>
    /// <param name="streets">False for the later robbers of a race, otherwise a racer who catches one earlier would meet different objects.</param>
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

    // In a race, factors from the server aren't used, because they may have reached only some of the racers.
    private static float FactorOutsideRaces(float factor) => Racing ? 1 : factor;

    // The robber is as fast as the hero, but loses energy at a rate of his own.
    private void takeRobbersPace(QEL_PathInfo p)
    {
        QEL_HeroData hero = pHeroData[nHeroIndex];
        p.BaseSpeed = p.speed = hero.BaseSpeed;
        p.MaxSpeed = hero.MaxSpeed;
        p.EnergyDeAcceleratorFactorPerSecond = Robber.SpdDeAccelerationFactorPerSecond;
        (p.EnergyDecMinVal, p.EnergyDecMaxVal) = (Robber.EnergyDecMinValue, Robber.EnergyDecMaxVal);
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
