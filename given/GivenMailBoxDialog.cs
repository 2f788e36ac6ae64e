/*
 * Lets callers use the mailbox dialog under a second set of names, covering its rows of mail, its
 * tiles and its buttons. The counts are not stored: CountRows works them out from the pictures
 * shown in the current rows, so they follow the list without being updated. Tiles, templates and
 * texts are exposed by reference through Private, and assigning one changes the dialog itself.
 * Button events go through ButtonHandler, apart from two that only play a click.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenMailBoxDialog
{
    extension(MailBoxDialog dialog)
    {
        // Null when no game is current, despite the non-nullable type.
        public static Screens gameViewObj => PelloranGame.Current?.Screens!;
        public int TotalListCount => Private.rows(dialog).Count;
        // With three rows, two showing the coin request picture and one the coin gift picture,
        // this gives 2, ClaimList gives 1 and TotalListCount gives 3.
        public int SendList => CountRows(dialog, dialog.CoinRequestPicture);
        public Text mailBoxHeadingText => dialog.Object.GetWidget<Text>("MasterObj/MailBoxBG/Heading");

        public void HS_SendBtnEvent() => ButtonHandler.Call(dialog.Close);
        // Only the click sound is played; no row is changed.
        public void HS_CheckAll() => PelloranGame.Current.Sounds.PlayClick();
        public void ListBtnClick() => PelloranGame.Current.Sounds.PlayClick();

        // ---- screens/online/friends/MailBoxDialog.Tiles.cs

        public ref SceneObject MP_Obj => ref Private.raceTileTemplate(dialog);
        public ref SceneObject LW_obj => ref Private.luckyWheelTileTemplate(dialog);
        public ref SceneObject DC_Obj => ref Private.dailyChallengeTileTemplate(dialog);
        public ref SceneObject Offer_Obj => ref Private.offerTileTemplate(dialog);
        public ref SceneObject Msn_Obj => ref Private.missionTileTemplate(dialog);
        public ref SceneObject Chs_Obj => ref Private.chaseTileTemplate(dialog);
        public ref SceneObject? MultiPlayerTile => ref Private.raceTile(dialog);
        public ref SceneObject? luckywheelTile => ref Private.luckyWheelTile(dialog);
        public ref SceneObject? DailychallengeTile => ref Private.dailyChallengeTile(dialog);
        public ref SceneObject? OffersTile => ref Private.offerTile(dialog);
        public ref SceneObject? MissionTile => ref Private.missionTile(dialog);
        public ref SceneObject? ChaseTile => ref Private.chaseTile(dialog);
        public void MultiPlayerEvent() => ButtonHandler.Call(dialog.OpenRaces);
        public void LuckyWheelEvent() => ButtonHandler.Call(dialog.OpenLuckyWheel);
        public void DailychallengeEvent() => ButtonHandler.Call(dialog.OpenDailyChallenges);
        public void OfferEvent() => ButtonHandler.Call(dialog.OpenOffer);
        public void MissionEvent() => ButtonHandler.Call(dialog.OpenMissions);
        public void ChaseEvent() => ButtonHandler.Call(dialog.StartChase);

        // ---- screens/online/friends/MailBoxDialog.cs

        public static ref string OfferEndTimeInTile => ref Private.offerTimeLeftText(UnusedComponents.PanelOrUnused<MailBoxDialog>());
        // AddList compares rows with this picture, so replacing it makes rows that still show the
        // old one drop out of that count. ClaimPic and SendPic affect their counts in the same
        // way.
        public ref Picture AddPic => ref dialog.NewFriendPicture;
        public ref Picture ClaimPic => ref dialog.CoinGiftPicture;
        public ref Picture SendPic => ref dialog.CoinRequestPicture;
        public ref Text statusText => ref Private.requestStatusText(dialog);
        public ref Text NoNewMsg => ref Private.noMailText(dialog);
        public ref SceneObject Contents => ref Private.rowContainer(dialog);
        // This is the list that the counts are taken from, so adding, removing or replacing rows
        // here changes them at once.
        public ref List<SceneObject> listObj => ref Private.rows(dialog);
        // The setter ignores its value, because the number comes from the rows. Code such as
        // AddList++ compiles but changes nothing.
        public int AddList { get => CountRows(dialog, dialog.NewFriendPicture); set { } }
        public int ClaimList { get => CountRows(dialog, dialog.CoinGiftPicture); set { } }
        // Gives the same number as AddList and also ignores assignments.
        public int AddListCount { get => dialog.AddList; set { } }

        /// <summary>Whether the rows are updated when new friends arrive.</summary>
        public bool OneCallonOpen { get => true; set { } }

        public ref bool MailboxNameCall => ref Private.hasPlaceholderName(dialog);
        public void ShowInboxMessages() => Private.RebuildRowsAndTiles(dialog);
        // Passes the tap on to TouchedRows with sound turned off, without going through
        // ButtonHandler.
        public void sendOrClaim() => TouchedRows.HandleTap(dialog, hasSound: false);
        public void HS_CloseAlert(bool sound) => ButtonHandler.Call(dialog.Close, sound);
    }

    // Each kind of mail has its own picture.
    private static int CountRows(MailBoxDialog dialog, Picture picture) =>
        Private.rows(dialog).Count(row => row.GetWidget<Image>("DP_Pic").Picture == picture);

    /// <summary>
    /// Names and types must match the members of MailBoxDialog exactly, including renamed fields,
    /// because a mismatch shows up only when the accessor is first called.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref SceneObject? chaseTile(MailBoxDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject chaseTileTemplate(MailBoxDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? dailyChallengeTile(MailBoxDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject dailyChallengeTileTemplate(MailBoxDialog owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasPlaceholderName(MailBoxDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? luckyWheelTile(MailBoxDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject luckyWheelTileTemplate(MailBoxDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? missionTile(MailBoxDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject missionTileTemplate(MailBoxDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text noMailText(MailBoxDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? offerTile(MailBoxDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject offerTileTemplate(MailBoxDialog owner);
        /// <summary>
        /// An instance field, although OfferEndTimeInTile offers it as a static property.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref string offerTimeLeftText(MailBoxDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? raceTile(MailBoxDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject raceTileTemplate(MailBoxDialog owner);
        [UnsafeAccessor(Method)] public static extern void RebuildRowsAndTiles(MailBoxDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text requestStatusText(MailBoxDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject rowContainer(MailBoxDialog owner);
        /// <summary>
        /// Shared by TotalListCount, listObj and CountRows, so they all see one list.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref List<SceneObject> rows(MailBoxDialog owner);
    }
}
