using Quorvik.Consent;
using Quorvik.StandIns;
using Quorvik.UI;

/// <summary>Asks for the player's age, as the first question of the game.</summary>
sealed class HxAgeGatePopup : AgeGatePopup
{
    const int StartingAge = 12, OldestAge = 100;

    int m_selectedAge = AgeGateContext.INVALID;

    public required Slider AgeSlider { get; init; }
    public required ASmartText SliderText { get; init; }
    public required HxButton ConfirmButton { get; init; }

    public override async Task<int> OpenPopup(AgeGateContext context, bool autoClose)
    {
        AgeSlider.Max = OldestAge;
        AgeSlider.SetSilently(StartingAge);
        SliderText.Text = "--";
        ConfirmButton.Interactable = false;
        Focus.Select(AgeSlider.Owner);
        UiSounds.Play(UiSounds.PopupPositive);
        await base.OpenPopup(context, autoClose);
        return context.AgeIndex;
    }

    public void OnAgeSliderValueChanged()
    {
        m_selectedAge = (int)AgeSlider.Value;
        ConfirmButton.Interactable = true;
        SliderText.Text = m_selectedAge < OldestAge ? $"{m_selectedAge}" : $"{OldestAge}+";
    }

    /// <summary>Makes the age older or younger by some years; the slider alone has only a few pixels for each.</summary>
    public void Step(int years)
    {
        AgeSlider.Value += years;
        OnAgeSliderValueChanged();
    }

    /// <summary>Accepts the age that the slider shows at first, when the player presses it without moving it.</summary>
    public sealed class PressedInPlace : Component, IPointerClick, ISubmit
    {
        public required Action Pressed { get; init; }

        public void OnPointerClick(PointerEvent e) => Pressed();
        public void OnSubmit() => Pressed();
    }

    public void OnConfirmPressed()
    {
        if (m_selectedAge != AgeGateContext.INVALID) Button_SetAgeBracketIndex(m_selectedAge);
    }

    public void Button_TermsOfUse() => Browser.Follow(HxLinks.TermsOfUse);
}
