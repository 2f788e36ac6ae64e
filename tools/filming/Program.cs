using Desktop;
using Engine;
using Filming;

// Called by tools/pictures, which describes the options.
FilmingOptions wishes = FilmingOptions.Read(args);
if (wishes.Data is { } folder) PlayerFiles.FolderPath = Path.GetFullPath(folder);
using var log = new LogFile();
Task ready = StartupPreloader.StartPreloading();
using var window = new Window(new() { WindowSize = wishes.Size });
ready.Wait();
return new ScriptPlayer(wishes).Run() ? 0 : 1;
