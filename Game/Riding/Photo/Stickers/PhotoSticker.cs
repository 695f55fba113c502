using Quorvik.UI;

/// <summary>A sticker on a photo.</summary>
sealed class PhotoSticker : Component
{
    readonly SpriteAsyncImage m_stickerImage = new();
    Vector2 m_startingSize;

    public RectTransform RectTrans => (RectTransform)Transform;
    public StickerDef Def { get; private set; } = null!;
    /// <summary>The item's ID for analytics; empty if there is no such item.</summary>
    public string QemID { get; private set; } = "";
    public float Scale { get; private set; } = 1;
    /// <summary>True if the player has rotated or scaled the sticker.</summary>
    public bool Rotated { get; private set; }
    public bool Scaled { get; private set; }

    public static Box Build(float size)
    {
        var sticker = new PhotoSticker();
        return new("Sticker", Pin.At(Align.Centre, size, size))
        {
            sticker, new Image { KeepAspect = true, TakesPointers = false }, sticker.m_stickerImage,
        };
    }

    public void Init(StickerDef stickerDef)
    {
        Def = stickerDef;
        if (BondingManager.Instance.VisualDatabase.GetStickerSprite(stickerDef.StickerID) is { } sprite)
            m_stickerImage.LoadSprite(sprite, AAsyncImageFadeMode.FadeWhenChanged, AAsyncImageFadeType.OnlyFadeIn);
        if (BalancingManager.Get<ItemTable>().TryGet(stickerDef.ItemID, out var item)) QemID = item.QemGUID;
    }

    /// <param name="starting">True for the initial size, which doesn't count as scaled by the player.</param>
    public void SetScale(float scale, bool starting)
    {
        Scale = scale;
        RectTrans.SizeDelta = m_startingSize * scale;
        if (!starting) Scaled = true;
    }

    public void SetRotation(Quaternion rotation)
    {
        RectTrans.LocalRotation = rotation;
        Rotated = true;
    }

    protected override void OnCreate() => m_startingSize = RectTrans.SizeDelta;
}
