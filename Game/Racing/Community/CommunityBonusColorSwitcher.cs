using Quorvik.Core;
using Quorvik.UI;

/// <summary>Tells barrels and flags apart, wherever the event of the week is shown: each has a colour and a sign.</summary>
sealed class CommunityBonusColorSwitcher : Component
{
    /// <summary>Take the colour.</summary>
    public IReadOnlyList<Graphic> Items { get; init; } = [];
    public Colour FlagchaseColor { get; init; } = Palette.Lake;
    public Colour BarrelRacingColor { get; init; } = Palette.LeatherLight;
    public List<SceneObject> FlagChaseItems { get; init; } = [];
    public List<SceneObject> BarrelRacingItems { get; init; } = [];

    /// <summary>A barrel or a flag on a disc, with a rosette at its foot.</summary>
    public static Box Emblem(float size, out CommunityBonusColorSwitcher switcher)
    {
        var disc = Skin.Surface("disc", "white");
        Box barrel = Sign("barrel"), flag = Sign("flag");
        switcher = new() { Items = [disc], BarrelRacingItems = [barrel], FlagChaseItems = [flag] };
        return new("Emblem")
        {
            new LayoutElement { Min = new(size), Preferred = new(size), Flexible = Vector2.Zero }, disc, barrel, flag,
            new Box("Rosette", Pin.At(Align.BottomRight, size * 0.48f, size * 0.48f, size * 0.1f, -size * 0.08f))
            {
                Skin.Picture(Skin.Icon("rosette")),
            },
            switcher,
        };

        Box Sign(string icon) => new(icon, Pin.Fill(size * 0.17f)) { Skin.Picture(Skin.CreamIcon(icon)) };
    }

    public void Show(GameMode mode)
    {
        var colour = mode switch
        {
            GameMode.FlagChase => FlagchaseColor, GameMode.BarrelRacing => BarrelRacingColor, _ => Colour.White,
        };
        FlagChaseItems.SetActive(mode == GameMode.FlagChase);
        BarrelRacingItems.SetActive(mode == GameMode.BarrelRacing);
        foreach (var item in Items) item.Colour = colour;
    }
}
