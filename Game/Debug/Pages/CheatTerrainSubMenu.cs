using System.Globalization;
using Quorvik.UI;

/// <summary>Page for the ground, trees and grass of the valley.</summary>
sealed class CheatTerrainSubMenu : Component
{
    const string All = "All", Unnamed = "UnnamedTerrain";
    const float LeastError = 0.5f, MostError = 200, MostDensity = 2, FarGrass = 250, FarTrees = 3000, MostFade = 50;
    const int Coarsest = 5, MostTrees = 10_000;

    readonly Dictionary<Terrain, Stack<RemovedTreePrototype>> m_treeUndoStacks = [];
    readonly Dictionary<Terrain, Stack<RemovedDetailPrototype>> m_detailUndoStacks = [];
    Terrain[] m_targetTerrains = [];
    int m_selectedTerrainIndex = -1;
    string m_lastSelectedTerrainName = All;

    DropDown m_terrainSelectDropdown = null!, m_prototypesTerrainSelectDropdown = null!, m_treePrototypeDropdown = null!,
        m_detailPrototypeDropdown = null!;
    SuperToggle m_drawHeightmapToggle = null!, m_restoreDetailInstancesToggle = null!;
    ASmartText m_treeCountText = null!;
    Slider m_pixelErrorSlider = null!, m_maxComplexitySlider = null!, m_detailDensitySlider = null!, m_treeDistanceSlider = null!,
        m_detailDistanceSlider = null!, m_billboardStartSlider = null!, m_fadeLengthSlider = null!, m_maxTreesSlider = null!;
    SmartTextInputField m_pixelErrorInputField = null!, m_maxComplexityInputField = null!, m_detailDensityInputField = null!,
        m_treeDistanceInputField = null!, m_detailDistanceInputField = null!, m_billboardStartInputField = null!,
        m_fadeLengthInputField = null!, m_maxTreesInputField = null!;

    /// <summary>A type of tree that was removed, with its trees.</summary>
    public readonly record struct RemovedTreePrototype(Prefab Prototype, SerializableTreeInstance[] Instances, int Index);
    /// <summary>A type of grass that was removed; without a saved map, none of it grows after it is restored.</summary>
    public readonly record struct RemovedDetailPrototype(GrassKind Prototype, byte[]? SavedDetailMap, int Index);

    public static Box Build()
    {
        var page = new CheatTerrainSubMenu();
        return CheatUi.Page(page,
            CheatUi.Heading("Settings"),
            CheatUi.DropDown("Terrain", page.OnTerrainSelectionChanged, out page.m_terrainSelectDropdown),
            CheatUi.Switch("Draw heightmap", page.SetDrawHeightmap, out page.m_drawHeightmapToggle),
            RendererRows.Switch("Draw instanced"),
            CheatUi.Slider("Pixel error", LeastError, MostError, out page.m_pixelErrorSlider, out page.m_pixelErrorInputField),
            CheatUi.Slider("Max complexity", 0, Coarsest, out page.m_maxComplexitySlider, out page.m_maxComplexityInputField),
            CheatUi.Slider("Detail density", 0, MostDensity, out page.m_detailDensitySlider, out page.m_detailDensityInputField),
            CheatUi.Slider("Detail distance", 0, FarGrass, out page.m_detailDistanceSlider, out page.m_detailDistanceInputField),
            CheatUi.Slider("Tree distance", 0, FarTrees, out page.m_treeDistanceSlider, out page.m_treeDistanceInputField),
            CheatUi.Slider("Billboard start", 0, FarTrees, out page.m_billboardStartSlider, out page.m_billboardStartInputField),
            CheatUi.Slider("Fade length", 0, MostFade, out page.m_fadeLengthSlider, out page.m_fadeLengthInputField),
            CheatUi.Remark(CheatUi.Slider("Max trees", 0, MostTrees, out page.m_maxTreesSlider, out page.m_maxTreesInputField),
                RendererRows.NoCounterpart),
            RendererRows.DropDown("Cast shadows", "Off", "On"),
            RendererRows.DropDown("Reflection probes", "Off", "On"),
            CheatUi.Heading("Trees and grass"),
            CheatUi.DropDown("Terrain", page.OnTerrainSelectionChanged, out page.m_prototypesTerrainSelectDropdown),
            CheatUi.DropDown("Tree", _ => page.ShowTreeCount(), out page.m_treePrototypeDropdown),
            CheatUi.Value("Standing", out page.m_treeCountText),
            CheatUi.Buttons(CheatUi.Button("Remove tree", page.RemoveSelectedTreePrototype),
                CheatUi.Button("Undo tree removal", page.UndoLastTreeRemoval)),
            CheatUi.DropDown("Detail", static _ => { }, out page.m_detailPrototypeDropdown),
            CheatUi.Switch("Restore detail instances", static _ => { }, out page.m_restoreDetailInstancesToggle),
            CheatUi.Buttons(CheatUi.Button("Remove detail", page.RemoveSelectedDetailPrototype),
                CheatUi.Button("Undo detail removal", page.UndoLastDetailRemoval)));
    }

