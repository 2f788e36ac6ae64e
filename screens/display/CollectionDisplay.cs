using Engine;

namespace Game;

/// <summary>The display of missions and lessons in which the hero collects items or hits the robber. It counts up to three kinds of items.</summary>
public sealed class CollectionDisplay : GoalDisplay
{
    /// <summary>The widgets that count one kind of item. The tick mark appears when the hero has collected enough items of this kind.</summary>
    internal sealed class ItemCounter
    {
        public Text Text = null!;
        public Image Icon = null!;
        public Image? TickMark;
        public readonly CachedText<(int, int)> CachedProgress = new(FormatProgress);
    }

    private ItemCounter[] counters = [new()];

    /// <summary>Returns the display for missions with the given number of item kinds.</summary>
    internal static CollectionDisplay GetForItemKindCount(int itemKindCount) =>
        RunPanels.GetPanel(RunPanel.SingleCollection + itemKindCount - 1).Get<CollectionDisplay>()!;

    public override void OnCreated() => counters = Object.Name switch
    {
        "SingleCollectionCanvas" => [FindCounter("SC1", null)],
        "DoubleCollectionCanvas" => [FindCounter("DC1", "DC1_TickImg"), FindCounter("DC2", "DC2_TickImg")],
        _ => [FindCounter("TC1", "TC1_Tick"), FindCounter("TC2", "TC2_Tick"), FindCounter("TC3", "TC3_Tick")],
    };

    private ItemCounter FindCounter(string widgetNamePrefix, string? tickMarkName) => new()
    {
        Text = Object.GetWidget<Text>(widgetNamePrefix + "_txt"),
        Icon = Object.GetWidget<Image>(widgetNamePrefix + "_img"),
        TickMark = tickMarkName is null ? null : Object.GetWidget<Image>(tickMarkName),
    };

    /// <summary>Returns the picture beside a counter, to which the collected items fly.</summary>
    internal Image GetItemIcon(int itemKindIndex) => counters[itemKindIndex].Icon;

    internal override void PrepareForRun()
    {
        for (int i = 0; i < counters.Length; i++)
            counters[i].Icon.Picture = counters.Length > 1
                ? Pictures.CollectionItems[Run.Mission.GetItemDetail(i, ItemDetail.Kind)]
                : Pictures.MissionGoal;
        Update();
    }

    protected override void Update()
    {
        for (int i = 0; i < counters.Length; i++)
        {
            ItemCounter counter = counters[i];
            (int count, int target) = counters.Length > 1
                ? (Run.MissionProgress.GetCollectedItemCount(i), Run.Mission.GetItemDetail(i, ItemDetail.Target))
                : (Run.MissionProgress.ProgressTowardsTarget, Run.Mission.Target);
            ShowProgress(counter.CachedProgress, counter.Text, counter.Icon, count, target);
            counter.TickMark?.IsEnabled = count >= target;
        }
    }
}
