using Quorvik.UI;

/// <summary>The tab for a variant.</summary>
sealed class CollectionItemPickerTab(HxToggle toggle, CollectionItemPicker picker, ICollectible item) : Component
{
    const float Size = 84;

    static readonly SuperButtonConfig s_look =
        new([.. ButtonLook.Config.SortedVisuals, Prefab.Of(SuperButtonCollectionItemIcon.Build)]);

    public static Box Build(CollectionItemPicker picker, ICollectible item, SuperToggleGroup group, out CollectionItemPickerTab tab)
    {
        var toggle = new HxToggle
        {
            Config = s_look, Type = ButtonLook.Card, Group = group, Contents = [new SuperButtonCollectionItem(item)],
        };
        tab = new(toggle, picker, item);
        var mine = tab;
        toggle.OnValueChanged = isOn => { if (isOn) mine.OnClick(); };
        return new(item.CollectibleId) { new LayoutElement { Preferred = new(Size) }, toggle, tab };
    }

    public void Select() => toggle.SetIsOnWithoutNotify(true);
    public void OnClick() => picker.SelectItem(item);
}
