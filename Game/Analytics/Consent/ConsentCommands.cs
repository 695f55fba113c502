using System.Globalization;
using Quorvik.Consent;
using Quorvik.Core.KVS;
using Quorvik.StandIns;

/// <summary>
/// Driver commands for the questions at the first start, for the simulated consent and age services, and for links to web pages.
/// </summary>
static class ConsentCommands
{
    const string FormUsage = "Gdpr|UsState|None [fails]", SignalsUsage = "none|silent|error CODE|STATUS [LOWER [UPPER]]";
    const string StoredForm = "driver.consent-form", StoredSignals = "driver.age-signals";

    public static void Add()
    {
        SetForm(new(Prefs.Get(StoredForm, "")));
        SetSignals(new(Prefs.Get(StoredSignals, "")));
        Driver.Add("open-link", "open-link LINK", static words => Browser.Follow(words.Rest()));
        Driver.Add("age", "age YEARS", static words => Popup().AgeSlider.Value = words.Number());
        Driver.Add("consent-form", $"consent-form {FormUsage}, from the next start on", static words =>
            Prefs.Set(StoredForm, $"consent-form {words.Rest()}"));
        Driver.Add("age-signals", $"age-signals {SignalsUsage}, from the next start on", static words =>
            Prefs.Set(StoredSignals, $"age-signals {words.Rest()}"));
        Driver.Add("experiments", "experiments JSON, from the next start on", static words =>
            File.WriteAllText(ConsentServices.OwnExperiments, words.Rest()));
        Driver.Add("type-numbers", "type-numbers right|wrong", static words => Type(words.Word() == "right"));
        Driver.AddState("player", static () => new
        {
            age = DefaultSave.Instance.GetInt(AgeGateContext.AGE_INDEX_KEY, AgeGateContext.INVALID),
            isChild = HxConsentManager.Exists && HxConsentManager.Instance.IsAgeRestrictedUser,
            experiments = ABTestingManager.Exists ? ABTestingManager.Instance.TestVersions : null,
        });
    }

    static void SetForm(DriverWords words)
    {
        if (!words.HasMore) return;
        var config = ConsentServices.Config<ConsentFormConfig>();
        if (!Enum.TryParse(words.Word(), out ConsentRegion region)) throw new DriverException(FormUsage);
        (config.Region, config.Fails) = (region, words.HasMore);
    }

    internal static void SetSignals(DriverWords words)
    {
        words.Usage = SignalsUsage;
        if (!words.HasMore) return;
        var config = ConsentServices.Config<AgeSignalsConfig>();
        (config.Result, config.ErrorCode, config.IsSilent) = (null, null, false);
        switch (words.Word())
        {
            case "none": break;
            case "silent": config.IsSilent = true; break;
            case "error": config.ErrorCode = (int)words.Number(); break;
            case var status: config.Result = new(Bound(words), Bound(words), status); break;
        }
    }

    static int? Bound(DriverWords words) => words.HasMore ? (int)words.Number() : null;

    static HxAgeGatePopup Popup()
    {
        var open = new List<HxAgeGatePopup>();
        Scenes.FindAll(open);
        return open.FirstOrDefault() ?? throw new DriverException("The question about the player's age isn't open.");
    }

    /// <summary>Types the numbers as if the digit keys were pressed; with isRight false, the last digit is wrong.</summary>
    static void Type(bool isRight)
    {
        if (AgeCognitiveGatePopup.Current is not { Puzzle: { } puzzle } popup) throw new DriverException("The age check isn't open.");
        string answer = puzzle.Answer;
        foreach (char digit in answer[..^1]) popup.NumberButtonPressed(digit - '0');
        int last = int.Parse(answer[^1..], CultureInfo.InvariantCulture);
        popup.NumberButtonPressed(isRight ? last : (last + 1) % 10);
    }
}
