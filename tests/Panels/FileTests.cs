using System.Xml.Linq;
using Engine;
using Game;

namespace Tests.Panels;

/// <summary>Loads every panel that ships, and so finds a slip before a player does.</summary>
public sealed class FileTests : TestGame
{
    public static TheoryData<string> Files { get; } = [.. Content.Files("panels", ".panel").Select(static f => Path.GetFileNameWithoutExtension(f)!)];

    [Theory]
    [MemberData(nameof(Files))]
    public void Its_pictures_texts_and_handlers_exist(string panel)
    {
        HashSet<string> keys = [.. XDocument.Load(Content.File("Info/TranslationDATAS", ".xml")!).Root!.Element("English")!.Elements().Select(t => t.Attribute("name")!.Value)];
        Panel.Texts = key => keys.Contains(key) ? key : throw new InvalidDataException($"{panel} names the text '{key}', which nobody has written");
        Panel.Controller ??= typeof(QEL_GameView);

        SceneObject looks = Panel.LoadLooks(panel);
        looks.Active = true;
        Step();
        Display.Gather();
        Assert.All(looks.AllBelow<Text>(hidden: true), static text => Assert.NotNull(text.Words));

        // The classes look for their widgets by name. They find the hero as he is before he wakes.
        QEL_GameView.pHero = new SceneObject("hero") { Active = false }.Add<QEL_Hero>();
        Exception? slip = Record.Exception(() =>
        {
            SceneObject whole = Panel.Load(panel);
            foreach (Widget widget in whole.AllBelow<Widget>(hidden: true).Skip(1)) widget.Object.Active = true;
            Panel.Create(whole);
        });
        Assert.Null(slip);
    }
}
