public class RewardsPopupTests
{
    static GenericRewardsPopup Popup => HxWindow.Open.OfType<GenericRewardsPopup>().Single();

    [Fact]
    public void After_the_details_of_a_reward_the_popup_continues()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        GenericRewardsPopup.Launch(new([new("oats", 3), new("charm_bell", 1)]), skipLevelUp: false);
        TestGame.Reach("GenericRewardsPopup");
        // The first press shows all cards, the next one closes the popup. In between, the details of a card are opened.
        Popup.HandleCancelButton();
        NotEnoughItemsPopup.Launch("rope", 9);
        TestGame.Reach("NotEnoughItemsPopup");
        HxWindow.Focused!.Close();
        TestGame.Reach("GenericRewardsPopup");
        App.Frame(60);
        TestGame.Reach("GenericRewardsPopup");
        // Rewards that arrive now are added to the open popup.
        RewardManager.Instance.GiveReward("story_chapter_1", showRewardsPopup: true);
        App.Frame(5);
        Popup.SkipAnimations();
        Assert.Equal(5, Popup.Owner.GetBelow<RewardItemScrollGridUI>()!.ScrollGridItemCount());
        Popup.ContinueOnClick();
        Popup.ContinueOnClick();
        TestGame.Reach("MainHubScreen");
        Assert.DoesNotContain(game.Lines, line => line.Severity >= Severity.Warning);
    }

    [Fact]
    public void Of_two_hundred_reward_cards_only_the_visible_ones_are_created()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var rows = BalancingManager.Get<ItemTable>().Rows.Take(200);
        GenericRewardsPopup.Launch(new(rows.Select(item => new RewardItem(item.ItemID, 1))), skipLevelUp: true);
        TestGame.Reach("GenericRewardsPopup");
        App.Frame(10);
        Assert.InRange(Popup.Owner.GetBelow<RewardItemScrollGridUI>()!.VisibleCards().Count(), 10, 20);
        // The cards don't wait for each other either.
        App.Frame(240);
        Popup.ContinueOnClick();
        TestGame.Reach("MainHubScreen");
    }

    [Fact]
    public void A_missing_bonus_video_does_not_block_the_level_up_screen()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        PlayerXPManager.Instance.IncrementXP(5000, "Test");
        GenericRewardsPopup.Launch(new([new("oats", 3)]), skipLevelUp: false);
        TestGame.Reach("GenericRewardsPopup");
        Popup.SkipAnimations();
        Popup.BonusRewardIVIOnClick();
        Popup.ContinueOnClick();
        App.Frame(60);
        Assert.IsNotType<GenericRewardsPopup>(HxWindow.Focused);
        for (int i = 0; i < 20 && HxWindow.Open.OfType<GenericRewardsPopup>().Any(); i++)
        {
            if (HxWindow.Focused is not GenericRewardsPopup) HxWindow.Focused?.HandleCancelButton();
            App.Frame(60);
        }
        TestGame.Reach("MainHubScreen");
    }
}
