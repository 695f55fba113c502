/// <summary>
/// Shows the portrait of the character who teaches a game mode, until all of its tutorials are complete. The expression changes with each
/// tutorial.
/// </summary>
sealed class GameModeNPCTutorialUI(params IReadOnlyList<GameModeNPCTutorialUI.TutorialPortraitSetup> setups) : Component
{
    const float PortraitSize = 150;

    readonly IReadOnlyList<TutorialPortraitSetup> m_tutorialPortraitSetups = setups;
    readonly NPCPortraitSetupComposite m_portraitSetupComposite = new();

    public readonly record struct TutorialPortraitSetup(string IncompleteTutorialID, NPCPortraitSetup NPCSetup);

    /// <summary>Builds the portrait of Yolet for these tutorials, in their order.</summary>
    public static Box Yolet(params ReadOnlySpan<string> lessons)
    {
        string times = PortraitFrame.Stances[ConversationCharacter.Yolet];
        ReadOnlySpan<(string Pose, string Expression)> moods =
            [(PortraitFrame.Standing, "Smile"), (times, "Calm"), (PortraitFrame.Standing, "Laugh")];
        var setups = new List<TutorialPortraitSetup>();
        for (int i = 0; i < lessons.Length; i++)
        {
            var (pose, expression) = moods[i % moods.Length];
            setups.Add(new(lessons[i], new(ConversationCharacter.Yolet, NPCPortraitSetup.FACING_RIGHT, pose, expression,
                NPCPortraitSetup.EYES_PLAYER_ID)));
        }
        var teacher = new GameModeNPCTutorialUI(setups);
        return new("Teacher")
        {
            teacher, teacher.m_portraitSetupComposite, new Column { Alignment = Align.Centre }, NPCPortraitUI.Build(PortraitSize),
        };
    }

    protected override void OnEnable()
    {
        foreach (var (lesson, who) in m_tutorialPortraitSetups)
            if (!HxTutorialManager.Instance.IsTutorialCompleted(lesson))
            {
                m_portraitSetupComposite.Show(who);
                return;
            }
        Owner.Active = false;
    }
}
