using Quorvik.UI;

/// <summary>Passes an animal to all views below it.</summary>
sealed class AnimalComposite : AInformationComposite<AnimalDatabase.AnimalData>;

/// <summary>Shows the picture of an animal. If it has none, the former picture stays.</summary>
sealed class AnimalIconUI(SpriteAsyncImage animalIcon) : Component, IInformationView<AnimalDatabase.AnimalData>
{
    public void Show(AnimalDatabase.AnimalData animal)
    {
        if (animal.UIImage.IsValid)
            animalIcon.LoadSprite(animal.UIImage, AAsyncImageFadeMode.FadeWhenChanged, AAsyncImageFadeType.OnlyFadeIn);
    }
}

/// <summary>Shows the name of an animal.</summary>
sealed class AnimalNameUI(LocaliseTextBase text) : Component, IInformationView<AnimalDatabase.AnimalData>
{
    public void Show(AnimalDatabase.AnimalData animal) => text.Key = animal.NameStringKey;
}

/// <summary>An animal in a list.</summary>
sealed class AnimalScrollGridItemUI : ScrollGridObject
{
    const float Height = 164, Picture = 100;

    readonly AnimalComposite m_animalComposite = new();

    public static SceneObject Build()
    {
        var cell = new AnimalScrollGridItemUI { HorizontalAnchor = Anchor.ExpandSize };
        var name = Ui.Label(Words.Of(""), TextSize.Small);
        name.Get<ASmartText>()!.ResizeTextForBestFit = true;
        return new Box("Animal", InventoryItemUI.Cell)
        {
            cell, Skin.Surface("card"), cell.m_animalComposite, new AnimalNameUI(name.Get<LocaliseSmartText>()!),
            Portrait(Pin.At(Align.Top, Picture, Picture, 0, -Gap.Tight)),
            new Box("Name", Pin.Along(Side.Bottom, Height - Picture - Gap.Tight))
            {
                new Row { Padding = new(Gap.Tight, 0, Gap.Tight, Gap.Hair), Alignment = Align.Centre }, name,
            },
        };
    }

    /// <summary>Builds a picture that shows the animal of the composite above it.</summary>
    public static Box Portrait(Pin pin) => new("Picture", pin)
    {
        new Image { KeepAspect = true, TakesPointers = false }, new SpriteAsyncImage().As(out var picture), new AnimalIconUI(picture),
    };

    public void Init(AnimalDatabase.AnimalData animal) => m_animalComposite.Show(animal);
}
