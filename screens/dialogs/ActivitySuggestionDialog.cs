using Engine;

namespace Game;

/// <summary>Dialog after a won mission. It suggests an activity, such as a daily challenge, and has a button that opens it.</summary>
public sealed class ActivitySuggestionDialog : PanelComponent
{
    /// <summary>Opens the dialog with the text and the picture of an activity.</summary>
    internal void Open(SuggestedActivity activity)
    {
        foreach (SuggestedActivity other in Enum.GetValues<SuggestedActivity>()) GetActivityWidget(other).IsActive = other == activity;
        Show();
    }

    private SceneObject GetActivityWidget(SuggestedActivity activity) => Object.GetWidget($"MasterObj/{activity}");

    /// <summary>Opens the suggested activity. The home screen then marks only this activity as new.</summary>
    public void OpenActivity(SuggestedActivity activity)
    {
        Profile.UnlockedFeatures.MarkOnlyActivityAsNew(activity);
        Profile.WheelSpins.SetWheelMarkedAsNew(activity == SuggestedActivity.LuckyWheel);
        Screens.HomeScreen.PointingHands.OnSuggestedActivityOpened(isOffer: activity == SuggestedActivity.Offers);

        Object.IsActive = false;
        Screens.OpenHomeScreen();
        HomeScreen homeScreen = Screens.HomeScreen;
        switch (activity)
        {
            case SuggestedActivity.LuckyWheel: homeScreen.OpenLuckyWheel(); break;
            case SuggestedActivity.DailyChallenges: homeScreen.OpenDailyChallenges(); break;
            case SuggestedActivity.Races: homeScreen.OpenRaces(); break;
            case SuggestedActivity.Offers: // let the hand point at the offers, as if the player hadn't opened them yet
                SaveData.Set(ScreenConstants.LastSeenOfferEndTimeKey, "0");
                break;
        }
    }

    public void Close() => Hide();
}

/// <summary>Dialog that suggests to buy upgrades. It opens after a run in which the hero had no energy left, but not after the first attempts.</summary>
public sealed class UpgradeSuggestionDialog : PanelComponent
{
    public void OpenUpgrades()
    {
        Close();
        Screens.ShopScreen.Open(ShopTab.Upgrades);
        Analytics.ReportButtonPress("GameoverScreen", "Boost");
    }

    public void Close() => Hide();
}