    /// <summary>Moving the slider changes the text of the field, and typing into the field calls the action.</summary>
    public static void HookUpSliderEvent(Slider? slider, SmartTextInputField? inputField, Action<float> action)
    {
        if (slider == null || inputField == null) return;
        inputField.OnValueChanged = text => CheatUi.ParseNumber(text, value =>
        {
            slider.SetSilently(value);
            action(value);
        });
        // Shows the value that applies after out-of-range input was corrected.
        inputField.OnEndEdit = _ => Show(slider, inputField, slider.Value);
        slider.Changed = value => inputField.Text = string.Create(CultureInfo.CurrentCulture, $"{value}");
    }

    /// <summary>Shows a value without calling the action.</summary>
    public static void Show(Slider? slider, SmartTextInputField? inputField, float value)
    {
        if (slider == null || inputField == null) return;
        slider.SetSilently(value);
        inputField.SetTextWithoutNotify(string.Create(CultureInfo.InvariantCulture, $"{slider.Value}"));
    }

    /// <summary>The selected terrain; the first one when all are selected, and null when there is none.</summary>
    public Terrain? GetSelectedTerrain() =>
        (uint)m_selectedTerrainIndex < m_targetTerrains.Length ? m_targetTerrains[m_selectedTerrainIndex]
            : m_targetTerrains.FirstOrDefault();

    public Terrain[] GetTerrainsToAffect() => m_selectedTerrainIndex == -1 ? m_targetTerrains
        : m_selectedTerrainIndex < m_targetTerrains.Length ? [m_targetTerrains[m_selectedTerrainIndex]] : [];

    /// <summary>Names of the terrains with their positions; duplicate names are numbered.</summary>
    internal static List<string> TerrainLabels(IEnumerable<(string Name, Vector3 Place)> lands)
    {
        var labels = new List<string> { All };
        var counts = new Dictionary<string, int>();
        foreach (var (given, place) in lands)
        {
            string name = string.IsNullOrWhiteSpace(given) ? Unnamed : given;
            int count = counts[name] = counts.GetValueOrDefault(name) + 1;
            labels.Add($"{name}{(count > 1 ? $"_{count}" : "")} (x:{(int)place.X}, z:{(int)place.Z}");
        }
        return labels;
    }

    protected override void OnCreate()
    {
        m_restoreDetailInstancesToggle.SetIsOnWithoutNotify(true);
        HookUpSliderEvent(m_pixelErrorSlider, m_pixelErrorInputField, Each(LeastError, MostError, "Heightmap Pixel Error",
            static (land, value) => land.PixelError = value));
        HookUpSliderEvent(m_maxComplexitySlider, m_maxComplexityInputField, Each(0, Coarsest, "",
            static (land, value) => land.DetailLimit = (int)MathF.Round(value)));
        HookUpSliderEvent(m_detailDensitySlider, m_detailDensityInputField, Level(MostDensity, "Detail Object Density",
            static (level, value) => level.GrassDensity = value));
        HookUpSliderEvent(m_detailDistanceSlider, m_detailDistanceInputField, Level(FarGrass, "Detail Object Distance",
            static (level, value) => level.GrassDistance = value));
        HookUpSliderEvent(m_treeDistanceSlider, m_treeDistanceInputField, Level(FarTrees, "Tree Distance",
            static (level, value) => level.TreeDistance = value));
        HookUpSliderEvent(m_billboardStartSlider, m_billboardStartInputField, Level(FarTrees, "Tree Billboard Distance",
            static (level, value) => level.TreeCardDistance = value));
        HookUpSliderEvent(m_fadeLengthSlider, m_fadeLengthInputField, Level(MostFade, "Tree Cross-fade Length",
            static (level, value) => level.TreeFade = value));
        Show(m_maxTreesSlider, m_maxTreesInputField, MostTrees);
        HookUpSliderEvent(m_maxTreesSlider, m_maxTreesInputField, static _ => { });
        Quality.Changed += OnQualityChanged;
    }

