/// <summary>Asks what to do with unpaid pieces before the player leaves.</summary>
static class CosmeticsCartUnpurchasedItemsUI
{
    const float PictureSize = 130;
    const int MostPictures = 5;

    public enum Mode { ClearAndExit, ClearAndContinue, CancelOrCart }

    public sealed class ContextData : ConfirmationPopup.ContextData
    {
        public required Mode UIMode { get; init; }
        public required IReadOnlyList<ACosmeticEquipSession> EquipSessions { get; init; }
        /// <summary>Continues what the player wanted to do.</summary>
        public Action? OnContinueAction { get; init; }

        public override ConfirmationPopup.ConfirmationType GetConfirmType() =>
            ConfirmationPopup.ConfirmationType.CosmeticsUnpurchasedItems;
    }

    public static Box Init(ConfirmationPopup popup, ConfirmationPopup.ContextData baseContext)
    {
        var context = (ContextData)baseContext;
        return Ui.Popup("wardrobe.unpaid.title",
        [
            Pieces(context.EquipSessions),
            Ui.Text(Words.Of($"wardrobe.unpaid.{context.UIMode}.body")),
        ],
        [
            context.UIMode switch
            {
                Mode.ClearAndExit =>
                    Ui.Button(Words.Of("wardrobe.unpaid.ClearAndExit.button"), () => ClearAndExitOnClick(popup, context), "Clear"),
                Mode.ClearAndContinue =>
                    Ui.Button(Words.Of("wardrobe.unpaid.ClearAndContinue.button"), () => ClearAndContinueOnClick(popup, context), "Clear"),
                _ => Ui.Button(Words.Of("core.cancel"), () => CancelOnCLick(popup), "Cancel"),
            },
            Ui.MainButton(Words.Of("wardrobe.unpaid.to_cart"), popup.ConfirmOnClick, "To the cart", "cart"),
        ]);
    }

    public static void ClearAndExitOnClick(ConfirmationPopup popup, ContextData context) => Clear(popup, context);
    public static void ClearAndContinueOnClick(ConfirmationPopup popup, ContextData context) => Clear(popup, context);
    public static void CancelOnCLick(ConfirmationPopup popup) => popup.Close();

    static void Clear(ConfirmationPopup popup, ContextData context) => popup.Answer(() =>
    {
        foreach (var session in context.EquipSessions) session.ClearCartAndApply();
        popup.Close();
        context.OnContinueAction?.Invoke();
    });

    static Box Pieces(IReadOnlyList<ACosmeticEquipSession> sessions) => new("Pieces")
    {
        new Row { Spacing = Gap.Tight, Alignment = Align.Centre },
        sessions.SelectMany(static session => session.UnownedCosmetics).Take(MostPictures)
            .Select(static cosmetic => CosmeticPicture.Of(cosmetic, PictureSize)),
    };
}
