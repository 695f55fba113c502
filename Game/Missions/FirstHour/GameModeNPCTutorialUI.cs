/// <summary>Whoever teaches a kind of race looks at the player until all of its lessons are done, each time in another mood.</summary>
sealed class GameModeNPCTutorialUI(params IReadOnlyList<GameModeNPCTutorialUI.TutorialPortraitSetup> setups) : Component
{
    const float PortraitSize = 150;

    readonly IReadOnlyList<TutorialPortraitSetup> m_tutorialPortraitSetups = setups;
    readonly NPCPortraitSetupComposite m_portraitSetupComposite = new();

    public readonly record struct TutorialPortraitSetup(string IncompleteTutorialID, NPCPortraitSetup NPCSetup);

    /// <summary>Yolet, beside the courses of her lessons, which come in this order.</summary>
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
