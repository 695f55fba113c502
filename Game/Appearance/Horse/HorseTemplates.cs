using static WearableVisualVariantSetPrefab;

/// <summary>Builds templates for the horse's body and everything that horses wear, from baked meshes.</summary>
static class HorseTemplates
{
    public const string BundleName = "tack.bundle";
    /// <summary>Tag of a horse with a rider: its stirrups hang down.</summary>
    public const string Ridden = "Ridden";

    static readonly string[] s_levels = ["Close", "0", "1", "2"];
    /// <summary>Models that lie flat on the body and cast no shadow of their own.</summary>
    static readonly string[] s_flat = ["Mane", "Blanket", "Bridle", "Halter", "RunUp", "Stirrups", "Reins", "Bandages", "LegBoots"];

    static DeformationCageData? s_cage;

    public static BaseVisualPrefab Body => Prefab.Of(Horses.Build).Sample.Get<BaseVisualPrefab>()!;

    /// <summary>All horses share one cage, so that tack is bound to it only once.</summary>
    public static DeformationCageData Cage => s_cage ??= new()
    {
        BasePositions = Bundle.Get<Vector3[]>("Horse/Cage/Positions"),
        BaseNormals = Bundle.Get<Vector3[]>("Horse/Cage/Normals"),
        BaseTriangles = Bundle.Get<ushort[]>("Horse/Cage/Triangles"),
        BvhNodes = Bundle.Get<BvhMeshLookup.BvhNode[]>("Horse/Cage/Nodes"),
        DeformShapes = [.. ((string[])["Pony", "Draught", "Foal"]).Select(build =>
            new DeformationCageData.DeformShape(build, Bundle.Get<DeformationCageData.DeformOffset[]>($"Horse/Cage/{build}"))),
            new(HorseProportions.Growth, [.. Bundle.Get<Vector3[]>("Horse/Cage/Positions")
                .Select(point => new DeformationCageData.DeformOffset(point, default, default))])],
    };

    [AtStart]
    static void Reset() => (s_cage, s_hair) = (null, null);

    /// <summary>The skin with its bones. Each horse has its own material, because each blinks separately.</summary>
    public static SceneObject Skin(Transform[] bones, out SkinnedRenderer renderer)
    {
        renderer = new() { Bones = bones, Materials =
            { new("Horse/Coat") { ["_DirtMap"] = Bundle.Get<Texture>("Horse/Coat/Dirt") } } };
        return new("Skin", layer: "Horse") { renderer, Details("Body"), new HorseVisualDataBodyHandler() };
    }

    /// <summary>An invisible wearable that only tells the others that the horse has a rider.</summary>
    public static AWearableVisualPrefab Rider => Prefab.Of(EmptyRiddenWearable).Sample.Get<AWearableVisualPrefab>()!;

    /// <summary>A red halter, which players can't buy.</summary>
    public static AWearableVisualPrefab Halter => Prefab.Of(BuildHalter).Sample.Get<AWearableVisualPrefab>()!;

    [Prefab("Halter")]
    static SceneObject BuildHalter() => new("Halter")
    {
        Together(new("Horse/Tack") { ["_Leather"] = Colour.Hex(0x96463A), ["_Trim"] = Colour.Clear }, "Halter"),
    };

    /// <summary>The mane and tail of a horse without cosmetics.</summary>
    public static AWearableVisualPrefab[] Hair =>
        [.. ((string[])["ManeLong", "TailLong"]).Select(model => Prefab.Of(BuildWearable, model).Sample.Get<AWearableVisualPrefab>()!)];

    /// <summary>One baked model, without colours.</summary>
    [Prefab("HorseWear")]
    static SceneObject BuildWearable(string model)
    {
        bool isHair = model.StartsWith("Mane") || model.StartsWith("Tail") && !IsRibbon(model) || model == "Feathers";
        var renderer = new SkinnedRenderer { Materials = { isHair ? Strands : new("Horse/Tack") },
            CastsShadow = !Array.Exists(s_flat, model.StartsWith) };
        var mesh = new SceneObject("Mesh", layer: "Horse") { renderer };
        SceneObject bones;
        if (model == "Reins")
        {
            bones = HorseReins.Strap(out var links);
            (renderer.Bones, renderer.Mesh) = (links, Bundle.Get<Mesh>("Horse/Reins"));
        }
        else
        {
            bones = Horses.Bones(out var all);
            renderer.Bones = all;
            mesh.Add(Details(model));
        }
        if (isHair) mesh.Add(new HorseVisualDataHairHandler());
        return new(model, layer: "Horse") { bones, mesh, new WearableVisualPrefab { ReferenceRenderer = renderer } };
    }

