using Quorvik.Tutorial;
using static GuideAction;
using static HxFunnelSteps;

static partial class FirstHour
{
    const string Saddle = "saddle_walnut_common";

    /// <summary>The first level-up, the story and the first purchase of tack. Afterwards the game is open.</summary>
    public static IReadOnlyList<TutorialData> Evening { get; } =
    [
        new("PlayerLevelUp_IntroConvo")
        {
            Conditions = [.. After("DressUp_CollectComp"), .. After("TimeTrial_Complete")],
            Actions =
            [
                new ComeToAction(TutorialHxWindow.MainHubScreen), ClosedFrame(),
                new ConversationAction("main.ch00.m04.impact_level_intro"),
                new FunnelEventAction(FunnelSteps.Conversation_RanchLevel),
            ],
        },
        new("PlayerLevelUp_LevelUp")
        {
            Conditions = After("PlayerLevelUp_IntroConvo"),
            Actions =
            [
                new ComeToAction(TutorialHxWindow.MainHubScreen), ClosedFrame(),
                new FunnelEventAction(FunnelSteps.RanchLevelStart),
                new PlayerLevelUpAction(),
                new GuideAction(new IsLevelCelebratedCondition(), new Way("Feature.StoryHub", "lesson.level.story")),
            ],
        },
        new("Story_FirstMission")
        {
            Conditions = After("PlayerLevelUp_LevelUp"),
            Actions =
            [
                new ComeToAction(TutorialHxWindow.StoryHubScreen), ClosedFrame(),
                new FunnelEventAction(FunnelSteps.StoryScreen),
                // Only the first mission is highlighted; later ones stay dark.
                new HxShowDarkenatorAction("Story.Contents"), new SequentialContextualNoteAction("lesson.story.mission"),
                new HideDarkenatorAction(),
            ],
        },
        new("Wardrobe_IntroConvo")
        {
            Conditions = After("Story_FirstMission"),
            Actions =
            [
                new ComeToAction(TutorialHxWindow.MainHubScreen), ClosedFrame(),
                new ConversationAction("first_wardrobe"),
                new FunnelEventAction(FunnelSteps.Conversation_Wardrobe),
                new GuideAction(TutorialHxWindow.EquipCosmeticsScreen,
                    new Way("MainHub.EquipCosmeticsScreen", "lesson.hub.wardrobe", FunnelSteps.Wardrobe, Aside: true)),
            ],
        },
        new("Wardrobe_BuyTack")
        {
            Conditions = After("Wardrobe_IntroConvo"),
            Actions = [new BuyTackAction()],
        },
        new("Wardrobe_ClosetLevel")
        {
            Conditions = After("Wardrobe_BuyTack"),
            Actions =
            [
                // The level-up of the closet is shown here; otherwise it would interrupt the last conversation.
                new IfAction(static () => LevelUpManager.Instance.ClosetLevelUpFlowPending,
                    new ComeToAction(TutorialHxWindow.ClosetLevelPopup), ClosedFrame(),
                    new WaitForConditionAction(new IsClosetCelebratedCondition())),
                new FunnelEventAction(FunnelSteps.ClosetLevel),
            ],
        },
        new("FirstHour_OutroConvo")
        {
            Conditions = After("Wardrobe_ClosetLevel"),
            Actions =
            [
                new ComeToAction(TutorialHxWindow.MainHubScreen), ClosedFrame(),
                new FunnelEventAction(FunnelSteps.ClipboardButton),
                new ConversationAction("first_evening"),
                OpenFrame,
                new FunnelEventAction(FunnelSteps.Conversation_Outro),
                new SetUseRegularBootLoadingUIAction(), new RideFromYardAction(),
            ],
        },
    ];

    /// <summary>True when the player has seen the level-up screen.</summary>
    sealed class IsLevelCelebratedCondition : ATutorialCondition
    {
        public override bool IsConditionMet() => !LevelUpManager.Instance.PlayerLevelUpFlowPending && HxWindow.Focused is not
            (null or PlayerLevelPopup or PlayerLevelLevelUpPopup or PlayerLevelRewardsPopup or PlayerLevelFeatureUnlockedPopup);
    }

    /// <summary>True when the player has seen the level-up screen of the closet.</summary>
    sealed class IsClosetCelebratedCondition : ATutorialCondition
    {
        public override bool IsConditionMet() => !LevelUpManager.Instance.ClosetLevelUpFlowPending;
    }

    /// <summary>Waits until the player has bought any affordable tack. Ends at once if the player owns the saddle already.</summary>
    sealed class BuyTackAction : ATutorialAction
    {
        const string Pieces = "Wardrobe.Pieces", Cart = "Wardrobe.Cart";

        static int OwnedTack => HorseCosmeticManager.Instance.GetAllCosmeticDefs()
            .Count(piece => Inventory.Instance.HasItemCount(piece.ItemID, 1));
        static bool HasSaddle => HorseCosmeticManager.Instance.GetAllCosmeticDefs()
            .Any(piece => piece.CosmeticID == Saddle && Inventory.Instance.HasItemCount(piece.ItemID, 1));

        public override async Task Perform(CancellationToken stop)
        {
            if (HasSaddle) return;
            await new ComeToAction(TutorialHxWindow.EquipCosmeticsScreen,
                static () => new ASelectCosmeticsScreen.ContextData(ASelectCosmeticsScreen.EquipMode.Horse)).Perform(stop);
            var screen = EquipCosmeticsScreen.Instance!;
            screen.SetEquipMode(ASelectCosmeticsScreen.EquipMode.Horse);
            if (PlayerHorseManager.Instance.GetCurrentRidingHorse() is { } ridden)
                screen.EquipHorseCosmeticsUI.SetSelectedHorse(ridden.ID);
            await ClosedFrame(MenuFrameElements.SoftCurrency | MenuFrameElements.ClosetLevel).Perform(stop);
            await new ScrollToTackAction(Saddle).Perform(stop);
            await new GuideAction(new HasMoreTackCondition(OwnedTack),
                new(Pieces, "lesson.wardrobe.choose") { Choice = [Pieces] },
                new(Pieces, "lesson.wardrobe.dear") { Choice = [Pieces], When = static () => HasChosen && !CanPay },
                new(Cart, "lesson.wardrobe.cart", FunnelSteps.CartButton, Aside: true)
                {
                    Choice = [Pieces], IsNoteApart = true, When = static () => HasChosen && CanPay,
                },
                new("Cart.Buy", "lesson.wardrobe.buy", FunnelSteps.BuyButton) { Choice = ["Cart.Back"] }).Perform(stop);
        }

        static bool HasChosen => EquipCosmeticsScreen.Instance?.CartButton.Interactable == true;

        static bool CanPay => EquipCosmeticsScreen.Instance is { } screen && new[] { CurrencyType.Soft, CurrencyType.Premium }
            .All(currency => Inventory.Instance.CanAfford(currency, screen.CostOf(currency)));

        sealed class HasMoreTackCondition(int before) : ATutorialCondition
        {
            public override bool IsConditionMet() => OwnedTack > before;
        }
    }

    /// <summary>Starts the first free ride in the yard, instead of the place where the tutorials ended.</summary>
    sealed class RideFromYardAction : AInstantAction
    {
        protected override void PerformInstant()
        {
            var yard = ValleyMap.Current.Start;
            ScoutingManager.Instance.UpdatePlayerHorseTransform(yard.Position, Angles.Yaw(yard.Heading));
        }
    }
}
