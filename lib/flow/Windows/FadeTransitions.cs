namespace Quorvik.Windows;

/// <summary>Lets a window appear.</summary>
public sealed class WindowTransitionFadeEnter() : TweenTransitionEnter(Ease.Linear)
{
    /// <summary>The one beside it, unless another is named.</summary>
    public CanvasGroup? CanvasGroup { get; init; }

    protected override void Show(float share) => (CanvasGroup ?? Owner.Get<CanvasGroup>())!.Alpha = share;
}

/// <summary>Lets a window disappear.</summary>
public sealed class WindowTransitionFadeExit() : TweenTransitionExit(Ease.Linear)
{
    float m_from = 1;

    /// <summary>The one beside it, unless another is named.</summary>
    public CanvasGroup? CanvasGroup { get; init; }

    CanvasGroup Group => (CanvasGroup ?? Owner.Get<CanvasGroup>())!;

    public override void Init()
    {
        m_from = 1;
        base.Init();
    }

    public override void Execute()
    {
        // It may still have been on its way in.
        m_from = Group.Alpha;
        base.Execute();
    }

    protected override void Show(float share) => Group.Alpha = m_from * (1 - share);
}
