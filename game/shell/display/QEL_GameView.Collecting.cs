using Engine;

namespace Game;

// Mission progress: shows the number of collected items, jumps, slides or hits.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    private static Text singleItemText, doubleItemText1, doubleItemText2, tripleItemText1, tripleItemText2;
    private static Text tripleItemText3, challengeCoinText, challengeCountText;
    internal static Image SingleItemImage, DoubleItemImage1, DoubleItemImage2, DoubleItemTick1, DoubleItemTick2;
    internal static Image TripleItemImage1, TripleItemImage2, TripleItemImage3, TripleItemTick1, TripleItemTick2, TripleItemTick3;
    internal static Image ChallengeImage;

    internal static Rect[] ItemCounterRects;
#nullable restore annotations

    private static void FindSingleCollectionWidgets(SceneObject panel)
    {
        singleItemText = panel.GetWidget<Text>("SC1_txt");
        SingleItemImage = panel.GetWidget<Image>("SC1_img");
    }

    private static void FindDoubleCollectionWidgets(SceneObject panel)
    {
        doubleItemText1 = panel.GetWidget<Text>("DC1_txt");
        DoubleItemImage1 = panel.GetWidget<Image>("DC1_img");
        DoubleItemTick1 = panel.GetWidget<Image>("DC1_TickImg");
        doubleItemText2 = panel.GetWidget<Text>("DC2_txt");
        DoubleItemImage2 = panel.GetWidget<Image>("DC2_img");
        DoubleItemTick2 = panel.GetWidget<Image>("DC2_TickImg");
    }

    private static void FindTripleCollectionWidgets(SceneObject panel)
    {
        tripleItemText1 = panel.GetWidget<Text>("TC1_txt");
        TripleItemImage1 = panel.GetWidget<Image>("TC1_img");
        TripleItemTick1 = panel.GetWidget<Image>("TC1_Tick");
        tripleItemText2 = panel.GetWidget<Text>("TC2_txt");
        TripleItemImage2 = panel.GetWidget<Image>("TC2_img");
        TripleItemTick2 = panel.GetWidget<Image>("TC2_Tick");
        tripleItemText3 = panel.GetWidget<Text>("TC3_txt");
        TripleItemImage3 = panel.GetWidget<Image>("TC3_img");
        TripleItemTick3 = panel.GetWidget<Image>("TC3_Tick");
    }

    private static void FindChallengeWidgets(SceneObject panel)
    {
        challengeCoinText = panel.GetWidget<Text>("CoinCount");
        challengeCountText = panel.GetWidget<Text>("ChallengeCount");
        ChallengeImage = panel.GetWidget<Image>("ChallengeImg");
    }

    private static (int Count, int Target) CollectionProgress => (Hero.DoneCount, Hero.Mission.Target);

    // Updates the counter of one type of item. Its tick mark appears when the hero has collected enough items of this type.
    private static void UpdateItemCounter(int itemTypeIndex, CachedText<(int, int)> cachedText, Text text, Image icon, Image tick)
    {
        int collected = Hero.DoneCountsByKind[itemTypeIndex];
        int target = Hero.Mission.ItemDetails[itemTypeIndex, (int)ItemDetail.Target];
        UpdateCounter(cachedText, text, icon, (collected, target));
        tick.IsEnabled = collected >= target;
    }

    // Updates the text of a counter. If it has changed, the icon of the counter plays a short animation.
    private static void UpdateCounter(CachedText<(int, int)> cachedText, Text text, Image icon, (int Count, int Target) progress)
    {
        if (cachedText.ShowIfChanged(text, progress) && progress.Count > 0) icon.Object.Get<ClipPlayer>()!.Play();
    }
}
