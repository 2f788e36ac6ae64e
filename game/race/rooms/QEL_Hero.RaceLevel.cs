using System.Text.RegularExpressions;
using Engine;

namespace Game;

// Creates the level of a race from its number. All racers get the same level.
public sealed partial class QEL_Hero
{
    private const int LettersPerRow = 7;

    private static readonly Color missingLetterColor = new(0.83137256f, 0.6627451f, 0.37254903f), foundLetterColor = new(0.45f, 1, 0.3f);

#nullable disable annotations
    public MP_GameCanvasData pMP_GameCanvasData;
#nullable restore annotations

    public void MP_SetLevelData(int missionNum)
    {
        QEL_Constants.nSeed_ObjCount = QEL_Constants.nSeed_RandGenObjCount = QEL_Constants.nSeed_WordObjCount = 0;
        setLevelData(missionNum);
        MP_SetLeveData_SetLevelImg();
    }

    /// <summary>Creates the mission data of a race.</summary>
    public void MP_LevelLoad()
    {
        int given = nPreDefinedMultiplayerLevelInfo.GetLength(0);
        if (nMissionID < given)
            pMissionData = pQEL_LevGenerator.StarterLevelDatas_Multiplayer(nMissionID, nPreDefinedMultiplayerLevelInfo[nMissionID, 0], nPreDefinedMultiplayerLevelInfo[nMissionID, 1]);
        else
        {
            int generatedIndex = nMissionID - given;
            (int kind, int variant) = generatedIndex < GeneratedLevelDatas.Length ? LevelCode.Unpack(GeneratedLevelDatas[generatedIndex]) : (-1, -1);
            pMissionData = pQEL_LevGenerator.LevelGenerationDatas_Multiplayer(nMissionID, kind, variant);
        }
        placeStart(pMissionData);
        pMissionData.spdFactor = 1;
        Endless_Mode_DataSel();
        post_Analytics_Missions(nMissionID, Mission.ToString(), pMissionData.nRetryCount);
    }

    /// <summary>Prepares the display of the race, with a picture of its goal.</summary>
    public void MP_SetLeveData_SetLevelImg()
    {
        Picture? goal = IsChase ? LearnToChase_Img : Mission switch
        {
            MissionTypes.MT_Collection => CanvasCollectionImg[pMissionData.nCollectionInnerItemType],
            MissionTypes.MT_WordFinding => WordFind_Img,
            MissionTypes.MT_Challenges => getChallengePicture(),
            _ => null,
        };
        QEL_GameView.beginRaceDisplay(goal);
    }

    // Sets the text of the goal in the dialog before the race, and returns its picture. The text contains no number, unlike in a mission,
    // because the racer who does it most often wins.
    private Picture? getChallengePicture()
    {
        (string words, string name, Picture? picture) = (ChallengesTypes)pMissionData.nChallengesInnerItemType switch
        {
            ChallengesTypes.CT_Kick => (without(QEL_Constants.KickBall, "2"), QEL_Constants._Ball, BallTypeSprites[QEL_GameView.nBallTypeIndex]),
            ChallengesTypes.CT_Throw => (without(QEL_GameView.ThrowObjectType[QEL_GameView.nBottleTypeIndex], "2"), QEL_Constants._Bottle, BottleTypeSprites[QEL_GameView.nBottleTypeIndex]),
            ChallengesTypes.CT_Slide => (without(QEL_Constants.SlideObstacles, "99"), QEL_Constants._Slide, Slide_Img),
            _ => (without(QEL_Constants.JumpHurdles, "99"), QEL_Constants._Jump, Jump_Img),
        };
        QEL_GameView.MissionInfo = words;
        QEL_GameView.pMissionInfo_TextureName = name;
        return picture;

        static string without(string sentence, string number) => RemoveNumber(sentence, number, QEL_GameView.sLanguages[QEL_GameView.selectedLanguage]);
    }

    /// <summary>
    /// Removes the number from a sentence such as "Jump over 99 obstacles". In French, the number is replaced by an article.
    /// In Japanese, the counting word after the number is removed too.
    /// </summary>
    internal static string RemoveNumber(string sentence, string number, string language) =>
        Regex.Replace(sentence, $"{number}[本個回]?", language == "French" ? "des" : "").Replace("  ", " ", StringComparison.Ordinal);

    // ---- Words whose letters the player has to find

    private Text getLetterText(int word, int slot) => pMP_GameCanvasData.GetHeaderWidget<Text>($"Word_Text/Word{word + 1}/Char_{slot}");

    /// <summary>
    /// Shows the five words, one letter in each slot. The first word is aligned to the right, the third one to the left, and the others are
    /// centred.
    /// </summary>
    public void MP_FillWord()
    {
        for (int word = 0; word < QEL_GameView.Race.bFindWordSuess.Length; word++)
        {
            string letters = pMissionData.MP_WordTobeFind.ElementAtOrDefault(word) ?? "";
            int first = word switch { 0 => LettersPerRow - letters.Length, 2 => 0, _ => (LettersPerRow - letters.Length) / 2 };
            for (int slot = 0; slot < LettersPerRow; slot++)
            {
                Text text = getLetterText(word, slot);
                text.Value = slot >= first && slot - first < letters.Length ? letters[slot - first].ToString() : "";
                text.Color = missingLetterColor;
                pMP_GameCanvasData.GetHeaderWidget<Image>($"Word_Text/Word{word + 1}/Tile{slot}").IsEnabled = text.Value.Length > 0;
            }
        }
    }
}
