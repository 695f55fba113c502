using Quorvik.Tutorial;
using static HxFunnelSteps;

static partial class FirstHour
{
    /// <summary>
    /// Waits until the player has chosen a piece of tack, or goes back without. Vessa pays for it, so only pieces up to her coins are
    /// listed. Ends at once if the player owns the saddle already, or couldn't pay for it.
    /// </summary>
    sealed class BuyTackAction : ATutorialAction
    {
        public const string ID = "Wardrobe_BuyTack";

        const string Saddle = "saddle_walnut_common", DearestPresent = "blanket_clover_uncommon";
        const string Pieces = "Wardrobe.Pieces", MainButton = "Wardrobe.Cart";

        /// <summary>The coins that Vessa gives before: enough for every uncommon piece.</summary>
        public static int VessasCoins => PriceOf(DearestPresent)?.GetValueOrDefault(CurrencyType.Soft) ?? 0;

        public override async Task Perform(CancellationToken stop)
        {
            if (!CanBuySaddle) return;
            if (HxWindow.Focused is GameScreen) TransitionLoadingScreen.Announce("lesson.way.tack_room");
            await new ComeToAction(TutorialHxWindow.EquipCosmeticsScreen,
                static () => new ASelectCosmeticsScreen.ContextData(ASelectCosmeticsScreen.EquipMode.Horse)).Perform(stop);
            await ClosedFrame(MenuFrameElements.BackButton).Perform(stop);
            if (EquipCosmeticsScreen.Instance is not { } screen) return;
            await Prepare(screen, stop);
            bool isTaken = false;
            screen.OnPresentTaken += Take;
            string[] free = [Pieces, "Wardrobe.Horses", "Frame.BackButton"];
            await new GuideAction(LessonParts.When(() => isTaken),
                new(Pieces) { Choice = free },
                new(MainButton, Step: FunnelSteps.CartButton, Aside: true)
                {
                    Choice = free, When = static () => EquipCosmeticsScreen.Instance is { CartButton.Interactable: true },
                }).Perform(stop);
            HxTutorialManager.SendFunnelEvent(FunnelSteps.BuyButton, "");
            await ClosedFrame().Perform(stop);

            void Take()
            {
                isTaken = true;
                // Saved together with the piece, so that there is only one present, even if the game ends right afterwards.
                TutorialManager.Instance.MarkAndSaveCompleted(ID);
            }
        }

        static async Task Prepare(EquipCosmeticsScreen screen, CancellationToken stop)
        {
            // The player may own fewer coins after a restart.
            screen.CoinsForTack = Math.Min(VessasCoins, Inventory.Instance.GetCurrency(CurrencyType.Soft));
            screen.SetEquipMode(ASelectCosmeticsScreen.EquipMode.Horse);
            if (PlayerHorseManager.Instance.GetCurrentRidingHorse() is { } ridden)
                screen.EquipHorseCosmeticsUI.SetSelectedHorse(ridden.ID);
            await new ScrollToTackAction(Saddle).Perform(stop);
        }

        static bool CanBuySaddle => HorseCosmeticManager.Instance.GetCosmeticDef(Saddle) is { } saddle
            && !Inventory.Instance.HasItemCount(saddle.ItemID, 1) && PriceOf(Saddle) is { } price
            && price.All(static cost => Inventory.Instance.CanAfford(cost.Key, cost.Value));

        static Dictionary<CurrencyType, int>? PriceOf(string tack) =>
            HorseCosmeticManager.Instance.GetCosmeticDef(tack) is { } piece
                ? Utils.GetCostForItem(piece.ItemID)?.GetTotalCurrencyCosts() : null;
    }
}
