using Quorvik.Core;

/// <summary>Tests trying on items, without a screen.</summary>
public class EquipSessionTests
{
    static AvatarCosmeticDef Clothes(string id) => BalancingManager.Get<AvatarCosmeticDefTable>().Get(id)!;
    static HorseCosmeticDef Tack(string id) => BalancingManager.Get<HorseCosmeticDefTable>().Get(id)!;
    static AvatarCosmeticEquipSession Dress() => new(GameState.Instance.PlayerAvatar);
    static string Worn(AvatarCosmeticSlot slot) => GameState.Instance.PlayerAvatar.GetEquippedCosmetic(slot) ?? "";

    static int Complaints(TestGame game) => game.Lines.Count(line => line.Severity >= Severity.Warning);

    static string Cart(ACosmeticEquipSession session) =>
        $"{string.Join(" ", session.UnownedCosmetics.Select(cosmetic => cosmetic.CosmeticID))} "
        + $"{session.CurrencyCostsToPurchase.GetValueOrDefault(CurrencyType.Soft)}";

    [Fact]
    public void Undoing_a_step_also_updates_the_shopping_cart()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var session = Dress();
        var changes = new List<bool>();
        session.OnCosmeticsChanged += changes.Add;
        session.EquipCosmetic(Clothes("sun_hat_hay"));
        session.EquipCosmetic(Clothes("twilly_lantern"));
        Assert.Equal("sun_hat_hay twilly_lantern 1200", Cart(session));
        session.EquipCosmetic(Clothes("twilly_lantern"));
        session.Undo();
        Assert.Equal("sun_hat_hay 300", Cart(session));
        session.UnEquipCosmeticSlot(AvatarCosmeticSlot.Hat);
        session.Redo();
        Assert.Equal((3, 2, " 0"), (session.GetEquipHistoryCount(), session.CurrentHistoryIndex, Cart(session)));
        session.UndoAll();
        session.Undo();
        Assert.Equal([true, true, false, true, false, false, false], changes);
        Assert.Equal("first_helmet", session.GetCurrentSelections()[AvatarCosmeticSlot.Hat]);
        Assert.Equal("first_helmet", Worn(AvatarCosmeticSlot.Hat));
    }

    [Theory]
    [InlineData("tall_boots_crow")] // the player's level is too low
    [InlineData("twilly_lagoon")] // only for members
    [InlineData("poncho_seven_stones")] // a reward of the story
    public void Pieces_that_can_not_be_bought_are_taken_off_again(string id)
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var (session, piece, quiet) = (Dress(), Clothes(id), Complaints(game));
        string before = Worn(piece.Slot);
        session.EquipCosmetic(piece);
        Assert.Equal(" 0", Cart(session));
        bool hasGoneOn = false;
        session.AttemptToApplySelectionsBeforeNavigating(() => hasGoneOn = true, CosmeticsCartUnpurchasedItemsUI.Mode.ClearAndContinue);
        Assert.True(hasGoneOn);
        Assert.Equal((before, before), (session.GetCurrentSelections()[piece.Slot], Worn(piece.Slot)));
        Assert.Equal(quiet, Complaints(game));
    }

    [Fact]
    public void Only_paid_pieces_are_reported_and_worn()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        GameState.Instance.Inventory.SetCurrency(CurrencyType.Soft, 350);
        int bought = 0, together = 0;
        ACosmeticEquipSession.OnCosmeticPurchased += () => bought++;
        ACosmeticEquipSession.OnCosmeticsPurchased += () => together++;
        var session = Dress();
        string neck = Worn(AvatarCosmeticSlot.Neckwear);
        session.EquipCosmetic(Clothes("sun_hat_hay"));
        session.EquipCosmetic(Clothes("twilly_lantern"));
        var rewards = session.ConfirmPurchaseMissingItems();
        Assert.Equal(["sun_hat_hay"], rewards.Rewards.Select(reward => reward.AvatarCosmeticDef?.CosmeticID).OfType<string>());
        Assert.Equal((1, 1, 50), (bought, together, Inventory.Instance.GetCurrency(CurrencyType.Soft)));
        Assert.Equal(("sun_hat_hay", neck), (Worn(AvatarCosmeticSlot.Hat), Worn(AvatarCosmeticSlot.Neckwear)));
        Assert.Equal(" 0", Cart(session));
    }

    [Fact]
    public void Removing_a_piece_from_the_cart_restores_the_last_owned_one()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var session = Dress();
        session.EquipCosmetic(Clothes("sun_hat_hay"));
        session.EquipCosmetic(Clothes("twilly_lantern"));
        session.RemoveCosmeticFromCart("sun_hat_hay");
        Assert.Equal("first_helmet", session.GetCurrentSelections()[AvatarCosmeticSlot.Hat]);
        Assert.Equal("twilly_lantern 900", Cart(session));
        session.ClearCartAndApply();
        Assert.Equal(" 0", Cart(session));
        Assert.Equal("first_helmet", Worn(AvatarCosmeticSlot.Hat));
    }

    [Fact]
    public void A_horse_keeps_unlocked_items_and_loses_removed_ones()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var horse = PlayerHorseManager.Instance.GetCurrentRidingHorse()!;
        horse.UnlockedCosmetics.Remove("trail_starlight");
        horse.AddNewUnlockedCosmetic("trail_together");
        horse.EquipCosmetic(HorseCosmeticSlot.Blanket, "blanket_of_yesterday");
        horse.EquipCosmetic(HorseCosmeticSlot.Saddle, "saddle_of_yesterday");
        var session = new HorseCosmeticEquipSession(horse);
        session.EquipCosmetic(Tack("trail_together"));
        session.EquipCosmetic(Tack("trail_starlight"));
        session.RemoveUnavailableCosmetics();
        session.ApplyCurrentSelections();
        Assert.Equal("trail_together", horse.GetEquippedCosmetic(HorseCosmeticSlot.TrailEffect));
        Assert.Equal("", horse.GetEquippedCosmetic(HorseCosmeticSlot.Blanket));
        Assert.Equal("first_saddle", horse.GetEquippedCosmetic(HorseCosmeticSlot.Saddle));
        Assert.Contains(game.Lines, line => line.Text.Contains("blanket_of_yesterday"));
        Assert.Equal("trail_together", session.GetHorseModelForCurrentSelections().GetEquippedCosmetic(HorseCosmeticSlot.TrailEffect));
    }
}
