using System.Globalization;
using Quorvik.Core;
using Quorvik.Core.KVS;
using Quorvik.Core.Logging;
using Quorvik.UI;

namespace Quorvik.Localisation;

/// <summary>
/// Says every text of the game in the player's language. Texts for the start are there at once, all others after InitialiseAsync.
/// </summary>
public sealed partial class LocalisationManager : Singleton<LocalisationManager>, ILocalisationManager
{
    public const string LANGUAGE_KEY = "Quorvik.Localisation.CurrentLanguage", DEFAULT_LANGUAGE = "english";
    /// <summary>English, made longer and full of accents; for tests.</summary>
    public const string LONGEST_STRING_LANGUAGE = "longest";

    readonly List<LocalisationSet> m_localisationSets = [];
    LocalisationBaseManifest m_baseManifest = null!;
    LocalisationManifest? m_defaultLocalisationManifest;
    List<string>? m_supportedLanguages;
    bool m_isChanging;

    /// <summary>Told when all texts are in another language; whoever shows one asks for it again.</summary>
    public static event Action? OnLanguageChangedEvent;

    /// <summary>Who translates for labels, pictures and values that carry a key.</summary>
    public static ILocalisationManager EditorOrRuntimeInstance => Instance;

    public string CurrentLanguage { get; private set; } = DEFAULT_LANGUAGE;
    public LanguageDetails CurrentLanguageDetails { get; private set; } = LanguageTable.Get(DEFAULT_LANGUAGE);
    public CultureInfo CultureInfo => CurrentLanguageDetails.CultureInfo;
    public BidiMode GlobalBidiMode => CurrentLanguageDetails.BidiMode;
    /// <summary>The player has not chosen a language.</summary>
    public bool IsSystemDefault => !Prefs.Has(LANGUAGE_KEY);

    /// <summary>This language was wanted, but its texts are damaged; null when all is well.</summary>
    public string? DamagedLanguage { get; private set; }

    /// <summary>In the order of their names.</summary>
    public IReadOnlyList<string> SupportedLanguages
    {
        get
        {
            if (m_supportedLanguages != null) return m_supportedLanguages;
            m_supportedLanguages = [.. m_localisationSets.SelectMany(set => set.Manifest.SupportedLanguages).Distinct()];
            m_supportedLanguages.Sort(StringComparer.Ordinal);
            return m_supportedLanguages;
        }
    }

    /// <summary>For those who must not call the manager into being.</summary>
    internal static LanguageDetails Details => Exists ? Instance.CurrentLanguageDetails : LanguageTable.All[DEFAULT_LANGUAGE];
    internal static string Language => Exists ? Instance.CurrentLanguage : DEFAULT_LANGUAGE;
    internal static BidiMode Direction => Details.BidiMode;

    /// <summary>The texts of the game, from now on before those for the start.</summary>
    public async Task InitialiseAsync(LocalisationManifest? defaultLocManifest)
    {
        using var turn = await TakeTurn();
        foreach (var old in m_localisationSets.Where(set => set.Manifest != m_baseManifest).ToArray()) Remove(old);
        m_defaultLocalisationManifest = defaultLocManifest;
        // Its texts count more than those for the start.
        if (defaultLocManifest != null) Insert(0, new(defaultLocManifest));
        if (await Load(SavedOrSystemLanguage())) return;
        string? damaged = DamagedLanguage;
        await Load(DEFAULT_LANGUAGE);
        DamagedLanguage ??= damaged;
    }

    /// <summary>False when it is the present one already, or cannot be had; then all stays as it is.</summary>
    public async Task<bool> LoadAsync(string language)
    {
        using var turn = await TakeTurn();
        if (language.Length == 0) return false;
        if (language != CurrentLanguage) return await Load(language);
        DamagedLanguage = null;
        return false;
    }

    /// <summary>Does not save the choice.</summary>
    public Task ChangeLanguage(string language) => LoadAsync(language);

    /// <summary>On this machine, and in the saved game: another machine that takes it over speaks the same language.</summary>
    public void SaveLanguageSetting()
    {
        Prefs.Set(LANGUAGE_KEY, CurrentLanguage);
        Prefs.Save();
        DefaultSave.Instance.SetString(LANGUAGE_KEY, CurrentLanguage);
        DefaultSave.Instance.SaveAsync().Forget();
    }

