using Quorvik.UI;

/// <summary>Shows what kind of ground the horse stands on.</summary>
sealed class DebugHorseGroundState(GameHorseController horseController, ASmartText text) : Component
{
    GroundType m_displayedGroundType = GroundType.None;

    protected override void OnCreate() => text.Text = $"{m_displayedGroundType}";

    protected override void OnLateUpdate()
    {
        if (!horseController || horseController.CurrentGroundType == m_displayedGroundType) return;
        m_displayedGroundType = horseController.CurrentGroundType;
        text.Text = $"{m_displayedGroundType}";
    }
}
