using Quorvik.Core.Logging;
using Quorvik.UI;
using static CollectionCategoriesDatabase;

/// <summary>The pages of the book: categories at the top, their pages below, and the entries of the open page grouped by sets.</summary>
sealed partial class CollectionScrollGrid : Component, IGroupedScrollGridProvider
{
    static readonly Prefab s_groupHeader = Prefab.Of(CollectionGroupHeader.Build),
        s_emptyHeader = Prefab.Of(CollectionGroupHeader.BuildEmpty),
        s_item = Prefab.Of(CollectionItemButton.Build);
    static string s_lastCategory = "", s_lastSubcategory = "";

    readonly Dictionary<string, CollectionCategoryButton> m_categoryButtons = [];
    readonly Dictionary<string, CollectionSubcategoryButton> m_subcategoryButtons = [];
    readonly List<ItemGroup> m_itemGroups = [];
    readonly HashSet<CollectibleVariantSet> m_seenItems = [];

    public event Action<Category, Subcategory>? OnNavigation;
    /// <summary>Raised when an entry was selected or has changed. The argument is null if the page is empty.</summary>
    public event Action<CollectibleVariantSet?>? OnItemSelected;

    public required SceneObject CategoryButtonParent { get; init; }
    public required SceneObject SubcategoryButtonParent { get; init; }
    public required SuperToggleGroup CategoryGroup { get; init; }
    public required SuperToggleGroup SubcategoryGroup { get; init; }
    public required LocaliseSmartText SubcategoryTitle { get; init; }
    /// <summary>Shows how many sets or entries the player has.</summary>
    public required LocaliseSmartText CollectedText { get; init; }
    public required GroupedScrollGrid ScrollGrid { get; init; }

    public Category? CurrentCategory { get; private set; }
    public Subcategory? CurrentSubcategory { get; private set; }
    public CollectibleVariantSet? SelectedItemSet { get; private set; }
    static IReadOnlyList<Category> Categories => Manager.CategoriesDatabase.Categories;
    static CollectionManager Manager => CollectionManager.Instance;
    static CollectibleRegistry Registry => Manager.Registry;

    /// <summary>Opens a page; without a target, the page that was open the last time.</summary>
    public void Init(string targetCategory, string targetSubcategory)
    {
        if (targetCategory.Length == 0 && s_lastCategory.Length > 0) (targetCategory, targetSubcategory) = (s_lastCategory,
            s_lastSubcategory);
        NavigateTo(targetCategory, targetSubcategory);
    }

    public void NavigateTo(string categoryId, string subcategoryId)
    {
        if (Categories.Count == 0)
        {
            Log.Error(LogID.COLLECTION, "No categories found");
            return;
        }
        var category = categoryId.Length == 0 ? Categories[0] : Categories.FirstOrDefault(one => one.ID == categoryId);
        if (category == null) Log.Error(LogID.COLLECTION, "Category {0} not found", categoryId);
        category ??= Categories[0];
        var subcategory = category.Subcategories.FirstOrDefault(one => one.ID == subcategoryId);
        if (subcategory == null && subcategoryId.Length > 0) Log.Error(LogID.COLLECTION, "Subcategory {0} not found", subcategoryId);
        NavigateTo(category, subcategory);
    }

    public void NavigateTo(Category category) => NavigateTo(category, null);
    public void NavigateTo(Subcategory subcategory) => NavigateTo(CurrentCategory, subcategory);

    public void NavigateTo(Category? category, Subcategory? subcategory)
    {
        if (Categories.Count == 0)
        {
            Log.Error(LogID.COLLECTION, "No categories found");
            return;
        }
        if (m_categoryButtons.Count == 0) PopulateCategoryButtons();
        if (category != null && !m_categoryButtons.ContainsKey(category.ID))
        {
            Log.Error(LogID.COLLECTION, "Category {0} not found", category.ID);
            category = null;
        }
        category ??= Categories[0];
        bool isOtherCategory = category != CurrentCategory;
        if (isOtherCategory)
        {
            CurrentCategory = category;
            s_lastCategory = category.ID;
            m_categoryButtons.GetValueOrDefault(category.ID)?.SetSelected(true);
            PopulateSubcategoryButtons(category);
        }
        RefreshBadging();
        if (subcategory != null && !category.Subcategories.Contains(subcategory))
        {
            Log.Error(LogID.COLLECTION, "Subcategory {0} is not a child of current category {1}", subcategory.ID, category.ID);
            subcategory = null;
        }
        subcategory ??= category.Subcategories[0];
        bool isOtherPage = subcategory != CurrentSubcategory;
        if (isOtherPage) Open(category, subcategory);
        if (isOtherPage || isOtherCategory)
            HxAnalytics.CTAEvent.FeatureConsumption.SetCollections(category.ID, subcategory.ID, HxAnalytics.CountType.Impression);
    }

    public void SelectItemSet(CollectibleVariantSet? itemSet)
    {
        SelectedItemSet = itemSet;
        OnItemSelected?.Invoke(itemSet);
        ScrollGrid.RefreshVisibleObjects();
    }

