namespace Quorvik.Tutorial;

/// <summary>Keeps the indexes of the targets below it while some of them are inactive, which is needed for the rows of lists.</summary>
public sealed class TutorialTargetGroup : Component
{
    readonly List<TutorialTarget> m_registeredTargets = [];

    public void TryRegisterChildTarget(TutorialTarget target)
    {
        if (!IsOn || m_registeredTargets.Contains(target)) return;
        m_registeredTargets.Add(target);
        TutorialTarget.AddTarget(target);
    }

    protected override void OnEnable() => Collect(Owner);

    protected override void OnDisable()
    {
        foreach (var target in m_registeredTargets) TutorialTarget.RemoveTarget(target);
        m_registeredTargets.Clear();
    }

    void Collect(SceneObject from)
    {
        if (from.Get<TutorialTarget>() is { } target) TryRegisterChildTarget(target);
        for (int i = 0; i < from.Transform.Count; i++)
            if (from.Transform[i].Owner is var child && child.Get<TutorialTargetGroup>() == null) Collect(child);
    }
}
