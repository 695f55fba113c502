namespace Quorvik.Graphics;

/// <summary>An image that shows a portrait, which fades in when it is ready.</summary>
public abstract class APortraitUI<Manager, VisualData, PortraitHash> : RawImage
    where Manager : APortraitManager<Manager, VisualData, PortraitHash>
    where VisualData : class, IPortraitVisualData<VisualData, PortraitHash>
    where PortraitHash : struct, IEquatable<PortraitHash>
{
    VisualData? m_portraitData;
    PortraitTextureData? m_textureData;
    Tween? m_fade;

    protected APortraitUI() => SetAlpha(0);

    /// <summary>The name of one of the manager's sizes.</summary>
    public string ProfileSize { get; init; } = "Card";
    /// <summary>In seconds.</summary>
    public float AlphaFadeDuration { get; init; } = 0.25f;
    /// <summary>Active until the portrait is ready.</summary>
    public SceneObject? Placeholder { get; init; }

    /// <summary>
    /// Sets the portrait. It is requested as soon as the image is active; if it equals the current one, nothing changes.
    /// </summary>
    public void Show(VisualData data)
    {
        if (m_textureData != null && m_portraitData!.GetHash().Equals(data.GetHash())) return;
        CleanUp();
        m_portraitData = data;
        if (IsOn) ApplyTexture();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        ApplyTexture();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        CleanUp();
    }

    void ApplyTexture()
    {
        // Show may already have been called while the object was being activated.
        if (m_textureData != null) return;
        // A screen that is opened on its own for tests has no portrait manager.
        if (m_portraitData == null || !APortraitManager<Manager, VisualData, PortraitHash>.Exists) return;
        m_textureData = Studio.GetPortraitTexture(m_portraitData, ProfileSize);
        if (m_textureData == null) return;
        Picture = m_textureData.Texture;
        if (m_textureData.Ready) FadeIn();
        else m_textureData.OnPortraitReady += FadeIn;
    }

    void CleanUp()
    {
        m_fade?.Stop();
        SetAlpha(0);
        Picture = null;
        Placeholder?.Active = true;
        if (m_textureData == null) return;
        m_textureData.OnPortraitReady -= FadeIn;
        m_textureData = null;
        if (APortraitManager<Manager, VisualData, PortraitHash>.Exists) Studio.ReturnPortraitTexture(m_portraitData!, ProfileSize);
    }

    void FadeIn()
    {
        Placeholder?.Active = false;
        m_fade = Tween.Run(AlphaFadeDuration, SetAlpha).With(Ease.Linear).OwnedBy(this);
    }

    void SetAlpha(float alpha) => Colour = Colour with { A = alpha };

    static Manager Studio => APortraitManager<Manager, VisualData, PortraitHash>.Instance;
}
