/*
 * Adds loading, drawing and mirroring of pictures to PictureDrawer. Pictures are kept by name in
 * the drawer's dictionary, and the drawing methods fetch them by that name, adjust the rectangle
 * and pass both to Gui. Some adjust the height to a standard aspect ratio through a private static
 * method of PictureDrawer, while others use the rectangle as given.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenPictureDrawer
{
    extension(PictureDrawer drawer)
    {
        /// <summary>Loads a picture from PNG or JPEG data, unless there is one with this name already.</summary>
        public void LoadTextureByData(byte[] datas, string Key)
        {
            // A key stored with a null picture also counts as present, so such an entry is not
            // replaced here.
            if (!drawer.Pictures.ContainsKey(Key)) drawer.forceLoadTextureByData(datas, Key);
        }

        // Replaces an existing entry. If decoding returns null, a 100 by 100 picture of zero bytes
        // (100 * 100 * 4 = 40000) is stored, so the name still has a picture.
        public void forceLoadTextureByData(byte[] datas, string Key) =>
            drawer.Pictures[Key] = Picture.Decode(Key, datas) ?? new(Key, BlankSide, BlankSide, new byte[BlankSide * BlankSide * 4]);

        /// <summary>
        /// Draws a picture. The corner of the rectangle specifies the position of its centre. Only rotated pictures keep the proportions of a 2 : 3 screen.
        /// </summary>
        public void DrawTextureFromCenter(string texKey, Rect ImgRect, float angle, Vector2 pivot)
        {
            Rect around = ImmediateModeMath.Centred(ImgRect);
            // Without rotation the height is used as passed; the aspect correction further down
            // applies to rotated pictures only.
            if (angle == 0)
            {
                Gui.DrawPicture(drawer.GetTexture(texKey), around);
                return;
            }
            // The transform is shared by later drawing, so it is saved here and put back at the
            // end; otherwise everything drawn afterwards would be rotated too.
            Matrix3x2 before = Gui.Transform;
            Gui.Rotate(angle, ImmediateModeMath.GetPointInArea(ImgRect, pivot));
            // Only the height is corrected. The top edge still comes from centring with the height
            // that was passed in.
            Gui.DrawPicture(drawer.GetTexture(texKey), around with { Height = Private.GetAreaWithStandardAspectRatio(null, ImgRect).Height });
            Gui.Transform = before;
        }

        public void DrawTexture_SameRatio(string texKey, float x, float y, float width, float height) =>
            Gui.DrawPicture(drawer.GetTexture(texKey), Private.GetAreaWithStandardAspectRatio(null, new(x, y, width, height)));

        // The flag selects the aspect-corrected area instead of the given one; the second
        // rectangle is the part of the picture to draw.
        public void Draw_MirroredTexture(string texKey, Rect ImgDrawRect, Rect whatToMirrorRect, bool isCenterPoint) =>
            Gui.DrawPicture(drawer.GetTexture(texKey), isCenterPoint ? Private.GetAreaWithStandardAspectRatio(null, ImgDrawRect) : ImgDrawRect, whatToMirrorRect);

        /// <summary>Draws a part of a picture, given in fractions from the lower left corner. A negative width or height mirrors it.</summary>
        public void DrawTexture_coords(string texkey, Rect ImgRect, Rect CropRect) => Gui.DrawPicture(drawer.GetTexture(texkey), ImgRect, CropRect);

        // The four strips lie inside the rectangle. With width 100 and border 5, the right strip
        // starts at x + 95. Strips overlap in the corners, so a translucent picture is blended
        // twice there.
        public void drawBorder(Rect rectDimension, float borderWidth, Picture? pTex)
        {
            (float x, float y, float width, float height) = rectDimension;
            Gui.DrawPicture(pTex, new(x, y, width, borderWidth));
            Gui.DrawPicture(pTex, new(x, y, borderWidth, height));
            Gui.DrawPicture(pTex, new(x + width - borderWidth, y, borderWidth, height));
            Gui.DrawPicture(pTex, new(x, y + height - borderWidth, width, borderWidth));
        }

        // Returns a new picture under the same name, leaving the original and the drawer's
        // dictionary untouched.
        public Picture Get_MirroredTexture(Picture original)
        {
            byte[] pixels = new byte[original.Pixels.Length];
            // Reverses each row in units of four bytes, one pixel. In a row of width 3, column 0
            // is taken from column 2 and column 1 stays in place.
            for (int row = 0; row < original.Height; row++)
                for (int column = 0; column < original.Width; column++)
                    original.Pixels.AsSpan((row * original.Width + original.Width - 1 - column) * 4, 4).CopyTo(pixels.AsSpan((row * original.Width + column) * 4));
            return new(original.Name, original.Width, original.Height, pixels);
        }

        // ---- screens/common/immediate/PictureDrawer.cs

        public ref Dictionary<string, Picture?> ImageDict => ref drawer.Pictures;
        public void forceLoadTexture(string key) => Private.ReloadTexture(drawer, key);
    }

    private const int BlankSide = 100;

    private static class Private
    {
        /// <summary>
        /// The first parameter only tells the runtime which type holds the static method, so
        /// callers pass null.
        /// </summary>
        [UnsafeAccessor(StaticMethod)] public static extern Rect GetAreaWithStandardAspectRatio(PictureDrawer? type, Rect area);
        [UnsafeAccessor(Method)] public static extern void ReloadTexture(PictureDrawer owner, string key);
    }
}

internal static class GivenImmediateModeMath
{
    extension(ImmediateModeMath)
    {
        // Treats X and Y as the centre and returns the corner: X 200 with width 100 becomes 150.
        // The size is kept.
        internal static Rect Centred(Rect at) => at with { X = at.X - at.Width * 0.5f, Y = at.Y - at.Height * 0.5f };
    }
}
