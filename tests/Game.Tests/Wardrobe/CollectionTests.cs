using static CollectionManager;

public class CollectionTests
{
    static CollectionManager Book => CollectionManager.Instance;

    [Fact]
    public void Every_entry_of_the_collection_book_has_a_page_a_name_and_a_picture()
    {
        using var game = new TestGame();
        Assert.InRange(Book.Registry.All.Count, 400, 600);
        foreach (var one in Book.Registry.All)
        {
            Assert.True(Book.Registry.GetContainerIds(one).Count >= 2, $"{one.CollectibleId} lies on no page");
            Assert.True(one.GetLocalisedName() is { Length: > 0 } name && name[0] != '#', $"{one.CollectibleId} has no name");
            Assert.True(CollectibleIconComponent.FindPictures(one).Icon != null, $"{one.CollectibleId} has no picture");
        }
        foreach (var category in CollectionCategoriesDatabase.All.Categories)
            foreach (var page in category.Subcategories)
                Assert.NotEqual(CollectibleVisibility.AlwaysHidden, Book.Registry.GetContainerVisibility(page.ID));
    }

    /// <summary>The rules for the order only fit together within a page, so new rows in the tables could break them.</summary>
    [Fact]
    public void Pages_of_the_collection_book_have_a_fixed_order()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var random = new Random(5);
        foreach (var page in CollectionCategoriesDatabase.All.Categories.SelectMany(static category => category.Subcategories))
            foreach (var set in Book.Registry.GetByTypeMask(page.CollectibleTypeMask).GroupBy(one => page.GroupItems ? one.SetId : ""))
            {
                var entries = set.GroupBy(static one => one.VariantGroupId.Length > 0 ? one.VariantGroupId : one.CollectibleId)
                    .Select(static group =>
                    {
                        var entry = new CollectibleVariantSet("");
                        foreach (var one in group) entry.Add(one);
                        return entry;
                    }).ToArray();
                string[] first = Sorted();
                for (int i = 0; i < 5; i++)
                {
                    random.Shuffle(entries);
                    Assert.Equal(first, Sorted());
                }

                string[] Sorted() => [.. entries.Order(new CollectibleVariantSetComparer()).Select(static entry => entry[0].CollectibleId)];
            }
    }

    [Fact]
    public void The_collection_book_stores_the_horse_that_first_brought_an_entry()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var hazel = PlayerHorseManager.Instance.GetCurrentRidingHorse()!;
        Assert.True(Book.TryGetHorseReference(hazel.Visuals.ColourID, out long who));
        Assert.Equal(hazel.ID, who);
        Book.Acquire(hazel.Visuals.ColourID, 999);
        Assert.True(Book.TryGetHorseReference(hazel.Visuals.ColourID, out who) && who == hazel.ID);

        var told = new List<string>();
        Book.OnCollectibleAcquired += one => told.Add(one.CollectibleId);
        int visible = Book.TotalVisible;
        Inventory.Instance.IncrementItem("worn_scarf_sunrise", 1, "test");
        Assert.Equal(visible + 1, Book.TotalVisible);
        Inventory.Instance.IncrementItem("worn_scarf_sunrise", -1, "test");
        Inventory.Instance.IncrementItem("worn_scarf_sunrise", 1, "test");
        Inventory.Instance.IncrementItem("oats", 1, "test");
        Book.Acquire("no_such_thing");
        Assert.Equal(["scarf_sunrise"], told);
        Assert.Equal((CollectibleState.Acquired, true), (Book.GetState("scarf_sunrise"), Book.IsNew("scarf_sunrise")));
    }

    [Theory]
    [InlineData(0, 500, 1, 8, 0)]
    [InlineData(8, 500, 2, 8, 0)]
    [InlineData(20, 500, 3, 12, 4)]
    [InlineData(400, 500, 0, 172, 72)]
    [InlineData(12, 14, 0, 14 - 328, 12 - 328)]
    public void The_progress_bar_runs_from_the_last_reward_to_the_next(int acquired, int visible, int next, int required, int progress)
    {
        using var game = new TestGame();
        CollectionRewardTrack.GetRewardProgress(acquired, visible, out var step, out int whole, out int part);
        Assert.Equal((next, required, progress), (step?.Index ?? 0, whole, part));
    }

    [Fact]
    public void All_rewards_of_the_collection_book_are_given_once_and_shown_together()
    {
        using var game = new TestGame(static state =>
        {
            PracticeGame.AddShares(state);
            state.Collection.CollectedRewardIndices.Clear();
        });
        Assert.True(Book.HasUncollectedRewards(out int count, out var steps) && count > 3);
        int amber = Inventory.Instance.GetCurrency(CurrencyType.Premium);
        int expected = steps.Sum(static step => RewardManager.Instance.GetRewardDef(step.RewardID)!.Currencies
            .Where(static one => one.Currency == CurrencyType.Premium).Sum(static one => one.Amount));
        TestGame.Reach("MainHubScreen");
        Quorvik.TreeFlowManager.FlowManager.Instance.ReliableTrigger("CollectionRewardTrackPopup");
        TestGame.Reach("CollectionRewardTrackPopup");
        var popup = (CollectionRewardTrackPopup)HxWindow.Focused!;
        popup.OnClaim();
        popup.OnClaim();
        TestGame.Reach("GenericRewardsPopup");
        Assert.Equal(amber + expected, Inventory.Instance.GetCurrency(CurrencyType.Premium));
        Assert.False(Book.HasUncollectedRewards());
    }

    [Fact]
    public void A_new_reward_of_the_collection_book_is_also_announced_before_the_first_ride()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        Book.HasUncollectedRewards(out int before, out _);
        foreach (var one in Book.Registry.All)
        {
            Book.Acquire(one.CollectibleId);
            if (Book.HasUncollectedRewards(out int count, out _) && count > before) break;
        }
        TestGame.Until(static () => ToastsOverlay.Instance.Owner.Transform[0][0].Count > 0);
    }

    [Fact]
    public void The_closest_camera_that_shows_everything_is_used()
    {
        const CollectibleType hat = CollectibleType.Hat, top = CollectibleType.Top;
        var place = new SceneObject("Mannequin").Transform;
        var cameras = ((CollectibleType[])[hat, hat | top, CollectibleType.AvatarClothing])
            .Select(types => new CosmeticsMannequinsDisplay.CollectibleTypeCamera(types, new(), place, 0)).ToArray();
        foreach (var (shown, best) in ((CollectibleType, int)[])
            [(hat, 0), (hat | top, 1), (hat | CollectibleType.Footwear, 2), (CollectibleType.None, 0), (CollectibleType.Saddle, -1)])
            Assert.Equal(best, Array.IndexOf(cameras, CosmeticsMannequinsDisplay.GetBestCamera(cameras, shown)));
    }
}
