using Quorvik.UI;

/// <summary>The button for an entry; shows its first variant.</summary>
sealed class CollectionItemButton : ScrollGridObject
{
    public const float Width = 150, Height = 194;
    const float Picture = 118, Mark = 32, Below = 4, NameHeight = Height - Picture - Gap.Tight - Below;

    readonly CollectibleComposite m_itemComposite = new();
    readonly CollectibleVariantSetComposite m_itemsComposite = new();
    readonly Box m_selectedObject = new("Chosen", active: false) { Skin.Ring("card", "chosen") };
    CollectionScrollGrid? m_scrollGrid;
    CollectibleVariantSet? m_itemSet;
    CollectibleType m_collectibleType;
    bool m_isSelected;

    public static SceneObject Build()
    {
        var cell = new CollectionItemButton { HorizontalAnchor = Anchor.AlignCenter };
        var name = Ui.Fitting(Ui.Label("", TextSize.Small), 14);
        var tags = Ui.Fitting(Ui.Text("", TextSize.Tag, colour: Palette.InkSoft), 12);
        tags.Get<ASmartText>()!.HorizontalOverflow = HorizontalWrapMode.Overflow;
        var pin = Pin.At(Align.Top, Picture, Picture, 0, -Gap.Tight);
        Box veil = new("Not yet", pin) { new Image { Colour = Palette.Milk with { A = 0.55f }, TakesPointers = false } },
            locked = new("Locked", Pin.At(Align.TopRight, Mark, Mark, -6, -6))
            {
                Skin.Surface("chip"), new Box("Lock", Pin.Fill(7)) { Skin.Picture(Skin.LineIcon("lock"), Palette.Cream) },
            };
        var counter = Ui.Label("", TextSize.Tag, colour: Palette.Cream);
        var variants = new Box("Variants", Pin.At(Align.Top, 0, 26, 0, -Picture + 14))
        {
            Skin.Surface("chip"), new SizeFitter { Fits = Axis.Width }, new Row { Padding = new(Gap.Tight, 0), Alignment = Align.Centre },
                counter,
        };
        var badge = BadgeUI.Build(out var badgeUI);
        badge.Transform.Pin = Pin.At(Align.TopRight, 30, 30, 6, 6);
        return new Box("Entry", Pin.At(Align.Centre, Width, Height))
        {
            cell, cell.m_itemComposite, cell.m_itemsComposite,
            new HxButton
            {
                Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = cell.OnClick, PressedSound = "", ReleasedSound = "",
            },
            CollectiblePicture.Build(Picture, pin),
            new Box("Name", Pin.Along(Side.Bottom, NameHeight) with { Position = new(0, Below), Size = new(-6, NameHeight) })
            {
                new Column { Alignment = Align.Centre, Expands = Axis.Width }, new CollectibleNameComponent(name.Get<ASmartText>()!), name,
                new CollectibleTagsComponent(tags.Get<ASmartText>()!), tags,
            },
            new CollectibleVariantSetStateComponent { AvailableObjects = [veil], LockedObjects = [veil, locked] }, veil, locked,
            new CollectibleVariantSetCounterComponent(variants, counter.Get<ASmartText>()!), variants,
            cell.m_selectedObject, new CollectibleVariantSetBadgedComponent(badgeUI), badge,
        };
    }

    public void OnUpdate(CollectionScrollGrid scrollGrid, CollectibleVariantSet itemSet, bool isSelected)
    {
        (m_scrollGrid, m_itemSet, m_isSelected) = (scrollGrid, itemSet, isSelected);
        (m_collectibleType, Owner.Name) = (itemSet[0].CollectibleType, itemSet[0].CollectibleId);
        if (isSelected) itemSet.MarkSeen();
        m_itemComposite.Show(itemSet[0]);
        m_itemsComposite.Show(itemSet);
        m_selectedObject.Active = isSelected;
    }

    public void OnClick()
    {
        if (m_isSelected || m_scrollGrid == null || m_itemSet == null) return;
        m_scrollGrid.SelectItemSet(m_itemSet);
        UiSounds.Play(m_collectibleType.LiesWithin(CollectibleType.Horse) ? UiSounds.Tack
            : m_collectibleType == CollectibleType.HairColour ? UiSounds.Hair : UiSounds.Clothes);
    }
}
