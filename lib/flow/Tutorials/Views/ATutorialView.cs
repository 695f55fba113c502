namespace Quorvik.Tutorial;

/// <summary>Base class of what tutorials draw at a target.</summary>
public abstract class ATutorialView : Component
{
    string m_currentTargetTag = "";
    int m_currentTargetIndex = -1;

    /// <summary>Null while the target is missing or inactive.</summary>
    public TutorialTarget? CurrentTarget { get; private set; }
    protected RectTransform Area => (RectTransform)Transform;
    protected bool HasTag => m_currentTargetTag.Length > 0;

    public void SetTarget(string targetTag, int targetIndex = -1)
    {
        (m_currentTargetTag, m_currentTargetIndex) = (targetTag, targetIndex);
        Follow();
    }

    public virtual void Hide() => SetTarget("");

    /// <summary>Called when the target was replaced or has gone.</summary>
    protected virtual void OnTargetChanged(TutorialTarget? previousTarget) { }
    /// <summary>Called in every frame while there is a tag.</summary>
    protected abstract void Position();

    protected override void OnLateUpdate()
    {
        if (HasTag) Follow();
    }

    /// <summary>The rectangle of the target in the space of this view.</summary>
    protected Rect TargetRect => ((RectTransform)CurrentTarget!.Transform).In(Area);

    /// <summary>Finds the target again.</summary>
    protected void Follow()
    {
        // Searched in every frame, because a screen that opens later may contain the target, and a newer one has priority.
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
