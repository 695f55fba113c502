namespace Quorvik.UI;

/// <summary>Scales and moves a picture so that its important part fits the parent.</summary>
public sealed class ImageContentFitter : CanvasPart, IRectChanged
{
    const float LeastChange = 1e-10f;

    Vector2 m_cachedParentSize;

    public FitMode ContentFitMode { get; set => SetAndFit(ref field, value); }
    /// <summary>The important part, in the picture's local coordinates.</summary>
    public Rect ContentRect { get; set => SetAndFit(ref field, value); }

    public void SetDirty() => UpdateRect();

    protected override void OnEnable() => UpdateRect();
    protected override void OnDisable() => Layout.Mark(Transform);
    void IRectChanged.OnRectChanged() => UpdateRect();

    protected override void OnLateUpdate()
    {
        if (Vector2.DistanceSquared(ParentSize, m_cachedParentSize) >= LeastChange) UpdateRect();
    }

    Vector2 ParentSize => (Transform.Parent as RectTransform)?.Rect.Size ?? default;

    void UpdateRect()
    {
        if (!IsOn) return;
        var room = m_cachedParentSize = ParentSize;
        if (ContentFitMode == FitMode.None) return;
        var ratio = new Vector2(Ratio(room.X, ContentRect.Width), Ratio(room.Y, ContentRect.Height));
        float scale = ContentFitMode switch
        {
            FitMode.FitHeight => ratio.Y,
            FitMode.FitWidth => ratio.X,
            FitMode.Shrink => MathF.Max(ratio.X, ratio.Y),
            _ => MathF.Min(ratio.X, ratio.Y),
        };
        Transform.AnchoredPosition = -ContentRect.Centre * scale;
        Transform.LocalScale = new(scale, scale, 1);
    }

    static float Ratio(float room, float content) => content == 0 ? 1 : room / content;

    void SetAndFit<T>(ref T field, T value)
    {
        if (SetPropertyUtility.Set(ref field, value)) UpdateRect();
    }

    /// <summary>With Shrink the content covers the whole parent; with Expand all of it fits inside the parent.</summary>
    public enum FitMode { None, FitHeight, FitWidth, Shrink, Expand }
}
