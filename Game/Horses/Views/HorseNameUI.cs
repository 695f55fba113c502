using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>What a horse is called, letter by letter as the player wrote it.</summary>
sealed class HorseNameUI(ASmartText text) : Component, IInformationView<HorseModel>
{
    HorseModel? m_horse;

    public void Show(HorseModel? horse)
    {
        m_horse = horse;
        Refresh();
    }

    protected override void OnEnable()
    {
        LocalisationManager.OnLanguageChangedEvent += Refresh;
        Refresh();
    }

    protected override void OnDisable() => LocalisationManager.OnLanguageChangedEvent -= Refresh;

    void Refresh()
    {
        if (m_horse != null) text.Text = SmartTextParser.Escape(m_horse.HorseName);
    }
}
