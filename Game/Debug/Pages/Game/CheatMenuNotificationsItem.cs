using Quorvik.Notifications;
using Quorvik.UI;

namespace Hx.Notifications.Cheats;

/// <summary>A reminder; green when it would be sent, otherwise red.</summary>
sealed class CheatMenuNotificationsItem(ASmartText text, Image background) : Component
{
    static readonly Colour s_shows = new(0.1f, 0.75f, 0.1f, 0.25f), s_doesNot = new(0.75f, 0.1f, 0.1f, 0.25f);

    ANotification? m_notification;
    double m_lastRefresh;

    public static Box Build(out CheatMenuNotificationsItem item)
    {
        var words = Ui.Text("", TextSize.Small, Align.Left);
        var background = Skin.Surface("mat", "white");
        item = new(words.Get<ASmartText>()!, background);
        return new("Reminder") { background, item, new Column { Padding = Gap.Tight, Expands = Axis.Width }, words };
    }

    public void Show(ANotification notification)
    {
        m_notification = notification;
        Refresh();
    }

    protected override void OnEnable() => Refresh();

    protected override void OnUpdate()
    {
        if (HxTimeKeeper.Exists && HxTimeKeeper.Instance.GetReliableTimeSinceEpoch() - m_lastRefresh > 1) Refresh();
    }

    void Refresh()
    {
        if (m_notification == null) return;
        text.Text = SmartTextParser.Escape($"{m_notification}");
        background.Colour = m_notification.ShouldShow ? s_shows : s_doesNot;
        m_lastRefresh = HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();
    }
}
