using Quorvik.Tutorial;
using Quorvik.UI;

/// <summary>Shows some objects only during a challenge, and others only when there is none.</summary>
sealed class NPCChallengerUIToggler : Component, IInformationView<NPCChallenger.NPCChallengerData?>
{
    public IReadOnlyList<SceneObject> ChallengerObjects { get; init; } = [];
    public IReadOnlyList<SceneObject> NonChallengerObjects { get; init; } = [];

    /// <summary>Challenges are never shown during a tutorial.</summary>
    public void Show(NPCChallenger.NPCChallengerData? challenger)
    {
        bool isInLesson = TutorialManager.Exists && TutorialManager.Instance.IsInTutorial;
        foreach (var one in ChallengerObjects) one.Active = !isInLesson && challenger != null;
        if (isInLesson) return;
        foreach (var one in NonChallengerObjects) one.Active = challenger == null;
    }

    /// <summary>A line that reminds the player of an accepted challenge.</summary>
    public static Box Promise()
    {
        var line = new Box("Promise", active: false)
        {
            Skin.Surface("mat", "legendaryMat"), new Row { Padding = new(Gap.Base, Gap.Tight), Spacing = Gap.Tight,
                Alignment = Align.Centre },
            Ui.Icon("trophy", 32), Ui.Text(Words.Of("challengers.counts"), TextSize.Small),
        };
        return new("Challenge") { new Column(), line, new NPCChallengerUIToggler { ChallengerObjects = [line] } };
    }
}
