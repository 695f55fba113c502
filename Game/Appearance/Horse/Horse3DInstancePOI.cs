/// <summary>A horse that belongs to a place in the valley.</summary>
sealed class Horse3DInstancePOI : Horse3DInstance
{
    /// <summary>The ID of a row in the table of custom horses.</summary>
    public string CustomHorseID { get; set; } = "";
    /// <summary>The cosmetics that it wears there, by slot.</summary>
    public Dictionary<HorseCosmeticSlot, string> Cosmetics { get; } = [];
    public Animator? AnimationComponent => Animator;

    protected override void OnStart()
    {
        if (CustomHorseManager.Instance.GetCustomHorseModel(CustomHorseID) is not { } custom) return;
        // The record is shared, so the cosmetics are applied to a copy.
        var dressed = new HorseModel(custom);
        foreach (var (slot, cosmetic) in Cosmetics) dressed.EquipCosmetic(slot, cosmetic, notify: false);
        Init(dressed);
    }
}
