/// <summary>
/// A title, a text, and a yes that may cost something; without a text there is no cancel button. All are asked for again when the player's
/// language changes.
/// </summary>
sealed class ConfirmationUIGeneric : ConfirmationPopup.ContextData
{
    public Func<string> Title { get; init; } = Nothing;
    public Func<string> Desc { get; init; } = Nothing;
    public Func<string> Confirm { get; init; } = Nothing;
    public Func<string> Cancel { get; init; } = Nothing;
    public ConfirmCost Cost { get; init; }

    public override Box Card(ConfirmationPopup popup) => Ui.Popup(Ui.PopupTitle(Title()), [Ui.Text(Desc())],
    [
        .. Cancel() is { Length: > 0 } cancel ? [Ui.Button(cancel, popup.Close, "Cancel")] : Array.Empty<Box>(),
        ConfirmButton(popup),
    ]);

    static string Nothing() => "";

    /// <summary>A price that can't be paid is red, and red can't be read on leather.</summary>
    Box ConfirmButton(ConfirmationPopup popup)
    {
        string text = Cost.Text is { } cost ? $"{Confirm()}  {cost}" : Confirm();
        return Cost.CanPay ? Ui.MainButton(text, popup.ConfirmOnClick, "Confirm") : Ui.Button(text, popup.ConfirmOnClick, "Confirm");
    }
}
