using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>Shows the submitted entries, waiting or with a result.</summary>
sealed class DressUpCompSelectSubmittedCompsUI(ScrollGrid scrollGrid, SceneObject scrollGridUI, SceneObject noSubmittedCompsUI) : Component,
    IScrollGridProvider
{
    static readonly Dictionary<DressUpCompType, Prefab> s_scrollGridPrefabs = new()
    {
        [DressUpCompType.HorseOnly] = Prefab.Of(SubmittedDressUpCompScrollGridItemUI.BuildHorse),
        [DressUpCompType.AvatarOnly] = Prefab.Of(SubmittedDressUpCompScrollGridItemUI.BuildRider),
        [DressUpCompType.HorseAndAvatar] = Prefab.Of(SubmittedDressUpCompScrollGridItemUI.BuildPair),
    };

    readonly List<DressUpCompsModel.SubmittedDressUpComp> m_submittedComps = [];

    /// <summary>Null while the list isn't visible.</summary>
    public static DressUpCompSelectSubmittedCompsUI? Instance { get; private set; }

    public static Box Build(out DressUpCompSelectSubmittedCompsUI tab)
    {
        var list = ScrollLists.Of(DressUpCards.Grid(out var grid));
        list.Add(new LayoutElement { Flexible = new(1, 1) });
        var nothing = Ui.Empty("rosette-dressed", Words.Of("dress_up.select.empty.title"), Words.Of("dress_up.select.empty.body"));
        nothing.Add(new LayoutElement { Flexible = new(1, 1) });
        return new Box("Entries", active: false)
        {
            new LayoutElement { Flexible = new(1, 1) }, new Column { Alignment = Align.Centre, Expands = Axis.Width }, list, nothing,
            (tab = new(grid, list, nothing)),
        };
    }

    /// <summary>Cards differ by type of competition, so the list is rebuilt when the types have changed.</summary>
    public void Refresh()
    {
        var before = m_submittedComps.ConvertAll(entry => entry.CompType);
        m_submittedComps.Clear();
        m_submittedComps.AddRange(DressUpCompManager.Instance.GetSubmittedComps());
        scrollGridUI.Active = m_submittedComps.Count > 0;
        noSubmittedCompsUI.Active = m_submittedComps.Count == 0;
        if (scrollGrid.Provider == null) scrollGrid.Provider = this;
        else if (before.SequenceEqual(m_submittedComps.Select(entry => entry.CompType))) scrollGrid.RefreshVisibleObjects();
        else scrollGrid.ResetAll(resetScrollPosition: before.Count != m_submittedComps.Count);
    }

    public int ScrollGridItemCount() => m_submittedComps.Count;

    public Prefab ScrollGridTemplate(int itemIndex)
    {
        var type = m_submittedComps[itemIndex].CompType;
        if (s_scrollGridPrefabs.TryGetValue(type, out var prefab)) return prefab;
        Log.Error(LogID.UI, "Couldn't find SubmittedDressUpCompScrollGridItemUI prefab for DressUpCompType: {0}", type);
        return s_scrollGridPrefabs[DressUpCompType.HorseAndAvatar];
    }

    public void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex) =>
        ((SubmittedDressUpCompScrollGridItemUI)cell).Init(m_submittedComps[itemIndex], itemIndex);

    protected override void OnEnable()
    {
        Instance = this;
        Refresh();
    }

    protected override void OnDisable()
    {
        if (Instance == this) Instance = null;
    }

    [AtStart]
    static void Reset() => Instance = null;
}
