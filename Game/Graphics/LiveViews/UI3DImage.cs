/// <summary>
/// Shows the live picture of a UI3DCamera in the RawImage of the same object: <code>new Box("Horse", Pin.At(Align.Centre, 600, 600)) { new
/// RawImage(), new UI3DImage("Horse") { FadeIn = true } }</code>
/// </summary>
sealed class UI3DImage(string targetHandleName) : Component
{
    const float FadeTime = 0.5f;

    string m_targetHandleName = targetHandleName;
    RenderTexture? m_frozen;
    RawImage? m_rawImage;

    public bool FadeIn { get; init; }
    /// <summary>When frozen, it keeps its last picture, and the camera can be inactive.</summary>
    public bool IsFrozen { get; private set; }

    RawImage RawImage => m_rawImage ??= Owner.Get<RawImage>()!;

    public void SetTargetHandleName(string handleName)
    {
        UI3DCamera.UnregisterUI3DImage(m_targetHandleName, this);
        LetGo();
        m_targetHandleName = handleName;
        IsFrozen = false;
        if (IsOn) UI3DCamera.RegisterUI3DImage(m_targetHandleName, this);
    }

    /// <summary>Called by the camera; null clears the picture.</summary>
    public void SetTexture(Texture? texture)
    {
        RawImage.Picture = texture;
        if (texture != null && !RawImage.Enabled && FadeIn)
            Tween.FromTo(colour => RawImage.Colour = colour, Colour.White with { A = 0 }, Colour.White, FadeTime).OwnedBy(this);
        RawImage.Enabled = texture != null;
    }

    /// <summary>Has no effect before there is a picture.</summary>
    public void SetFrozen(bool frozen)
    {
        if (frozen == IsFrozen) return;
        if (frozen)
        {
            if (RawImage.Picture is not { } picture) return;
            // Copies the picture, because the camera releases its texture when no image uses it.
            m_frozen = RenderTexture.Rent(picture.Width, picture.Height);
            Painter.Into(m_frozen).Fill(new("Copy") { ["_SrcBlend"] = 1, ["_DstBlend"] = 0 }, picture);
            UI3DCamera.UnregisterUI3DImage(m_targetHandleName, this);
            SetTexture(m_frozen);
        }
        else
        {
            SetTexture(null);
            LetGo();
            if (IsOn) UI3DCamera.RegisterUI3DImage(m_targetHandleName, this);
        }
        IsFrozen = frozen;
    }

    /// <summary>Freezes the picture as soon as there is one.</summary>
    public void SetFrozenAfterNext(bool frozen) => Run(async stop =>
    {
        await Loop.NextFrame(stop);
        await Loop.Until(() => RawImage.Picture != null, stop);
        SetFrozen(frozen);
    });

    protected override void OnCreate()
    {
        RawImage.Material ??= new("Graphics/Live");
        RawImage.Enabled = false;
    }

    protected override void OnEnable() => UI3DCamera.RegisterUI3DImage(m_targetHandleName, this);

    protected override void OnDisable()
    {
        UI3DCamera.UnregisterUI3DImage(m_targetHandleName, this);
        LetGo();
    }

    void LetGo()
    {
        m_frozen?.Return();
        m_frozen = null;
    }
}
