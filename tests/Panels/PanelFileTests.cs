using System.Xml.Linq;
using Engine;
using Game;

namespace Tests.Panels;

/// <summary>Checks that every shipped panel can be loaded.</summary>
public sealed class PanelFileTests : TestGame
{
    public static TheoryData<string> Files { get; } = [.. Content.FindFiles("panels", ".panel").Select(static f => Path.GetFileNameWithoutExtension(f)!)];

    [Theory]
    [MemberData(nameof(Files))]
    public void Panel_uses_only_existing_images_texts_and_handlers(string panel)
    {
        HashSet<string> keys = [.. XDocument.Load(Content.FindFile("Info/TranslationDATAS", ".xml")!).Root!.Element("English")!.Elements().Select(t => t.Attribute("name")!.Value)];
        Panel.Translator = key => keys.Contains(key) ? key : throw new InvalidDataException($"{panel} uses the text '{key}', which does not exist");
        Panel.ControllerType ??= typeof(QEL_GameView);

        SceneObject looks = Panel.LoadWithoutComponents(panel);
        looks.IsActive = true;
        Step();
        Display.UpdateQuadLists();
        Assert.All(looks.FindAllInChildren<Text>(includeHidden: true), static text => Assert.NotNull(text.Value));

        // The panel classes find their widgets by name. Some of them need a hero, who isn't initialized here.
        QEL_GameView.pHero = new SceneObject("hero") { IsActive = false }.Add<QEL_Hero>();
        Exception? error = Record.Exception(() =>
        {
            SceneObject whole = Panel.Load(panel);
            foreach (Widget widget in whole.FindAllInChildren<Widget>(includeHidden: true).Skip(1)) widget.Object.IsActive = true;
            Panel.RunCreationSteps(whole);
        });
        Assert.Null(error);
    }
}
