namespace Content.Sounds;

/// <summary>Defines which piece of music is played where, and which of its parts.</summary>
sealed class MusicSounds(Shelf fanfares, IReadOnlyDictionary<Piece, Record> records) : ASoundBook(fanfares)
{
    const string System = "MusicSystem";
    static readonly string[] s_races = ["TimeTrials", "BarrelRacing", "FlagChase"];

    /// <summary>When the player loses a wild horse, the lullaby goes on for a while, because the player often finds it again.</summary>
    static readonly LateChange s_lostHorse = new("RidingState", "Befriending", "Exploring", 10);

    public override IEnumerable<SoundEvent> Events =>
    [
        Event("Music", "Music", [.. Menus, .. Talks, .. Ride, .. Befriending, .. Races, new Voice().During(System, "Silent")],
            late: s_lostHorse),
        Event(GameSounds.ClipMusic, AudioManager.FilmGroup, [.. Enum.GetValues<Stem>().Select(stem => Play(Pieces.OpenGate, stem, 0.75f))]),
        Event(GameSounds.LetterMusic, AudioManager.FilmGroup, [.. Enum.GetValues<Stem>().Select(stem => Play(Pieces.Letter, stem, 0.8f))]),
    ];

    IEnumerable<Voice> Menus =>
    [
        Opening, .. Full(Pieces.Morning, "MainHub", "RidingClub"), .. Full(Pieces.OpenGate, "Scouting"),
        .. Care,
        .. Full(Pieces.Ribbons, "Wardrobe", "StyleEventRidingClub"),
        // For the photograph after a show. The film before it lasts five to seven seconds and has its own music.
        .. Enum.GetValues<Stem>().Select(stem => After(Pieces.Ribbons, stem, 4).During(System, "DressUpCompetition")),
    ];

    /// <summary>
    /// The accompaniment of the valley's melody, without the melody itself, which follows in the intro. It fades out at once, without
    /// waiting for the end of a bar.
    /// </summary>
    Voice Opening
    {
        get
        {
            var voice = Play(Pieces.WalkOn, Stem.Bed).During(System, "Boot");
            (voice.Phrasing, voice.FadeIn, voice.FadeOut) = (null, 1.5f, 2);
            return voice;
        }
    }

    /// <summary>
    /// The lullaby is complete until the player looks for the horse's favourite spot; then parts of it return as the hand gets closer.
    /// </summary>
    IEnumerable<Voice> Care =>
    [
        Play(Pieces.Lantern, Stem.Bed, 0.75f).During(System, "Rehab"),
        Play(Pieces.Lantern, Stem.Pulse, 0.75f).During(System, "Rehab").Follow("BondingIntensity", (0, 0.3f), (1, 1)).Gliding(1.5f),
        Play(Pieces.Lantern, Stem.Tune, 0.75f).During(System, "Rehab").Follow("BondingIntensity", (0.9f, 0), (2, 1)).Gliding(1.5f),
    ];

    /// <summary>
    /// All moods have about -27 LUFS, less than the music of menus, as the player reads meanwhile. In a conflict, strings and drum drive
    /// on without a melody.
    /// </summary>
    IEnumerable<Voice> Talks =>
    [
        .. Talk("Neutral", Pieces.TeaFirst, 0.48f, 0.48f, 0.48f), .. Talk("Happy", Pieces.Ribbons, 0.48f, 0.48f, 0.4f),
        .. Talk("Mystery", Pieces.UnderPines, 0.56f, 0.48f, 0.4f), .. Talk("Conflict", Pieces.OverTheHill, 0.7f, 0.58f),
    ];

    /// <summary>
    /// The accompaniment is always played, strings and drums from a walk on, the melody from a canter on. "RidePiece" selects the piece, or
    /// silence.
    /// </summary>
    IEnumerable<Voice> Ride =>
    [
        .. Roam(Pieces.OpenGate, "OpenGate"), .. Roam(Pieces.WalkOn, "WalkOn"), .. Roam(Pieces.Lark, "LarkWeather"),
        .. Roam(Pieces.UnderPines, "UnderPines"),
        new Voice().During("RidePiece", "Quiet"),
    ];

