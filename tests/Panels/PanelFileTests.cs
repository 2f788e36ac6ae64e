using System.Xml.Linq;
using Engine;
using Game;

namespace Tests.Panels;

/// <summary>Checks that every shipped panel can be loaded.</summary>
public sealed class PanelFileTests : TestGame
{
    public static TheoryData<string> Files { get; } = [.. Content.Files("panels", ".panel").Select(static f => Path.GetFileNameWithoutExtension(f)!)];

    [Theory]
    [MemberData(nameof(Files))]
    public void Panel_uses_only_existing_images_texts_and_handlers(string panel)
    {
        HashSet<string> keys = [.. XDocument.Load(Content.File("Info/TranslationDATAS", ".xml")!).Root!.Element("English")!.Elements().Select(t => t.Attribute("name")!.Value)];
        Panel.Texts = key => keys.Contains(key) ? key : throw new InvalidDataException($"{panel} uses the text '{key}', which does not exist");
        Panel.Controller ??= typeof(QEL_GameView);

        SceneObject looks = Panel.LoadLooks(panel);
        looks.Active = true;
        Step();
        Display.Gather();
        Assert.All(looks.AllBelow<Text>(hidden: true), static text => Assert.NotNull(text.Words));

        // The panel classes find their widgets by name. Some of them need a hero, who isn't initialized here.
        QEL_GameView.pHero = new SceneObject("hero") { Active = false }.Add<QEL_Hero>();
        Exception? error = Record.Exception(() =>
        {
            SceneObject whole = Panel.Load(panel);
            foreach (Widget widget in whole.AllBelow<Widget>(hidden: true).Skip(1)) widget.Object.Active = true;
            Panel.Create(whole);
        });
        Assert.Null(error);
    }
}
