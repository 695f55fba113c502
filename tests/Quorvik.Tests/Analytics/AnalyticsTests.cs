using Quorvik.Analytics;
using Quorvik.Analytics.Cloud;
using Quorvik.Analytics.UA.Attribution;
using Quorvik.Consent;
using Quorvik.Consent.Specs;
using Quorvik.Core.KVS;
using Quorvik.StandIns;

namespace Quorvik.Tests.Analytics;

using Analytics = Quorvik.Analytics.Analytics;

public class AnalyticsTests
{
    [Theory]
    [InlineData(60, 1, 0)]
    [InlineData(61, 2, 20)]
    public void After_a_long_break_a_new_session_begins(int secondsAway, int sessions, long earlier)
    {
        using var app = new TestApp();
        var clock = new HandClock();
        var storage = new Storage();
        var session = new AnalyticsSession(storage);
        session.Boot(null);
        string id = session.SessionId;
        clock.Now += TimeSpan.FromSeconds(20);
        session.Pause();
        clock.Now += TimeSpan.FromSeconds(secondsAway);

        // After a crash, the stored data is the same.
        var later = new AnalyticsSession(storage);
        later.Boot(null);
        Assert.Equal((sessions, sessions == 1), (later.TotalSessions, later.SessionId == id));
        Assert.Equal((20, 20 - earlier), (later.OverallPlayTime, later.SecondsThisSession));
        Assert.Equal(1, later.ActiveDays);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{oops")]
    [InlineData("""{"SessionId":"a","StopTime":{"value":9223372036854775807}}""")]
    public void An_invalid_stored_session_is_replaced(string stored)
    {
        using var app = new TestApp();
        var storage = new Storage();
        storage.SetString("analytics_session", stored);
        var session = new AnalyticsSession(storage);
        session.Boot(null);
        session.Pause();
        Assert.NotEmpty(session.SessionId);
    }

    [Fact]
    public void A_failing_provider_does_not_affect_the_others()
    {
        using var app = new TestApp();
        var (broken, heard) = (new Ear { Fails = true }, new Ear());
        Scenes.Active.Add(new SceneObject("Hub") { new Analytics { Providers = [broken, heard] } });
        Analytics.Send(Analytics.Event("Ride", true).AddInt("Gait", 1).AddFloat("Gait", 2.5f).AddString("Name", ""));
        Assert.Equal(2.5f, heard.Heard.Single().Attributes["Gait"]);
        Assert.False(heard.Heard.Single().Attributes.ContainsKey("Name"));
        Assert.Equal("null", heard.Heard.Single().Attributes["AdvertizingID"]);
    }

    [Theory]
    [InlineData(0, "", "D:1")]
    [InlineData(255, "", "D:255")]
    [InlineData(600, "", "D0:255 D1:255 D2:90")]
    [InlineData(254, "🐎", "D0:254 D1:2")]
    public void Long_texts_are_shortened_for_the_event_service(int length, string end, string expected)
    {
        var sent = new CustomEvent("Ride");
        CloudAnalyticsProvider.AddEventString(sent, "D", new string('x', length) + end);
        Assert.Equal(expected, string.Join(' ', sent.Attributes.Select(pair => $"{pair.Key}:{pair.Value.Length}")));
    }

    [Fact]
    public void Events_are_held_back_until_the_attribution_is_known()
    {
        using var app = new TestApp();
        LocalAttributionService.IsSilent = true;
        Scenes.Active.Add(new SceneObject("Attribution") { new AttributionManager() });
        App.Frame(3);
        AttributionManager.SendEvent("early", new Dictionary<string, object?> { ["a"] = 1 });
        ConsentManager.RaiseConsentProfileUpdated(new(PolicyType.None));
        App.Frame(60);
        Assert.Empty(LocalAttributionService.Told);

        App.Frame(16 * 60);
        AttributionManager.SendEvent("late", null);
        Assert.Equal(["early", "late"], LocalAttributionService.Told);
        Assert.Equal("""{"MediaSource":"Organic"}""", DefaultSave.Instance.GetString(AttributionUserProfile.AD_SAVE_KEY));
    }

    [Theory]
    [InlineData(PolicyType.None, null, null, null, true, false)]
    [InlineData(PolicyType.None, null, null, true, null, false)]
    [InlineData(PolicyType.None, null, null, null, null, true)]
    [InlineData(PolicyType.IABTCF, true, false, null, null, false)]
    [InlineData(PolicyType.IABTCF, true, true, null, null, true)]
    public void No_data_is_sent_without_consent(PolicyType policy, bool? ads, bool? usage, bool? doNotSell, bool? child,
        bool isTold)
    {
        using var app = new TestApp();
        Scenes.Active.Add(new SceneObject("Attribution") { new AttributionManager() });
        App.Frame(3);
        ConsentManager.RaiseConsentProfileUpdated(new(policy, null, usage, ads, null, doNotSell, child));
        App.Frame(3);
        AttributionManager.SendEvent("ride", null);
        Assert.Equal(isTold, LocalAttributionService.Told.Contains("ride"));
    }

    /// <summary>A clock that only advances when the test changes it.</summary>
    sealed class HandClock : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2027, 6, 14, 9, 0, 0, TimeSpan.Zero);

        public HandClock() => Clock.Machine = this;

        public override DateTimeOffset GetUtcNow() => Now;
    }

    sealed class Storage : IAnalyticsStorage
    {
        readonly Dictionary<string, string?> m_texts = [];

        public int GetInt(string key, int defaultValue = 0) => defaultValue;
        public float GetFloat(string key, float defaultValue = 0) => defaultValue;
        public string? GetString(string key, string? defaultValue = null) => m_texts.GetValueOrDefault(key, defaultValue);
        public void SetInt(string key, int value) { }
        public void SetString(string key, string? value) => m_texts[key] = value;
        public int IncrementInt(string key, int value) => value;
        public float IncrementFloat(string key, float value) => value;
        public void Flush() { }
    }

    sealed class Ear : AnalyticsProvider
    {
        public bool Fails { get; init; }
        public List<AnalyticEvent> Heard { get; } = [];

        public override void Initialise() { }
        public override void ResumeSession() { }
        public override void PauseSession() { }
        public override void Send(AnalyticEvent analyticEvent)
        {
            if (Fails) throw new InvalidOperationException("deaf");
            Heard.Add(analyticEvent);
        }

        public override void MonetisationEvent(string type, float price, string currency_code, string formatted_price, int quantity,
            IReadOnlyDictionary<string, object?>? transactionData) { }
    }
}
