using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.Localisation;

/// <summary>
/// Saves what the player did during a session. When the player returns the next day, a neighbour's letter tells about it.
/// </summary>
sealed class DiaryManager : SceneSingleton<DiaryManager>, ISingletonInitialiser<GameSaveManager, HxInboxManager>
{
    const int SecondsInHour = 3600, SecondsInDay = 24 * SecondsInHour;
    /// <summary>Seconds after the last deed before a letter can come, and the least time between two letters.</summary>
    const int Night = 6 * SecondsInHour, BetweenLetters = 16 * SecondsInHour;
    /// <summary>Seconds before the same letter can come again.</summary>
    const int Month = 31 * SecondsInDay;
    /// <summary>The number of letters in the inbox; older ones are removed.</summary>
    const int KeptLetters = 7;
    const int StarsOfWin = 5, StarsOfGoodShow = 4, StarsOfLoss = 3, IncrementsPerStar = 5;

    static DiaryModel Diary => GameState.Instance.Diary;
    static long Now => HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();
    static HorseModel? RiddenHorse => PlayerHorseManager.Instance.GetCurrentRidingHorse();

    /// <summary>True if the player did something in an earlier session and no letter has told about it yet.</summary>
    public static bool IsLetterDue => HxTutorialManager.Instance.IsFTUEComplete() && Diary.Deeds.Count > 0
        && Now >= Diary.LastDeedTime + Night && Now >= Diary.LastLetterTime + BetweenLetters;

    public Task<bool> Initialise(GameSaveManager save, HxInboxManager inbox)
    {
        Listen();
        MainHubPendingActionsManager.Instance.RegisterPendingAction(MainHubActionType.MorningLetter, TryShowLetter, removeOnInvoke: false);
        foreach (var letter in Diary.Letters) inbox.RegisterLocalMessage(new MorningLetterMessage(letter));
        Driver.Add("deed", "deed NAME [HORSE]",
            static words => Note(Enum.Parse<EveningDeed>(words.Word(), ignoreCase: true), words.HasMore ? words.Word() : ""));
        Driver.AddState("diary", static () => new
        {
            deeds = Diary.Deeds.ToDictionary(static deed => $"{deed.Key}", static deed => deed.Value),
            letters = Diary.Letters.Select(static letter => letter.LetterID),
        });
        Log.Info(LogID.BOOT, "Initialise DiaryManager finished");
        return Task.FromResult(true);
    }

    public static void Note(EveningDeed deed, string horseName)
    {
        Diary.Deeds[deed] = horseName;
        Diary.LastDeedTime = Now;
    }

    public static void Note(EveningDeed deed, HorseModel? horse) => Note(deed, horse?.HorseName ?? "");

    /// <summary>Returns a saved name in the language of the game; it may be a text key.</summary>
    public static string NameOf(string saved) => LocalisationManager.Instance.TryTranslate(saved, out string? name) ? name : saved;

    /// <summary>Letters use the name that the horse has now: most horses are named after they have been befriended.</summary>
    public static void Rename(string before, string after)
    {
        foreach (var deed in Diary.Deeds.Keys.ToArray())
            if (NameOf(Diary.Deeds[deed]) == before) Diary.Deeds[deed] = after;
    }

    /// <summary>Prevents letters until the least time between two letters has passed after the given time.</summary>
    public static void Rest(long untilEpoch) => Diary.LastLetterTime = untilEpoch;

