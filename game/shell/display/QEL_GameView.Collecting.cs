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

    private static void findSingleCollection(SceneObject panel) =>
        (Single_CountVsTarget, Single_TargetImg) = (panel.Widget<Text>("SC1_txt"), panel.Widget<Image>("SC1_img"));

    private static void findDoubleCollection(SceneObject panel)
    {
        (Double_CountVsTarget1, Double_TargetImg1, Double_Tick1) = (panel.Widget<Text>("DC1_txt"), panel.Widget<Image>("DC1_img"), panel.Widget<Image>("DC1_TickImg"));
        (Double_CountVsTarget2, Double_TargetImg2, Double_Tick2) = (panel.Widget<Text>("DC2_txt"), panel.Widget<Image>("DC2_img"), panel.Widget<Image>("DC2_TickImg"));
    }

    private static void findTripleCollection(SceneObject panel)
    {
        (Triple_CountVsTarget1, Triple_TargetImg1, Triple_Tick1) = (panel.Widget<Text>("TC1_txt"), panel.Widget<Image>("TC1_img"), panel.Widget<Image>("TC1_Tick"));
        (Triple_CountVsTarget2, Triple_TargetImg2, Triple_Tick2) = (panel.Widget<Text>("TC2_txt"), panel.Widget<Image>("TC2_img"), panel.Widget<Image>("TC2_Tick"));
        (Triple_CountVsTarget3, Triple_TargetImg3, Triple_Tick3) = (panel.Widget<Text>("TC3_txt"), panel.Widget<Image>("TC3_img"), panel.Widget<Image>("TC3_Tick"));
    }

    private static void findChallenge(SceneObject panel)
    {
        (ChallengeCoinCount, ChallengeMsnCount) = (panel.Widget<Text>("CoinCount"), panel.Widget<Text>("ChallengeCount"));
        ChallengeMsnImg = panel.Widget<Image>("ChallengeImg");
    }

    private static (int, int) Progress => (pHero.nCollectedItemCount, pHero.pMissionData.nTargetCount);

    private static void drawKind(int kind, CachedText<(int, int)> shown, Text words, Image picture, Image tick)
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
