using Quorvik.Tutorial;

/// <summary>Shows an object only before or only after a tutorial was completed. Checked once when it is created.</summary>
sealed class FTUEToggler(string tutorialStep, bool enable) : Component
{
    /// <summary>When null, the object itself.</summary>
    public SceneObject? TargetObject { get; init; }

    protected override void OnCreate()
    {
        bool isFinished = !TutorialManager.Exists || TutorialManager.Instance.IsTutorialFinished(tutorialStep);
        (TargetObject ?? Owner).Active = enable != isFinished;
    }
}