    /// <summary>For a saved game that was taken over from another machine. The next start of the game speaks its language.</summary>
    public static void TakeLanguageOfSave()
    {
        if (DefaultSave.Instance.GetString(LANGUAGE_KEY) is not { Length: > 0 } language) return;
        Prefs.Set(LANGUAGE_KEY, language);
        Prefs.Save();
    }

    /// <summary>Follows the system again.</summary>
    public void ResetLanguageSetting()
    {
        Prefs.Delete(LANGUAGE_KEY);
        Prefs.Save();
        DefaultSave.Instance.RemoveKey(LANGUAGE_KEY);
        DefaultSave.Instance.SaveAsync().Forget();
        InitialiseAsync(m_defaultLocalisationManifest).Forget();
    }

    public async Task AddLocalisationSetAsync(LocalisationManifest manifest)
    {
        using var turn = await TakeTurn();
        if (m_localisationSets.Exists(set => set.Manifest == manifest))
        {
            Log.Error(LogID.Localisation, "Unable to add '{0}' localisation set. Duplication found!", manifest);
            return;
        }
        var added = new LocalisationSet(manifest);
        added.Use(await added.PrepareAsync(CurrentLanguage));
        Insert(m_localisationSets.Count, added);
        OnLanguageUpdated();
    }

    public void RemoveLocalisationSet(LocalisationManifest manifest)
    {
        if (m_localisationSets.Find(set => set.Manifest == manifest) is { } set) Remove(set);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        m_baseManifest = new();
        var texts = new LocalisationSet(m_baseManifest);
        Insert(0, texts);
        CurrentLanguage = SavedOrSystemLanguage();
        if (!texts.Load(CurrentLanguage))
        {
            CurrentLanguage = DEFAULT_LANGUAGE;
            texts.Load(CurrentLanguage);
        }
        OnLanguageUpdated();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        foreach (var set in m_localisationSets) set.CleanUp();
    }

    /// <summary>All sets load aside and change at the same moment.</summary>
    async Task<bool> Load(string language)
    {
        var prepared = new List<PreparedLanguage>();
        foreach (var set in m_localisationSets) prepared.Add(await set.PrepareAsync(language));
        int own = m_localisationSets.FindIndex(set => set.Manifest == m_defaultLocalisationManifest);
        bool isDamaged = own >= 0 && !prepared[own].IsComplete && m_localisationSets[own].Manifest.SupportedLanguages.Contains(language);
        DamagedLanguage = isDamaged ? language : null;
        if (isDamaged || !prepared.Exists(static one => one.IsComplete))
        {
            foreach (var set in m_localisationSets) set.GoBack();
            Log.Warning(LogID.Localisation, "No source has texts in the language {0}", language);
            return false;
        }
        for (int i = 0; i < prepared.Count; i++) m_localisationSets[i].Use(prepared[i]);
        CurrentLanguage = language;
        OnLanguageUpdated();
        return true;
    }

    /// <summary>One change at a time: the next waits until this one is done.</summary>
    async Task<IDisposable> TakeTurn()
    {
        while (m_isChanging) await Loop.Until(() => !m_isChanging);
        m_isChanging = true;
        return new Turn(this);
    }

    void Insert(int place, LocalisationSet set)
    {
        m_localisationSets.Insert(place, set);
        m_localisationSets.InsertionSort();
        m_supportedLanguages = null;
    }

    void Remove(LocalisationSet set)
    {
        set.CleanUp();
        m_localisationSets.Remove(set);
        m_supportedLanguages = null;
    }

    void OnLanguageUpdated()
    {
        CurrentLanguageDetails = LanguageTable.Get(CurrentLanguage == LONGEST_STRING_LANGUAGE ? DEFAULT_LANGUAGE : CurrentLanguage);
        LayoutGroup.BeginsAtRight = GlobalBidiMode == BidiMode.RightToLeft;
        ASmartText.SetGlobalBidiMode(GlobalBidiMode);
        OnLanguageChangedEvent?.Invoke();
        FontUpdateTracker.Refresh();
    }

    [AtStart]
    static void Reset() => OnLanguageChangedEvent = null;

    sealed class Turn(LocalisationManager manager) : IDisposable
    {
        public void Dispose() => manager.m_isChanging = false;
    }
}
