using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Shows a key that one rides with, and takes another one: press the button, then the key.</summary>
sealed class KeyButton(HxInputAction action, int key, List<KeyButton> all) : Component, IKey, IDeselect
{
    IDisposable? m_waiting;

    /// <summary>The others of the list may show other keys afterwards.</summary>
    public static Box Build(string name, HxInputAction action, int key, List<KeyButton> all)
    {
        var keys = new KeyButton(action, key, all);
        all.Add(keys);
        var button = Ui.Button(RidingKeys.NameOf(action, key), keys.Ask, name);
        button.Add(keys);
        return button;
    }

    public void OnKey(in KeyEvent pressed)
    {
        if (m_waiting == null || pressed.Key == Key.None || pressed.Repeat) return;
        if (RidingKeys.CanBe(pressed.Key)) RidingKeys.Swap(RidingKeys.Get(action, key), pressed.Key.ToString());
        // The key has done its work: nothing else on the page should hear it.
        Focus.Select(null);
        foreach (var one in all) one.Show(RidingKeys.NameOf(one.Action, one.Number));
    }

    public void OnDeselect() => StopWaiting().Forget();

    protected override void OnDisable() => StopWaiting().Forget();

    HxInputAction Action => action;
    int Number => key;

    void Ask()
    {
        Focus.Select(Owner);
        // Escape gives up the choice, not the whole page.
        m_waiting ??= BackButton.Hold(static () => { });
        Show(LocalisationManager.Instance.Translate("settings.keys.press"));
    }

    void Show(string text) => Owner.Get<SuperButton>()!.SetContent(new SuperButtonText(text));

    async Task StopWaiting()
    {
        if (m_waiting is not { } back) return;
        m_waiting = null;
        Show(RidingKeys.NameOf(action, key));
        // The press that ended it is still to be heard.
        await Loop.NextFrame();
        back.Dispose();
    }
}
