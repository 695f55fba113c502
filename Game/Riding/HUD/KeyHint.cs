using Quorvik.UI;

/// <summary>Shows the player's own key for something, as long as he rides with keys.</summary>
sealed class KeyHint : Component
{
    readonly HxInputAction m_action;
    readonly int m_key;
    readonly CanvasGroup m_group = new() { TakesPointers = false };
    readonly ASmartText m_label;

    KeyHint(HxInputAction action, int key, ASmartText label) => (m_action, m_key, m_label) = (action, key, label);

    /// <param name="key">The number of the key within the action's first way.</param>
    public static Box Build(HxInputAction action, int key = 0)
    {
        var cap = Ui.KeyCap(RidingKeys.Get(action, key));
        var hint = new KeyHint(action, key, cap.GetBelow<ASmartText>()!);
        cap.Add(hint.m_group);
        cap.Add(hint);
        return cap;
    }

    protected override void OnEnable()
    {
        Input.DeviceChanged += Show;
        Show();
    }

    protected override void OnDisable() => Input.DeviceChanged -= Show;

    void Show()
    {
        m_label.Text = RidingKeys.Get(m_action, m_key);
        m_group.Alpha = Input.LastDevice is DeviceKind.Keyboard or DeviceKind.Mouse ? 1 : 0;
    }
}
