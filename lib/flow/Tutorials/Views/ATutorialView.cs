namespace Quorvik.Tutorial;

/// <summary>Something on the tutorials' canvas that follows a target.</summary>
public abstract class ATutorialView : Component
{
    string m_currentTargetTag = "";
    int m_currentTargetIndex = -1;

    /// <summary>Null while it is missing or switched off.</summary>
    public TutorialTarget? CurrentTarget { get; private set; }
    protected RectTransform Area => (RectTransform)Transform;
    protected bool HasTag => m_currentTargetTag.Length > 0;

    public void SetTarget(string targetTag, int targetIndex = -1)
    {
        (m_currentTargetTag, m_currentTargetIndex) = (targetTag, targetIndex);
        Follow();
    }

    public virtual void Hide() => SetTarget("");

    /// <summary>Another target, or none, took the place of the last one.</summary>
    protected virtual void OnTargetChanged(TutorialTarget? previousTarget) { }
    /// <summary>Each frame while there is a tag.</summary>
    protected abstract void Position();

    protected override void OnLateUpdate()
    {
        if (HasTag) Follow();
    }

    /// <summary>Where the target is, in the space of this view.</summary>
    protected Rect TargetRect => ((RectTransform)CurrentTarget!.Transform).In(Area);

    /// <summary>Looks where the target is now.</summary>
    protected void Follow()
    {
        // Looked up each time: a screen that opens later may bring it, and a newer one counts more.
        var target = HasTag ? TutorialTarget.GetTarget(m_currentTargetTag, m_currentTargetIndex, isNullOk: true) : null;
        if (target is { IsOn: false }) target = null;
        if (target != CurrentTarget)
        {
            var previous = CurrentTarget;
            CurrentTarget = target;
            OnTargetChanged(previous);
        }
        Position();
    }
}
