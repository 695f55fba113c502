using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Shows a key that one rides with, and takes another one: press the button, then the key.</summary>
sealed class KeyButton(HxInputAction action, int key, List<KeyButton> all) : Component, IKey, IDeselect
{
    bool m_waits;

    /// <summary>The others of the list may show other keys afterwards.</summary>
    public static Box Build(string name, HxInputAction action, int key, List<KeyButton> all)
    {
        var keys = new KeyButton(action, key, all);
        all.Add(keys);
        var button = Ui.Button(RidingKeys.Get(action, key), keys.Ask, name);
        button.Add(keys);
        return button;
    }

    public void OnKey(in KeyEvent pressed)
    {
        if (!m_waits || pressed.Key == Key.None || pressed.Repeat) return;
        if (RidingKeys.CanBe(pressed.Key)) RidingKeys.Swap(RidingKeys.Get(action, key), pressed.Key.ToString());
        // The key has done its work: nothing else on the page should hear it.
        Focus.Select(null);
        foreach (var one in all) one.Show(RidingKeys.Get(one.Action, one.Number));
    }

    public void OnDeselect() => StopWaiting().Forget();

    protected override void OnDisable() => StopWaiting().Forget();

    HxInputAction Action => action;
    int Number => key;

    void Ask()
    {
        Focus.Select(Owner);
        m_waits = true;
        BackButton.IsAllowed = false;
        Show(LocalisationManager.Instance.Translate("settings.keys.press"));
    }

    void Show(string text) => Owner.Get<SuperButton>()!.SetContent(new SuperButtonText(text));

    async Task StopWaiting()
    {
        if (!m_waits) return;
        m_waits = false;
        Show(RidingKeys.Get(action, key));
        // Escape gives up the choice, not the whole page.
        await Loop.NextFrame();
        BackButton.IsAllowed = true;
    }
}
