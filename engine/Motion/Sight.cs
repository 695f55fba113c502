namespace Engine;

/// <summary>Tells whether a character is visible, by the renderers below it.</summary>
sealed class Sight
{
    readonly List<Renderer> m_renderers = [];
    int m_tree = -1;

    public bool Sees(Animator animator)
    {
        if (App.IsHeadless) return true;
        Look(animator);
        foreach (var renderer in m_renderers)
            if (renderer.WasVisible) return true;
        return m_renderers.Count == 0;
    }

    void Look(Animator animator)
    {
        if (m_tree == animator.Transform.TreeVersion) return;
        m_tree = animator.Transform.TreeVersion;
        m_renderers.Clear();
        animator.Owner.GetAllBelow(m_renderers);
        foreach (var renderer in m_renderers)
            if (renderer.Owner.GetAbove<Animator>() == animator) renderer.Animator = animator;
    }
}
