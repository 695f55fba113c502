using Quorvik.UI;

/// <summary>A charm in the selection list.</summary>
sealed class GachaModifierScrollGridItemUI : ScrollGridObject
{
    const float Width = 164, Height = 178, Picture = 104, Mark = 34, Effect = 42;

    readonly GachaModifierComposite m_composite = new();
    readonly HxButton m_selectButton;
    readonly Box m_selectedUI = new("Chosen") { Skin.Ring("card", "chosen") }, m_lockedUI, m_otherSelectedModifierUI;
    SelectGachaModifierPopup m_popup = null!;
    GachaModifier m_modifier = null!;

    GachaModifierScrollGridItemUI()
    {
        HorizontalAnchor = Anchor.ExpandSize;
        m_selectButton = new() { Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = ModifierOnClick };
        m_lockedUI = new("Locked", Pin.At(Align.TopLeft, Mark, Mark, Gap.Hair, -Gap.Hair)) { Skin.Picture(Skin.Icon("lock")) };
        m_otherSelectedModifierUI = new("Taken", Pin.At(Align.TopLeft, Mark, Mark, Gap.Hair,
            -Gap.Hair)) { Skin.Picture(Skin.Icon("tick")) };
    }

    public static SceneObject Build()
    {
        var card = new GachaModifierScrollGridItemUI();
        var name = Ui.Label(Words.Of(""), TextSize.Small);
        name.Get<ASmartText>()!.ResizeTextForBestFit = true;
        return new Box("Charm", Pin.At(Align.Centre, Width, Height))
        {
            card, card.m_selectButton, card.m_composite, new GachaModifierNameUI(name.Get<LocaliseSmartText>()!),
            new Box("Picture", Pin.Along(Side.Top, Picture) with { Position = new(0,
                -Gap.Base) }) { GachaModifierItemIconUI.Build(Picture) },
            new Box("Name", Pin.Along(Side.Bottom, Height - Picture - Gap.Base))
            {
                new Row { Padding = new(Gap.Tight, 0, Gap.Tight, Gap.Hair), Alignment = Align.Centre }, name,
            },
            new Box("Effects", Pin.At(Align.TopRight, 2 * Effect + Gap.Hair, Effect, -Gap.Tight, Effect - Picture - Gap.Base))
            {
                GachaModiferAffectedTraitsUI.Build(Effect),
            },
            card.m_selectedUI, card.m_lockedUI, card.m_otherSelectedModifierUI,
        };
    }

    public void Init(GachaModifier modifier, bool locked, bool selected, bool isOtherSelectedModifier, SelectGachaModifierPopup popup)
    {
        (m_modifier, m_popup, Owner.Name) = (modifier, popup, modifier.ModifierID);
        m_composite.Show(modifier);
        m_selectedUI.Active = selected;
        m_otherSelectedModifierUI.Active = isOtherSelectedModifier;
        m_lockedUI.Active = locked;
        m_selectButton.Interactable = !isOtherSelectedModifier;
        ShowBadge();
    }

    /// <summary>Pressing the selected charm again removes the selection.</summary>
    public void ModifierOnClick()
    {
        m_popup.GachaModifierOnClick(m_selectedUI.Active ? null : m_modifier);
        Inventory.Instance.SetItemSeenState(m_modifier.ItemID, true);
        ShowBadge();
    }

    void ShowBadge() =>
        m_selectButton.SetContent(Inventory.Instance.IsItemUnseen(m_modifier.ItemID) ? BadgeContent.NewBadge() : BadgeContent.ClearBadge());
}
