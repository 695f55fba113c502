using Quorvik.UI;

/// <summary>Shows one person who talks, and another one when it is asked to.</summary>
sealed class NPCPortraitUI : Component, IInformationView<NPCPortraitSetup>
{
    /// <summary>The part of a portrait that a small frame shows: its side, and how far below the upper edge it begins.</summary>
    const float BustSize = 520, HeadSize = 400, BustTop = 30, Small = 100;

    Transform? m_parentTransform;
    NPCPortrait? m_portrait;
    CancellationTokenSource? m_showCancellationTokenSource;
    NPCPortraitSetup? m_pendingSetup;

    /// <summary>Head and shoulders, in a frame.</summary>
    public static Box Build(float size)
    {
        float part = size < Small ? HeadSize : BustSize, scale = size / part;
        var view = new NPCPortraitUI();
        var frame = new Box("Speaker")
        {
            new LayoutElement { Min = new(size), Preferred = new(size), Flexible = Vector2.Zero }, Skin.Surface("card"), view,
            new Box("Window", Pin.Fill(Gap.Hair))
            {
                new RectMask(),
                new Box("Place", Pin.At(Align.Bottom, 0, 0, 0, -(PortraitFrame.Height - BustTop - part) * scale)).As(out var place),
            },
        };
        place.Transform.LocalScale = new(scale, scale, 1);
        view.m_parentTransform = place.Transform;
        return frame;
    }

    /// <summary>The newest request counts.</summary>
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
            m_portrait.Transform.SetParent(m_parentTransform ?? Transform);
            (m_portrait.Transform.LocalPosition, m_portrait.Transform.LocalScale) = (Vector3.Zero, Vector3.One);
        }
        m_portrait.Show(setup).Forget();
        m_pendingSetup = null;
    }
}
