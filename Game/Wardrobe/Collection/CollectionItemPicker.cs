using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>Shows one variant of an entry, and the others as tabs.</summary>
sealed class CollectionItemPicker : Component, IInformationView<CollectibleVariantSet?>
{
    readonly List<CollectionItemPickerTab> m_itemTabs = [];
    readonly SuperToggleGroup m_tabGroup = new();

    public required SceneObject ContentPanel { get; init; }
    public required CollectibleComposite SelectedItemComposite { get; init; }
    /// <summary>Holds the tabs.</summary>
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

/// <summary>One of the variants.</summary>
sealed class CollectionItemPickerTab(HxToggle toggle, CollectionItemPicker picker, ICollectible item) : Component
{
    const float Size = 84, Picture = 64;

    public static Box Build(CollectionItemPicker picker, ICollectible item, SuperToggleGroup group, out CollectionItemPickerTab tab)
    {
        var toggle = new HxToggle { Config = ButtonLook.Config, Type = ButtonLook.Card, Group = group };
        tab = new(toggle, picker, item);
        var mine = tab;
        toggle.OnValueChanged = isOn => { if (isOn) mine.OnClick(); };
        var composite = new CollectibleComposite();
        var veil = new Box("Not yet") { new Image { Colour = Palette.Milk with { A = 0.55f }, TakesPointers = false } };
        var box = new Box(item.CollectibleId)
        {
            new LayoutElement { Preferred = new(Size) }, toggle, tab, composite, CollectiblePicture.Build(Picture),
            new Box("Veil", Pin.Fill(8)) { new CollectibleStateComponent { AvailableObjects = [veil], LockedObjects = [veil] }, veil },
        };
        composite.Show(item);
        return box;
    }

    public void Select() => toggle.SetIsOnWithoutNotify(true);
    public void OnClick() => picker.SelectItem(item);
}
