namespace Quorvik.Tutorial;

/// <summary>Starts the tutorials of a game without a saved game: which are over is kept with the settings.</summary>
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
