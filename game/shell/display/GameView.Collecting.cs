using Engine;

namespace Game;

// Mission progress: shows the number of collected items, jumps, slides or hits.
public sealed partial class GameView
{
#nullable disable annotations
    private static Text singleItemText, challengeCoinText, challengeCountText;
    internal static Image SingleItemImage, ChallengeImage;

    internal static Rect[] ItemCounterRects;
#nullable restore annotations

    /// <summary>The counters for missions with two or three types of items.</summary>
    internal static ItemCounter[] DoubleItemCounters = [], TripleItemCounters = [];

    private static void FindSingleCollectionWidgets(SceneObject panel)
    {
        singleItemText = panel.GetWidget<Text>("SC1_txt");
        SingleItemImage = panel.GetWidget<Image>("SC1_img");
    }

    private static void FindDoubleCollectionWidgets(SceneObject panel) =>
        DoubleItemCounters = [FindItemCounter(panel, "DC1", "DC1_TickImg"), FindItemCounter(panel, "DC2", "DC2_TickImg")];

    private static void FindTripleCollectionWidgets(SceneObject panel) => TripleItemCounters =
        [FindItemCounter(panel, "TC1", "TC1_Tick"), FindItemCounter(panel, "TC2", "TC2_Tick"), FindItemCounter(panel, "TC3", "TC3_Tick")];

    private static ItemCounter FindItemCounter(SceneObject panel, string namePrefix, string tickName) =>
        new(panel.GetWidget<Text>(namePrefix + "_txt"), panel.GetWidget<Image>(namePrefix + "_img"), panel.GetWidget<Image>(tickName), new(FormatProgress));

    private static void FindChallengeWidgets(SceneObject panel)
    {
        challengeCoinText = panel.GetWidget<Text>("CoinCount");
        challengeCountText = panel.GetWidget<Text>("ChallengeCount");
        ChallengeImage = panel.GetWidget<Image>("ChallengeImg");
    }

    private static (int Count, int Target) CollectionProgress => (Hero.DoneCount, Hero.Mission.Target);

    private static void UpdateItemCounters(ItemCounter[] counters)
    {
        for (int itemTypeIndex = 0; itemTypeIndex < counters.Length; itemTypeIndex++)
        {
            ItemCounter counter = counters[itemTypeIndex];
            int collected = Hero.DoneCountsByKind[itemTypeIndex];
            int target = Hero.Mission.GetItemDetail(itemTypeIndex, ItemDetail.Target);
            UpdateCounter(counter.CachedText, counter.Text, counter.Icon, (collected, target));
            counter.Tick.IsEnabled = collected >= target;
        }
    }

    // Updates the text of a counter. If it has changed, the icon of the counter plays a short animation.
    private static void UpdateCounter(CachedText<(int, int)> cachedText, Text text, Image icon, (int Count, int Target) progress)
    {
        if (cachedText.ShowIfChanged(text, progress) && progress.Count > 0) icon.Object.Get<ClipPlayer>()!.Play();
    }
}

/// <summary>The widgets that count the collected items of one type. The tick mark appears when the hero has collected enough of them.</summary>
internal sealed record ItemCounter(Text Text, Image Icon, Image Tick, CachedText<(int, int)> CachedText);
