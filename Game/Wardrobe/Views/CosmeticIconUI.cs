using Quorvik.UI;

/// <summary>Shows the picture of a piece, or another icon if the slot is empty.</summary>
sealed class CosmeticIconUI(SpriteAsyncImage cosmeticIcon, SceneObject iconUI, SceneObject? noneIcon)
    : Component, IInformationView<ICosmeticDef?>
{
    public void Show(ICosmeticDef? cosmetic)
    {
        iconUI.Active = cosmetic != null;
        noneIcon?.Active = cosmetic == null;
        var icon = cosmetic switch
        {
            AvatarCosmeticDef => AvatarCosmeticManager.Instance.AvatarCosmeticIconTextureDatabase?.GetUISprite(cosmetic.CosmeticID),
            HorseCosmeticDef => HorseCosmeticManager.Instance.HorseCosmeticIconTextureDatabase?.GetUISprite(cosmetic.CosmeticID),
            _ => null,
        };
        if (icon != null) cosmeticIcon.LoadSprite(icon, AAsyncImageFadeMode.FadeWhenChanged, AAsyncImageFadeType.OnlyFadeIn);
    }
}
