/*
 * Takes the pictures that the command line asks for, and ends with exit code 0 if ScriptPlayer.Run
 * reports success, otherwise with 1.
 */
using Desktop;
using Engine;
using Filming;

// Called by tools/pictures, which describes the options.
FilmingOptions options = FilmingOptions.Parse(args);
if (options.DataFolder is { } dataFolder) PlayerFiles.FolderPath = Path.GetFullPath(dataFolder);
using var log = new LogFile();
Task preloading = StartupPreloader.StartPreloading();
using var window = new Window(new() { WindowSize = options.WindowSize });
preloading.Wait();
return new ScriptPlayer(options).Run() ? 0 : 1;