    public void RefreshVisibleObjects()
    {
        ScrollGrid.RefreshVisibleObjects();
        OnItemSelected?.Invoke(SelectedItemSet);
    }

    public void JumpToTop() => ScrollGrid.TweenScrollToGroupItemIndex(0, 0, 0.5f, 0.5f, Ease.OutCubic);

    /// <summary>Marks all categories and pages with new entries.</summary>
    public void RefreshBadging()
    {
        var containers = new HashSet<string>();
        foreach (var one in Manager.GetNewCollectibles()) containers.UnionWith(Registry.GetContainerIds(one));
        foreach (var (id, button) in m_categoryButtons) button.SetBadged(containers.Contains(id));
        foreach (var (id, button) in m_subcategoryButtons) button.SetBadged(containers.Contains(id));
    }

    /// <summary>Marks all entries as seen that were drawn since the last call.</summary>
    public void MarkSeenItems()
    {
        if (m_seenItems.Count == 0) return;
        string[] seen = [.. m_seenItems.SelectMany(static entry => entry).Select(static one => one.CollectibleId)];
        m_seenItems.Clear();
        Manager.MarkSeen(seen);
    }

    int IGroupedScrollGridProvider.ScrollGridGroupCount() => m_itemGroups.Count;
    int IGroupedScrollGridProvider.ScrollGridItemCount(int groupIndex) => m_itemGroups[groupIndex].Count;
    Prefab IGroupedScrollGridProvider.ScrollGridGroupTemplate(int groupIndex) =>
        m_itemGroups[groupIndex].ShowHeader ? s_groupHeader : s_emptyHeader;
    Prefab IGroupedScrollGridProvider.ScrollGridObjectTemplate(int groupIndex, int itemIndex) => s_item;

    void IGroupedScrollGridProvider.UpdateScrollGridGroup(ScrollGridGroup group, int groupIndex) =>
        (group as CollectionGroupHeader)?.Show(m_itemGroups[groupIndex]);

    void IGroupedScrollGridProvider.UpdateScrollGridObject(ScrollGridObject cell, int groupIndex, int itemIndex)
    {
        var entry = m_itemGroups[groupIndex][itemIndex];
        m_seenItems.Add(entry);
        ((CollectionItemButton)cell).OnUpdate(this, entry, entry == SelectedItemSet);
    }

    protected override void OnCreate()
    {
        ScrollGrid.Provider = this;
        Manager.OnCollectibleSeen += RefreshBadging;
    }

    protected override void OnDestroy()
    {
        if (!CollectionManager.Exists) return;
        Manager.OnCollectibleSeen -= RefreshBadging;
        if (GameState.Exists) MarkSeenItems();
    }

    void Open(Category category, Subcategory subcategory)
    {
        MarkSeenItems();
        CurrentSubcategory = subcategory;
        s_lastSubcategory = subcategory.ID;
        m_subcategoryButtons.GetValueOrDefault(subcategory.ID)?.SetSelected(true);
        OnNavigation?.Invoke(category, subcategory);
        SubcategoryTitle.Key = subcategory.NameKey;
        RefreshScrollGrid(subcategory);
        ShowCounter(subcategory);
    }

    void ShowCounter(Subcategory subcategory)
    {
        int total = subcategory.CountItems ? m_itemGroups.Sum(static group => group.Count) : m_itemGroups.Count;
        int collected = subcategory.CountItems
            ? m_itemGroups.Sum(static group => group.GetCollectedCount()) : m_itemGroups.Count(static group => group.IsAcquired);
        CollectedText.SetText(subcategory.CountItems ? "collection.count_entries" : "collection.count_sets",
            Utils.GetNumberString(collected), Utils.GetNumberString(total));
    }

    void PopulateCategoryButtons()
    {
        CategoryButtonParent.DestroyChildren();
        m_categoryButtons.Clear();
        foreach (var category in Categories)
        {
            if (!IsVisible(category.ID, category.CategoryCollectibleTypes, needsSet: false)) continue;
            CategoryButtonParent.Add(CollectionCategoryButton.Build(this, category, CategoryGroup, out var button));
            m_categoryButtons[category.ID] = button;
        }
    }

    void PopulateSubcategoryButtons(Category category)
    {
        SubcategoryButtonParent.DestroyChildren();
        m_subcategoryButtons.Clear();
        foreach (var page in category.Subcategories)
        {
            if (!IsVisible(page.ID, page.CollectibleTypeMask, needsSet: page.GroupItems)) continue;
            SubcategoryButtonParent.Add(CollectionSubcategoryButton.Build(this, page, SubcategoryGroup, out var button));
            m_subcategoryButtons[page.ID] = button;
        }
    }

    static bool IsVisible(string containerId, CollectibleType types, bool needsSet) => Registry.GetContainerVisibility(containerId) switch
    {
        CollectibleVisibility.AlwaysShow => true,
        CollectibleVisibility.HideIfNotAcquired =>
            Registry.GetByTypeMask(types).Any(one => Manager.IsShown(one) && (!needsSet || one.SetId.Length > 0)),
        _ => false,
    };

    [AtStart]
    static void Reset() => s_lastCategory = s_lastSubcategory = "";
}
