using Quorvik.Tutorial;
using static GuideAction;
using static HxFunnelSteps;

static partial class FirstHour
{
    /// <summary>
    /// Waits until the player has bought any tack, or has gone back to the yard without. Vessa pays for it, so only pieces up to her coins
    /// are listed, and the player chooses one of them. Ends at once if the player owns the saddle already, or couldn't pay for it.
    /// </summary>
    sealed class BuyTackAction : ATutorialAction
    {
        const string Saddle = "saddle_walnut_common", DearestPresent = "blanket_clover_uncommon";
        const string Pieces = "Wardrobe.Pieces", Cart = "Wardrobe.Cart", Back = "Frame.BackButton";

        /// <summary>The coins that Vessa gives before: enough for every uncommon piece.</summary>
        public static int VessasCoins => PriceOf(DearestPresent)?.GetValueOrDefault(CurrencyType.Soft) ?? 0;

        static int OwnedTack => HorseCosmeticManager.Instance.GetAllCosmeticDefs()
            .Count(piece => Inventory.Instance.HasItemCount(piece.ItemID, 1));

        public override async Task Perform(CancellationToken stop)
        {
            if (!CanBuySaddle) return;
            if (HxWindow.Focused is GameScreen) TransitionLoadingScreen.Announce("lesson.way.tack_room");
            await new ComeToAction(TutorialHxWindow.EquipCosmeticsScreen,
                static () => new ASelectCosmeticsScreen.ContextData(ASelectCosmeticsScreen.EquipMode.Horse)).Perform(stop);
            try { await Guide(stop); }
            finally
            {
                if (EquipCosmeticsScreen.Instance is { } screen) screen.CoinsForTack = null;
            }
        }

        async Task Guide(CancellationToken stop)
        {
            string[] free = [Pieces, "Wardrobe.Tools", "Wardrobe.Horses", Back];
            var left = new GuideAction(
                LessonParts.Any(new HasMoreTackCondition(OwnedTack), LessonParts.At(TutorialHxWindow.MainHubScreen)),
                // In the upper corner, because the text would otherwise cover the horse's legs.
                new(Pieces, "lesson.wardrobe.choose") { Choice = free, NoteTarget = Back, IsNoteBelow = true },
                new(Cart, "lesson.wardrobe.cart", FunnelSteps.CartButton, Aside: true)
                {
                    Choice = free, IsNoteApart = true, NoteTarget = Cart, IsNoteClose = true,
                    When = static () => EquipCosmeticsScreen.Instance is { CartButton.Interactable: true },
                },
                new("Cart.Buy", "lesson.wardrobe.buy", FunnelSteps.BuyButton)
                {
                    Choice = ["Cart.Back", "Cart.Pieces"],
                }).Perform(stop);
            EquipCosmeticsScreen? prepared = null;
            MenuFrameElements? shown = null;
            while (!left.IsCompleted)
            {
                var frame = HxWindow.Focused is EquipCosmeticsScreen or EquipCosmeticsCartPopup
                    ? MenuFrameElements.BackButton
                    : MenuFrameElements.DisableVelqorID;
                if (frame != shown) await ClosedFrame((shown = frame).Value).Perform(stop);
                if (HxWindow.Focused is EquipCosmeticsScreen screen && screen != prepared) await Prepare(prepared = screen, stop);
                await Loop.NextFrame(stop);
            }
            await left;
            await ClosedFrame().Perform(stop);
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

        sealed class HasMoreTackCondition(int before) : ATutorialCondition
        {
            public override bool IsConditionMet() => OwnedTack > before;
        }
    }
}
