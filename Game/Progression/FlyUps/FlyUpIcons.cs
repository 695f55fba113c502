using Quorvik.UI;
using static FlyUpManager.FlyUpTypes;

/// <summary>The icons that fly to the counters.</summary>
static class FlyUpIcons
{
    const float Size = 48;

    public static IReadOnlyDictionary<FlyUpManager.FlyUpTypes, Prefab> All { get; } = new Dictionary<FlyUpManager.FlyUpTypes, Prefab>
    {
        [SC] = Prefab.Of(static () => Icon("coin-shoe")),
        [PC] = Prefab.Of(static () => Icon("amber")),
        [ScoutCurrency] = Prefab.Of(static () => Icon("coin-clover")),
        [GameModeEnergy] = Prefab.Of(static () => Icon("energy")),
        [PlayerXP] = Prefab.Of(static () => Icon("star")),
        [ClosetXP] = Prefab.Of(static () => Icon("hanger")),
        [InventoryItemMenuFrame] = Prefab.Of(Item),
        [InventoryItemGameHUD] = Prefab.Of(Item),
        [HorseBondXP] = Prefab.Of(static () => Icon("heart")),
    };

    static Box Icon(string name) => new(name, Pin.At(Align.Centre, Size, Size)) { Skin.Picture(Skin.Icon(name)), new FlyUp() };

    static Box Item() => new("Item", Pin.At(Align.Centre, Size, Size))
    {
        Skin.Picture(Skin.Icon("bag")), new SpriteAsyncImage().As(out var image), new InventoryItemFlyUp(image),
    };
}
