using Hx.CloudSave;
using Quorvik.Core;
using Quorvik.QualitySettings;
using Quorvik.Tutorial;
using Quorvik.UI;

/// <summary>Builds the managers that live as long as the game; a soft restart builds them again.</summary>
static class BootScene
{
    [Scene("Boot")]
    static void Build(Scene scene)
    {
        scene.Add(AnalyticsScene.Managers());
        if (AdServices.Build() is { } ads) scene.Add(ads);
        scene.Add(Managers());
        scene.Add(HorsePortraitManager.Build());
        scene.Add(AvatarPortraitManager.Build());
        scene.Add(PosterGenerator.Build());
        scene.Add(Stage.Build());
        scene.Add(FlyUps());
        // These objects survive a soft restart, so they are built only once.
        if (!TutorialViewController.Exists)
            scene.Add(new("Lessons")
            {
                new HxTutorialViewController { Layer = WindowLayers.Tutorials, DarkColour = Palette.Walnut with { A = 0.4f } },
            });
        scene.Add(AspectRatioLimiterOverlay.Build(WindowLayers.Bars, Colour.Black));
        scene.Add(new("Boot")
        {
            new BootProgressManager(),
            new HxSingletonInitialiser().As(out var table),
            new BootFlow { SingletonInitialiser = table },
            new BootResourceLoader(),
        });
    }

    /// <summary>The layer on which rewards fly over all screens to the counters of the menu frame.</summary>
    static Box FlyUps() => new("Fly-ups")
    {
        new Canvas { Layer = WindowLayers.FlyUps },
        new Box("Icons").As(out var icons),
        new FlyUpManager { FlyUpParent = icons.Transform, FlyUpTime = 0.5f },
    };

    static SceneObject Managers() => new("Managers")
    {
        new BalancingManager(),
        new GameSaveManager(),
        new HxCloudSaveHelper(),
        new HxCloudSaveConflictSingleton(),
        ConsentPopups.Manager(),
        new HxConsentManager(),
        new HxAdvertising(),

        new HxPlayerInput(),
        new CameraManager(),
        new AudioManager(),
        new PhotoObjectiveContextManager(),
        new QualitySettingsManager { QualitySettingsData = QualitySettingsData.All },
        new QualityGraphicsHandler(),
        TextLook.Switcher(),
        new RenderingEffectsManager(),
        new RenderScaleHandler { MaxResolution = 2160 },
        new FrameRateMonitor(),
        new ObjectPoolManager(),

        new LevelLoadingManager(),
        new SpawnPointManager(),
        new ProximityManager(),
        new DatabaseManager(),
        new PointOfInterestManager { ConversationStartSfx = Bundle.Find<SoundEvent>(UiSounds.ConversationStart) },
        new HorseVisualSystem(),
        new PlayerAvatarManager(),
        new NPCPortraitManager(),

        new HorseGachaManager(),
        new HorseTraitsManager(),
        new RehabManager(),
        new ScoutingManager(),
        new TimeTrialManager(),
        new FlagChaseManager(),
        new BarrelRacingManager(),
        new NPCChallengerManager(),
        new NPCCommunityManager(),
        new DressUpCompManager(),

        new Inventory(),
        new HorseCosmeticManager(),
        new AvatarCosmeticManager(),
        new CollectionManager(),
        new TradingManager(),
        new SubscriptionsManager(),
        new OfferManager { OfferUIDatabase = OfferLooks.Database },
        new HxInGameStoreManager(),

        new BondingManager(),
        new LevelUpManager { LevelUpDelayTime = 1, XPBarLerpTime = 1.6f },
        new DailyLogInCalendarManager(),
        new HxTutorialManager(),
        new StoryManager(),
        new DailyMissionsManager(),
        new StatsTracker(),
        new HxCheats(),
    };
}
