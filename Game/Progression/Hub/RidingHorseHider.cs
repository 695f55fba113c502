/// <summary>Hides the horse of a paused ride while a menu shows the same place or the same horse.</summary>
sealed class RidingHorseHider : Component
{
    MountHorseManager? m_ride;

    protected override void OnEnable()
    {
        m_ride = MountHorseManager.Instance;
        m_ride?.HideHorse(true);
    }

    protected override void OnDisable()
    {
        m_ride?.HideHorse(false);
        m_ride = null;
    }
}
