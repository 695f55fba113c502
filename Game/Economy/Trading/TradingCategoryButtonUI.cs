using Quorvik.UI;

/// <summary>A tab for one category of trades.</summary>
sealed class TradingCategoryButtonUI(string tabTag, HxToggle toggle) : Component
{
    const float Height = 84, Picture = 60;

    public string TabTag => tabTag;
    public TradingScreen TradingScreen { get; set; } = null!;

    /// <param name="icon">An item that can be made in this category.</param>
    public static Box Build(string tabTag, string icon, SuperToggleGroup group, out TradingCategoryButtonUI button)
    {
        var toggle = new HxToggle
        {
            Config = ButtonLook.Config, Type = ButtonLook.Card, Group = group, PressedSound = UiSounds.PageTurn,
        };
        button = new(tabTag, toggle);
        var mine = button;
        toggle.OnValueChanged = isOn => { if (isOn) mine.TradingScreen.SetTab(tabTag); };
        return new(tabTag)
        {
            new LayoutElement { Preferred = new(100, Height), Flexible = new(1, -1) }, toggle, button,
            new Box("Picture", Pin.At(Align.Centre, Picture, Picture)) { Skin.Picture(Skin.Icon(icon)) },
        };
    }

    public void Init(string currentTabTag) => toggle.SetIsOnWithoutNotify(currentTabTag == tabTag);
}
