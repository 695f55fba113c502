using Quorvik.UI;

/// <summary>Shows the portrait of one character at a time.</summary>
sealed class NPCPortraitUI : Component, IInformationView<NPCPortraitSetup>
{
    /// <summary>The side length of the visible square in large frames.</summary>
    const float BustSize = 520;
    /// <summary>The side length of the visible square in small frames.</summary>
    const float HeadSize = 400;
    /// <summary>The space above the hair.</summary>
    const float AboveHair = 30;
    /// <summary>Frames below this size are small.</summary>
    const float Small = 100;

    /// <summary>Scales the visible part of the picture to the size of the frame.</summary>
    readonly ImageContentFitter m_fitter = new() { ContentFitMode = ImageContentFitter.FitMode.FitHeight };
    float m_part;
    NPCPortrait? m_portrait;
    CancellationTokenSource? m_showCancellationTokenSource;
    NPCPortraitSetup? m_pendingSetup;

    /// <summary>Builds a frame with head and shoulders.</summary>
    public static Box Build(float size)
    {
        var view = new NPCPortraitUI { m_part = size < Small ? HeadSize : BustSize };
        view.ShowFrom(0);
        return new("Speaker")
        {
            new LayoutElement { Min = new(size), Preferred = new(size), Flexible = Vector2.Zero }, Skin.Surface("card"), view,
            new Box("Window", Pin.Fill(Gap.Hair))
            {
                new RectMask(), new Box("Place", Pin.At(Align.Centre, 0, 0)) { view.m_fitter },
            },
        };
    }

    /// <summary>A new request cancels the previous one.</summary>
    public void Show(NPCPortraitSetup setup)
    {
        if (setup == m_pendingSetup) return;
        m_showCancellationTokenSource?.Cancel();
        m_showCancellationTokenSource = new();
        m_pendingSetup = setup;
        Show(setup, m_showCancellationTokenSource.Token).Forget();
    }

    protected override void OnDestroy() => m_showCancellationTokenSource?.Cancel();

    async Task Show(NPCPortraitSetup setup, CancellationToken cancelled)
    {
        if (m_portrait == null || m_portrait.Character != setup.Character)
        {
            m_portrait?.Owner.Destroy();
            m_portrait = null;
            var portrait = await NPCPortraitManager.Instance.InstantiatePortrait(setup.Character);
            if (cancelled.IsCancellationRequested)
            {
                portrait?.Owner.Destroy();
                return;
            }
            if ((m_portrait = portrait) == null)
            {
                m_pendingSetup = null;
                return;
            }
            m_portrait.Transform.SetParent(m_fitter.Transform);
            (m_portrait.Transform.LocalPosition, m_portrait.Transform.LocalScale) = (Vector3.Zero, Vector3.One);
        }
        ShowPortrait(m_portrait, setup).Forget();
        m_pendingSetup = null;
    }

    /// <summary>
    /// Shorter characters are lower in their pictures; the visible part is moved so that all heads are at the same height.
    /// </summary>
    async Task ShowPortrait(NPCPortrait portrait, NPCPortraitSetup setup)
    {
        await portrait.Show(setup);
        if (!portrait) return;
        ShowFrom(PortraitFrame.Height - MathF.Max(portrait.Top - AboveHair, 0) - m_part);
    }

    /// <summary>Shows the part of the picture that begins at this height above its lower edge.</summary>
    void ShowFrom(float height) => m_fitter.ContentRect = new(-m_part / 2, height, m_part, m_part);
}
