/*
 * Plays the mailbox and the invite dialog through simulated taps, keys and typed letters, then
 * checks the visible texts and the outbox. Each test replaces the network before it opens the home
 * screen, so that replies come from the test. Requests for coins are put straight into
 * Online.Friends and Online.Mail by ReceiveCoinRequest, while codes of friends go through the
 * dialog and are answered by AnswerAlreadyFriends. Frames must be stepped between an input and its
 * check.
 */
using System.Numerics;
using Engine;
using Game;
using Wire;

namespace Tests.Online;

/// <summary>Tests the dialogs in which the player adds friends and answers their requests.</summary>
public sealed class FriendDialogTests : ScreenGame
{
    private const string Ana = "AAAAAAAAAA", Bo = "BBBBBBBBBB";

    // Ana has asked the player for coins.
    private static void ReceiveCoinRequest(string nameOfAna)
    {
        // The mail holds only Ana's identifier. Her name comes from the leaderboard, which is
        // therefore read first.
        Online.Friends.ReadLeaderboard(FriendsLeaderboard.Serialize([new(Ana, nameOfAna, 0, 0)]));
        Online.Mail.ReceiveMail(new("", "1", CoinRequesterIds: FriendsReply.QuoteIds([Ana]), "", "1", ""));
    }

    [Theory]
    [EveryLanguage]
    public void Request_of_a_friend_fits_in_the_mailbox(string language)
    {
        Device.LanguageName = language;
        Web.NetworkOverride = static (_, _, _) => null;
        OpenHomeScreen();
        const string longName = "WWWWWWWWWWWWWWW";
        ReceiveCoinRequest(longName);
        TapAndWait("mailbox");
        Assert.Equal(longName, Scene.Find("MailBoxCanvas/MasterObj/FriendsListScroll/Contents/0/friendName")?.Get<Text>()!.Value);
        AssertNoTextIsCutOff("mailbox");
    }

    [Fact]
    public void Request_stays_a_single_row_when_more_mail_arrives_in_the_open_mailbox()
    {
        Web.NetworkOverride = static (_, _, _) => null;
        OpenHomeScreen();
        ReceiveCoinRequest("Ana");
        TapAndWait("mailbox");
        Assert.Equal(["Ana"], GetSenders());
        Online.Mail.AddNewFriends([Bo]);
        // The second mail repeats Ana's request under another number, "2" instead of "1". It must
        // not add a second row for her.
        Online.Mail.ReceiveMail(new("", "1", CoinRequesterIds: FriendsReply.QuoteIds([Ana]), "", "2", ""));
        StepFrames(2);
        Assert.Equal(["New Friend", "Ana"], GetSenders());

        // The list also has children that aren't rows in use. Only active ones whose name starts
        // with a digit, such as "0", are counted.
        static IEnumerable<string> GetSenders() => Scene.Find("MailBoxCanvas/MasterObj/FriendsListScroll/Contents")!.Children
            .Where(static row => row.IsActive && char.IsAsciiDigit(row.Name[0])).Select(static row => row.GetWidget<Text>("friendName").Value);
    }

    [Fact]
    public void Enter_answers_a_friend_also_below_a_new_friend()
    {
        Web.NetworkOverride = static (_, _, _) => null;
        OpenHomeScreen();
        ReceiveCoinRequest("Ana");
        Online.Mail.AddNewFriends([Bo]);
        TapAndWait("mailbox");
        PressKey(Key.Enter); // shows the pointing hand
        StepSeconds(0.5);
        PressKey(Key.Enter);
        // Bo's row stands above Ana's but offers nothing to answer, so Enter has to pass over it
        // and send the gift to Ana.
        Assert.Equal([Ana], Online.Outbox.GiftReceiverIds);
    }

    [Fact]
    public void Double_click_adds_a_friend_only_once()
    {
        Web.NetworkOverride = AnswerAlreadyFriends;
        OpenHomeScreen();
        TapAndWait("AllShare");
        Screens.InviteDialog.Object.GetWidget<InputField>("AddFriendAlert/InputField").Value = "ABCDE12345";
        // The position is read once, before the first tap, so that both taps hit the same spot
        // whatever the first one changes in the dialog.
        Vector2 buttonPosition = Scene.Find("SearchAdBtn")!.Get<Widget>()!.GetScreenPosition();
        for (int press = 0; press < 2; press++)
        {
            Tap(buttonPosition);
            StepSeconds(0.2);
        }
        Assert.Equal(ScreenTexts.FriendAlreadyAdded, ToastText);
    }

    [Theory]
    [InlineData("abcde12345")]
    [InlineData("https://town/l/ABCDE12345")] // pasted: all letters come in one frame
    public void Friend_code_can_be_typed_and_sent_without_a_tap(string typedText)
    {
        Web.NetworkOverride = AnswerAlreadyFriends;
        OpenHomeScreen();
        TapAndWait("AllShare");
        StepSeconds(1);
        foreach (char letter in typedText)
        {
            Input.TypeCharacter(letter);
            // Only the plain code has ten characters and gets a frame for each. The link is typed
            // without a frame in between and is handled by the single step after the loop, which
            // must leave just the code in the field.
            if (typedText.Length == 10) StepFrames();
        }
        StepFrames();
        Assert.Equal("ABCDE12345", Screens.InviteDialog.Object.GetWidget<InputField>("AddFriendAlert/InputField").Value, ignoreCase: true);
        PressKey(Key.Enter);
        StepSeconds(0.2);
        Assert.Equal(ScreenTexts.FriendAlreadyAdded, ToastText);
    }

    /// <summary>
    /// The form field "m" tells the kind of call, and "1" is the one that adds a friend. Other
    /// calls get an empty reply.
    /// </summary>
    private static string AnswerAlreadyFriends(string address, IReadOnlyDictionary<string, string> form, IReadOnlyDictionary<string, string> headers) =>
        form.GetValueOrDefault("m") == "1" ? AddFriendReply.Serialize(AddFriendResult.AlreadyFriends) : "";
}