    protected override void OnEnable()
    {
        m_targetTerrains = [.. Terrain.All];
        // Discards removed trees and grass of terrains that no longer exist.
        foreach (var land in m_treeUndoStacks.Keys.Union(m_detailUndoStacks.Keys).Where(static land => !land).ToArray())
        {
            m_treeUndoStacks.Remove(land);
            m_detailUndoStacks.Remove(land);
        }
        SetupTerrainDropdown(preserveSelection: false);
        SetupInitialValues();
        SetupPrototypeDropdowns();
    }

    void OnQualityChanged(int before, int now) => SetupInitialValues();

    void SetupTerrainDropdown(bool preserveSelection)
    {
        var labels = TerrainLabels(m_targetTerrains.Where(land => land).Select(land => (land.Owner.Name, land.Transform.Position)));
        int chosen = Math.Max(labels.IndexOf(preserveSelection ? m_lastSelectedTerrainName : All), 0);
        m_terrainSelectDropdown.Options = m_prototypesTerrainSelectDropdown.Options = labels;
        Select(chosen);
    }

    void OnTerrainSelectionChanged(int position)
    {
        Select(position);
        SetupInitialValues();
        SetupPrototypeDropdowns();
    }

    void Select(int position)
    {
        m_selectedTerrainIndex = position - 1;
        m_lastSelectedTerrainName = m_terrainSelectDropdown.Options[position];
        m_terrainSelectDropdown.Show(position);
        m_prototypesTerrainSelectDropdown.Show(position);
    }

    void SetupInitialValues()
    {
        if (GetSelectedTerrain() is not { } land) return;
        var level = RendererRows.Now;
        m_drawHeightmapToggle.SetIsOnWithoutNotify(land.DrawGround);
        Show(m_pixelErrorSlider, m_pixelErrorInputField, land.PixelError);
        Show(m_maxComplexitySlider, m_maxComplexityInputField, land.DetailLimit);
        Show(m_detailDensitySlider, m_detailDensityInputField, level.GrassDensity);
        Show(m_detailDistanceSlider, m_detailDistanceInputField, level.GrassDistance);
        Show(m_treeDistanceSlider, m_treeDistanceInputField, level.TreeDistance);
        Show(m_billboardStartSlider, m_billboardStartInputField, level.TreeCardDistance);
        Show(m_fadeLengthSlider, m_fadeLengthInputField, level.TreeFade);
    }

    void SetDrawHeightmap(bool isOn)
    {
        foreach (var land in GetTerrainsToAffect()) land.DrawGround = isOn;
        Journal.Write(Severity.Info, $"Draw Heightmap set to {isOn}");
    }

    /// <summary>Returns an action that changes a setting of all affected terrains.</summary>
    Action<float> Each(float least, float most, string name, Action<Terrain, float> set) => value =>
    {
        value = Math.Clamp(value, least, most);
        foreach (var land in GetTerrainsToAffect()) set(land, value);
        LogValue(name, value);
    };

    /// <summary>Returns an action that changes a setting of the current quality level.</summary>
    static Action<float> Level(float most, string name, Action<QualityLevel, float> set) => value =>
    {
        value = Math.Clamp(value, 0, most);
        set(RendererRows.Now, value);
        LogValue(name, value);
    };

    static void LogValue(string name, float value)
    {
        if (name.Length > 0) Journal.Write(Severity.Info, string.Create(CultureInfo.InvariantCulture, $"{name} set to {value}"));
    }

