using Quorvik.Tutorial;

/// <summary>Shows something only until a lesson is over, or only from then on. It looks once, when it wakes.</summary>
sealed class FTUEToggler(string tutorialStep, bool enable) : Component
{
    /// <summary>What is shown; without one, the object itself.</summary>
    public SceneObject? TargetObject { get; init; }

    protected override void OnCreate()
    {
        bool isFinished = !TutorialManager.Exists || TutorialManager.Instance.IsTutorialFinished(tutorialStep);
        (TargetObject ?? Owner).Active = enable != isFinished;
    }
}
