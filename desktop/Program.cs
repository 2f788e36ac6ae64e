using Desktop;
using Engine;
using Game;
using static Raylib_cs.Raylib;

Options options = Options.Read(args);
if (options.Data is { } folder) Store.Folder = folder;
Log.Written += static (level, line) => Console.Error.WriteLine($"{level}: {line}");
using var window = new Window(options);
if (options.Pictures is not null) return new Film(options).Run() ? 0 : 1;

var painter = new Painter();
Start.Fresh();
Start.Open();
while (!App.Over)
{
    if (WindowShouldClose()) App.Quit();
    Frame.Step(GetFrameTime());
    Frame.Overlay();
    Display.Gather();
    Glide.ToPicture();
    BeginDrawing();
    ClearBackground(Raylib_cs.Color.Black);
    painter.Draw(Window.Picture);
    EndDrawing();
    Glide.ToTruth();
}
return 0;
