/// <summary>
/// A question with title and text, whose confirmation can cost something. Without a text for it, there is no cancel button.
/// </summary>
static class ConfirmationUIGeneric
{
    public abstract class AContextData : ConfirmationPopup.ContextData
    {
        public ConfirmCost Cost { get; init; }
        public bool ShouldClosePopupBeforeConfirmAction { get; init; }
        public sealed override bool ClosePopupBeforeConfirmAction => ShouldClosePopupBeforeConfirmAction;

        public sealed override ConfirmationPopup.ConfirmationType GetConfirmType() => ConfirmationPopup.ConfirmationType.Generic;

        /// <summary>Returns the texts in the current language.</summary>
        public abstract (string Title, string Desc, string Confirm, string Cancel) Translate();
    }

    public sealed class StringKeyContextData : AContextData
    {
        public string TitleKey { get; init; } = "";
        public string DescKey { get; init; } = "";
        public string ConfirmButtonKey { get; init; } = "";
        public string CancelButtonKey { get; init; } = "";

        public override (string, string, string, string) Translate() =>
            (Words.Of(TitleKey), Words.Of(DescKey), Words.Of(ConfirmButtonKey), Words.Of(CancelButtonKey));
    }

    /// <summary>For texts with parameters. All are requested again when the language changes.</summary>
    public sealed class TranslatedContextData : AContextData
    {
        public Func<string> Title { get; init; } = Nothing;
        public Func<string> Desc { get; init; } = Nothing;
        public Func<string> ConfirmButtonString { get; init; } = Nothing;
        public Func<string> CancelButtonString { get; init; } = Nothing;

        public override (string, string, string, string) Translate() => (Title(), Desc(), ConfirmButtonString(), CancelButtonString());

        static string Nothing() => "";
    }

    public static Box Init(ConfirmationPopup popup, ConfirmationPopup.ContextData context)
    {
        var question = (AContextData)context;
        var (title, desc, confirm, cancel) = question.Translate();
        return Card(popup, title, desc, confirm, cancel, question.Cost, isCancelMain: question.YesLosesSomething);
    }

    /// <param name="picture">Shown above the text.</param>
    /// <param name="note">Shown below the text.</param>
    public static Box Card(ConfirmationPopup popup, string title, string desc, string confirm, string cancel, ConfirmCost cost,
        Box? picture = null, Box? note = null, bool isCancelMain = false) =>
        Ui.Popup(Ui.PopupTitle(title), [.. new[] { picture, Ui.Text(desc), note }.OfType<Box>()],
        [
            .. cancel.Length > 0 ? [Answer(cancel, popup.Close, "Cancel", isCancelMain)] : Array.Empty<Box>(),
            ConfirmButton(popup, confirm, cost, isMain: !isCancelMain),
        ]);

    /// <summary>If the player can't pay, the button isn't a main button, as the red price would be unreadable on leather.</summary>
    static Box ConfirmButton(ConfirmationPopup popup, string confirm, ConfirmCost cost, bool isMain)
    {
        string text = cost.Text is { } price ? $"{confirm}  {price}" : confirm;
        var button = Answer(text, popup.ConfirmOnClick, "Confirm", isMain && cost.CanPay);
        button.Get<HxButton>()!.NeedsChoice = !cost.IsFree && Utils.IsMoney(cost.Currency, cost.Amount);
        return button;
    }

    static Box Answer(string text, Action chosen, string name, bool isMain) =>
        isMain ? Ui.MainButton(text, chosen, name) : Ui.Button(text, chosen, name);
}
