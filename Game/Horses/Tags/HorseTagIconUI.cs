using Quorvik.UI;

/// <summary>The picture of a tag that tells how a horse looks.</summary>
sealed class HorseTagIconUI(SpriteAsyncImage image) : Component, IInformationView<TagDef>
{
    public void Show(TagDef tag) => image.LoadSprite(HorseVisualSystem.Instance.HorseVisualIconDatabase.GetHorseTagSpriteFromTag(tag),
        AAsyncImageFadeMode.FadeWhenChanged, AAsyncImageFadeType.OnlyFadeIn);
}
