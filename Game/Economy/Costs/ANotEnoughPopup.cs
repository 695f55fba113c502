using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Tells the player what is missing for a purchase, with a button that leads to where to get it.</summary>
abstract class ANotEnoughPopup<T> : HxWindow<T> where T : notnull
{
    readonly Box m_backButton, m_wayOutButton;

    protected ANotEnoughPopup(string wayOutKey, string wayOutName, string icon)
    {
        MenuFrameState = MenuFrameElements.SoftCurrency | MenuFrameElements.PremiumCurrency | MenuFrameElements.ScoutTokens;
        m_backButton = Ui.Button(Words.Of("BUTTON_BACK"), Close, "Back");
        m_wayOutButton = Ui.MainButton(Words.Of(wayOutKey), OpenSource, wayOutName, icon);
    }

    protected override bool IsQuestion => true;
    protected Box[] Buttons => [m_backButton, m_wayOutButton];
    /// <summary>False hides the button, for things that can't be obtained elsewhere.</summary>
    protected bool HasWayOut { set => m_wayOutButton.Active = value; }

    protected void SetSourceButton(string key, string icon)
    {
        var button = m_wayOutButton.Get<HxButton>()!;
        button.SetContent(new SuperButtonLocalisedText(key));
        button.SetContent(new SuperButtonImage(ButtonLook.Icon(icon, button.Type)));
    }

    protected abstract void OpenSource();

    protected override Task Fill(T context)
    {
        UiSounds.Play(UiSounds.PopupNegative);
        return Task.CompletedTask;
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        Focus.Select(m_wayOutButton.Active ? m_wayOutButton : m_backButton);
    }
}
