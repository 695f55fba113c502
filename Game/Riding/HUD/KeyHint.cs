using Quorvik.UI;

/// <summary>Shows the key or gamepad button that the player has assigned to an action; hidden on touch screens.</summary>
sealed class KeyHint : AControlLabel
{
    readonly Func<string> m_key, m_pad;
    readonly CanvasGroup m_group = new() { TakesPointers = false };
    readonly ASmartText m_label;

    KeyHint(Func<string> key, Func<string> pad, ASmartText label) => (m_key, m_pad, m_label) = (key, pad, label);

    public static Box Build(HxInputAction action) =>
        Build(() => RidingKeys.NameOf(action, 0), () => PadButtons.Label(RidingKeys.GetPad(action)));

    /// <param name="pad">A label for gamepad controls that aren't buttons.</param>
    /// <param name="keys">The indices of the keys within the first binding of the action.</param>
    public static Box Build(HxInputAction action, string pad, params int[] keys) =>
        Build(() => string.Join(' ', keys.Select(key => RidingKeys.NameOf(action, key))), () => pad);

    /// <summary>Shows what leads back: the key, and the gamepad's button.</summary>
    public static Box Back() => Build(HxInputAction.Back_Button, PadButtons.Label(PadButtons.Back), 0);

    public static Box Build(Func<string> key, Func<string> pad)
    {
        var cap = Ui.KeyCap(key());
        var hint = new KeyHint(key, pad, cap.GetBelow<ASmartText>()!);
        cap.Add(hint.m_group);
        cap.Add(hint);
        return cap;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // The player may have changed the keys while the game was paused.
        GameManager.OnGameplayReturned += Refresh;
    }

    protected override void OnDisable()
    {
        GameManager.OnGameplayReturned -= Refresh;
        base.OnDisable();
    }

    protected override void Refresh()
    {
        string words = Input.LastDevice == DeviceKind.Pad ? m_pad() : m_key();
        m_label.Text = words;
        bool isNone = words.Length == 0;
        Owner.Get<LayoutElement>()!.LeaveOut = isNone;
        m_group.Alpha = isNone || Input.LastDevice == DeviceKind.Touch ? 0 : 1;
    }
}
