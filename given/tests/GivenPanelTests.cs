using Engine;
using Game;

namespace Tests.Given;

/// <summary>Checks the panels that only programs with the old names open.</summary>
public sealed class GivenPanelTests : TestGame
{
    [Theory]
    [InlineData("Busy")]
    [InlineData("LoadProgress")]
    [InlineData("RainCanvas")]
    [InlineData("RetrieveDataRedirectAlert")]
    public void Panel_uses_only_existing_images_classes_and_handlers(string panelName)
    {
        PelloranGame.Current = new SceneObject("hero") { IsActive = false }.Add<PelloranGame>();
        PelloranGame.Current.nTutorial = 1; // the first use of an old name connects all of them with the game
        Exception? exception = Record.Exception(() =>
        {
            SceneObject panel = Panel.Load(panelName);
            foreach (Widget widget in panel.FindAllInChildren<Widget>(includeHidden: true).Skip(1)) widget.Object.IsActive = true;
            Panel.CallOnCreatedWhileHidden(panel);
        });
        Assert.Null(exception);
    }
}
