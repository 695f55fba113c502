/// <summary>Hides the horse of a paused ride while the yard shows the same horse.</summary>
sealed class RidingHorseHider : Component
{
    SceneObject? m_ridden;

    protected override void OnEnable()
    {
        m_ridden = MountHorseManager.Instance?.PlayerHorse.HorseController.HorseRotationParent?.Owner;
        if (m_ridden) m_ridden!.Active = false;
    }

    protected override void OnDisable()
    {
        if (m_ridden) m_ridden!.Active = true;
        m_ridden = null;
    }
}
