using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>Shows one variant of an entry, and tabs for the others.</summary>
sealed class CollectionItemPicker : Component, IInformationView<CollectibleVariantSet?>
{
    readonly List<CollectionItemPickerTab> m_itemTabs = [];
    readonly SuperToggleGroup m_tabGroup = new();

    public required SceneObject ContentPanel { get; init; }
    public required CollectibleComposite SelectedItemComposite { get; init; }
    /// <summary>Contains the tabs.</summary>
    public required SceneObject PanelObject { get; init; }

    public void Show(CollectibleVariantSet? itemSet)
    {
        bool isEmpty = itemSet is not { Count: > 0 };
        if (isEmpty) Log.Error(LogID.COLLECTION, "No items provided to SetCollectionItemPicker");
        ContentPanel.Active = !isEmpty;
        PanelObject.Active = itemSet?.Count > 1;
        if (isEmpty) return;
        if (itemSet!.Count > 1) ShowTabs(itemSet);
        SelectItem(itemSet[0]);
    }

    public void SelectItem(ICollectible item) => SelectedItemComposite.Show(item);

    protected override void OnCreate() => PanelObject.Add(m_tabGroup);

    void ShowTabs(CollectibleVariantSet itemSet)
    {
        PanelObject.DestroyChildren();
        m_itemTabs.Clear();
        foreach (var item in itemSet)
        {
            PanelObject.Add(CollectionItemPickerTab.Build(this, item, m_tabGroup, out var tab));
            m_itemTabs.Add(tab);
        }
        m_itemTabs[0].Select();
    }
}
