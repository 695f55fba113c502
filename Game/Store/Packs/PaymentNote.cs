using Quorvik.UI;

/// <summary>Stands near prices: no money is taken, and a child needs a grown-up all the same.</summary>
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
