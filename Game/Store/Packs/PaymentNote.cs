using Quorvik.UI;

/// <summary>A note beside prices: this store takes no real money. There is still a parental gate for children.</summary>
static class PaymentNote
{
    public static Box Build(float size, Colour? colour = null)
    {
        var note = Ui.Text(Words.Of(""), size, colour: colour);
        note.Add(new AgeStringToggleComponent
        {
            TextToToggle = note.Get<LocaliseSmartText>()!, StringForAdult = "store.practice", StringForUnderage = "store.practice.child",
        });
        return note;
    }
}
