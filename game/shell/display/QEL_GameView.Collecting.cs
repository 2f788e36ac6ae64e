using Engine;

namespace Game;

// What a mission counts: one, two or three kinds of items, jumps or slides.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static Text Single_CountVsTarget, Double_CountVsTarget1, Double_CountVsTarget2, Triple_CountVsTarget1, Triple_CountVsTarget2;
    public static Text Triple_CountVsTarget3, ChallengeCoinCount, ChallengeMsnCount;
    public static Image Single_TargetImg, Double_TargetImg1, Double_TargetImg2, Double_Tick1, Double_Tick2;
    public static Image Triple_TargetImg1, Triple_TargetImg2, Triple_TargetImg3, Triple_Tick1, Triple_Tick2, Triple_Tick3;
    public static Image ChallengeMsnImg;

    public static Rect[] rect_MultipleCollectionItemImg;
#nullable restore annotations

    private static void findSingleCollectionWidgets(SceneObject panel) =>
        (Single_CountVsTarget, Single_TargetImg) = (panel.GetWidget<Text>("SC1_txt"), panel.GetWidget<Image>("SC1_img"));

    private static void findDoubleCollectionWidgets(SceneObject panel)
    {
        (Double_CountVsTarget1, Double_TargetImg1, Double_Tick1) = (panel.GetWidget<Text>("DC1_txt"), panel.GetWidget<Image>("DC1_img"), panel.GetWidget<Image>("DC1_TickImg"));
        (Double_CountVsTarget2, Double_TargetImg2, Double_Tick2) = (panel.GetWidget<Text>("DC2_txt"), panel.GetWidget<Image>("DC2_img"), panel.GetWidget<Image>("DC2_TickImg"));
    }

    private static void findTripleCollectionWidgets(SceneObject panel)
    {
        (Triple_CountVsTarget1, Triple_TargetImg1, Triple_Tick1) = (panel.GetWidget<Text>("TC1_txt"), panel.GetWidget<Image>("TC1_img"), panel.GetWidget<Image>("TC1_Tick"));
        (Triple_CountVsTarget2, Triple_TargetImg2, Triple_Tick2) = (panel.GetWidget<Text>("TC2_txt"), panel.GetWidget<Image>("TC2_img"), panel.GetWidget<Image>("TC2_Tick"));
        (Triple_CountVsTarget3, Triple_TargetImg3, Triple_Tick3) = (panel.GetWidget<Text>("TC3_txt"), panel.GetWidget<Image>("TC3_img"), panel.GetWidget<Image>("TC3_Tick"));
    }

    private static void findChallengeWidgets(SceneObject panel)
    {
        (ChallengeCoinCount, ChallengeMsnCount) = (panel.GetWidget<Text>("CoinCount"), panel.GetWidget<Text>("ChallengeCount"));
        ChallengeMsnImg = panel.GetWidget<Image>("ChallengeImg");
    }

    private static (int, int) CollectionProgress => (pHero.nCollectedItemCount, pHero.pMissionData.nTargetCount);

    private static void updateCollectedKind(int kind, CachedText<(int, int)> shown, Text words, Image picture, Image tick)
    {
        (int now, int target) = (pHero.nCollectedMultipleItemCount[kind], pHero.pMissionData.nMultipleCollectionDatas[kind, (int)MultipleCollectionDetails.MCD_Target]);
        count(shown, words, picture, (now, target));
        tick.IsEnabled = now >= target;
    }

    // Updates a number. The picture jumps when the number has increased.
    private static void count(CachedText<(int, int)> shown, Text words, Image picture, (int Now, int Target) progress)
    {
        if (shown.Show(words, progress) && progress.Now > 0) picture.Object.Get<ClipPlayer>()!.Play();
    }
}
