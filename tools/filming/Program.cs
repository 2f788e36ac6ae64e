using Desktop;
using Engine;
using Filming;

// Called by tools/pictures, which describes the options.
FilmingOptions wishes = FilmingOptions.Parse(args);
if (wishes.DataFolder is { } folder) PlayerFiles.FolderPath = Path.GetFullPath(folder);
using var log = new LogFile();
Task ready = StartupPreloader.StartPreloading();
using var window = new Window(new() { WindowSize = wishes.WindowSize });
ready.Wait();
return new ScriptPlayer(wishes).Run() ? 0 : 1;
