using Quorvik.Tutorial;

/// <summary>A dark overlay with several holes. Each touch only reaches the hole in which it began.</summary>
sealed class HxTutorialDarkenator : TutorialDarkenator
{
    /// <summary>The bright margin around each target.</summary>
    const float BORDER_PADDING = 50;
    const int MostOthers = 8;

    readonly List<(string Tag, int Index)> m_others = new(MostOthers);
    readonly List<TutorialTarget> m_activeTargets = new(MostOthers + 1);

    public HxTutorialDarkenator(Box root, Colour colour) : base(root, colour) => BorderPadding = BORDER_PADDING;

    /// <summary>What stays bright; empty while nothing is highlighted.</summary>
    public List<TutorialTarget> LitTargets => m_activeTargets;

    public override void Show(DarkenatorMode mode, string targetTag = "", int targetIndex = -1)
    {
        m_others.Clear();
        base.Show(mode, targetTag, targetIndex);
    }

    /// <summary>Adds another hole. The target may appear and disappear later.</summary>
    public void AddTarget(string targetTag, int targetIndex = -1)
    {
        m_others.Add((targetTag, targetIndex));
        Follow();
    }

    public override void Hide()
    {
        m_others.Clear();
        m_activeTargets.Clear();
        base.Hide();
    }

    protected override void OnTargetChanged(TutorialTarget? previousTarget)
    {
        // Cancels presses on the previous target.
        if (previousTarget != null) Pointer.Hold(nameof(HxTutorialDarkenator)).Dispose();
        base.OnTargetChanged(previousTarget);
    }

    protected override void AddHoles()
    {
        int before = m_activeTargets.Count;
        m_activeTargets.Clear();
        m_activeTargets.Add(CurrentTarget!);
        foreach (var (tag, index) in m_others)
            if (TutorialTarget.GetTarget(tag, index, isNullOk: true) is { IsOn: true } other) m_activeTargets.Add(other);
        foreach (var target in m_activeTargets)
            AddHole(((target as IHxVisualTarget)?.VisualTransform ?? (RectTransform)target.Transform).In(Area), target.Shape);
        if (m_activeTargets.Count != before) HoldFocus();
    }

    protected override SceneObject[] FreeAreas() =>
        m_activeTargets.Contains(CurrentTarget!) ? [.. m_activeTargets.Select(static target => target.Owner)] : base.FreeAreas();

    protected override bool IsOnTarget(Vector2 screen)
    {
        foreach (var target in m_activeTargets)
            if (target && target.IsOn && ((RectTransform)target.Transform).Contains(screen)) return true;
        return false;
    }
}
