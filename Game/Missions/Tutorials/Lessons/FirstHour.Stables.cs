using Quorvik.Tutorial;
using static GuideAction;
using static HxFunnelSteps;

static partial class FirstHour
{
    /// <summary>The first care of a horse, and the purchase of a stall.</summary>
    public static IReadOnlyList<TutorialData> Stables { get; } =
    [
        new(Lessons.RehabSlides)
        {
            Conditions = After(Lessons.FirstFriend),
            Actions =
            [
                ComeTo(TutorialHxWindow.HorseRehabScreen), .. FirstSight,
                new OnboardingSlidesAction(OnboardingSlides.Rehab),
            ],
        },
        new("HorseRehab_Groom")
        {
            Conditions = After(Lessons.RehabSlides),
            Actions =
            [
                ComeTo(TutorialHxWindow.HorseRehabScreen),
                new GuideAction(new HorseCareMinigameAction(),
                    new Way("Care.Groom", "lesson.care.groom") { LitTarget = "Care.Horse", IsBright = true }),
            ],
        },
        new(Lessons.FirstRecovery)
        {
            Conditions = After("HorseRehab_Groom"),
            Actions =
            [
                ComeTo(TutorialHxWindow.HorseRehabScreen),
                new GuideAction(new SendHomeAction(),
                    new Way("Care.ToStables", "lesson.care.home", Aside: true) { LitTarget = "Care.Horse", IsBright = true }),
                new FunnelEventAction(FunnelSteps.SendStables),
            ],
        },
        new("Stables_StallConvo")
        {
            Conditions = After(Lessons.FirstRecovery),
            Actions =
            [
                ToNewHorse(), ClosedFrame(),
                new ConversationAction("first_stall"),
            ],
        },
        new(Lessons.LastBeforeParting)
        {
            Conditions = After("Stables_StallConvo"),
            Actions =
            [
                ToNewHorse(), ClosedFrame(MenuFrameElements.SoftCurrency),
                new GuideAction(new PurchaseStallAction(),
                    new("Stables.NewStall", "lesson.stables.new", FunnelSteps.BuyStallButton)
                    {
                        FirstSight = FirstSightSeconds,
                    },
                    // Below the window, because beside the arrow the text would cover the price of the other offer.
                    new("BuyStall.Coins", "lesson.stables.coins", FunnelSteps.BuyStall, Aside: true)
                    {
                        Choice = ["BuyStall.Back"], IsNoteApart = true,
                    }),
                new FunnelEventAction(FunnelSteps.BuyStallConfirmation),
                new WaitForConditionAction(new HxTreeFlowCondition(TutorialHxWindow.StablesScreen)),
            ],
        },
    ];

    /// <summary>Opens the stables with the horse that has just moved in, because the next lessons are about it.</summary>
    static ComeToAction ToNewHorse() => new(TutorialHxWindow.StablesScreen,
        static () => new StablesScreen.ContextData(PlayerHorseManager.Instance.GetNewestHorse()?.ID ?? HorseModel.NoHorse));

    /// <summary>Waits until the new horse has moved to its stall. From then on, the player rides it.</summary>
    sealed class SendHomeAction : ATutorialAction
    {
        public override async Task Perform(CancellationToken stop)
        {
            bool isHome = GameState.Instance.HorseRehab.Horses.Count == 0;
            var seen = isHome ? Task.CompletedTask : new HorseSentToStablesSequenceAction().Perform(stop);
            await new TransferHorseToStablesAction().Perform(stop);
            await seen;
        }
    }
}
