using Quorvik.UI;

/// <summary>Builds the card of a piece, most of which is its picture.</summary>
abstract partial class ACosmeticItemUI<TSlot, TDef>
{
    public const float Width = 172, PictureHeight = 136, NameHeight = 48, PriceHeight = 32;
    public const float FullHeight = PictureHeight + NameHeight + PriceHeight;
    const float PictureSize = 116, Mark = 34;

    readonly HxButton m_button;
    readonly Box m_costUI, m_equippedUI, m_removeFromCartUI, m_unavailableUI, m_lockedUI, m_selectedUI, m_infoUI;
    readonly ASmartText m_costText, m_closetXPText;
    readonly Dictionary<UnlockSource, SceneObject> m_unlockSourceUI = [];
    ASmartText m_nameText = null!;

    protected ACosmeticItemUI()
    {
        HorizontalAnchor = Anchor.AlignCenter;
        // Cards with and without a price must be aligned within a row.
        VerticalAnchor = Anchor.ExpandSize;
        // The card has no sounds of its own, as each piece has one.
        m_button = new()
        {
            Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = ButtonOnClick, PressedSound = "", ReleasedSound = "",
        };
        m_equippedUI = new("Worn", Pin.At(Align.TopLeft, Mark, Mark, 6, -6))
        {
            Skin.Surface("badge", "good"), new Box("Tick", Pin.Fill(7)) { Skin.Picture(Skin.LineIcon("tick"), Palette.Cream) },
        };
        m_selectedUI = new("Chosen") { Skin.Ring("card", "chosen") };
        m_infoUI = new("Details", Pin.At(Align.TopRight, Mark, Mark, -6, -6)) { Skin.Picture(Skin.Icon("info")) };
        m_unavailableUI = new("Unavailable", Pin.At(Align.TopRight, Mark, Mark, -6, -6)) { Skin.Picture(Skin.Icon("unavailable")) };
        m_removeFromCartUI = Ui.IconButton("close", RemoveFromCartOnClick, "Remove");
        m_removeFromCartUI.Transform.Pin = Pin.At(Align.TopRight, 48, 48, 8, 8);
        m_lockedUI = Lock();
        Box cost = Ui.FittingLine(Ui.Label("")), closetXP = Ui.FittingLine(Ui.Label("", TextSize.Tag, colour: Palette.InkSoft));
        (m_costText, m_closetXPText) = (cost.Get<ASmartText>()!, closetXP.Get<ASmartText>()!);
        m_costUI = new("Price", Pin.Along(Side.Bottom, PriceHeight) with { Position = new(0, 6) })
        {
            new Row { Spacing = Gap.Hair, Alignment = Align.Centre }, cost, closetXP,
        };
    }

    /// <param name="isOwned">Owned pieces have no price.</param>
    protected Box Build(bool isOwned, Component composite)
    {
        float high = isOwned ? PictureHeight + NameHeight + Gap.Hair : FullHeight;
        var name = Ui.Fitting(Ui.Label("", TextSize.Small), 14);
        m_nameText = name.Get<ASmartText>()!;
        var design = Ui.Fitting(Ui.Text(Words.Of(""), TextSize.Tag, colour: Palette.InkSoft), 12);
        return new("Piece", Pin.At(Align.Centre, Width, high))
        {
            this, m_button, composite,
            Picture(),
            new Box("Name", Pin.Along(Side.Top, NameHeight) with { Position = new(0, -PictureHeight), Size = new(-16, NameHeight) })
            {
                new Column { Alignment = Align.Centre, Expands = Axis.Width }, new CosmeticNameUI(m_nameText), name,
                new HorseCosmeticDesignUI(design.Get<LocaliseSmartText>()!), design,
            },
            isOwned ? null : m_costUI, m_lockedUI, m_selectedUI, m_equippedUI, m_unavailableUI, m_infoUI, m_removeFromCartUI,
        };
    }

    Box Picture()
    {
        // Above the tag that says how to unlock the piece.
        var members = new Box("Members", Pin.At(Align.BottomLeft, Mark, Mark, 4, 40)) { Skin.Picture(Skin.Icon("membership")) };
        var picture = CosmeticPicture.Build(PictureSize);
        picture.Transform.Pin = Pin.Along(Side.Top, PictureHeight - 16) with
        {
            Position = new(0, -10), Size = new(-20, PictureHeight - 16),
        };
        picture.Add(new CosmeticSubsOnlyUI { SubsOnlyObjects = [members] });
        picture.Add(members);
        return picture;
    }

    /// <summary>
    /// Builds the tag that says how to unlock the piece. The picture isn't darkened, as the player should want the piece.
    /// </summary>
    Box Lock() => new("Locked", Pin.Along(Side.Top, PictureHeight - 6))
    {
        new Box("Tag", Pin.At(Align.Bottom, 0, 34, 0, 2))
        {
            new SizeFitter { Fits = Axis.Width },
            new Row { Padding = new(8, 0, 12, 0), Spacing = Gap.Hair, Alignment = Align.Centre },
            Skin.Surface("chip"),
            Source(UnlockSource.Undefined, "membership"),
            Source(UnlockSource.Level, "lock", label => new CosmeticUnlockLevelUI(label)),
            Source(UnlockSource.Story, "book"), Source(UnlockSource.Offer, "gift"),
            Source(UnlockSource.Bonding, "heart", label => new HorseCosmeticBondLevelUI(label)),
            Source(UnlockSource.Event, "rosette"),
        },
    };

    Box Source(UnlockSource source, string icon, Func<LocaliseSmartText, Component>? view = null)
    {
        var label = Ui.Label(Words.Of($"wardrobe.lock.{source}", 0), TextSize.Tag, colour: Palette.Cream);
        var mark = new Box(source.ToString())
        {
            new Row { Spacing = Gap.Hair, Alignment = Align.Centre },
            new Box("Sign") { new LayoutElement { Preferred = new(24, 24) }, Skin.Picture(Skin.CreamIcon(icon)) },
            view?.Invoke(label.Get<LocaliseSmartText>()!), label,
        };
        m_unlockSourceUI[source] = mark;
        return mark;
    }
}
