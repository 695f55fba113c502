namespace Content;

/// <summary>
/// Base class of the recipes for clothes. Each garment is modelled once and simplified for four levels of detail. Asset names are like
/// "Rider/Shirt/1", or "Rider/Jumper/Wide/1" for a version that is worn over something thick.
/// </summary>
abstract class AWardrobeRecipe(string name) : ARecipe(name)
{
    /// <summary>The share of a piece's triangles in each level of detail.</summary>
    static readonly float[] s_levels = [2, 0.665f, 0.30f, 0.11f];

    /// <summary>From this layer on, clothes can be worn over trousers and skirts, which may be thick.</summary>
    const int FirstOver = 8;
    /// <summary>In metres.</summary>
    const float Wider = 0.007f;

    protected static readonly RiderHead Head = new(new());
    static readonly RiderBody s_body = new(default, Head);

    /// <summary>Removes what is deep inside the body and never visible, as clothes are modelled from the whole body.</summary>
    static float Buried(Vector3 p) => s_body.All(p) + 0.012f;

    protected abstract AWardrobe For(RiderBody body);

    public override void Bake(BundleWriter into) => AddAll(into, "", For(s_body));

    /// <summary>Adds all garments of a wardrobe, each named after its method.</summary>
    protected static void AddAll(BundleWriter into, string prefix, AWardrobe wardrobe) =>
        Parallel.ForEach(AWardrobe.Methods(wardrobe.GetType()), method =>
        {
            var garment = (Garment)method.Invoke(wardrobe, null)!;
            Add(into, prefix + method.Name, garment with
            {
                Pieces = [.. garment.Pieces.Select(piece => piece with { Hidden = piece.Hidden ?? Buried })],
            });
        });

    /// <param name="more">Adds other assets for a level of detail, whose name is passed.</param>
    protected static void Add(BundleWriter into, string name, Garment garment, Action<string, Seamstress>? more = null)
    {
        bool hasWideCut = garment.Layer >= FirstOver && garment.Covers.HasFlag(BodyArea.Waist);
        into.Add($"Rider/{name}", new WearableCut[]
        {
            new(garment.Layer, BodyRegions.Covered(garment.Covers), garment.IsThick, hasWideCut),
        });
        Shape[] shapes = [.. garment.Pieces.Select(Seamstress.Sculpt)];
        for (int level = 0; level < s_levels.Length; level++)
        {
            var seamstress = new Seamstress();
            for (int i = 0; i < shapes.Length; i++)
            {
                var piece = garment.Pieces[i];
                shapes[i] = Reduce.To(shapes[i], (int)(level == 0 && piece.Finest > 0 ? piece.Finest
                    : piece.Triangles * s_levels[level]) / (piece.Uneven ? 1 : 2), piece.Care);
                if (level > 0 || i > 0 || garment.Fine == null) seamstress.Add(piece, shapes[i]);
            }
            if (level == 0 && garment.Fine is { } fine) AddLocks(seamstress, new(Head, new(default, Head), fine));
            seamstress.MarkRegions(isSkin: garment.Layer < 0);
            into.Add($"Rider/{name}/{level}", seamstress.ToMesh(garment.Layer));
            if (hasWideCut) into.Add($"Rider/{name}/Wide/{level}", seamstress.ToMesh(garment.Layer, Wider));
            more?.Invoke($"Rider/{name}/{level}", seamstress);
        }
    }

    static void AddLocks(Seamstress seamstress, Locks locks)
    {
        seamstress.Add(locks.Coat, Reduce.To(Seamstress.Sculpt(locks.Coat), locks.Coat.Finest));
        seamstress.Add(locks.Strands);
    }
}
