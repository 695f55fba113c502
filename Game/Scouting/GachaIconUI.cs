using Quorvik.UI;

/// <summary>Will show what a charm does; until then it shows the charm.</summary>
sealed class GachaIconUI(SpriteAsyncImage picture) : Component
{
    public void Show(GachaModifier modifier) => picture.LoadSprite(Inventory.Instance.ItemIconDatabase.GetIcon(modifier.ItemID),
        AAsyncImageFadeMode.FadeWhenChanged, AAsyncImageFadeType.OnlyFadeIn);
}
