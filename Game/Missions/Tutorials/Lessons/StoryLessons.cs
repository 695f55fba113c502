using Quorvik.Tutorial;
using static LessonParts;
using Place = TutorialHxWindow;

/// <summary>The credits, which open once when the player comes home after the last mission of the story.</summary>
static class StoryLessons
{
    public static IReadOnlyList<TutorialData> All { get; } =
    [
        new("Story_Credits")
        {
            Conditions =
            [
                At(Place.MainHubScreen), HasLookedAround,
                When(static () => StoryManager.Instance.HasCompletedAllAvailableMissions(StoryManager.MAIN_STORYLINE_ID)),
            ],
            Actions = [new FlowTriggerAction("HxCredits")],
        },
    ];
}
