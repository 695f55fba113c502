/// <summary>A title, a text, and a yes that may cost something; without a text there is no cancel button.</summary>
sealed class GenericConfirmation : ConfirmationPopup.ContextData
{
    public string Title { get; init; } = "";
    public string Desc { get; init; } = "";
    public string Confirm { get; init; } = "";
    public string Cancel { get; init; } = "";
    public ConfirmCost Cost { get; init; }

    public override Box Card(ConfirmationPopup popup) => Ui.Popup(Ui.PopupTitle(Title), [Ui.Text(Desc)],
    [
        .. Cancel.Length > 0 ? [Ui.Button(Cancel, popup.Close, "Cancel")] : Array.Empty<Box>(),
        Ui.MainButton(Cost.Text is { } cost ? $"{Confirm}  {cost}" : Confirm, popup.ConfirmOnClick, "Confirm"),
    ]);
}
