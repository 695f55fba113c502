using Quorvik.Tutorial;
using static LessonParts;
using static TradingFunnelSteps;
using Place = TutorialHxWindow;

/// <summary>The tutorials for trading.</summary>
static class TradingLessons
{
    const string Notes = Lessons.TradingSlides;

    public static IReadOnlyList<TutorialData> All { get; } =
    [
        new("Trading_CartIsOpen")
        {
            SkipConditions = [Done(Notes)],
            Conditions = [At(Place.MainHubScreen), HasLookedAround, new FinishedFTUECondition(), new TradingUnlockedCondition()],
            Actions =
            [
                Say("lesson.trading.cart"), new ShowArrowAction("MainHub.TradingScreen", HighlightOrientation.PointLeft),
                Until(Gone(Place.MainHubScreen)), new HideArrowAction(), HideNote(),
            ],
        },
        new(Notes)
        {
            Conditions = [At(Place.TradingScreen), new FinishedFTUECondition(), new TradingUnlockedCondition()],
            Actions =
            [
                new TradingFunnelEventAction(FunnelSteps.TradingButton), new ConversationAction("trading_intro"),
                new TradingFunnelEventAction(FunnelSteps.Conversation_Intro_End), new OnboardingSlidesAction(OnboardingSlides.Trading),
                new TradingFunnelEventAction(FunnelSteps.PimsyNote_Trading),
            ],
        },
        // Only starts when the player has all items for a trade.
        new("Trading_FirstSwap")
        {
            Conditions = [At(Place.TradingScreen), Done(Notes), new TargetExistsCondition("Trading.Swap")],
            Actions =
            [
                Say("lesson.trading.swap"), new ShowArrowAction("Trading.Swap"),
                Until(new InvertCondition(new TargetExistsCondition("Trading.Swap"))), new HideArrowAction(), HideNote(),
            ],
        },
    ];
}
