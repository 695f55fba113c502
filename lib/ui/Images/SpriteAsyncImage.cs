using Quorvik.Assets;

namespace Quorvik.UI;

/// <summary>Loads a sprite from a bundle and shows it in the image on the same object.</summary>
public sealed class SpriteAsyncImage : AAsyncImage<SpriteResourceField>
{
    public Image Image =>
        field ??= Owner.Get<Image>() ?? throw new InvalidOperationException($"{Transform.Path} has no image to load for.");

    public void LoadSprite(SpriteResourceField? sprite, AAsyncImageFadeMode fadeMode = AAsyncImageFadeMode.FadeWhenChanged,
        AAsyncImageFadeType fadeType = AAsyncImageFadeType.FadeOutThenIn) => Set(sprite, fadeMode, fadeType);
    /// <summary>True also fades a sprite that is already shown.</summary>
    public void LoadSprite(SpriteResourceField? sprite, bool doFade) => Set(sprite, doFade);

    public void UnloadSprite(AAsyncImageFadeMode fadeMode = AAsyncImageFadeMode.FadeWhenChanged) => Set(null, fadeMode);
    /// <summary>Fades out with either value.</summary>
    public void UnloadSprite(bool doFade) => Set(null, doFade);

    /// <summary>Shows a sprite that is already loaded.</summary>
    public void SetSprite(Sprite sprite, AAsyncImageFadeMode fadeMode = AAsyncImageFadeMode.FadeWhenChanged,
        AAsyncImageFadeType fadeType = AAsyncImageFadeType.FadeOutThenIn)
    {
        if (fadeMode == AAsyncImageFadeMode.NoFade || fadeMode == AAsyncImageFadeMode.FadeWhenChanged && Image.Sprite == sprite)
        {
            ResetImage();
            Image.Sprite = sprite;
            AlphaGroup.Alpha = 1;
            return;
        }
        if (fadeType == AAsyncImageFadeType.OnlyFadeIn) AlphaGroup.Alpha = 0;
        FadeOutAndIn(() => Image.Sprite = sprite);
    }

    public void SetSprite(Sprite sprite, bool doFade) =>
        SetSprite(sprite, doFade ? AAsyncImageFadeMode.AlwaysFade : AAsyncImageFadeMode.NoFade);

    protected override Task Load(SpriteResourceField asset) => asset.Load();
    protected override bool IsImageSet() => Image.Sprite != null;
    protected override void UpdateImage(SpriteResourceField asset) => Image.Sprite = asset.Resource;
    protected override void Unload(SpriteResourceField asset) => asset.Unload();
}
