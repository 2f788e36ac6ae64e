using Engine;

namespace Game;

/// <summary>Adds friends by their code, and invites others.</summary>
public sealed partial class AddFriendViaCodeAlert : Component
{
    private static InputField? field;

    public override void Created() => field = Object.Search("InputField")?.Get<InputField>();

    public static void ClearCode()
    {
        if (field is { Gone: false }) field.Words = "";
    }

    internal static void Answered() { }
}
