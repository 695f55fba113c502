using Hx.CloudSave;
using SkiaSharp;

namespace Content;

/// <summary>
/// Bakes the pictures of regions and fast travel points for the cards of the map. They are screenshots from the game; views.txt says how
/// they were taken. Reports an error if a place has no picture.
/// </summary>
sealed class PlacesRecipe() : ARecipe("places", "Places/*.jpg")
{
    const string OnCover = "ranch_yard";
    static readonly SKSizeI s_coverSize = new(320, 180);

    public override void Bake(BundleWriter into)
    {
        var missing = Valley.Places.All.Where(place => place.Kind is Valley.PlaceKind.Location or Valley.PlaceKind.Travel)
            .Select(place => place.Id).ToHashSet();
        foreach (string file in Files)
        {
            string id = Path.GetFileNameWithoutExtension(file);
            missing.Remove(id);
            using var photograph = SKBitmap.Decode(Bytes(file));
            if (id == OnCover) into.Add(HxCloudSaveHelper.Cover, CoverOf(photograph));
            var picture = new Picture(photograph.Width, photograph.Height);
            for (int y = 0; y < picture.Height; y++)
                for (int x = 0; x < picture.Width; x++)
                {
                    var colour = photograph.GetPixel(x, picture.Height - 1 - y);
                    picture.Pixels[y * picture.Width + x] = new Vector4(colour.Red, colour.Green, colour.Blue,
                        byte.MaxValue) / byte.MaxValue;
                }
            var texture = picture.ToTexture();
            (texture.Name, texture.Wrap) = ($"Place/{id}/Picture", Wrap.Clamp);
            into.Add(texture.Name, texture);
            into.Add($"Place/{id}", new Sprite { Texture = texture });
        }
        foreach (string id in missing) Fault($"Places/{id}.jpg", "all", "all", "there is no photograph of the place");
    }

    /// <summary>Returns a small PNG file.</summary>
    static byte[] CoverOf(SKBitmap photograph)
    {
        using var small = photograph.Resize(s_coverSize, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var png = small.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
