using RiderMotion;

/// <summary>Builds templates for the human body and all clothes, from baked meshes.</summary>
static class AvatarTemplates
{
    /// <summary>The levels of detail: portrait, play, far and farther.</summary>
    const int Details = 4;
    const int Layers = 14;
    const uint Teeth = 0xF6F1E8;
    /// <summary>The colour of horn. Darker buttons would look like holes in light cloth.</summary>
    internal const uint Buttons = 0x9A7B52;
    const string Hat = "Hat", Thick = "Thick", Saddle = "Saddle";

    static readonly WearablePriorityType[] s_layers =
        [.. Enumerable.Range(0, Layers).Select(layer => new WearablePriorityType($"Layer {layer - 1}"))];

    /// <summary>Outer layers hide inner ones.</summary>
    public static readonly WearablePriorityMap Priorities = AllPriorities();

    public static BaseVisualPrefab Body(bool isPortrait) =>
        Prefab.Of(Body, isPortrait ? "Portrait" : "Play").Sample.Get<BaseVisualPrefab>()!;

    /// <summary>An empty wearable that marks a person in the saddle, so that clothes switch to their cut for riding.</summary>
    public static WearableVisualPrefab InSaddle => Prefab.Of(Seated).Sample.Get<WearableVisualPrefab>()!;

    [Prefab("Seated")]
    static SceneObject Seated() => new(Saddle) { new WearableVisualPrefab { Tag = Saddle, IsIntentionallyEmpty = true } };

    static WearablePriorityMap AllPriorities()
    {
        var map = new WearablePriorityMap();
        for (int i = 1; i < Layers; i++) map.PriorityMap[s_layers[i]] = [.. s_layers[..i].Select(inner => new WearablePriorityRule(inner))];
        return map;
    }

    /// <summary>The body without clothes, with the levels of detail for portraits or for play.</summary>
    [Prefab("Body")]
    static SceneObject Body(string levels)
    {
        var body = Rigged("Body", new("Rider/Person"), out var renderer);
        renderer.Owner.Add(new AvatarVisualDataBodyHandler());
        body.Add(new BaseVisualPrefab
        {
            Prefab = Prefab.Of(Body, levels), ReferenceRenderer = renderer, DeformationCageData = Cage(),
            Levels = levels == "Portrait" ? [(0, 0)] : [(0.24f, 1), (0.08f, 2), (0.004f, 3)],
        });
        return body;
    }

    /// <summary>All bodies share one cage, so that clothes are bound to it only once.</summary>
    static DeformationCageData Cage() => s_cage ??= AvatarCage.Read();

    static DeformationCageData? s_cage;

    [AtStart]
    static void Reset() => s_cage = null;

    /// <summary>One baked garment, face or hairstyle, without colours.</summary>
    [Prefab("Garment")]
    static SceneObject Garment(string model)
    {
        var cut = CutOf(model);
        var garment = Rigged(model, new("Rider/Person"), out var renderer);
        if (model.StartsWith("Face/"))
        {
            renderer.Owner.Add(new AvatarVisualDataHeadHandler());
            renderer.Owner.Add(new FaceMoods(model["Face/".Length..]));
        }
        else if (IsHair(model))
        {
            renderer.Owner.Add(new AvatarVisualDataHairHandler());
            garment.Add(Swing(garment.Transform));
        }
        garment.Add(new WearableVisualPrefab
        {
            ReferenceRenderer = renderer, CullingRegions = cut.Covers, PriorityType = s_layers[cut.Layer + 1],
        });
        return garment;
    }

    /// <summary>
    /// Builds a cosmetic in its colours, with variants: hair lies flat under a hat, jackets are wider over thick clothes, and long skirts
    /// and tails are split for riding.
    /// </summary>
    [Prefab("Cosmetic")]
    static SceneObject Cosmetic(string cosmeticID)
    {
        var parts = ValleyPeople.Wardrobe.GetValueOrDefault(cosmeticID) ?? PartsOf(cosmeticID);
        string model = parts[0].Slot switch
        {
            AvatarCosmeticSlot.Face => $"Face/{parts[0].Model}", AvatarCosmeticSlot.Hair => $"Hair/{parts[0].Model}", _ => parts[0].Model,
        };
        var cut = CutOf(model);
        string tag = cut.Covers.HasFlag((CullingRegions)BodyArea.Crown) ? Hat : cut.IsThick ? Thick : "";
        if (IsHair(model)) return WithVariant(cosmeticID, tag, Together(parts, model), Hat, Together(parts, $"UnderHat/{parts[0].Model}"));
        // A cut for riding is always wide enough to be worn over thick clothes.
        if (s_forRiding.TryGetValue(model, out string? other)) return WithVariant(cosmeticID, tag, Cut(model), Saddle, Cut(other));
        if (cut.HasWideCut) return WithVariant(cosmeticID, tag, Together(parts, model), Thick, Together(parts, $"{model}/Wide"));
        return new(cosmeticID) { Together(parts, model, tag) };

        WearableVisualCombinationPrefab Cut(string model) => Together(parts, cut.HasWideCut ? $"{model}/Wide" : model);
    }

    /// <summary>Garments that hang below the hips, with their cut for the saddle.</summary>
    static readonly Dictionary<string, string> s_forRiding = new()
    {
        ["LongSkirt"] = "SplitSkirt", ["RidingSkirt"] = "SplitSkirt", ["LongCoat"] = "SplitCoat", ["ShowJacket"] = "SpreadJacket",
    };

