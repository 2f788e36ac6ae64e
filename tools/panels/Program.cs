using System.Runtime.InteropServices;
using System.Xml.Linq;
using Engine;
using SkiaSharp;

// Draws panels into a picture file, without a window:
//   dotnet run --project tools/panels -- OUT.png [WIDTHxHEIGHT] [over=BACKGROUND.png] PANEL... [language=German]
//                                        [show=NAME...] [hide=NAME...] [draw=NAME...] [NAME=TEXT...]
string[] options = [.. args.Skip(1).Where(static a => a.Contains('=') || char.IsDigit(a[0]))];
string[] panels = [.. args.Skip(1).Except(options)];
string shape = options.FirstOrDefault(static a => char.IsDigit(a[0])) ?? "640x960";
Screen.SetSize(int.Parse(shape.Split('x')[0]), int.Parse(shape.Split('x')[1]));
Frame.Reset();
Log.LineWritten += static (_, line) => Console.Error.WriteLine(line);
string language = options.FirstOrDefault(static o => o.StartsWith("language="))?["language=".Length..] ?? "English";
Dictionary<string, string> texts = XDocument.Load(Content.FindFile("Info/TranslationDATAS", ".xml")!).Root!.Element(language)!
    .Elements().ToDictionary(static t => t.Attribute("name")!.Value, static t => t.Value);
Panel.Translator = key => texts.GetValueOrDefault(key, key);

SceneObject[] shown = [.. panels.Select(static p => Panel.LoadWithoutComponents(p))];
foreach (SceneObject panel in shown) panel.IsActive = true;
foreach (string option in options.Where(static o => o.Contains('=')))
{
    string name = option[..option.IndexOf('=')];
    string value = option[(option.IndexOf('=') + 1)..];
    foreach (SceneObject panel in shown)
    {
        if (name == "draw") foreach (Widget unseen in panel.FindDescendant(value)?.FindAllInChildren<Widget>() ?? []) unseen.IsEnabled = true;
        else if (name is "show" or "hide") { if (panel.FindDescendant(value) is { } found) found.IsActive = name == "show"; }
        else if (panel.FindDescendant(name) is { } widget)
        {
            if (widget.Get<Text>() is { } text) text.Value = value;
            else if (widget.Get<Image>() is { } image && float.TryParse(value, out float fill)) image.FillAmount = fill;
            else if (widget.Get<Image>() is { } other) other.Picture = Content.LoadPicture(value);
        }
    }
}
for (int i = 0; i < 5; i++) Frame.Step(1 / 60f);
Display.UpdateQuadLists();

using var bitmap = new SKBitmap(Screen.Width, Screen.Height);
using var canvas = new SKCanvas(bitmap);
canvas.Clear(new(0x7F, 0xA8, 0xC4));
if (options.FirstOrDefault(static o => o.StartsWith("over=")) is { } over)
{
    using SKBitmap back = SKBitmap.Decode(over["over=".Length..]);
    float scale = Math.Max((float)Screen.Width / back.Width, (float)Screen.Height / back.Height);
    canvas.DrawBitmap(back, new SKRect(0, 0, back.Width * scale, back.Height * scale));
}
int quads = 0;
foreach (QuadList sheet in Display.QuadLists)
    foreach (Quad quad in sheet.Quads)
    {
        Paint(canvas, quad);
        quads++;
    }
Console.WriteLine($"{quads} quads");
using FileStream file = File.Create(args[0]);
bitmap.Encode(file, SKEncodedImageFormat.Png, 100);

static void Paint(SKCanvas canvas, in Quad quad)
{
    QuadCorner[] corners = [quad.A, quad.B, quad.C, quad.A, quad.C, quad.D];
    var color = new SKColor((byte)quad.ColorBytes, (byte)(quad.ColorBytes >> 8), (byte)(quad.ColorBytes >> 16), (byte)(quad.ColorBytes >> 24));
    using var paint = new SKPaint { Color = color };
    SKPoint[] places = [.. corners.Select(static c => new SKPoint(c.Position.X, c.Position.Y))];
    if (quad.Picture is not { } picture)
    {
        canvas.DrawVertices(SKVertexMode.Triangles, places, null, null, paint);
        return;
    }
    picture.GpuData ??= Load(picture);
    paint.Shader = ((SKImage)picture.GpuData).ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    SKPoint[] points = [.. corners.Select(c => new SKPoint(c.Uv.X * picture.Width, c.Uv.Y * picture.Height))];
    canvas.DrawVertices(SKVertexMode.Triangles, places, points, [.. corners.Select(_ => color)], SKBlendMode.Modulate, null, paint);
}

static SKImage Load(Picture picture)
{
    GCHandle pixels = GCHandle.Alloc(picture.Pixels, GCHandleType.Pinned);
    return SKImage.FromPixelCopy(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul), pixels.AddrOfPinnedObject());
}
