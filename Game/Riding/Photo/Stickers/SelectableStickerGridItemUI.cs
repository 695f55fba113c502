using Quorvik.UI;

/// <summary>A cell of the sticker panel: one kind of sticker, and how many are left for this photo.</summary>
sealed class SelectableStickerGridItemUI : ScrollGridObject
{
    public const float Size = 132;

    readonly SpriteAsyncImage m_icon = new();
    readonly CanvasGroup m_stickerCanvas = new();
    readonly Box m_lockedState, m_newBadge = Ui.Badge("!");
    readonly float m_unavailableOpacity = 0.5f;
    readonly Box m_count = Ui.Badge("", "brassDark");
    readonly ASmartText m_countText;
    StickerSession m_stickerSession = null!;
    StickerDef m_stickerDef = null!;
    int m_availableItemsCount;

    SelectableStickerGridItemUI()
    {
        (HorizontalAnchor, VerticalAnchor) = (Anchor.ExpandSize, Anchor.ExpandSize);
        m_countText = m_count.GetBelow<ASmartText>()!;
        m_count.Transform.Pin = Pin.At(Align.BottomRight, 28, 28, -Gap.Hair, Gap.Hair);
        m_newBadge.Transform.Pin = Pin.At(Align.TopRight, 28, 28, -Gap.Hair, -Gap.Hair);
        m_lockedState = new("Locked", Pin.At(Align.BottomRight, 28, 28, -Gap.Tight, Gap.Tight))
        {
            new LayoutElement { LeaveOut = true }, Skin.Picture(Skin.LineIcon("lock"), Palette.InkSoft),
        };
    }

    public static Box Build()
    {
        var cell = new SelectableStickerGridItemUI();
        return new("Sticker", Pin.At(Align.Centre, Size, Size))
        {
            cell, cell.m_stickerCanvas,
            new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = cell.StickerOnClick },
            new Box("Picture", Pin.Fill(Gap.Tight))
            {
                new LayoutElement { LeaveOut = true }, new Image { KeepAspect = true, TakesPointers = false }, cell.m_icon,
            },
            cell.m_lockedState, cell.m_count, cell.m_newBadge,
        };
    }

    /// <summary>Shows this kind of sticker. A new one counts as seen from now on.</summary>
    public void Init(StickersScrollGrid owningScrollGrid, StickerSession stickerSession, StickerDef stickerDef)
    {
        (m_stickerSession, m_stickerDef) = (stickerSession, stickerDef);
        Owner.Name = stickerDef.ItemID;
        ShowSticker(stickerDef.StickerID);
        RefreshUI();
        if (IsNew && Owned > 0) GameState.Instance.Stickers.AddSeenSticker(stickerDef.StickerID);
    }

    public void ShowSticker(string stickerID)
    {
        if (BondingManager.Instance.VisualDatabase.GetStickerSprite(stickerID) is { } sprite)
            m_icon.LoadSprite(sprite, AAsyncImageFadeMode.FadeWhenChanged, AAsyncImageFadeType.OnlyFadeIn);
    }

    public void RefreshUI()
    {
        int owned = Owned;
        m_availableItemsCount = owned - m_stickerSession.GetStickerUsedCount(m_stickerDef);
        m_newBadge.Active = owned > 0 && IsNew;
        m_lockedState.Active = owned == 0;
        // Kinds that the player doesn't own yet are shown as outlines.
        m_icon.Image.Colour = owned == 0 ? Palette.Bark with { A = 0.35f } : Colour.White;
        m_stickerCanvas.Alpha = owned > 0 && m_availableItemsCount <= 0 ? m_unavailableOpacity : 1;
        m_count.Active = owned > 0;
        m_countText.Text = m_availableItemsCount.ToString(System.Globalization.CultureInfo.InvariantCulture);
    }

    public void StickerOnClick()
    {
        if (m_availableItemsCount <= 0) return;
        m_stickerSession.PasteSticker(m_stickerDef);
        RefreshUI();
    }

    int Owned => Inventory.Instance.GetItemCount(m_stickerDef.ItemID);
    bool IsNew => !GameState.Instance.Stickers.HasSeenSticker(m_stickerDef.StickerID);
}
