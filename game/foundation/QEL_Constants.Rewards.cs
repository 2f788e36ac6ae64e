namespace Game;

/// <summary>Rewards for sharing and for watching videos. The server can change them within the given limits.</summary>
public static partial class QEL_Constants
{
    // ---- Limits for the values from the server: coins, and the minutes or seconds between two rewards

    public const int RemoteConfig_shop_video_coins_min = 0, RemoteConfig_shop_video_coins_max = 1000;
    public const int RemoteConfig_shop_video_interval_min = 5, RemoteConfig_shop_video_interval_max = 43200; // minutes
    public const int RemoteConfig_shop_video_cancel_interval_min = 1, RemoteConfig_shop_video_cancel_interval_max = 60; // minutes
    public const int RemoteConfig_shop_whatsapp_coins_min = 0, RemoteConfig_shop_whatsapp_coins_max = 1000;
    public const int RemoteConfig_shop_whatsapp_interval_min = 3600, RemoteConfig_shop_whatsapp_interval_max = 604800; // seconds
    public const int RemoteConfig_shop_twitter_coins_min = 0, RemoteConfig_shop_twitter_coins_max = 1000;
    public const int RemoteConfig_shop_twitter_interval_min = 3600, RemoteConfig_shop_twitter_interval_max = 604800; // seconds
    public const int RemoteConfig_shop_mail_coins_min = 0, RemoteConfig_shop_mail_coins_max = 1000;
    public const int RemoteConfig_shop_mail_interval_min = 3600, RemoteConfig_shop_mail_interval_max = 604800; // seconds
    public const int RemoteConfig_shop_msg_coins_min = 0, RemoteConfig_shop_msg_coins_max = 1000;
    public const int RemoteConfig_shop_msg_interval_min = 3600, RemoteConfig_shop_msg_interval_max = 604800; // seconds
    public const int RemoteConfig_shop_moregames_coins_min = 0, RemoteConfig_shop_moregames_coins_max = 1000;
    public const int RemoteConfig_shop_moregames_interval_min = 3600, RemoteConfig_shop_moregames_interval_max = 604800; // seconds

    // ---- Lives for sharing, and the text of each offer until the shop replaces it

    public const int nFBShareLife = 2;
    public const int nWhatsappShareLife = 1;
    public const int nInstaShareLife = 1;
    public const int nSMSShareLife = 1;
    public const int nMailShareLife = 1;
    public const int nTwitterShareLife = 1;

    public static string fbText = $"Get {nFBShareLife} Lives";
    public static string whatsAppText = $"Get {nWhatsappShareLife} Lives";
    public static string instaText = $"Get {nInstaShareLife} Lives";
    public static string smsText = $"Get {nSMSShareLife} Lives";
    public static string mailText = $"Get {nMailShareLife} Lives";
    public static string twitterText = $"Get {nTwitterShareLife} Lives";
}
