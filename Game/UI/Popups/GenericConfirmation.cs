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
        ConfirmButton(popup),
    ]);

    /// <summary>A price that can't be paid is red, and red can't be read on leather.</summary>
    Box ConfirmButton(ConfirmationPopup popup)
    {
        string text = Cost.Text is { } cost ? $"{Confirm}  {cost}" : Confirm;
        return Cost.CanPay ? Ui.MainButton(text, popup.ConfirmOnClick, "Confirm") : Ui.Button(text, popup.ConfirmOnClick, "Confirm");
    }
}
