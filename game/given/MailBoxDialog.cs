using Engine;

namespace Game;

public sealed partial class MailBoxDialog
{
    public static GameView gameViewObj => GameView.Instance;
    public int TotalListCount => rows.Count;
    public int SendList => rows.Count - newFriendCount - giftCount;
    public Text mailBoxHeadingText => Object.GetWidget<Text>("MasterObj/MailBoxBG/Heading");

    public void HS_SendBtnEvent()
    {
        Hero.PlayClickSound();
        Close(false);
    }

    public void HS_CheckAll() => Hero.PlayClickSound();
    public void ListBtnClick() => Hero.PlayClickSound();

    // ---- social/friends/MailBoxDialog.Tiles.cs

    public ref SceneObject MP_Obj => ref raceTileTemplate;
    public ref SceneObject LW_obj => ref luckyWheelTileTemplate;
    public ref SceneObject DC_Obj => ref dailyChallengeTileTemplate;
    public ref SceneObject Offer_Obj => ref offerTileTemplate;
    public ref SceneObject Msn_Obj => ref missionTileTemplate;
    public ref SceneObject Chs_Obj => ref chaseTileTemplate;
    public ref SceneObject? MultiPlayerTile => ref raceTile;
    public ref SceneObject? luckywheelTile => ref luckyWheelTile;
    public ref SceneObject? DailychallengeTile => ref dailyChallengeTile;
    public ref SceneObject? OffersTile => ref offerTile;
    public ref SceneObject? MissionTile => ref missionTile;
    public ref SceneObject? ChaseTile => ref chaseTile;
    public void MultiPlayerEvent() => OpenRaces();
    public void LuckyWheelEvent() => OpenLuckyWheel();
    public void DailychallengeEvent() => OpenDailyChallenges();
    public void OfferEvent() => OpenOffer();
    public void MissionEvent() => OpenMissions();
    public void ChaseEvent() => StartChase();

    // ---- social/friends/MailBoxDialog.cs

    public static ref string OfferEndTimeInTile => ref PanelComponent.OrUnused<MailBoxDialog>(GameView.MailBoxDialog).offerTimeLeft;
    public ref Picture AddPic => ref NewFriendPicture;
    public ref Picture ClaimPic => ref GiftPicture;
    public ref Picture SendPic => ref RequestPicture;
    public ref Text statusText => ref requestStatusText;
    public ref Text NoNewMsg => ref noMailText;
    public ref SceneObject Contents => ref rowContainer;
    public ref List<SceneObject> listObj => ref rows;
    public ref int AddList => ref newFriendCount;
    public ref int ClaimList => ref giftCount;
    public ref int AddListCount => ref newFriendCount;
    public ref bool OneCallonOpen => ref canRebuildRows;
    public ref bool MailboxNameCall => ref hasPlaceholderName;
    public void ShowInboxMessages() => RebuildRowsAndTiles();
    public void sendOrClaim() => AnswerMail();
    public void HS_CloseAlert(bool sound) => Close(sound);
}
