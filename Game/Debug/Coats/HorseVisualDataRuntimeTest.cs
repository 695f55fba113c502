using Hx.ProceduralHorseVisual;
using Quorvik.Assets;
using Quorvik.Core;

/// <summary>Shows coats without the rest of the game, with their own cache.</summary>
sealed class HorseVisualDataRuntimeTest : SceneSingleton<HorseVisualDataRuntimeTest>
{
    readonly AssetBundlePreloadScope m_preloadScope = new("Horse Visual Runtime Test");

    public PreviewHorseVisualsModel[] HorseVisualModels { get; init; } = HorsePresets.All;
    public HorseVisualDataManager VisualDataManager { get; } = new(HorseGenes.Looks, HorseCoats.Layers, new HorseVisualDataGenerator());
    public bool AssetBundleLoadPending { get; private set; } = true;

    /// <summary>Returns null when the index is out of range.</summary>
    public HorseModel? GetHorseModel(int index)
    {
        if (index < 0 || index >= HorseVisualModels.Length) return null;
        return HorsePresets.Horse(HorseVisualModels[index], index);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Load().Forget();
    }

    async Task Load()
    {
        await AssetBundleManager.Initialise();
        m_preloadScope.AddAssetBundle("horse.bundle");
        await m_preloadScope.LoadAssetBundles();
        AssetBundleLoadPending = false;
    }

    protected override void OnDestroy()
    {
        m_preloadScope.UnloadAssetBundles();
        base.OnDestroy();
    }
}
