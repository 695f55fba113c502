using System.Globalization;
using Quorvik.Core;
using Quorvik.Core.KVS;
using Quorvik.Core.Logging;
using Quorvik.UI;

namespace Quorvik.Localisation;

/// <summary>Translates all texts of the game. The texts for the start are available at once, all others after InitialiseAsync.</summary>
public sealed partial class LocalisationManager : Singleton<LocalisationManager>, ILocalisationManager
{
    public const string LANGUAGE_KEY = "Quorvik.Localisation.CurrentLanguage", DEFAULT_LANGUAGE = "english";
    /// <summary>A language for tests: English texts, made longer and full of accents.</summary>
    public const string LONGEST_STRING_LANGUAGE = "longest";
    static readonly Listeners<Action> s_languageChanged = new();

    readonly List<LocalisationSet> m_localisationSets = [];
    LocalisationBaseManifest m_baseManifest = null!;
    LocalisationManifest? m_defaultLocalisationManifest;
    List<string>? m_supportedLanguages;
    bool m_isChanging;

    /// <summary>Raised after a change of the language. Subscribers must translate the texts that they show again.</summary>
    public static event Action? OnLanguageChangedEvent { add => s_languageChanged.Add(value); remove => s_languageChanged.Remove(value); }

    /// <summary>Used by labels, pictures and LocalisedValue.</summary>
    public static ILocalisationManager EditorOrRuntimeInstance => Instance;

    public string CurrentLanguage { get; private set; } = DEFAULT_LANGUAGE;
    public LanguageDetails CurrentLanguageDetails { get; private set; } = LanguageTable.Get(DEFAULT_LANGUAGE);
    public CultureInfo CultureInfo => CurrentLanguageDetails.CultureInfo;
    public BidiMode GlobalBidiMode => CurrentLanguageDetails.BidiMode;
    /// <summary>True if the player hasn't chosen a language.</summary>
    public bool IsSystemDefault => !Prefs.Has(LANGUAGE_KEY);

    /// <summary>The requested language if its texts are damaged, otherwise null.</summary>
    public string? DamagedLanguage { get; private set; }

    /// <summary>Sorted by name.</summary>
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

    /// <summary>These don't create the manager if it doesn't exist; they return English then.</summary>
    internal static LanguageDetails Details => Exists ? Instance.CurrentLanguageDetails : LanguageTable.All[DEFAULT_LANGUAGE];
    internal static string Language => Exists ? Instance.CurrentLanguage : DEFAULT_LANGUAGE;
    internal static BidiMode Direction => Details.BidiMode;

    /// <summary>Loads the game's texts. They have priority over the texts for the start.</summary>
    public async Task InitialiseAsync(LocalisationManifest? defaultLocManifest)
    {
        using var turn = await WaitForTurn();
        foreach (var old in m_localisationSets.Where(set => set.Manifest != m_baseManifest).ToArray()) Remove(old);
        m_defaultLocalisationManifest = defaultLocManifest;
        // Inserted first, because earlier sets have priority.
        if (defaultLocManifest != null) Insert(0, new(defaultLocManifest));
        if (IsSystemDefault) RememberLanguageOfSave();
        if (await Load(SavedOrSystemLanguage())) return;
        string? damaged = DamagedLanguage;
        await Load(DEFAULT_LANGUAGE);
        DamagedLanguage ??= damaged;
    }

    /// <summary>Returns false, without any change, if the language is already in use or can't be loaded.</summary>
    public async Task<bool> LoadAsync(string language)
    {
        using var turn = await WaitForTurn();
        if (language.Length == 0) return false;
        if (language != CurrentLanguage) return await Load(language);
        DamagedLanguage = null;
        return false;
    }

    /// <summary>Changes the language without saving the choice.</summary>
    public Task ChangeLanguage(string language) => LoadAsync(language);

    /// <summary>
    /// Saves the choice in the preferences and also in the save, so that it is kept when the player continues on another machine.
    /// </summary>
    public void SaveLanguageSetting()
    {
        Prefs.Set(LANGUAGE_KEY, CurrentLanguage);
        Prefs.Save();
        DefaultSave.Instance.SetString(LANGUAGE_KEY, CurrentLanguage);
        DefaultSave.Instance.SaveAsync().Forget();
    }

    /// <summary>Changes to the language of the save. Called after a save from another machine was loaded.</summary>
    public async Task TakeLanguageOfSave()
    {
        if (RememberLanguageOfSave() is { } language) await LoadAsync(language);
    }

    /// <summary>
    /// Copies the language from the save to the preferences, which may have been lost. Returns null if the save contains none that the game
    /// has.
    /// </summary>
    string? RememberLanguageOfSave()
    {
        if (DefaultSave.Instance.GetString(LANGUAGE_KEY) is not { } language || !SupportedLanguages.Contains(language)) return null;
        Prefs.Set(LANGUAGE_KEY, language);
        Prefs.Save();
        return language;
    }

    /// <summary>Deletes the player's choice and returns to the system's language.</summary>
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
        using var turn = await WaitForTurn();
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

    /// <summary>First loads the language for all sets, and then switches all of them at the same time.</summary>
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
            Log.Warning(LogID.Localisation, "successCount < 1, no successes: {0}", prepared.Count(static one => one.IsComplete));
            return false;
        }
        for (int i = 0; i < prepared.Count; i++) m_localisationSets[i].Use(prepared[i]);
        CurrentLanguage = language;
        OnLanguageUpdated();
        return true;
    }

    /// <summary>Waits until a running change of the language has finished.</summary>
    async Task<IDisposable> WaitForTurn()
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
        s_languageChanged.All?.Invoke();
        FontUpdateTracker.Refresh();
    }

    sealed class Turn(LocalisationManager manager) : IDisposable
    {
        public void Dispose() => manager.m_isChanging = false;
    }
}
