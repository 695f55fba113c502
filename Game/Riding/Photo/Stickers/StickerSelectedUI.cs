/// <summary>The frame around the selected sticker, with a button to remove it.</summary>
sealed class StickerSelectedUI : Component
{
    const float BinSize = 84;

    StickerSession? m_session;
    PhotoSticker? m_sticker;

    public static Box Build(out StickerSelectedUI frame)
    {
        frame = new();
        var bin = Ui.IconButton("bin", frame.OnTrashClicked, "Remove", ButtonLook.Plate);
        bin.Get<HxButton>()!.ForPointersOnly = true;
        return new("Selected", active: false)
        {
            frame,
            new Box("Line") { Skin.Ring("card", "chosen") },
            new Box("Bin", Pin.At(Align.TopRight, BinSize, BinSize, BinSize / 2, BinSize / 2)) { bin },
        };
    }

    public void SetStickerSession(StickerSession session)
    {
        m_session = session;
        AttachToSticker(null);
    }

    /// <summary>Shows the frame around this sticker; null hides it.</summary>
    public void AttachToSticker(PhotoSticker? sticker)
    {
        m_sticker = sticker;
        Owner.Active = sticker != null;
        Transform.SetParent(sticker != null ? sticker.Transform : m_session!.Transform, keepWorld: false);
    }

    public void OnTrashClicked()
    {
        if (m_sticker is not { } sticker) return;
        AttachToSticker(null);
        m_session!.RemoveSticker(sticker);
    }
}