    void Listen()
    {
        ScoutingManager.Instance.OnHorseBefriended += static wild => Note(EveningDeed.Befriended, wild.Horse);
        PlayerHorseManager.Instance.OnHorseTransferredOutOfRehab += static horse => Note(EveningDeed.CameHome, horse);
        PlayerHorseManager.Instance.OnHorseLeveledUpEvent += static (horse, _, _) => Note(EveningDeed.BondGrown, horse);
        DressUpCompManager.Instance.OnSubmittedCompCollected += static (_, stars) =>
        {
            if (stars >= StarsOfGoodShow * IncrementsPerStar) Note(EveningDeed.ShowWon, "");
        };
        TimeTrialManager.Instance.OnTimeTrialCompleted += static (_, stars) => NoteRace(EveningDeed.TrialWon, stars);
        BarrelRacingManager.Instance.OnBarrelRacingFlowCompleted += static (_, stars) => NoteRace(EveningDeed.BarrelsWon, stars);
        FlagChaseManager.Instance.OnFlagChaseCompleted += static (_, stars) => NoteRace(EveningDeed.ChaseWon, stars);
        StoryManager.Instance.OnChapterCompleted += static _ => Note(EveningDeed.ChapterEnded, "");
        DailyMissionsManager.Instance.OnDailyMissionClaimed += static _ =>
        {
            if (DailyMissionsManager.HasCompletedAllDailyObjectives()) Note(EveningDeed.ErrandsDone, "");
        };
        TradingManager.Instance.OnTradeCompleted += static _ => Note(EveningDeed.Traded, "");
        CooldownIngredientManager.Instance.OnIngredientCollected += static (_, _) => Note(EveningDeed.Gathered, "");
        // Clothes and tack of the rarity "Default" are given at the start of the game.
        Inventory.Instance.OnAvatarCosmeticAcquired += static piece =>
        {
            if (piece.Rarity != Rarity.Default) Note(EveningDeed.Dressed, piece.CosmeticID);
        };
        Inventory.Instance.OnHorseCosmeticAcquired += static piece =>
        {
            if (piece.Rarity != Rarity.Default) Note(EveningDeed.TackBought, "");
        };
        HorseCareMinigameManager.OnCareCompleted += NoteCare;
        GameManager.OnGameplayStart += NoteRide;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // These two events are static and outlive a restart.
        HorseCareMinigameManager.OnCareCompleted -= NoteCare;
        GameManager.OnGameplayStart -= NoteRide;
    }

    static void NoteCare() => Note(EveningDeed.Groomed, "");
    static void NoteRide() => Note(EveningDeed.Rode, RiddenHorse);

    static void NoteRace(EveningDeed won, int starIncrements)
    {
        // Only the last race counts as lost: a better one makes up for it.
        Diary.Deeds.Remove(EveningDeed.RaceLost);
        if (starIncrements >= StarsOfWin * IncrementsPerStar) Note(won, RiddenHorse);
        else if (starIncrements < StarsOfLoss * IncrementsPerStar) Note(EveningDeed.RaceLost, RiddenHorse);
    }

    /// <summary>The letter about new clothes is only true while the player's avatar wears them.</summary>
    static bool IsTrue(EveningDeed deed, string piece) =>
        deed != EveningDeed.Dressed || GameState.Instance.PlayerAvatar.EquippedCosmetics.Values.Contains(piece);

    /// <summary>Returns the first letter of the table that is about a stored deed and wasn't sent during the last month.</summary>
    static MorningLetter? Choose() => BalancingManager.Get<MorningLetterTable>().Rows.FirstOrDefault(static letter =>
        Diary.Deeds.TryGetValue(letter.Deed, out string? name) && IsTrue(letter.Deed, name)
        && Now >= Diary.LetterTimes.GetValueOrDefault(letter.LetterID) + Month);

    static bool TryShowLetter()
    {
        if (Write() is not { } letter) return false;
        MorningLetterPopup.Launch(letter);
        return true;
    }

    /// <summary>
    /// Adds a letter about the last session to the inbox and forgets its deeds; returns null if there is no letter for them.
    /// </summary>
    internal static MorningLetterMessage? Write()
    {
        if (!IsLetterDue) return null;
        var letter = Choose() is { } chosen
            ? new DiaryModel.Letter { LetterID = chosen.LetterID, HorseName = Diary.Deeds[chosen.Deed], Time = Now } : null;
        Diary.Deeds.Clear();
        GameSaveManager.Instance.Save();
        return letter == null ? null : Send(letter);
    }

    static MorningLetterMessage Send(DiaryModel.Letter letter)
    {
        (Diary.LastLetterTime, Diary.LetterTimes[letter.LetterID]) = (Now, Now);
        // The same letter may still be in the inbox if the player comes seldom.
        Diary.Letters.RemoveAll(old => old.LetterID == letter.LetterID);
        Diary.Letters.Add(letter);
        for (; Diary.Letters.Count > KeptLetters; Diary.Letters.RemoveAt(0))
            HxInboxManager.Instance.UnregisterLocalMessage(new MorningLetterMessage(Diary.Letters[0]).Id);
        var message = new MorningLetterMessage(letter);
        HxInboxManager.Instance.RegisterLocalMessage(message);
        return message;
    }
}
