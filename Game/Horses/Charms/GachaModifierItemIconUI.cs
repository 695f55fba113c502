using Quorvik.UI;

/// <summary>Shows the item icon of a charm.</summary>
sealed class GachaModifierItemIconUI : Component, IInformationView<GachaModifier>
{
    readonly SpriteAsyncImage m_picture = new();

    public static Box Build(float size)
    {
        var view = new GachaModifierItemIconUI();
        return new("Picture", Pin.At(Align.Centre, size, size))
        {
            new LayoutElement { Min = new(size), Flexible = Vector2.Zero }, new Image { KeepAspect = true, TakesPointers = false },
            view.m_picture, view,
        };
    }

    public void Show(GachaModifier modifier)
    {
        if (Inventory.Instance.ItemIconDatabase.GetIcon(modifier.ItemID) is { } icon)
            m_picture.LoadSprite(icon, AAsyncImageFadeMode.NoFade, AAsyncImageFadeType.OnlyFadeIn);
    }
}
