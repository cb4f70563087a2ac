/*
 * Draws the game's logo at six sizes and writes the pictures into one icon file, whose path is the
 * only argument. All are encoded before the file is opened, because each line of its table needs
 * the length of its picture and the place where it starts.
 */
#:project ../src/game/game.csproj
using Kite;
using Quillon.Art;
using SkiaSharp;

if (args is not [var target])
{
    Console.WriteLine("""
        Makes the program's icon from the game's:
        dotnet run tools/icon.cs src/quillon/quillon.ico
        """);
    return 2;
}

int[] sizes = [16, 24, 32, 48, 64, 256];
byte[][] pictures = [.. sizes.Select(Draw)];

// The format: a head, a line of 16 bytes for each picture, and the pictures as PNG. 256 is written as 0.
using var file = new BinaryWriter(File.Create(target));
foreach (int part in new[] { 0, 1, sizes.Length }) file.Write((ushort)part);
// The first picture starts behind the head and six lines, at 6 + 16 * 6 = 102. Each later one
// starts where the one before ends, so table and pictures must keep the same order.
int offset = 6 + 16 * sizes.Length;
foreach (var (size, picture) in sizes.Zip(pictures))
{
    foreach (int part in new[] { size, size, 0, 0 }) file.Write((byte)part);
    foreach (int part in new[] { 1, 32 }) file.Write((ushort)part);
    foreach (int part in new[] { picture.Length, offset }) file.Write(part);
    offset += picture.Length;
}
foreach (byte[] picture in pictures) file.Write(picture);
return 0;

static byte[] Draw(int size)
{
    using var surface = SKSurface.Create(new SKImageInfo(size, size));
    var smoothly = new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
    surface.Canvas.DrawImage(Logo.Icon().Image, SKRect.Create(size, size), smoothly);
    using var picture = surface.Snapshot();
    return picture.Encode(SKEncodedImageFormat.Png, 100).ToArray();
}