    /// <summary>Gloves have no slot of their own: they come with quilted waistcoats.</summary>
    static AvatarCosmeticDef[] PartsOf(string cosmeticID)
    {
        var piece = BalancingManager.Get<AvatarCosmeticDefTable>().Get(cosmeticID) ?? throw new KeyNotFoundException(cosmeticID);
        return piece.Model == "QuiltedVest" ? [piece, s_gloves] : [piece];
    }

    static readonly AvatarCosmeticDef s_gloves = new() { Model = "Gloves", Colours = ["2E2420"] };

    static SceneObject WithVariant(string name, string tag, AWearableVisualLeafPrefab usual, string reason,
        AWearableVisualLeafPrefab other) => new(name)
    {
        new SceneObject(name) { usual }, new SceneObject($"{name} beside {reason}") { other },
        new WearableVisualVariantSetPrefab
        {
            Tag = tag,
            Variants =
            [
                new(WearableVisualVariantSetPrefab.VisiblityRule.HideIfAnyFollowingTagExists, [reason], usual),
                new(WearableVisualVariantSetPrefab.VisiblityRule.ShowIfAnyFollowingTagExists, [reason], other),
            ],
        },
    };

    /// <param name="model">The model of the first part.</param>
    static WearableVisualCombinationPrefab Together(AvatarCosmeticDef[] parts, string model, string tag = "") => new()
    {
        Tag = tag,
        VisualPrefabList = [.. parts.Select((part, i) => new WearableVisualCombinationPrefab.PrefabData(
            Prefab.Of(Garment, i == 0 ? model : part.Model).Sample.Get<WearableVisualPrefab>()!, Cloth(part)))],
    };

    /// <summary>The material of a garment with its colours and weave, or of a face with its painted details.</summary>
    static Material Cloth(AvatarCosmeticDef piece)
    {
        var cloth = new Material("Rider/Person");
        if (piece.Slot == AvatarCosmeticSlot.Face)
        {
            var traits = ValleyPeople.Traits.GetValueOrDefault(piece.Model) ?? new() { Freckles = piece.Freckles };
            cloth["_Blood"] = Bundle.Get<Texture>($"Rider/Face/{piece.Model}/Blood");
            cloth["_Marks"] = Bundle.Get<Texture>($"Rider/Face/{piece.Model}/Marks");
            cloth["_Traits"] = new Vector4(traits.Rosy, traits.Freckles, traits.Stubble, 0);
            if (traits.Brows is { } brows) cloth["_Brows"] = Colour.Hex(brows);
            cloth[AvatarBody.Moves] = Vector4.Zero;
            cloth["_Colour0"] = Colour.Hex(Teeth);
        }
        if (piece.Colours.Count == 0) return cloth;
        cloth["_Colour0"] = Hex(piece.Colours[0]);
        cloth["_Colour1"] = Hex(piece.Colours.ElementAtOrDefault(1) ?? piece.Colours[0]);
        cloth["_Colour2"] = piece.Colours.Count > 2 ? Hex(piece.Colours[2]) : Colour.Hex(Buttons);
        if (piece.Weave == Weave.Plain) return cloth;
        cloth["_Second"] = Hex(piece.Second);
        cloth["_Weave"] = new Vector4((int)piece.Weave, piece.Size, 0, 0);
        return cloth;
    }

    public static Colour Hex(string colour) => Colour.Hex(Convert.ToUInt32(colour, 16));

    static bool IsHair(string model) => model.StartsWith("Hair/") || model.StartsWith("UnderHat/");

    static WearableCut CutOf(string model) => Bundle.Get<WearableCut[]>($"Rider/{model.Replace("/Wide", "")}")[0];

    /// <summary>Builds a mesh with its own set of bones.</summary>
    static SceneObject Rigged(string model, Material material, out SkinnedRenderer renderer)
    {
        var root = Bones(out var bones);
        renderer = new() { Bones = bones, Materials = { material } };
        return new(model, layer: "Horse")
        {
            root, new SceneObject("Mesh", layer: "Horse")
            {
                renderer, new DetailMeshes(Details, detail => $"Rider/{model}/{detail}"),
            },
        };
    }

    static SceneObject Bones(out Transform[] bones)
    {
        var all = new SceneObject[Skeleton.Bones];
        for (int bone = 0; bone < all.Length; bone++)
        {
            int parent = (int)Skeleton.Parent[bone];
            all[bone] = new(Skeleton.Names[bone], at: Skeleton.Joint[bone] - (bone == 0 ? default : Skeleton.Joint[parent]),
                layer: "Horse");
            if (bone > 0) all[parent].Add(all[bone]);
        }
        bones = [.. all.Select(bone => bone.Transform)];
        return all[0];
    }

    /// <summary>
    /// Simulates long hair, which swings, but goes neither through back and neck nor over the head when a horse jumps, lands or stops.
    /// </summary>
    static SceneObject Swing(Transform root) => new("Swing")
    {
        new Springs
        {
            Roots = [root.FindDeep(nameof(Bone.HairTop))!], Stiffness = 0.30f, Damping = 0.035f, Inertia = 0.4f, Weight = 1.8f,
            WidestTurn = 70,
            Shapes =
            {
                new(root.FindDeep(nameof(Bone.Chest))!, new(0, -0.10f, 0.08f), new(0, 0.05f, 0.08f), 0.195f),
                new(root.FindDeep(nameof(Bone.Neck))!, Vector3.Zero, new(0, 0.12f, 0.02f), 0.095f),
            },
        },
    };
}
