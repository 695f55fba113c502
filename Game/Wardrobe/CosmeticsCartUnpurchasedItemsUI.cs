/// <summary>Asks what is to become of things that aren't paid yet, before the player goes elsewhere.</summary>
sealed class CosmeticsCartUnpurchasedItemsUI : ConfirmationPopup.ContextData
{
    public enum Mode { ClearAndExit, ClearAndContinue, CancelOrCart }

    const float PictureSize = 130;
    const int MostPictures = 5;

    bool m_isAnswered;

    public required Mode UIMode { get; init; }
    public required IReadOnlyList<ACosmeticEquipSession> EquipSessions { get; init; }
    /// <summary>What the player was about to do.</summary>
    public Action? OnContinueAction { get; init; }

    public override Box Card(ConfirmationPopup popup) => Ui.Popup("wardrobe.unpaid.title",
        [Pieces(), Ui.Text(Words.Of($"wardrobe.unpaid.{UIMode}.body"))],
        [
            UIMode switch
            {
                Mode.ClearAndExit => Ui.Button(Words.Of("wardrobe.unpaid.ClearAndExit.button"), () => ClearAndExitOnClick(popup), "Clear"),
                Mode.ClearAndContinue =>
                    Ui.Button(Words.Of("wardrobe.unpaid.ClearAndContinue.button"), () => ClearAndContinueOnClick(popup), "Clear"),
                _ => Ui.Button(Words.Of("core.cancel"), () => CancelOnCLick(popup), "Cancel"),
            },
            Ui.MainButton(Words.Of("wardrobe.unpaid.to_cart"), popup.ConfirmOnClick, "To the cart", "cart"),
        ]);

    public void ClearAndExitOnClick(ConfirmationPopup popup) => Clear(popup);
    public void ClearAndContinueOnClick(ConfirmationPopup popup) => Clear(popup);
    public void CancelOnCLick(ConfirmationPopup popup) => popup.Close();

    Box Pieces() => new("Pieces")
    {
        new Row { Spacing = Gap.Tight, Alignment = Align.Centre },
        EquipSessions.SelectMany(session => session.UnownedCosmetics).Take(MostPictures)
            .Select(static cosmetic => CosmeticPicture.Of(cosmetic, PictureSize)),
    };

    void Clear(ConfirmationPopup popup)
    {
        if (m_isAnswered) return;
        m_isAnswered = true;
        foreach (var session in EquipSessions) session.ClearCartAndApply();
        popup.Close();
        OnContinueAction?.Invoke();
    }
}
