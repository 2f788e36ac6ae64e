using Engine;

namespace Game;

// Mission progress: shows the number of collected items, jumps, slides or hits.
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

    private static void FindSingleCollectionWidgets(SceneObject panel)
    {
        Single_CountVsTarget = panel.GetWidget<Text>("SC1_txt");
        Single_TargetImg = panel.GetWidget<Image>("SC1_img");
    }

    private static void FindDoubleCollectionWidgets(SceneObject panel)
    {
        Double_CountVsTarget1 = panel.GetWidget<Text>("DC1_txt");
        Double_TargetImg1 = panel.GetWidget<Image>("DC1_img");
        Double_Tick1 = panel.GetWidget<Image>("DC1_TickImg");
        Double_CountVsTarget2 = panel.GetWidget<Text>("DC2_txt");
        Double_TargetImg2 = panel.GetWidget<Image>("DC2_img");
        Double_Tick2 = panel.GetWidget<Image>("DC2_TickImg");
    }

    private static void FindTripleCollectionWidgets(SceneObject panel)
    {
        Triple_CountVsTarget1 = panel.GetWidget<Text>("TC1_txt");
        Triple_TargetImg1 = panel.GetWidget<Image>("TC1_img");
        Triple_Tick1 = panel.GetWidget<Image>("TC1_Tick");
        Triple_CountVsTarget2 = panel.GetWidget<Text>("TC2_txt");
        Triple_TargetImg2 = panel.GetWidget<Image>("TC2_img");
        Triple_Tick2 = panel.GetWidget<Image>("TC2_Tick");
        Triple_CountVsTarget3 = panel.GetWidget<Text>("TC3_txt");
        Triple_TargetImg3 = panel.GetWidget<Image>("TC3_img");
        Triple_Tick3 = panel.GetWidget<Image>("TC3_Tick");
    }

    private static void FindChallengeWidgets(SceneObject panel)
    {
        ChallengeCoinCount = panel.GetWidget<Text>("CoinCount");
        ChallengeMsnCount = panel.GetWidget<Text>("ChallengeCount");
        ChallengeMsnImg = panel.GetWidget<Image>("ChallengeImg");
    }

    private static (int Count, int Target) CollectionProgress => (pHero.nCollectedItemCount, pHero.pMissionData.nTargetCount);

    // Updates the counter of one type of item. Its tick mark appears when the hero has collected enough items of this type.
    private static void UpdateItemCounter(int itemTypeIndex, CachedText<(int, int)> cachedText, Text text, Image icon, Image tick)
    {
        int collected = pHero.nCollectedMultipleItemCount[itemTypeIndex];
        int target = pHero.pMissionData.nMultipleCollectionDatas[itemTypeIndex, (int)MultipleCollectionDetails.MCD_Target];
        UpdateCounter(cachedText, text, icon, (collected, target));
        tick.IsEnabled = collected >= target;
    }

    // Updates the text of a counter. If it has changed, the icon of the counter plays a short animation.
    private static void UpdateCounter(CachedText<(int, int)> cachedText, Text text, Image icon, (int Count, int Target) progress)
    {
        if (cachedText.ShowIfChanged(text, progress) && progress.Count > 0) icon.Object.Get<ClipPlayer>()!.Play();
    }
}
