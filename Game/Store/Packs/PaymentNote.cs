/// <summary>
/// The notes beside prices: this store only pretends to sell and takes no money. There is still a parental gate for children.
/// </summary>
static class PaymentNote
{
    const float Height = 40, SignSize = 26;

    /// <summary>For amber, whose price in the store is shown in brackets.</summary>
    public static Box ForAmber() => Badge(Ui.Label(Words.Of("store.practice"), TextSize.Small, colour: Palette.Cream));

    /// <summary>For prices in real money.</summary>
    public static Box Build()
    {
        var note = Ui.Label(Words.Of(""), TextSize.Small, colour: Palette.Cream);
        note.Add(new AgeStringToggleComponent
        {
            TextToToggle = note.Get<LocaliseSmartText>()!, StringForAdult = "store.pretend", StringForUnderage = "store.pretend.child",
        });
        return Badge(note);
    }

    static Box Badge(Box note) => new("No money")
    {
        Skin.Surface("badge", "good"), new LayoutElement { Min = new(-1, Height) },
        new Row { Padding = new(Gap.Base, Gap.Hair), Spacing = Gap.Tight, Alignment = Align.Centre },
        new Box("Sign") { new LayoutElement { Preferred = new(SignSize, SignSize) }, Skin.Picture(Skin.LineIcon("tick"), Palette.Cream) },
        note,
    };
}
