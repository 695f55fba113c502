/// <summary>Driver commands for the wardrobe.</summary>
static class WardrobeCommands
{
    public static void Add() => Driver.AddState("wardrobe", static () => EquipCosmeticsScreen.Instance is not { } screen ? null : new
    {
        mode = $"{screen.Mode}",
        slot = screen.Mode == ASelectCosmeticsScreen.EquipMode.Horse
            ? $"{screen.EquipHorseCosmeticsUI.CurrentSlot}" : $"{screen.EquipAvatarCosmeticsUI.CurrentSlot}",
        horse = screen.EquipHorseCosmeticsUI.CurrentHorse?.HorseName,
        rider = DescribeOutfit(screen.EquipAvatarCosmeticsUI.AvatarEquipSession),
        tack = DescribeOutfit(screen.EquipHorseCosmeticsUI.HorseEquipSession),
        cart = new
        {
            pieces = screen.Sessions.SelectMany(session => session.UnownedCosmetics).Select(cosmetic => cosmetic.CosmeticID).ToArray(),
            coins = screen.CostOf(CurrencyType.Soft), amber = screen.CostOf(CurrencyType.Premium),
        },
    });

    static Dictionary<string, string>? DescribeOutfit<TSlot, TDef>(ACosmeticEquipSession<TSlot, TDef>? session)
        where TSlot : struct, Enum where TDef : class, ICosmeticDef =>
        session?.GetCurrentSelections().ToDictionary(worn => $"{worn.Key}", worn => worn.Value);
}