    /// <summary>
    /// The nearer the player is to befriending a wild horse, the more parts of the lullaby are played. It stays 4 to 6 dB below hooves and
    /// wind.
    /// </summary>
    IEnumerable<Voice> Befriending =>
    [
        Calm(Stem.Bed, 0.75f).Follow("BefriendingProgress", (1.2f, 1), (3.5f, 0.6f)).Gliding(2),
        Calm(Stem.Pulse, 0.38f).Follow("BefriendingProgress", (0, 0.5f), (2.5f, 1)).Gliding(2),
        Calm(Stem.Tune, 0.38f).Follow("BefriendingProgress", (1.2f, 0), (3.5f, 1)).Gliding(2),
        Exact("befriended").During(System, "Befriending").During("RidingState", "BefriendingComplete"),
        After(Pieces.Morning, Stem.Bed, 5).During(System, "Befriending").During("RidingState", "BefriendingComplete"),
    ];

    IEnumerable<Voice> Races =>
    [
        .. Race(Pieces.OverTheHill, "TimeTrials", "BarrelRacing"), .. Race(Pieces.OneFlagShort, "FlagChase"),
        Exact("won").During(System, s_races).During("RacingState", "Win"), .. Home(Pieces.Morning, 4, "Win"),
        Exact("lost").During(System, s_races).During("RacingState", "Fail"), .. Home(Pieces.TeaFirst, 3.5f, "Fail"),
    ];

    IEnumerable<Voice> Full(Piece piece, params string[] where) =>
        Enum.GetValues<Stem>().Select(stem => Play(piece, stem, 0.75f).During(System, where));

    /// <summary>Conversations are short, so the music begins without its introduction.</summary>
    IEnumerable<Voice> Talk(string mood, Piece piece, params float[] volumes) => volumes.Select((volume, stem) =>
    {
        var voice = Play(piece, (Stem)stem, volume).During(System, "Conversations").During("ConversationMood", mood);
        voice.Phrasing = voice.Phrasing! with { Starts = [records[piece].Upbeat, .. voice.Phrasing.Starts[1..]] };
        return voice;
    });

    IEnumerable<Voice> Roam(Piece piece, string name)
    {
        foreach (var stem in Enum.GetValues<Stem>())
        {
            var voice = Play(piece, stem, 0.58f).During(System, "Befriending").During("RidingState", "Exploring").During("RidePiece", name);
            voice.FadeOut = 3;
            // While the horse stands, nothing else is played, and it must be louder than the wind.
            if (stem == Stem.Bed) voice.Follow("PlayerVelocity", (0.02f, 1.6f), (0.32f, 1)).Gliding(3);
            if (stem == Stem.Pulse) voice.Follow("PlayerVelocity", (0.08f, 0), (0.32f, 1)).Gliding(2);
            if (stem == Stem.Tune) voice.Follow("PlayerVelocity", (0.42f, 0), (0.56f, 1)).Gliding(2.5f);
            yield return voice;
        }
    }

    Voice Calm(Stem stem, float volume) => Play(Pieces.Lantern, stem, volume).During(System, "Befriending")
        .During("RidingState", "Befriending");

    /// <summary>Only the accompaniment is played before the start of a race, then all parts.</summary>
    IEnumerable<Voice> Race(Piece piece, params string[] where) =>
    [
        From(0, Play(piece, Stem.Bed, 0.8f)).During(System, where).During("RacingState", "Intro"),
        .. Enum.GetValues<Stem>().Select(stem => From(records[piece].Upbeat, Play(piece, stem)).During(System, where)
            .During("RacingState", "Main")),
    ];

    /// <summary>Always starts at this position instead of continuing where the piece was left.</summary>
    static Voice From(float seconds, Voice voice)
    {
        voice.Phrasing = voice.Phrasing! with { Starts = [seconds] };
        return voice;
    }

    IEnumerable<Voice> Home(Piece piece, float delay, string state) =>
        ((Stem[])[Stem.Bed, Stem.Pulse]).Select(stem => After(piece, stem, delay).During(System, s_races).During("RacingState", state));

    Voice After(Piece piece, Stem stem, float delay)
    {
        var voice = Play(piece, stem, 0.7f);
        (voice.Delay, voice.FadeIn) = (delay, 1.5f);
        return voice;
    }

    Voice Play(Piece piece, Stem stem, float volume = 1) => new()
    {
        Waves = [records[piece][stem]], Loops = true, Volume = volume, Phrasing = records[piece].Phrasing, FadeOut = 1,
    };
}
