using Quorvik.TreeFlowManager;
using POI = PointOfInterestManager;

public class PlacesTests
{
    static POI Points => POI.Instance;
    static CooldownIngredientManager Plants => CooldownIngredientManager.Instance;

    static PointOfInterest Point(string id) => Points.GetPointOfInterestInstances(id)![0];

    static void Ride()
    {
        Assert.True(LevelLoadingManager.Instance.EnterGame(new BefriendingGameModeContext()));
        TestGame.Reach("Game");
    }

    [Fact]
    public void The_story_switches_points_of_interest_on_and_off()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        Ride();
        // Stones appear with their mission, the rockfall disappears when the path is open, and the water is low from the second mission
        // until the spring.
        foreach (var (chapter, mission, objective, isStone, isRockfall, isLow) in new[]
        {
            (1, 1, 1, false, true, false), (2, 1, 9, false, true, true), (2, 2, 1, true, true, true), (5, 2, 2, true, true, true),
            (5, 2, 3, true, false, true), (5, 3, 2, true, false, false),
        })
        {
            GameState.Instance.StoryProgress.AddNewStorylineProgress("main").SetCurrentProgress(chapter, mission, objective, []);
            Points.RefreshPOIPermanentlyActiveStates();
            Points.RefreshInstanceActiveStates(refreshForMap: false);
            Assert.Equal((isStone, isRockfall), (Point("moss_stone").Owner.Active, Point("rockfall").Owner.Active));
            Assert.Equal((isLow, !isLow), (Point(DaleWater.Low).Owner.Active, Point(DaleWater.Full).Owner.Active));
        }

        var trough = Point("long_trough");
        Assert.Equal(MapIndicatorType.Empty, trough.IndicatorType);
        Points.AddMissionPOIData(new(null, new PointOfInterestObjective(), "long_trough", PointOfInterest.POIType.Search, "m02_long_trough",
            ConversationCharacter.Pimsy));
        App.Frame(2);
        Assert.Equal(("m02_long_trough", MapIndicatorType.POIStory), (trough.ConvoID, trough.IndicatorType));
        Assert.InRange(trough.UncertaintyRadius, 25, 40);

