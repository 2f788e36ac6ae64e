using System.Text.RegularExpressions;
using Engine;

namespace Game;

// Race levels: creates the level of a race and shows its goal.
public sealed partial class QEL_Hero
{
    private const int LetterSlotsPerWord = 7;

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

    /// <summary>Creates the mission data for the current race level.</summary>
    public void MP_LevelLoad()
    {
        (int kind, int variant) = GetMissionKind(nMissionID, nPreDefinedMultiplayerLevelInfo);
        pMissionData = nMissionID < nPreDefinedMultiplayerLevelInfo.GetLength(0)
            ? pQEL_LevGenerator.StarterLevelDatas_Multiplayer(nMissionID, kind, variant)
            : pQEL_LevGenerator.LevelGenerationDatas_Multiplayer(nMissionID, kind, variant);
        ChooseStartStreet(pMissionData);
        pMissionData.spdFactor = 1;
        Endless_Mode_DataSel();
        post_Analytics_Missions(nMissionID, CurrentMissionType.ToString(), pMissionData.nRetryCount);
    }

    /// <summary>Prepares the HUD of the race, with a picture of its goal.</summary>
    public void MP_SetLeveData_SetLevelImg()
    {
        Picture? goalPicture = IsInChase ? LearnToChase_Img : CurrentMissionType switch
        {
            MissionTypes.MT_Collection => CanvasCollectionImg[pMissionData.nCollectionInnerItemType],
            MissionTypes.MT_WordFinding => WordFind_Img,
            MissionTypes.MT_Challenges => SetGoalTextAndGetPicture(),
            _ => null,
        };
        QEL_GameView.ShowRaceDisplay(goalPicture);
    }

    // Sets the goal text of a race, and returns the picture for it. The text contains no number, because the racer with the most jumps, slides,
    // throws or kicks wins.
    private Picture? SetGoalTextAndGetPicture()
    {
        (string goalText, string pictureName, Picture? picture) = (ChallengesTypes)pMissionData.nChallengesInnerItemType switch
        {
            ChallengesTypes.CT_Kick => (RemoveGoalNumber(QEL_Constants.KickBall, "2"), QEL_Constants._Ball, BallTypeSprites[QEL_GameView.nBallTypeIndex]),
            ChallengesTypes.CT_Throw => (RemoveGoalNumber(QEL_GameView.ThrowObjectType[QEL_GameView.nBottleTypeIndex], "2"), QEL_Constants._Bottle,
                BottleTypeSprites[QEL_GameView.nBottleTypeIndex]),
            ChallengesTypes.CT_Slide => (RemoveGoalNumber(QEL_Constants.SlideObstacles, "99"), QEL_Constants._Slide, Slide_Img),
            _ => (RemoveGoalNumber(QEL_Constants.JumpHurdles, "99"), QEL_Constants._Jump, Jump_Img),
        };
        QEL_GameView.MissionInfo = goalText;
        QEL_GameView.pMissionInfo_TextureName = pictureName;
        return picture;

        static string RemoveGoalNumber(string goalSentence, string number) =>
            RemoveNumber(goalSentence, number, QEL_GameView.sLanguages[QEL_GameView.selectedLanguage]);
    }

    /// <summary>
    /// Removes the number from a text, so that "Jump over 99 obstacles" becomes "Jump over obstacles". French needs an article instead. In Japanese,
    /// the counter word is removed too.
    /// </summary>
    internal static string RemoveNumber(string sentence, string number, string language) =>
        Regex.Replace(sentence, $"{number}[本個回]?", language == "French" ? "des" : "").Replace("  ", " ", StringComparison.Ordinal);

    // ---- Words whose letters the player has to find

    private Text GetLetterWidget(int wordIndex, int slotIndex) => pMP_GameCanvasData.GetHeaderWidget<Text>($"Word_Text/Word{wordIndex + 1}/Char_{slotIndex}");

    /// <summary>
    /// Shows the five words that the player has to complete in a word race. Each letter has its own slot. The first word is aligned to the right, the
    /// third one to the left, and the others are centred.
    /// </summary>
    public void MP_FillWord()
    {
        for (int wordIndex = 0; wordIndex < QEL_GameView.RaceData.bFindWordSuess.Length; wordIndex++)
        {
            string letters = pMissionData.MP_WordTobeFind.ElementAtOrDefault(wordIndex) ?? "";
            int firstSlot = wordIndex switch { 0 => LetterSlotsPerWord - letters.Length, 2 => 0, _ => (LetterSlotsPerWord - letters.Length) / 2 };
            for (int slotIndex = 0; slotIndex < LetterSlotsPerWord; slotIndex++)
            {
                Text text = GetLetterWidget(wordIndex, slotIndex);
                text.Value = slotIndex >= firstSlot && slotIndex - firstSlot < letters.Length ? letters[slotIndex - firstSlot].ToString() : "";
                text.Color = missingLetterColor;
                pMP_GameCanvasData.GetHeaderWidget<Image>($"Word_Text/Word{wordIndex + 1}/Tile{slotIndex}").IsEnabled = text.Value.Length > 0;
            }
        }
    }
}
