using Desktop;
using Engine;
using Filming;

// Called by tools/pictures, which describes the options.
Wishes wishes = Wishes.Read(args);
if (wishes.Data is { } folder) Store.Folder = Path.GetFullPath(folder);
using var log = new LogFile();
Task ready = HeadStart.Take();
using var window = new Window(new() { Size = wishes.Size });
ready.Wait();
return new Film(wishes).Run() ? 0 : 1;