        // The next visit has no conversation: the previous one must not be repeated.
        Points.AddPOIData(new("long_trough", PointOfInterest.POIType.Goto));
        App.Frame(2);
        Assert.Equal(("", MapIndicatorType.POI, PointOfInterest.POIType.None), (trough.ConvoID, trough.IndicatorType, trough.PoiType));
        string? used = null;
        Points.OnPointOfInterestInteracted += id => used = id;
        trough.Interact();
        Assert.Equal(("long_trough", false), (used, trough.IsInteractable));
        Points.RemovePOIData("long_trough");
        App.Frame(2);
        Assert.False(trough.IsInteractable);
    }

    [Fact]
    public void The_next_place_of_the_story_is_shown_on_the_open_map()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        FlowManager.Instance.ReliableTrigger("ScoutScreen");
        TestGame.Reach("ScoutScreen");
        Points.AddMissionPOIData(new(null, new PointOfInterestObjective(), "long_trough", PointOfInterest.POIType.Goto));
        App.Frame(2);
        Assert.Equal(MapIndicatorType.POIStory, Point("long_trough").IndicatorType);
    }

    [Fact]
    public void A_plant_can_be_gathered_once_and_grows_back()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        Ride();
        var told = new List<(string, int)>();
        Plants.OnIngredientCollected += (item, amount) => told.Add((item, amount));
        long now = HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();
        Assert.Equal(-1, Plants.GetShortestIncompleteCooldownEndTime());
        Assert.Equal((3, 0, 0), (Plants.CollectItem("apple", "apple_1"), Plants.CollectItem("apple", "apple_1"),
            Plants.CollectItem("soup", "x")));
        Assert.Equal([("apple", 3)], told);
        long end = Plants.GetCooldownEndTime("apple_1");
        Assert.InRange(end - now, 600, 602);
        Assert.Equal(end, Plants.GetShortestIncompleteCooldownEndTime());
        Assert.Equal(("ashgrove_ranch", "apple"),
            (Plants.GetZoneItemIsCollectedFrom("apple"), Plants.GetCooldownItemInZone("ashgrove_ranch")));

        var trees = new List<CooldownIngredientLocationGroup>();
        Scenes.FindAll(trees);
        var apples = trees.Find(group => group.ItemID == "apple")!;
        Assert.Equal(3, apples.GetNumReadyToCollect());
        TestGame.Skip(TimeSpan.FromSeconds(end - HxTimeKeeper.Instance.GetReliableTimeSinceEpoch()));
        Assert.Equal((4, 3), (apples.GetNumReadyToCollect(), Plants.CollectItem("apple", "apple_1")));
        // Tasks that ask for apples also count those for which the inventory has no room.
        Inventory.Instance.IncrementItem("apple", 1000, "Test");
        Assert.Equal((3, false), (Plants.CollectItem("apple", "apple_2"), Plants.IsReady("apple_2")));
        Assert.Equal(("apple", 3), told[^1]);
    }

    [Fact]
    public void Gifts_that_horses_ask_for_first_can_be_gathered_in_the_open_regions_in_one_visit()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        Ride();
        const int Places = 4, LastBeforeTrades = 4;
        var gifts = BalancingManager.Get<HorseBondLevelUpCostTable>().Rows.Where(row => row.TargetLevel <= LastBeforeTrades).ToList();
        Assert.Equal(6, gifts.Count);
        foreach (var gift in gifts)
        {
            Assert.True(Plants.GetZoneItemIsCollectedFrom(gift.ItemID) is "ashgrove_ranch" or "lark_meadow", gift.ItemID);
            Assert.Equal(gift.ItemID, ScoutScreen.PlaceOf(BalancingManager.Get<ItemTable>().Get(gift.ItemID)!).OpenPlantID);
            int before = Inventory.Instance.GetItemCount(gift.ItemID);
            for (int i = 1; i <= Places; i++) Plants.CollectItem(gift.ItemID, $"{gift.ItemID}_{i}");
            Assert.InRange(Inventory.Instance.GetItemCount(gift.ItemID) - before, gift.Amount, int.MaxValue);
        }
    }

    [Fact]
    public void A_plants_map_indicator_appears_with_its_region_and_can_be_tracked()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        Ride();
        var map = GameHUD.Current!.Minimap.IndicatorManager;
        MapIndicatorUI Sign(string item) =>
            map.Indicators.First(sign => sign.Target is CooldownIngredientLocationGroup group && group.ItemID == item).IndicatorUI!;
        TestGame.Until(() => map.Indicators.Count(sign => sign.Target is CooldownIngredientLocationGroup) == 11);
        Assert.False(Sign("thyme").Owner.Active);
        UnlocksManager.Instance.ManualUnlock("the_grumbles");
        Assert.True(Sign("thyme").Owner.Active);

        ScoutingManager.Instance.SetTrackedCooldownItem("apple");
        map.RefreshIndicators();
        for (int tree = 1; tree <= 4; tree++)
        {
            Assert.Equal("apple", ScoutingManager.Instance.GetTrackedCooldownItemID());
            Plants.CollectItem("apple", $"apple_{tree}");
        }
        Assert.Null(ScoutingManager.Instance.GetTrackedCooldownItemID());
    }

    [Fact]
    public void Plants_stay_tracked_when_the_player_has_enough_and_has_used_them()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        Ride();
        var scouting = ScoutingManager.Instance;
        int apples = Inventory.Instance.GetItemCount("apple");
        Assert.False(Utils.TrySpendItemsWithErrorPopup("apple", apples + 4, "Test"));
        TestGame.Reach("NotEnoughItemsPopup");
        Assert.Equal(apples + 4, scouting.CountNeeded("apple"));
        scouting.SetTrackedCooldownItem("apple");
        for (int tree = 1; tree <= 3; tree++) Plants.CollectItem("apple", $"apple_{tree}");
        Assert.True(Utils.TrySpendItemsWithErrorPopup("apple", apples + 4, "Test"));
        Assert.Equal("apple", scouting.GetTrackedCooldownItemID());
        Assert.NotEqual(apples + 4, scouting.CountNeeded("apple"));
    }

    [Fact]
    public void Each_wild_horse_has_one_map_indicator_until_it_is_befriended()
    {
        using var game = new TestGame(state =>
        {
            PracticeGame.AddShares(state);
            state.ScoutingSession.StartNewSession();
            for (int i = 0; i < 3; i++) state.ScoutingSession.AddScoutedHorse(new HorseModel(), 30);
            state.ScoutingSession.Horses[1].State = ScoutingSessionModel.ScoutedHorseState.Befriended;
        });
        Ride();
        var proxies = new List<HorseProximityObject>();
        for (int i = 0; i < 2; i++) MapProxyManager.Instance.SetupProxiesForExistingHorses(GameState.Instance.ScoutingSession.Horses);
        Scenes.FindAll(proxies);
        Assert.Equal(2, proxies.Count(proxy => proxy.ScoutedHorse != null));
        MapProxyManager.Instance.UnassignHorseProxies();
        Assert.Same(proxies[0], MapProxyManager.Instance.GetHorseProximityObject());
    }

    [Fact]
    public void Searching_for_a_horse_ends_when_its_circle_is_removed()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        Ride();
        var session = GameState.Instance.ScoutingSession;
        var horse = session.AddScoutedHorse(new HorseModel(), 30);
        horse.SetUncertainty(PlayerUtils.GetCurrentPosition()!.Value, 30);
        MapProxyManager.Instance.SetupProxiesForExistingHorses([horse]);
        var minimap = GameHUD.Current!.Minimap;
        TestGame.Until(() => minimap.CertaintyPulse.Active);
        minimap.IndicatorManager.Indicators.First(sign => (sign.Target as HorseProximityObject)?.ScoutedHorse == horse)
            .IndicatorUI!.ToggleUncertaintyArea(false);
        TestGame.Until(() => !minimap.CertaintyPulse.Active);
    }

    [Fact]
    public void Guidance_to_a_target_continues_in_the_next_ride()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        Ride();
        var guide = new WayfindableComponent();
        Scenes.Kept.Add(new SceneObject("Guide") { guide });
        guide.EnableWayfindable(true);
        static bool IsShown(WayfindableComponent guide) =>
            GameHUD.Current?.WayfindingUI.ActiveIcons.Any(icon => icon.Wayfindable == guide) == true;
        TestGame.Until(() => IsShown(guide));
        var first = GameHUD.Current;
        Assert.True(LevelLoadingManager.Instance.ReloadGame(new BefriendingGameModeContext()));
        TestGame.Until(() => GameHUD.Current is { } hud && hud != first && IsShown(guide));
        guide.EnableWayfindable(false);
        TestGame.Until(() => !IsShown(guide));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_sign_above_a_target_is_above_it_in_all_languages(bool beginsAtRight)
    {
        using var app = new TestApp();
        LayoutGroup.BeginsAtRight = beginsAtRight;
        try
        {
            var box = WayfinderIconUI.Build(out var icon);
            Scenes.Active.Add(new Box("Screen") { new Canvas(), box });
            icon.Init(new WayfindableComponent());
            icon.RotateArrow(-90);
            App.Frame(2);
            Assert.True(icon.Sign.Transform.Position.Y > icon.Transform.Position.Y);
        }
        finally { LayoutGroup.BeginsAtRight = false; }
    }

    [Fact]
    public void Map_indicators_at_the_edge_point_outwards()
    {
        foreach (var (x, y, degrees) in new[] { (0f, 1f, 0f), (1, 0, -90), (-1, 0, 90), (0, 0, 0) })
            Assert.Equal(degrees, MapIndicatorUI.EdgeAngle(new(x, y)), 0.01f);

        // An ellipse of 200 x 100 around (0, 10).
        var bounds = new Rect(-100, -40, 200, 100);
        foreach (var (x, y, isBehind, atX, atY, degrees, isOutside) in new[]
        {
            (10f, 20f, false, 10f, 20f, -90f, false), (900, 10, false, 100, 10, 0, true), (0, 900, false, 0, 60, 90, true),
            (0, 10, true, 0, -40, -90, true), (80, -30, false, 70.71f, -25.36f, -26.57f, true), (60, -20, false, 60, -20, -90, false),
        })
        {
            var at = WayfindingUI.OnEllipse(bounds, new(x, y), isBehind, out bool outside, out float turned);
            Assert.Equal((isOutside, true), (outside, Vector2.Distance(at, new(atX, atY)) < 0.01f));
            Assert.Equal(degrees, turned, 0.01f);
        }
    }

    [Fact]
    public void The_minimap_draws_its_renderers_by_queue_and_height()
    {
        using var app = new TestApp();
        var scene = Scenes.Active;
        MeshRenderer Sheet(string name, float height, int queue)
        {
            var sheet = new MeshRenderer { Materials = { new("Plain") { Queue = queue } } };
            sheet.Materials[0]!.Queue = queue;
            scene.Add(new(name, new(0, height, 0)) { sheet });
            return sheet;
        }
        MeshRenderer top = Sheet("Top", 2, 3000), low = Sheet("Low", 1, 3000), land = Sheet("Land", 5, 2000), gone = Sheet("Gone", 0, 2000);
        var collection = new MinimapRendererCollection();
        var all = new SceneObject("Map") { collection };
        foreach (var sheet in (MeshRenderer[])[top, low, land, gone]) all.Add(sheet.Owner);
        scene.Add(all);
        var eye = new SceneObject("Eye", new(0, 9, 0), Angles.FromEuler(new(90, 0, 0)));
        scene.Add(eye);
        Assert.Equal([gone, land, low, top], collection.GetRenderers(eye.Transform));
        gone.Owner.Destroy();
        Assert.Equal([land, low, top], collection.GetRenderers(eye.Transform));
    }
}
