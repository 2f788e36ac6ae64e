using System.Runtime.InteropServices;
using System.Xml.Linq;
using Engine;
using SkiaSharp;

// Draws panels into a picture file, without a window:
//   dotnet run --project tools/panels -- OUT.png [WIDTHxHEIGHT] [over=BACKGROUND.png] PANEL... [language=German]
//                                        [show=NAME...] [hide=NAME...] [draw=NAME...] [NAME=TEXT...]
string[] options = [.. args.Skip(1).Where(static a => a.Contains('=') || char.IsDigit(a[0]))];
string[] panelNames = [.. args.Skip(1).Except(options)];
string size = options.FirstOrDefault(static a => char.IsDigit(a[0])) ?? "640x960";
Screen.SetSize(int.Parse(size.Split('x')[0]), int.Parse(size.Split('x')[1]));
Frame.ResetEngine();
Log.LineWritten += static (_, line) => Console.Error.WriteLine(line);
string language = options.FirstOrDefault(static o => o.StartsWith("language="))?["language=".Length..] ?? "English";
Dictionary<string, string> texts = XDocument.Load(Content.FindFile("Info/TranslationDATAS", ".xml")!).Root!.Element(language)!
    .Elements().ToDictionary(static t => t.Attribute("name")!.Value, static t => t.Value);
Panel.Translator = key => texts.GetValueOrDefault(key, key);

SceneObject[] loadedPanels = [.. panelNames.Select(static p => Panel.LoadWithoutComponents(p))];
foreach (SceneObject panel in loadedPanels) panel.IsActive = true;
foreach (string option in options.Where(static o => o.Contains('=')))
{
    string name = option[..option.IndexOf('=')];
    string value = option[(option.IndexOf('=') + 1)..];
    foreach (SceneObject panel in loadedPanels)
    {
        if (name == "draw") EnableWidgets(panel.FindDescendant(value));
        else if (name is "show" or "hide") panel.FindDescendant(value)?.IsActive = name == "show";
        else SetContent(panel.FindDescendant(name), value);
    }
}
for (int i = 0; i < 5; i++) Frame.Step(1 / 60f);
UserInterface.UpdateQuadLists();

using var bitmap = new SKBitmap(Screen.Width, Screen.Height);
using var canvas = new SKCanvas(bitmap);
canvas.Clear(new(0x7F, 0xA8, 0xC4));
if (options.FirstOrDefault(static o => o.StartsWith("over=")) is { } over)
{
    using SKBitmap background = SKBitmap.Decode(over["over=".Length..]);
    float scale = Math.Max((float)Screen.Width / background.Width, (float)Screen.Height / background.Height);
    canvas.DrawBitmap(background, new SKRect(0, 0, background.Width * scale, background.Height * scale));
}
int quads = 0;
foreach (QuadList quadList in UserInterface.QuadLists)
    foreach (Quad quad in quadList.Quads)
    {
        DrawQuad(canvas, quad);
        quads++;
    }
Console.WriteLine($"{quads} quads");
using FileStream file = File.Create(args[0]);
bitmap.Encode(file, SKEncodedImageFormat.Png, 100);

static void EnableWidgets(SceneObject? sceneObject)
{
    foreach (Widget widget in sceneObject?.FindAllInChildren<Widget>() ?? []) widget.IsEnabled = true;
}

// Sets the text of a text widget. For an image, a number is its fill amount, and anything else the name of a picture.
static void SetContent(SceneObject? sceneObject, string value)
{
    if (sceneObject?.Get<Text>() is { } text) text.Value = value;
    else if (sceneObject?.Get<Image>() is { } image)
    {
        if (float.TryParse(value, out float fill)) image.FillAmount = fill;
        else image.Picture = Content.LoadPicture(value);
    }
}

static void DrawQuad(SKCanvas canvas, in Quad quad)
{
    QuadCorner[] corners = [quad.A, quad.B, quad.C, quad.A, quad.C, quad.D];
    var color = new SKColor((byte)quad.ColorBytes, (byte)(quad.ColorBytes >> 8), (byte)(quad.ColorBytes >> 16), (byte)(quad.ColorBytes >> 24));
    using var paint = new SKPaint { Color = color };
    SKPoint[] positions = [.. corners.Select(static c => new SKPoint(c.Position.X, c.Position.Y))];
    if (quad.Picture is not { } picture)
    {
        canvas.DrawVertices(SKVertexMode.Triangles, positions, null, null, paint);
        return;
    }
    picture.GpuData ??= CreateImage(picture);
    paint.Shader = ((SKImage)picture.GpuData).ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    SKPoint[] texturePoints = [.. corners.Select(c => new SKPoint(c.Uv.X * picture.Width, c.Uv.Y * picture.Height))];
    canvas.DrawVertices(SKVertexMode.Triangles, positions, texturePoints, [.. corners.Select(_ => color)], SKBlendMode.Modulate, null, paint);
}

static SKImage CreateImage(Picture picture)
{
    GCHandle pixels = GCHandle.Alloc(picture.Pixels, GCHandleType.Pinned);
    return SKImage.FromPixelCopy(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul),
        pixels.AddrOfPinnedObject());
}
