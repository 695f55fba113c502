using Quorvik.Tutorial;
using static HxFunnelSteps;

static partial class FirstHour
{
    /// <summary>
    /// Waits until the player has tried on and bought a saddle, and has seen it. If the player lacks coins for it, they are given. Ends at
    /// once if the player owns the saddle already, for example because the game ended right after the purchase.
    /// </summary>
    sealed class BuyTackAction : ATutorialAction
    {
        public const string ID = "Wardrobe_BuyTack";

        const string Saddle = "saddle_walnut_common";

        public override async Task Perform(CancellationToken stop)
        {
            if (OwnsSaddle) return;
            if (HxWindow.Focused is GameScreen) TransitionLoadingScreen.Announce("lesson.way.tack_room");
            await ComeTo(TutorialHxWindow.EquipCosmeticsScreen,
                static () => new ASelectCosmeticsScreen.ContextData(ASelectCosmeticsScreen.EquipMode.Horse)).Perform(stop);
            // Otherwise the first horse would get the saddle, and the player wouldn't see it in the yard.
            if (PlayerHorseManager.Instance.GetCurrentRidingHorse() is { } ridden)
                EquipCosmeticsScreen.Instance?.EquipHorseCosmeticsUI.SetSelectedHorse(ridden.ID);
            // The list of this horse must be there before it is scrolled.
            await Loop.NextFrame(stop);
            await new ScrollToTackAction(Saddle).Perform(stop);
            await new GuideAction(LessonParts.When(static () => OwnsSaddle),
                new(Saddle, "lesson.wardrobe.saddle") { FirstSight = FirstSightSeconds },
                // After the saddle was removed from the cart, a press on it only opens its details.
                new("Wardrobe.Redo") { When = static () => IsSaddleOff(EquipCosmeticsScreen.Instance?.RedoButton) },
                new("Wardrobe.Undo") { When = static () => IsSaddleOff(EquipCosmeticsScreen.Instance?.UndoButton) },
                new("Wardrobe.Cart", Step: FunnelSteps.CartButton)
                {
                    When = static () => EquipCosmeticsScreen.Instance is { CartButton.Interactable: true },
                },
                new("Cart.Buy", Step: FunnelSteps.BuyButton)).Perform(stop);
            await new WaitForConditionAction(RewardsShown).Perform(stop);
            await new WaitForConditionAction(new InvertCondition(RewardsShown)).Perform(stop);
        }

        /// <summary>True when the saddle is selected but not worn, and the button can bring it back.</summary>
        static bool IsSaddleOff(HxButton? back) =>
            back is { Interactable: true } && EquipCosmeticsScreen.Instance is { CartButton.Interactable: false } screen
            && screen.EquipHorseCosmeticsUI.CurrentlySelectedCosmetic is HorseCosmeticDef { CosmeticID: Saddle };

        static bool OwnsSaddle => HorseCosmeticManager.Instance.GetCosmeticDef(Saddle) is not { } saddle
            || Inventory.Instance.HasItemCount(saddle.ItemID, 1);
    }
}
