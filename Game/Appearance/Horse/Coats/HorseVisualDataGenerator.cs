using Quorvik.Assets;
using Quorvik.Core;
using Quorvik.Core.Logging;

namespace Hx.ProceduralHorseVisual;

/// <summary>Paints coats on the graphics card, layer by layer.</summary>
sealed class HorseVisualDataGenerator
{
    /// <summary>A layer that is about to be painted.</summary>
    readonly record struct ModifierInstance(HorseVisualModifierContext ModifierContext, IHorseVisualModifier ModifierHandler);

    static int s_lastBake = -1;
    static Material? s_plainCopy;

    static Material PlainCopy => s_plainCopy ??= new("Horse/Layers/Copy");

    /// <summary>Paints a coat into the given data; when cancelled, the data stay unchanged. Only one coat is painted per frame.</summary>
    public async Task Generate(HorseVisualsDatabase visualsDatabase, HorseVisualDescription visualDescription, HorseVisualData visualData,
        CancellationToken cancellationToken)
    {
        using var modifiers = new ListPoolScope<ModifierInstance>();
        using var loading = new BundleResourceFieldScope();
        var sooty = GetSootyTextureResource(visualsDatabase, visualDescription);
        if (sooty != null) loading.AddBundleResourceField(sooty);
        GetModifiers(visualsDatabase, visualDescription, modifiers.List);
        foreach (var (context, handler) in modifiers.List) handler.PrepareLoadingAssetBundledTextures(context, visualsDatabase, loading);
        await loading.LoadPendingBundleResourceFields();
        do await Loop.NextFrame();
        while (s_lastBake == Clock.Frame && !cancellationToken.IsCancellationRequested);
        if (cancellationToken.IsCancellationRequested) return;
        s_lastBake = Clock.Frame;
        RunProceduralGeneration(visualsDatabase, visualDescription, visualData, sooty?.Resource, modifiers.List);
    }

    [AtStart]
    static void Reset() => (s_lastBake, s_plainCopy) = (-1, null);

    public static TextureResourceField? GetSootyTextureResource(HorseVisualsDatabase visualsDatabase,
        HorseVisualDescription visualDescription) =>
        visualDescription.SootyMask.Length == 0 ? null : visualsDatabase.SootyMasks.GetValueOrDefault(visualDescription.SootyMask);

    /// <summary>Collects the layers in the order in which they are painted.</summary>
    static void GetModifiers(HorseVisualsDatabase visualsDatabase, HorseVisualDescription visualDescription,
        List<ModifierInstance> modifiers)
    {
        foreach (var pattern in visualDescription.BodyPatterns) AddBodyPatternModifiers(visualsDatabase, pattern, modifiers);
        if (visualDescription.FaceMarking is { } face)
            AddModifierForKey(face.MarkingName, visualsDatabase.FaceMarkingMasks, visualsDatabase, face, modifiers);
        if (visualDescription.Socks.AnyVisible)
            AddModifierForData(visualsDatabase, visualsDatabase.SocksCoverageMask, visualDescription.Socks, modifiers);
        AddModifierForData(visualsDatabase, new FinalHoovesOverlay(), null, modifiers);
        AddModifierForData(visualsDatabase, new BakeCoatColourOverlay(), visualDescription, modifiers);
        bool blueEyes = visualsDatabase.GetBaseDilutionColourSet(visualDescription.Base, visualDescription.Dilution).BlueEyes;
        AddModifierForData(visualsDatabase, new BlueEyesOverlay { SourceTexture = visualsDatabase.PinkFaceBlueEyes,
            ForceBlueEyes = blueEyes },
            null, modifiers);
        if (visualDescription.ShowInvalidPattern)
            AddModifierForData(visualsDatabase, new StaticPatternOverlay { SourceTexture = visualsDatabase.InvalidPattern }, null,
                modifiers);
        modifiers.InsertionSort(static (a, b) => a.ModifierContext.Data.DrawOrder.CompareTo(b.ModifierContext.Data.DrawOrder));
    }

    static void AddBodyPatternModifiers(HorseVisualsDatabase visualsDatabase, BodyPatternCoverageModifierSetting bodyPattern,
        List<ModifierInstance> modifiers)
    {
        AddModifierForKey(bodyPattern.CoverageName, visualsDatabase.BodyPatternCoverageMasks, visualsDatabase, bodyPattern, modifiers);
        if (visualsDatabase.BodyPatternCoverageSpots.GetValueOrDefault(bodyPattern.PatternName)?.OptionalOverlay is { } hooves)
            AddModifierForData(visualsDatabase, hooves, null, modifiers);
    }

    static void AddModifierForKey<T>(string key, SerializableDictionary<string, T> dictionary, HorseVisualsDatabase visualsDatabase,
        IModifierSetting setting, List<ModifierInstance> modifiers) where T : AHorseVisualModifierData
    {
        if (dictionary.TryGetValue(key, out var data)) AddModifierForData(visualsDatabase, data, setting, modifiers);
    }

    static void AddModifierForData(HorseVisualsDatabase visualsDatabase, AHorseVisualModifierData data, IModifierSetting? setting,
        List<ModifierInstance> modifiers)
    {
        if (visualsDatabase.TryGetModifierHanderForData(data, out var handler))
            modifiers.Add(new(handler.CreateNewContext(visualsDatabase, data, setting), handler));
        else Log.Error(LogID.HORSE_VISUALS, "Modifier for {0} not found in HorseVisualsDatabase!", data.GetType().Name);
    }

    static void RunProceduralGeneration(HorseVisualsDatabase visualsDatabase, HorseVisualDescription visualDescription,
        HorseVisualData visualData,
        Texture? sootyMask, List<ModifierInstance> modifiers)
    {
        visualData.Describe(visualsDatabase, visualDescription, sootyMask ?? Texture.Black);
        var target = visualData.BaseMapOverride!;
        Painter.Into(target);
        if (modifiers.Count > 0)
        {
            var (current, other) = (target, RenderTexture.Rent(target.Whole.Width, target.Whole.Height));
            foreach (var (context, handler) in modifiers)
            {
                var material = MaterialPool.Get(handler.Shader);
                material["_Mask"] = visualsDatabase.BaseFixedTexture();
                material["_HoovesLightColour"] = visualsDatabase.HoovesLightColour;
                handler.SetupModifierMaterial(material, context);
                if (Paint(visualsDatabase, handler.DrawMode, material, current, other)) (current, other) = (other, current);
                material.Reset();
                MaterialPool.Release(material);
            }
            if (current != target) Painter.Over(target).Fill(PlainCopy, current);
            (current == target ? other : current).Return();
        }
        target.BuildMips();
    }

    /// <summary>Returns true when the result is in the other texture.</summary>
    static bool Paint(HorseVisualsDatabase visualsDatabase, DrawMode mode, Material material, RenderTexture current, RenderTexture other)
    {
        if (mode is DrawMode.Legs or DrawMode.Head)
        {
            var islands = mode == DrawMode.Legs ? visualsDatabase.BakeLegMesh() : visualsDatabase.BakeHeadMesh();
            Painter.Over(current).Draw(islands, 0, material, Matrix4x4.Identity);
            return false;
        }
        var painter = Painter.Over(other);
        if (mode == DrawMode.FullScreen)
        {
            painter.Fill(material, current);
            return true;
        }
        painter.Fill(PlainCopy, current);
        material.MainTexture = current;
        painter.Draw(mode == DrawMode.Hooves ? visualsDatabase.BakeHoovesMesh() : visualsDatabase.BakeEyesMesh(), 0, material,
            Matrix4x4.Identity);
        return true;
    }
}
