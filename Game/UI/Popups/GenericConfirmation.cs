/// <summary>A title, a text, and a yes that may cost something; without a text there is no cancel button.</summary>
sealed class GenericConfirmation : ConfirmationPopup.ContextData
{
    public string Title { get; init; } = "";
    public string Desc { get; init; } = "";
    public string Confirm { get; init; } = "";
    public string Cancel { get; init; } = "";
    public ConfirmCost Cost { get; init; }

    public override void Fill(Box panel, ConfirmationPopup popup)
    {
        panel.Add(Ui.Heading(Title));
        panel.Add(Ui.Text(Desc));
        panel.Add(new Box("Buttons")
        {
            new Row { Spacing = 24, Alignment = Align.Centre },
            Cancel.Length > 0 ? Ui.Button(Cancel, ConfirmationPopup.ClosePopup, "Cancel") : null,
            Ui.MainButton(Cost.Text is { } cost ? $"{Confirm}  {cost}" : Confirm, popup.ConfirmOnClick, "Confirm"),
        });
    }
}
