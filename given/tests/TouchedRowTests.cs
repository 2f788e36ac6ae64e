/*
 * Checks handlers that take no argument for the touched row or star and instead depend on the
 * button that was tapped last. Each test taps a widget, calls the handler directly and checks what
 * it did; before the first tap, the handler must do nothing.
 */
using Engine;
using Game;

namespace Tests.Given;

public sealed class TouchedRowTests : ScreenGame
{
    [Fact]
    public void Handler_of_the_shop_buys_the_upgrade_in_the_row_that_was_touched_last()
    {
        OpenHomeScreen();
        // Pays for exactly two levels: the tap costs 20 and leaves 75, which the handler then
        // spends on the second level.
        SetAmount(Currency.Key, 95);
        Screens.ShopScreen.Open(ShopTab.Upgrades);
        StepSeconds(1);
        Screens.ShopScreen.ShopBtnClick(); // no row has been touched yet
        Assert.Equal(95, Wallet.GetAmount(Currency.Key));

        TapWidget(Screens.ShopScreen.Object.GetWidget("BoostTab_Content/Scroll View/Viewport/Content/0/PriceButton"));
        Assert.Equal(75, Wallet.GetAmount(Currency.Key));
        Screens.ShopScreen.ShopBtnClick();
        Assert.Equal(0, Wallet.GetAmount(Currency.Key));
        Assert.Equal(2, Profile.OwnedUpgrades.GetLevel(UpgradeKind.Bottles));
    }

    [Fact]
    public void Handler_of_the_rating_dialog_gives_the_stars_of_the_button_that_was_touched_last()
    {
        OpenHomeScreen();
        Screens.RatingDialog.Show();
        Screens.RatingDialog.GiveStar(); // no star has been touched yet
        Assert.Equal(0, CountStars());

        TapWidget(Screens.RatingDialog.Object.GetWidget("AskRateItBg/3"));
        // Shows one star, so that the three stars counted below can only come from the button
        // touched before.
        Screens.RatingDialog.GiveStars(1);
        Screens.RatingDialog.GiveStar();
        Assert.Equal(3, CountStars());

        static int CountStars() => Screens.RatingDialog.StarImages.Count(static star => star.IsEnabled);
    }

    [Fact]
    public void Handler_of_the_mail_box_ignores_the_row_of_a_new_friend()
    {
        Web.NetworkOverride = static (_, _, _) => "";
        OpenHomeScreen();
        Online.Mail.AddNewFriends(["AAAAAAAAAA"]);
        Screens.MailBoxDialog.Show();
        StepSeconds(1);
        SceneObject row = Screens.MailBoxDialog.listObj.Single();
        TapWidget(row);
        Screens.MailBoxDialog.sendOrClaim();
        // The row was indeed the last button touched, yet it is still active, so the handler left
        // it alone.
        Assert.Equal((row, true), (TapDispatcher.LastTouchedButton, row.IsActive));
    }
}
