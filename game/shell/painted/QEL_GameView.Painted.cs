namespace Game;

// What draws without panels.
public sealed partial class QEL_GameView
{
    // ---- Given names that nothing else here reads or calls

#nullable disable annotations
    public static QEL_Textures pQel_Textures;
    public static QEL_Lable pQel_Lable;
#nullable restore annotations

    private static readonly string[] fonts =
    [
        QEL_Constants.Font_TitanOne, QEL_Constants.Font_Nunito, QEL_Constants.Font_Jellee_Roman, QEL_Constants.Font_nulshock,
        QEL_Constants.Font_Nunito_Bold, QEL_Constants.Font_TakeYour, QEL_Constants.Font_alpha_echo, QEL_Constants.Font_alpha_echo_1,
        QEL_Constants.Font_TTMasters, QEL_Constants.Font_chelaOne, QEL_Constants.Font_SevenSegment, QEL_Constants.Font_LemonR,
    ];

    public static void loadFonts()
    {
        pQel_Lable = new();
        foreach (string font in fonts) pQel_Lable.LoadFont(font);
    }
}
