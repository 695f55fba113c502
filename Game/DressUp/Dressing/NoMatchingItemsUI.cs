using Quorvik.UI;

/// <summary>Shown instead of the list when no cosmetic has the selected tag.</summary>
sealed class NoMatchingItemsUI : Component
{
    LocaliseSmartText m_noMatchingItemsText = null!;

    public static Box Build(out NoMatchingItemsUI note)
    {
        note = new();
        var text = Ui.Text(Words.Of("dress_up.filter.no_matching_cosmetics_all"), colour: Palette.InkSoft);
        note.m_noMatchingItemsText = text.Get<LocaliseSmartText>()!;
        return new("Nothing", Pin.Fill(new(CosmeticGrid.TabSize + Gap.Base, 0, Gap.Tight, 0)), active: false)
        {
            note, new LayoutElement { LeaveOut = true }, new Column { Spacing = Gap.Base, Alignment = Align.Centre, Expands = Axis.Width },
            Ui.Portrait("hanger", 120, "linen"), text,
        };
    }

    /// <param name="slotKey">The text key of the slot's name; null for all slots.</param>
    public void Show(bool isNothingThere, GroupedScrollGrid grid, string? slotKey)
    {
        Owner.Active = isNothingThere;
        if (isNothingThere) m_noMatchingItemsText.SetText(slotKey == null ? Words.Of("dress_up.filter.no_matching_cosmetics_all")
            : Words.Of("dress_up.filter.no_matching_cosmetics_slot", Words.Of(slotKey).ToString()));
        grid.Transform.Parent!.Owner.Active = !isNothingThere;
        if (!isNothingThere) grid.ResetAll(resetScrollPosition: true);
    }
}
