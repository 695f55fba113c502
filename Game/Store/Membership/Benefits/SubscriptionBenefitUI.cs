using Quorvik.UI;

/// <summary>A card with a benefit of the membership.</summary>
sealed class SubscriptionBenefitUI : ScrollGridObject
{
    public const float Width = 300, Height = 280;
    const float MatHeight = 138, PictureSize = 126;

    readonly SubscriptionBenefitComposite m_composite = new();

    public static Box Build()
    {
        var cell = new SubscriptionBenefitUI();
        return new("Benefit", Pin.At(Align.Centre, Width, Height)) { cell, Card(cell.m_composite) };
    }

    /// <summary>Builds the card for use outside a list.</summary>
    public static Box Card(SubscriptionBenefitComposite composite)
    {
        Box title = Ui.Fitting(Ui.Label(Words.Of("")), TextSize.Small);
        Box text = Ui.Fitting(Ui.Text(Words.Of(""), TextSize.Small));
        var picture = new SpriteAsyncImage();
        return new("Card")
        {
            composite, Skin.Surface("card"),
            new SubscriptionBenefitTitleUI(title.Get<LocaliseSmartText>()!),
            new SubscriptionBenefitDescriptionUI(text.Get<LocaliseSmartText>()!), new SubscriptionBenefitImageUI(picture),
            new Box("Mat", Pin.Along(Side.Top, MatHeight) with { Position = new(0, -12), Size = new(-24, MatHeight) })
            {
                Skin.Surface("mat", "lakeLight"), StorePictures.Frame(picture, PictureSize),
            },
            new Box("Title", Pin.Along(Side.Top, 34) with { Position = new(0, -MatHeight - 18), Size = new(-32, 34) }) { title },
            new Box("Words", Pin.Fill(new(18, 14, 18, MatHeight + 54))) { text },
        };
    }

    public void Init(SubscriptionBenefit benefit) => m_composite.Show(benefit);
}

/// <summary>A card that always shows the same benefit.</summary>
sealed class SubscriptionSpecificBenefitUI(SubscriptionBenefit benefit = SubscriptionBenefit.UNKNOWN) : Component
{
    readonly SubscriptionBenefitComposite m_composite = new();

    public Box Build() => new($"{benefit}")
    {
        new LayoutElement { Preferred = new(SubscriptionBenefitUI.Width, SubscriptionBenefitUI.Height) },
        this, SubscriptionBenefitUI.Card(m_composite),
    };

    protected override void OnCreate() => m_composite.Show(benefit);
}
