using SkiaSharp;

namespace Content;

/// <summary>
/// What the locations and the travel points look like, for the cards of the large map: photographs that were taken in the game itself, as
/// views.txt says. It refuses places without one.
/// </summary>
sealed class PlacesRecipe() : ARecipe("places", "Places/*.jpg")
{
    public override void Bake(BundleWriter into)
    {
        var missing = Valley.Places.All.Where(place => place.Kind is Valley.PlaceKind.Location or Valley.PlaceKind.Travel)
            .Select(place => place.Id).ToHashSet();
        foreach (string file in Files)
        {
            string id = Path.GetFileNameWithoutExtension(file);
            missing.Remove(id);
            using var photograph = SKBitmap.Decode(Bytes(file));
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
}