    static bool IsRibbon(string model) => model is "TailBow" or "TailWinding";

    static Material Strands => s_hair ??= new("Horse/Hair") { ["_Strands"] = Bundle.Get<Texture>("Horse/Strands") };
    static Material? s_hair;

    /// <summary>Tack has no finer mesh for portraits.</summary>
    static DetailMeshes Details(string model)
    {
        bool hasClose = Bundle.Find<Mesh>($"Horse/{model}Close") != null;
        return new(s_levels.Length, detail => $"Horse/{model}{s_levels[hasClose ? detail : Math.Max(detail, 1)]}");
    }

    static SceneObject EmptyRiddenWearable() => new(Ridden) { new WearableVisualPrefab { Tag = Ridden, IsIntentionallyEmpty = true } };

    public static HorseCosmeticsDatabase ReadCosmetics()
    {
        var all = new HorseCosmeticsDatabase();
        foreach (var piece in BalancingManager.Get<HorseCosmeticDefTable>().Rows)
        {
            all.Cosmetics[piece.CosmeticID] = new(BundleName, piece.CosmeticID);
            if (piece.Slot == HorseCosmeticSlot.TrailEffect)
                all.TrailEffectVisuals[piece.CosmeticID] = new(Hex(piece.Colours[0]), Hex(piece.Colours[1]), piece.Model == "Sparkles");
        }
        return all;
    }

    static Colour Hex(string colour) => Colour.Hex(Convert.ToUInt32(colour, 16));

    /// <summary>Builds a cosmetic in its colours.</summary>
    [Prefab("HorseCosmetic")]
    static SceneObject Cosmetic(string cosmeticID)
    {
        var piece = BalancingManager.Get<HorseCosmeticDefTable>().Get(cosmeticID) ?? throw new KeyNotFoundException(cosmeticID);
        return piece.Slot switch
        {
            HorseCosmeticSlot.TrailEffect => HorseTrails.Build(),
            HorseCosmeticSlot.Mane => Single(cosmeticID, "Mane" + piece.Model),
            HorseCosmeticSlot.Tail => Single(cosmeticID, "Tail" + piece.Model),
            HorseCosmeticSlot.Saddle => Saddle(cosmeticID, piece.Model, TackMaterial(piece)),
            HorseCosmeticSlot.Bridle => new(cosmeticID) { Together(TackMaterial(piece), piece.Model, "Reins") },
            _ => new(cosmeticID) { Together(TackMaterial(piece), piece.Model) },
        };
    }

    static SceneObject Single(string name, string model) => new(name) { Together(null, model) };

    /// <summary>The stirrups are pulled up unless the horse has a rider.</summary>
    static SceneObject Saddle(string name, string model, Material leather)
    {
        WearableVisualCombinationPrefab waiting = Together(leather, model, "RunUp"), ridden = Together(leather, model, "Stirrups");
        return new(name)
        {
            new SceneObject(name) { waiting }, new SceneObject(name) { ridden },
            new WearableVisualVariantSetPrefab
            {
                Variants =
                [
                    new(VisiblityRule.HideIfAnyFollowingTagExists, [Ridden], waiting),
                    new(VisiblityRule.ShowIfAnyFollowingTagExists, [Ridden], ridden),
                ],
            },
        };
    }

    static WearableVisualCombinationPrefab Together(Material? stuff, params string[] models) => new()
    {
        VisualPrefabList = [.. models.Select(model =>
            new WearableVisualCombinationPrefab.PrefabData(Prefab.Of(BuildWearable, model).Sample.Get<WearableVisualPrefab>()!, stuff))],
    };

    /// <summary>Leather and cloth use the first colour, bindings and the trim of leather the second.</summary>
    static Material TackMaterial(HorseCosmeticDef piece)
    {
        var (first, second) = (Hex(piece.Colours[0]), Hex(piece.Colours[^1]));
        return new("Horse/Tack")
        {
            ["_Leather"] = first, ["_Cloth"] = first, ["_Binding"] = second, ["_Trim"] = piece.Trim.Length > 0 ? second : Colour.Clear,
        };
    }
}
