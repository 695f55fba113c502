using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Shows the name of a horse. Markup in the name isn't interpreted.</summary>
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
