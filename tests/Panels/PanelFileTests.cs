using System.Xml.Linq;
using Engine;
using Game;

namespace Tests.Panels;

/// <summary>Checks that every shipped panel can be loaded.</summary>
public sealed class PanelFileTests : TestGame
{
    // Only other programs open these panels, whose classes are in the project `given`. Its tests check them.
    private static readonly string[] panelsOfOtherPrograms = ["Busy", "LoadProgress", "RainCanvas", "RetrieveDataRedirectAlert"];

    public static TheoryData<string> PanelNames { get; } =
        [.. Content.FindFiles("panels", ".panel").Select(static filePath => Path.GetFileNameWithoutExtension(filePath)!).Except(panelsOfOtherPrograms)];

    [Theory]
    [MemberData(nameof(PanelNames))]
    public void Panel_uses_only_existing_images_texts_and_handlers(string panelName)
    {
        HashSet<string> textKeys = [.. XDocument.Load(Content.FindFile("Info/TranslationDATAS", ".xml")!).Root!.Element("English")!.Elements()
            .Select(text => text.Attribute("name")!.Value)];
        Panel.Translator = key => textKeys.Contains(key) ? key : throw new InvalidDataException($"{panelName} uses the text '{key}', which does not exist");

        SceneObject panelWithoutComponents = Panel.LoadWithoutComponents(panelName);
        panelWithoutComponents.IsActive = true;
        StepFrames();
        UserInterface.UpdateQuadLists();
        Assert.All(panelWithoutComponents.FindAllInChildren<Text>(includeHidden: true), static text => Assert.NotNull(text.Value));

        // The panel classes find their widgets by name. Some of them need a hero, who isn't initialized here.
        PelloranGame.Current = new SceneObject("hero") { IsActive = false }.Add<PelloranGame>();
        Exception? exception = Record.Exception(() =>
        {
            SceneObject completePanel = Panel.Load(panelName);
            foreach (Widget widget in completePanel.FindAllInChildren<Widget>(includeHidden: true).Skip(1)) widget.Object.IsActive = true;
            Panel.CallOnCreatedWhileHidden(completePanel);
        });
        Assert.Null(exception);
    }
}
