using System.Xml.Linq;
using Engine;
using Game;

namespace Tests.Panels;

/// <summary>Checks that every shipped panel can be loaded.</summary>
public sealed class PanelFileTests : TestGame
{
    // Only programs that use the old names open these panels, whose classes are in the project `given`. Its tests check them.
    private static readonly string[] panelsOfOtherPrograms = ["Busy", "LoadProgress", "RainCanvas", "RetrieveDataRedirectAlert"];

    private static readonly string[] panelNames =
        [.. Content.FindFiles("panels", ".panel").Select(static filePath => Path.GetFileNameWithoutExtension(filePath)!).Except(panelsOfOtherPrograms)];

    public static TheoryData<string> PanelNames { get; } = [.. panelNames];

    // In the smallest window, a unit of the canvas is one pixel. Texts that are too long for their widget shrink.
    [Theory]
    [EveryLanguage]
    public void Labels_stay_readable_in_the_smallest_window(string language)
    {
        const float minFontSize = 7.5f;
        Texts.Load(language);
        foreach (string panelName in panelNames)
        {
            SceneObject panel = Panel.LoadWithoutComponents(panelName);
            panel.IsActive = true;
            StepFrames();
            UserInterface.UpdateQuadLists();
            IEnumerable<Text> texts = panel.FindAllInChildren<Text>(includeHidden: true);
            foreach (Text label in texts.Where(static text => text is { TranslationKey: not null, WrapsLines: false }))
            {
                string translatedText = label.Value; // read before the size, because a hidden label is only translated when its text is read
                float height = label.TextSize.Y;
                label.ShrinksToFit = false;
                float fontSize = label.FontSize * height / label.TextSize.Y;
                Assert.True(fontSize >= minFontSize, $"{panelName}: '{translatedText}' shrinks to {fontSize:0.0}");
            }
            panel.Destroy();
        }
    }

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
