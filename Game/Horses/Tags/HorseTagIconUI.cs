using Quorvik.UI;

/// <summary>Shows the icon of a tag that describes a horse's look.</summary>
sealed class HorseTagIconUI(SpriteAsyncImage image) : Component, IInformationView<TagDef>
{
    public void Show(TagDef tag) => image.LoadSprite(HorseVisualSystem.Instance.HorseVisualIconDatabase.GetHorseTagSpriteFromTag(tag),
        AAsyncImageFadeMode.FadeWhenChanged, AAsyncImageFadeType.OnlyFadeIn);
}
