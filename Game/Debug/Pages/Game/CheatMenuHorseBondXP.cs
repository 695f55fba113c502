using Quorvik.UI;

/// <summary>Page for the bonds with the player's horses.</summary>
sealed class CheatMenuHorseBondXP : Component
{
    DropDown m_horseDropdown = null!;
    ASmartText m_horseIDText = null!, m_horseNameText = null!, m_horseLevelText = null!, m_horseXPText = null!;
    List<PlayerHorseModel> m_horses = [];

    public static Box Build()
    {
        var page = new CheatMenuHorseBondXP();
        return CheatUi.Page(page,
            CheatUi.DropDown("Horse", _ => page.ShowHorse(), out page.m_horseDropdown),
            CheatUi.Value("Id", out page.m_horseIDText),
            CheatUi.Value("Name", out page.m_horseNameText),
            CheatUi.Value("Bond level", out page.m_horseLevelText),
            CheatUi.Value("Points towards the next", out page.m_horseXPText),
            CheatUi.Buttons(CheatUi.Inert("Stable hand")));
    }

    protected override void OnEnable()
    {
        m_horses = [.. PlayerHorseManager.Instance.GetOwnedHorses().Values];
        m_horseDropdown.Fill([.. m_horses.Select(static horse => horse.HorseName)]);
        ShowHorse();
    }

    void ShowHorse()
    {
        var horse = m_horses.ElementAtOrDefault(m_horseDropdown.Value);
        m_horseIDText.Text = $"{horse?.ID}";
        m_horseNameText.Text = SmartTextParser.Escape(horse?.HorseName ?? "");
        m_horseLevelText.Text = $"{horse?.BondLevel}";
        m_horseXPText.Text = $"{horse?.XPTowardsNextBondLevel}";
    }
}
