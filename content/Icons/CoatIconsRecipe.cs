namespace Content;

/// <summary>
/// Bakes a small picture of every coat gene, and one for each tag that describes how a horse looks. New rows of the table get pictures
/// automatically.
/// </summary>
sealed class CoatIconsRecipe() : ARecipe(HorseCoatIcons.Bundle, [.. s_genes.Keys])
{
    static readonly Dictionary<string, Type> s_genes = new Type[]
    {
        typeof(HorseColour), typeof(HorseDilution), typeof(HorsePattern), typeof(HorseSooty), typeof(HorseBlonde),
        typeof(HorseGreyPercentage), typeof(HorseFaceMarking), typeof(HorseLegMarking),
    }.ToDictionary(gene => $"tables/{gene.Name}Table.json");

    public override IReadOnlyList<string> BuildsOn { get; } = ["horse"];

    public override void Bake(BundleWriter into)
    {
        using var baked = new BakedAssets(BuildsOn.Select(PathOf));
        var genes = s_genes.SelectMany(table => (AHorseGene[])BalancingFile.Read(Text(table.Key), table.Value))
            .Where(gene => gene.ID != HorseCoatIcons.None).ToArray();
        var pictures = new Texture[genes.Length];
        Parallel.For(0, genes.Length, i => pictures[i] = Paint(baked, genes[i]).ToTexture());
        foreach (var (gene, picture) in genes.Zip(pictures))
        {
            picture.Name = HorseCoatIcons.NameOf(gene) + "/Picture";
            picture.Wrap = Wrap.Clamp;
            into.Add(picture.Name, picture);
            into.Add(HorseCoatIcons.NameOf(gene), new Sprite { Texture = picture });
        }
        // The middle one of the horses with this tag is probably the most typical.
        foreach (string tag in genes.SelectMany(gene => gene.Tags).Distinct())
        {
            var alike = pictures.Where((_, i) => genes[i].Tags.Contains(tag)).ToArray();
            into.Add(HorseCoatIcons.NameOf(tag), new Sprite { Texture = alike[alike.Length / 2] });
        }
    }

    static Picture Paint(BakedAssets baked, AHorseGene gene)
    {
        var coat = new CoatPaint(baked, HorseGenes.Looks.ConvertToHorseVisualDescription(new GeneShown(gene)));
        var (yaw, pitch) = gene is HorseFaceMarking ? (18, 15) : gene is HorseLegMarking ? (60, 6) : (80, 4);
        Func<Vector3, bool> isShown = gene is HorseFaceMarking ? place => HorseHead.Share(place) > 0.5f
            : gene is HorseLegMarking ? place => place.Y < 0.75f && place.Z > 0 : _ => true;
        var canvas = new IconCanvas(yaw, pitch) { IsRound = gene is HorseFaceMarking or HorseLegMarking };
        // The forelock is left out, as it would hide the markings on the forehead.
        foreach (string part in (string[])(gene is HorseFaceMarking ? ["Body"] : ["Body", "ManeLong", "TailLong"]))
        {
            var mesh = baked.Get<Mesh>($"Horse/{part}0");
            var places = mesh.Positions.ToArray();
            canvas.Add(mesh, i => places[i], part == "Body" ? coat.Skin : coat.Hair, isFramed: false);
            foreach (var place in places)
                if (isShown(place)) canvas.Frame = canvas.Frame.With(canvas.Seen(place));
        }
        return canvas.Draw();
    }
}
