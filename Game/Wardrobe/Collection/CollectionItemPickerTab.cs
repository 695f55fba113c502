using Quorvik.UI;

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
