using Quorvik.Core.Logging;

/// <summary>A window below which a dark backdrop can be shown.</summary>
interface IDarkenatorCanvasHandler
{
    Canvas Canvas { get; }
}

/// <summary>While enabled, shows the blurred backdrop below its window.</summary>
sealed class Darkenator : Component
{
    int m_blurHandle;

    public DarkenatorColor DarkenatorColor { get; init; } = DarkenatorColor.Normal;

    protected override void OnEnable()
    {
        if (!BlurManager.Exists) return;
        var window = Owner.GetAbove<IDarkenatorCanvasHandler>();
        if (window == null)
            Log.Error(LogID.UI, "Darkenator has no IDarkenatorCanvasHandler as parent! Please fix! For example, put it under a HxWindow!");
        m_blurHandle = BlurManager.Instance.PushColor(DarkenatorColor, window?.Canvas);
    }

    protected override void OnDisable()
    {
        if (m_blurHandle > 0 && BlurManager.Exists) BlurManager.Instance.RemoveColor(m_blurHandle);
        m_blurHandle = 0;
    }
}
