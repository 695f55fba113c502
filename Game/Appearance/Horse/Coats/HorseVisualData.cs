using Hx.ProceduralHorseVisual;

/// <summary>The painted coat of one horse, with the colours that its mane and tail need. Owned by the cache.</summary>
sealed class HorseVisualData
{
    /// <summary>Horses that are only displayed can share an ID, so the genes are part of the key.</summary>
    public readonly record struct Key(long HorseID, string Genes);

    /// <summary>The key of this coat in the cache.</summary>
    public Key CacheKey { get; set; }
    public int Users { get; set; }
    /// <summary>Alpha contains a fifth of the coat's whiteness, and larger values where horn or eyes shine.</summary>
    public RenderTexture? BaseMapOverride { get; set; }
    public Texture? BaseFixedTexture { get; private set; }
    public Texture? SootyMask { get; private set; }
    public float GreyDilutionProgression { get; private set; }
    public bool Blonde { get; private set; }
    public bool ManeTailIgnorePatterns { get; private set; }
    public BaseColourSet BaseColourSet { get; private set; }
    public BaseColourSet HalfGreyColourSet { get; private set; }
    public BaseColourSet GreyColourSet { get; private set; }
    public BaseColourSet SootyColourSet { get; private set; }
    public BaseColourSet SootyHalfGreyColourSet { get; private set; }
    public BaseColourSet SootyGreyColourSet { get; private set; }

    public void Describe(HorseVisualsDatabase visualsDatabase, HorseVisualDescription coat, Texture sootyMask)
    {
        (BaseFixedTexture, SootyMask) = (visualsDatabase.BaseFixedTexture(), sootyMask);
        (GreyDilutionProgression, Blonde, ManeTailIgnorePatterns) = (coat.GreyDilutionProgression, coat.Blonde,
            coat.ManeTailIgnorePatterns);
        (BaseColourSet, HalfGreyColourSet, GreyColourSet, _) = visualsDatabase.GetBaseDilutionColourSet(coat.Base, coat.Dilution);
        (SootyColourSet, SootyHalfGreyColourSet, SootyGreyColourSet, _) =
            visualsDatabase.GetBaseDilutionColourSet(HorseCoatBase.Black, HorseCoatDilution.None);
    }

    /// <summary>
    /// A coat in a single colour, including the hooves, for a mannequin. The eyes are black glass, because eyes of cloth would look blind.
    /// </summary>
    public static HorseVisualData Plain(Texture relief, Colour hide, Colour hair)
    {
        const int side = 512;
        var colours = new BaseColourSet(hide, hide, hide, hide, hide, hair, hair);
        var coat = new HorseVisualData
        {
            BaseMapOverride = new(side, side), BaseFixedTexture = relief, SootyMask = Texture.Black, BaseColourSet = colours,
            ManeTailIgnorePatterns = true,
        };
        Painter.Into(coat.BaseMapOverride, hide with { A = 0 })
            .Draw(HorseCoats.Layers.BakeEyesMesh(), 0, new("Horse/Layers/Copy") { MainTexture = Texture.Black }, Matrix4x4.Identity);
        return coat;
    }

    public void Release()
    {
        BaseMapOverride?.Dispose();
        (BaseMapOverride, BaseFixedTexture) = (null, null);
    }
}

/// <summary>Writes the colours of the coat into the first material of a part of the horse's body.</summary>
abstract class AHorseVisualDataHandler : Component, IMaterialPropertyOverrideHandler
{
    public Type DataType => typeof(HorseVisualData);
    public bool WillOverrideMaterialSlot(int materialSlotIndex) => materialSlotIndex == 0;

    public void ApplyMaterialPropertyOverride(int materialSlotIndex, PropertySet target, object? data)
    {
        if (data is HorseVisualData coat) Apply(target, coat);
    }

    private protected abstract void Apply(PropertySet target, HorseVisualData coat);
}

/// <summary>Applies the painted coat to the skin.</summary>
sealed class HorseVisualDataBodyHandler : AHorseVisualDataHandler
{
    static readonly NameId s_baseMap = "_BaseMap", s_baseFixedMap = "_BaseFixedMap", s_grey = "_GreyDilutionProgression", s_lid = "_Lid";

    private protected override void Apply(PropertySet target, HorseVisualData coat)
    {
        target[s_baseMap] = coat.BaseMapOverride;
        target[s_baseFixedMap] = coat.BaseFixedTexture;
        target[s_grey] = coat.GreyDilutionProgression;
        // Eyelids lie on the eyeball and aren't part of the painted skin, so they have their own colour.
        target[s_lid] = Colour.Lerp(coat.BaseColourSet.MuzzleAndEyeShadows, coat.BaseColourSet.Base0, 0.35f);
    }
}

/// <summary>Colours mane, tail and feathers like the coat at their roots.</summary>
sealed class HorseVisualDataHairHandler : AHorseVisualDataHandler
{
    static readonly NameId s_pattern = "_PatternMap", s_sooty = "_SootyMask", s_grey = "_GreyDilutionProgression",
        s_follows = "_ManeTailFollowPatterns", s_hair = "_HairColour", s_halfGrey = "_HalfGreyHairColour", s_greyHair = "_GreyHairColour",
        s_sootyHair = "_SootyHairColour", s_sootyHalfGrey = "_SootyHalfGreyHairColour";

    private protected override void Apply(PropertySet target, HorseVisualData coat)
    {
        target[s_pattern] = coat.BaseMapOverride;
        target[s_sooty] = coat.SootyMask;
        target[s_grey] = coat.GreyDilutionProgression;
        target[s_follows] = coat.ManeTailIgnorePatterns ? 0f : 1;
        target[s_hair] = coat.Blonde ? coat.BaseColourSet.HairBlonde : coat.BaseColourSet.HairNormal;
        target[s_halfGrey] = coat.Blonde ? coat.HalfGreyColourSet.HairBlonde : coat.HalfGreyColourSet.HairNormal;
        target[s_greyHair] = coat.GreyColourSet.HairNormal;
        target[s_sootyHair] = coat.SootyColourSet.HairNormal;
        target[s_sootyHalfGrey] = coat.SootyHalfGreyColourSet.HairNormal;
    }
}
