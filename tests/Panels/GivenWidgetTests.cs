using System.Reflection;
using Engine;
using Game;

namespace Tests.Panels;

public sealed class GivenWidgetTests : ScreenGame
{
    [Fact]
    public void A_widget_for_which_only_others_ask_is_where_its_name_looks_for_it()
    {
        ComeHome();
        var lost = new SortedSet<string>();
        foreach (Component part in Scene.Top.SelectMany(static panel => panel.AllBelow<Component>(hidden: true)).ToArray())
            foreach (PropertyInfo name in part.GetType().GetProperties().Where(static name => !name.CanWrite && isWidget(name.PropertyType)))
                try { name.GetValue(part); }
                catch (TargetInvocationException slip) { lost.Add($"{part.GetType().Name}.{name.Name}: {slip.InnerException!.Message}"); }
        Assert.True(lost.Count == 0, string.Join('\n', lost));

        static bool isWidget(Type type) => type == typeof(SceneObject) || type.IsAssignableTo(typeof(Widget));
    }
}