    void SetupPrototypeDropdowns()
    {
        SetupTrees();
        SetupDetails();
    }

    void SetupTrees()
    {
        int chosen = m_treePrototypeDropdown.Value;
        var kinds = TreesOf(GetSelectedTerrain())?.TreeInstanceSetups ?? [];
        m_treePrototypeDropdown.Options =
            [.. kinds.Select(static (kind, i) => kind.Name is { Length: > 0 } name ? name : $"Tree_{i}")];
        m_treePrototypeDropdown.Show(Math.Clamp(chosen, 0, Math.Max(kinds.Length - 1, 0)));
        ShowTreeCount();
    }

    void SetupDetails()
    {
        int chosen = m_detailPrototypeDropdown.Value, count = GetSelectedTerrain()?.Data.Grass.Count ?? 0;
        m_detailPrototypeDropdown.Options = [.. Enumerable.Range(0, count).Select(static i => $"Detail_{i}")];
        m_detailPrototypeDropdown.Show(Math.Clamp(chosen, 0, Math.Max(count - 1, 0)));
    }

    void ShowTreeCount()
    {
        int kind = m_treePrototypeDropdown.Value;
        var trees = TreesOf(GetSelectedTerrain());
        m_treeCountText.Text = trees != null && kind < trees.TreeInstanceSetups.Length ? $"{trees.Trees(kind).Length}" : "";
    }

    void RemoveSelectedTreePrototype()
    {
        int kind = m_treePrototypeDropdown.Value;
        if ((uint)kind >= m_treePrototypeDropdown.Options.Count) return;
        foreach (var land in GetTerrainsToAffect())
        {
            if (TreesOf(land) is not { } trees || kind >= trees.TreeInstanceSetups.Length) continue;
            StackOf(m_treeUndoStacks, land).Push(new(trees.TreeInstanceSetups[kind].Prefab, trees.Trees(kind), kind));
            trees.Plant(kind, []);
        }
        SetupTrees();
    }

    void UndoLastTreeRemoval()
    {
        foreach (var land in GetTerrainsToAffect())
        {
            if (TreesOf(land) is not { } trees || !StackOf(m_treeUndoStacks, land).TryPop(out var removed)) continue;
            trees.Plant(removed.Index, [.. trees.Trees(removed.Index), .. removed.Instances]);
        }
        SetupTrees();
    }

    /// <summary>Removes only this type; the settings of the types after it stay.</summary>
    void RemoveSelectedDetailPrototype()
    {
        int kind = m_detailPrototypeDropdown.Value;
        if ((uint)kind >= m_detailPrototypeDropdown.Options.Count) return;
        foreach (var land in GetTerrainsToAffect())
        {
            if (kind >= land.Data.Grass.Count) continue;
            var prototype = land.Data.Grass[kind];
            byte[] map = land.Data.RemoveGrass(kind);
            StackOf(m_detailUndoStacks, land).Push(new(prototype, m_restoreDetailInstancesToggle.IsOn ? map : null, kind));
            land.Data.ApplyGrass();
        }
        SetupDetails();
    }

    void UndoLastDetailRemoval()
    {
        foreach (var land in GetTerrainsToAffect())
        {
            if (!StackOf(m_detailUndoStacks, land).TryPop(out var removed)) continue;
            land.Data.InsertGrass(Math.Min(removed.Index, land.Data.Grass.Count), removed.Prototype, removed.SavedDetailMap);
            land.Data.ApplyGrass();
        }
        SetupDetails();
    }

    static Stack<T> StackOf<T>(Dictionary<Terrain, Stack<T>> stacks, Terrain land)
    {
        if (!stacks.TryGetValue(land, out var stack)) stacks[land] = stack = [];
        return stack;
    }

    /// <summary>The component that draws the trees of a terrain.</summary>
    static TerrainTreeInstancingHandler? TreesOf(Terrain? land)
    {
        if (!land) return null;
        var all = new List<TerrainTreeInstancingHandler>();
        Scenes.FindAll(all);
        return all.Find(trees => trees.Owner.Scene == land.Owner.Scene);
    }
}
