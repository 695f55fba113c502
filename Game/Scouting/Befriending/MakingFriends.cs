using Quorvik.UI;

/// <summary>Builds what is to be found while riding in the valley: wild horses to befriend, and pickups beside the trails.</summary>
static class MakingFriends
{
    public static void Build(RideParts ride)
    {
        ride.Add(
            new CorrallingManager
            {
                // Long enough for the player to ride on after the film in which a horse was found.
                HorseStateChangeCooldown = 6,
                HorseFoundSfx = GameSounds.Find(GameSounds.HorseFound), NearbyHorseSfx = GameSounds.Find(GameSounds.HorseNearby),
                FoundCinematic = Film(ride, CorrallingCinematicType.FoundHorse),
                BefriendingCinematic = Film(ride, CorrallingCinematicType.BefriendingHorse),
            },
            // About two pickups per minute at a trot.
            new PickupManager { MinSpawnCooldown = 4, MaxSpawnCooldown = 7 }, new PowerUpManager());
        Display(ride);
        if (Driver.IsOn) FriendCommands.Add();
        var map = ValleyMap.Current;
        foreach (var spot in map.Pickups)
            ride.Add(new SceneObject($"Pickup spot {spot.Location}", spot.Position)
            {
                new PickupItemSpawnPoint { ZoneId = map.ZoneOf(spot.Location) },
            });
    }

    static CorrallingCinematic Film(RideParts ride, CorrallingCinematicType type)
    {
        var director = new Director { TimeKind = TimeKind.Game };
        var binding = new HxTimelineBinding { Director = director };
        var film = new CorrallingCinematic
        {
            Type = type, TimelineBinding = binding,
            HeartFilledSfx = GameSounds.Find(GameSounds.HeartFilled), BreathSfx = GameSounds.Find(GameSounds.SleeveBreath),
        };
        ride.Add(new SceneObject($"Film {type}") { director, binding, film });
        return film;
    }

    static void Display(RideParts ride)
    {
        var ring = new CorralRing();
        ride.Add(ring.Build());
        var heart = new CorralHeart();
        var lights = new ParticleEffect
        {
            Materials = { HoofSprites.Glow }, Loops = true, Duration = 1, Prewarm = true, Most = 90, Life = new(2.5f, 5),
            Speed = new(4, 22),
            Size = new(16, 74), Shape = new(EmitKind.Box, new(1900, 1060, 0)), Gravity = new(0, 5, 0),
            ColourA = Colour.Hex(0xFFE9B0, 0.30f), ColourB = Colour.Hex(0xF7B9C4, 0.34f), SizeOverLife = new((0, 0), (0.3f, 1), (1, 0.3f)),
            ColourOverLife = new((0, Colour.White), (0.6f, Colour.White), (1, new(1, 1, 1, 0))),
        };
        var vignette = new RawImage { Picture = Vignette.Build(clear: 0.62f, fade: 0.75f), TakesPointers = false };
        ride.Places.Corral.Add(
        [
            new Box("Vignette", Pin.Fill()) { vignette },
            new Box("Lights", Pin.At(Align.Centre, 10, 10)) { lights },
            heart.Build(),
            Banner(out var banner),
            RehabBadgeFlyUp.Build(out var badge),
            new Box("Corral display")
            {
                new CorralToyUI
                {
                    Heart = heart, Ring = ring, BannerUI = banner.Owner, BannerTweenAnimator = banner, ScreenSpaceUIParticles = lights,
                    Vignette = vignette, RehabBadgeFlyup = badge, HeartBeatSfx = GameSounds.Find(GameSounds.HeartBeat),
                },
            },
        ]);
    }

    /// <summary>The banner that says that a wild horse is near; below the line with the current instruction.</summary>
    static Box Banner(out TweenAnimator animator) => new("Somebody is near", Pin.At(Align.Top, 0, 92, y: -Gap.Margin - 78), active: false)
    {
        Skin.Surface("plate"), new SizeFitter { Fits = Axis.Width },
        new Row { Padding = new(Gap.Wide, 0), Spacing = Gap.Base, Alignment = Align.Centre },
        new TweenAnimator
        {
            AutoPlay = TweenAnimator.AutoPlayMode.PlayWhenEnabled, IgnoreTimeScale = false, EntrySequence = Moves.SlideIn(Side.Top, 0.5f),
            ExitSequence = Moves.SlideOut(Side.Top, 0.3f),
        }.As(out animator),
        new Box("Head")
        {
            new LayoutElement { Preferred = new(64, 64) }, Skin.Picture(Skin.Icon("horse-head")),
            new TweenAnimator { AfterEntrySequence = Moves.Sway(9, 0.45f), Looping = true, LoopType = LoopKind.Yoyo },
        },
        Ui.Heading(Words.Of("corral.nearby"), TextSize.Heading, Palette.Cream),
        Ui.Icon("tracks", 52),
    };
}
