namespace Quorvik.Tutorial;

/// <summary>
/// Initialises the tutorials for a game without saved games; completed tutorials are stored in the settings file. This game doesn't use
/// it.
/// </summary>
public sealed class PreferencesTutorialInitialiser(params TutorialData[] tutorials) : Component
{
    protected override void OnCreate()
    {
        var manager = TutorialManager.Instance;
        manager.Initialise(tutorials, new PreferencesTutorialSaveSystem());
        manager.Load();
        manager.Activate();
    }
}
