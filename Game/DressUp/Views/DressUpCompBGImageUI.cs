using Quorvik.UI;

/// <summary>Shows the background of the theme.</summary>
sealed class DressUpCompBGImageUI(SpriteAsyncImage bgImage) : Component, IInformationView<DressUpCompDef>
{
    public static Box Build(Pin pin) => new("Paper", pin)
    {
        new Image { TakesPointers = false }, new SpriteAsyncImage().As(out var image), new DressUpCompBGImageUI(image),
    };

    public void Show(DressUpCompDef compDef)
    {
        if (DressUpCompManager.Instance.GetBackgroundImage(compDef.ID) is { } paper)
            bgImage.LoadSprite(paper, AAsyncImageFadeMode.FadeWhenChanged, AAsyncImageFadeType.OnlyFadeIn);
    }
}
