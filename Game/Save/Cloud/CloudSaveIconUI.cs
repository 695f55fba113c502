namespace Hx.CloudSave;

/// <summary>Shows where a saved game is stored, with a mark for what will happen to it.</summary>
sealed class CloudSaveIconUI : Component
{
    readonly Box m_phoneIcon = Icon("computer"), m_cloudIcon = Icon("folder"), m_crossIcon = Mark("close", Palette.Bad),
        m_checkIcon = Mark("tick", Palette.Good);

    public enum SymbolType { None, Cross, Check }

    public static Box Build(float size, out CloudSaveIconUI icon)
    {
        icon = new();
        return new("Where")
        {
            new LayoutElement { Min = new(size), Preferred = new(size) }, icon, Skin.Surface("disc", "linen"),
            icon.m_phoneIcon, icon.m_cloudIcon, icon.m_crossIcon, icon.m_checkIcon,
        };
    }

    public void Show(bool isLocal, SymbolType symbol)
    {
        (m_phoneIcon.Active, m_cloudIcon.Active) = (isLocal, !isLocal);
        (m_crossIcon.Active, m_checkIcon.Active) = (symbol == SymbolType.Cross, symbol == SymbolType.Check);
    }

    static Box Icon(string name) => new(name, Pin.Fill(20)) { Skin.Picture(Skin.Icon(name)) };

    static Box Mark(string name, Colour colour) => new(name, Pin.At(Align.BottomRight, 52, 52, 6, -6))
    {
        Skin.Surface("disc", "white"), new Box("Sign", Pin.Fill(10)) { Skin.Picture(Skin.LineIcon(name), colour) },
    };
}
